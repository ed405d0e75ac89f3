#pragma once
#include <memory>

#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Mail.h"

namespace app {

/// A row of the mailbox. It shares the mail's record with the player's list.
class mailUnit : public BaseSprite {
 public:
  explicit mailUnit(std::shared_ptr<MailInfo> mail);

  const MailInfo& mail() const { return *mail_; }

  /// Takes over whether the mail is opened and claimed.
  void UpdateInfo(const MailInfo& mail);
  void UpdateGetFlag(int flag) { mail_->isLingqu = flag; }
  void UpdateOpenFlag(int flag);

 private:
  std::shared_ptr<MailInfo> mail_;
  Layout& view_;
};

}  // namespace app
