#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct TushuGuanRow;

/// The icon and the name of an effect in the bestiary. An owner that wants taps calls `onTap`.
class EffectUnit : public BaseSprite {
 public:
  explicit EffectUnit(const TushuGuanRow& effect);

  /// Hidden until its owner selects the cell.
  Node& selectionFrame();

 private:
  Layout& view_;
};

}  // namespace app
