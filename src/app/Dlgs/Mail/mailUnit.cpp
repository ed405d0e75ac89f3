/*
 * Writes a mail's title, date and remaining days once, and follows its opened state, so that the
 * row changes its image without a rebuilt list.
 */
#include "app/Dlgs/Mail/mailUnit.h"

#include "app/Base/Follow.h"
#include "app/Data/PlayerData.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

mailUnit::mailUnit(const MailInfo& mail) {
  Layout& view = addLayout("ui/youjianUI2.json", "Image_1");
  view.text("biaoti").set(mail.mailName);
  view.text("tianshu1").set(mail.sendDate);
  view.text("tianshu2").set(mail.leftDay, "天后删除");
  follow(*this, [&view, id = mail.mailID] {
    const auto held = playerdata.mail(id);
    // A mail no longer held is drawn as opened.
    view.showOnly(held && held->isOpened == 0 ? "Image_1" : "Image_2", {"Image_1", "Image_2"});
  });
}

}  // namespace app
