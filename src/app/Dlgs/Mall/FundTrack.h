#pragma once
#include <map>

#include "app/Common/Constants/PrivilegeIds.h"
#include "app/app.h"
#include "platform/scene/Handle.h"

namespace app {

class LevelAwardUnit;

/// The two funds, by their privileges.
enum class Fund { Heroes = PrivilegeId::HeroFund, Family = PrivilegeId::FamilyFund };

/// The days of a fund that a dialog shows: their cells, and how far the player has come.
class FundTrack {
 public:
  static constexpr int kDays = 30;

  FundTrack() = default;
  explicit FundTrack(Fund fund) : fund_(fund) {}

  Fund fund() const { return fund_; }
  bool isHeld() const;
  /// A day has been reached and not claimed yet.
  bool canClaim() const;

  /// Fills a holder with the day's reward and its caption. A day without a reward leaves it empty.
  void addDay(int day, Node& holder);
  /// Ticks the claimed days and frames the claimable ones, if the fund is held.
  void markDays() const;

 private:
  Fund fund_ = Fund::Heroes;
  std::map<int, Handle<LevelAwardUnit>> cells_;  ///< by day
};

}  // namespace app
