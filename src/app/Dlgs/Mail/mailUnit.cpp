#include "app/Dlgs/Mail/mailUnit.h"

#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

mailUnit::mailUnit(std::shared_ptr<MailInfo> mail)
    : mail_(std::move(mail)), view_(addLayout("ui/youjianUI2.json", "Image_1")) {
  view_.text("biaoti").set(mail_->mailName);
  view_.text("tianshu1").set(mail_->sendDate);
  view_.text("tianshu2").set(mail_->leftDay, "天后删除");
  UpdateOpenFlag(mail_->isOpened);
}

void mailUnit::UpdateInfo(const MailInfo& mail) {
  UpdateGetFlag(mail.isLingqu);
  UpdateOpenFlag(mail.isOpened);
}

void mailUnit::UpdateOpenFlag(int flag) {
  mail_->isOpened = flag;
  view_.showOnly(flag == 0 ? "Image_1" : "Image_2", {"Image_1", "Image_2"});
}

}  // namespace app
