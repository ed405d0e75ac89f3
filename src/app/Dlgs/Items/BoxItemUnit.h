#pragma once
#include "app/Dlgs/Items/ItemIcon.h"

namespace app {

/// The cell of a reward or an offer, with its name on a plate below it. An owner that wants taps calls
/// `onTap`.
class BoxItemUnit : public ItemIcon {
 public:
  enum class Name { Shown, Hidden };

  explicit BoxItemUnit(const RewardItem& reward, Name name = Name::Shown);

  void SetSelectedVisible(bool visible) { setMark("xuankuang", visible); }
};

}  // namespace app
