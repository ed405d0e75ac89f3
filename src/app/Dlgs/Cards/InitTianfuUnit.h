#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// The small card of a skill that a first hero could start with. No screen opens it.
class InitTianfuUnit : public BaseSprite {
 public:
  /// A skill without a row gives an empty cell.
  InitTianfuUnit(int skillID, int skillLev);

  void SetSelected(bool isVisible);

 private:
  Handle<Layout> view_;
};

}  // namespace app
