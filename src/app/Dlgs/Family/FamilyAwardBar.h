#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Items/TieredRewards.h"

namespace app {

/// A row of the family road: the rewards for leaving a level behind. The first are free, the second need a
/// privilege.
class FamilyAwardBar : public BaseSprite {
 public:
  explicit FamilyAwardBar(int lev);

  /// Whether its first rewards wait to be claimed.
  bool isCanGetAward() const;
  Node& getBtn();

  /// Claims the first rewards.
  void onGetAwardBtn();

 private:
  void onGetJiXuAwardBtn();

  int lev_;
  Layout& view_;
  TieredRewards rewards_;
};

}  // namespace app
