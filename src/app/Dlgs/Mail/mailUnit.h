#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct MailInfo;

/// A row of the mailbox.
class mailUnit : public BaseSprite {
 public:
  explicit mailUnit(const MailInfo& mail);
};

}  // namespace app
