#pragma once
#include <map>

#include "app/Common/Constants/PrivilegeIds.h"
#include "app/app.h"
#include "platform/scene/Handle.h"

namespace app {

class LevelAwardUnit;

/// The two funds, by their privileges.
enum class Fund { Heroes = PrivilegeId::HeroFund, Family = PrivilegeId::FamilyFund };

/// How far the player has come in a fund.
struct FundProgress {
  bool isHeld = false;
  int claimed = 0;  ///< the last day claimed
  int reached = 0;

  bool canClaim() const { return reached > claimed; }
  bool operator==(const FundProgress&) const = default;
};
FundProgress progressOf(Fund fund);

/// The cells of a fund's days that a dialog shows.
class FundTrack {
 public:
  static constexpr int kDays = 30;

  FundTrack() = default;
  explicit FundTrack(Fund fund) : fund_(fund) {}

  Fund fund() const { return fund_; }
  /// Fills a holder with the day's reward and its caption. A day without a reward leaves it empty.
  void addDay(int day, Node& holder);
  /// Ticks the claimed days and frames the claimable ones, if the fund is held.
  void markDays(const FundProgress& progress) const;

 private:
  Fund fund_ = Fund::Heroes;
  std::map<int, Handle<LevelAwardUnit>> cells_;  ///< by day
};

}  // namespace app
