#pragma once
#include <optional>
#include <string>

#include "app/Network/messages/Role.h"

namespace app {

struct ClaimFirstTopUpGiftResult;
struct FoundFamilyResult;

/// The player's role: money, level, hints and privileges. A part of `playerdata`.
class PlayerRole {
 public:
  RoleRecord roleInfo;
  bool isLiveup = false;             ///< the level has changed and no screen has shown it yet
  std::optional<int64_t> loginTime;  ///< when the role record came, in seconds

  void updateRoleInfo(const RoleRecord& role);

  /// The family has its first hero.
  void foundFamily(const FoundFamilyResult& reply);
  /// A run's experience. It raises the family by one level at most; what is left over counts for the next
  /// gain.
  void addExperience(int amount);
  /// Gold that is won or lost before the server says so; its next push replaces the sum.
  void addMoney(int64_t amount);
  std::string getMoneyString() const;  ///< gold
  std::string getGoldString() const;   ///< gems, whatever the name says
  static std::string getTheMoneyString(int64_t amount);

  /// By place, from 1: first the heroes created at the very start, then the help hints.
  int bootInfo(int place) const;
  /// 0: not shown yet, 1: announced, 2: read. A change stays local; whoever makes it tells the server.
  int getTipInfo(int hint) const { return bootInfo(hint + 1); }
  void setTipInfo(int hint, int value);
  void setAllTips(int value);  ///< from hint 2 on; no screen calls it

  /// 1: the tutorial is done.
  int getYindaoFlag(int tutorial) const;
  void setYindaoFlag(int tutorial, int value);

  /// A privilege, 1 to 9.
  TequanInfo teuqan(int privilege) const;
  bool IsHasTheTequan(int privilege) const { return teuqan(privilege).isHasTheTequan != 0; }
  /// Whether the privilege has free uses left.
  bool IsTequanNumNoZero(int privilege) const { return teuqan(privilege).freeCishu > 0; }

  void apply(const RoleLevelChanged& push);
  void apply(const GoldAndCrystalsChanged& push);
  void apply(const GemsChanged& push);
  void apply(const CampfireCounters& push);
  void apply(const GenerationChanged& push);
  void apply(const NextStaminaRefill& push);
  void apply(const PrivilegesChanged& push);
  void apply(const ClaimFirstTopUpGiftResult& reply);
};

}  // namespace app
