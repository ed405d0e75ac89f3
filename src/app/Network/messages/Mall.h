#pragma once
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// Gifts, month cards, treasure draws, privileges and funds.
namespace app {

struct GiftAndSignInRecord {
  static constexpr int id = 2402;
  std::vector<int> getAwardFlags;  ///< seven days of the sign-in
  int hasGetToday = 0;
  std::vector<int> getGiftFlags;  ///< free gifts of the day, the week and the month
  int chouBoxNum = 0;             ///< draws that count towards the bonus chest
  int monthCardGetDays = 0;       ///< below 0: no month card
  int gaojiCardGetDays = 0;       ///< below 0: no premium card
  int getAwardNumMonth = 0;
  int getAwardNumGaoji = 0;
};

struct ClaimMonthCard {
  static constexpr int id = 2405;
  using Reply = struct ClaimMonthCardResult;
  int cardID = 0;  ///< 1: month card, 2: premium card
};

struct ClaimMonthCardResult {
  static constexpr int id = 2406;
  GiftOutcome result{kAbsent};
  std::vector<RewardItem> items;
};

/// Answer: ClaimFreeGiftResult.
struct ClaimFreeGift {
  static constexpr int id = 2450;
  int giftID = 0;  ///< 1: day, 2: week, 3: month
};

/// Comes unasked when a privilege is granted.
struct ClaimFreeGiftResult {
  static constexpr int id = 2451;
  GiftOutcome result{kAbsent};
  std::vector<RewardItem> items;
  int tequanID = 0;  ///< the privilege granted, else 0
};

struct DrawTreasure {
  static constexpr int id = 1452;
  using Reply = struct DrawTreasureResult;
  int kind = 0;  ///< 1: one, 2: ten for tokens; 3: one, 4: ten for gems
};

struct DrawTreasureResult {
  static constexpr int id = 1453;
  DrawOutcome result{kAbsent};
  std::vector<RewardItem> items;
};

/// What a bonus chest costs.
inline constexpr int kDrawsForBonusBox = 30;

struct ClaimBonusBox {
  static constexpr int id = 2452;
  using Reply = struct ClaimBonusBoxResult;
};

struct ClaimBonusBoxResult {
  static constexpr int id = 2453;
  GiftOutcome result{kAbsent};
  std::vector<RewardItem> items;
};

/// The mall sells the privileges from 1 to this.
inline constexpr int kLastForSale = 5;

struct BuyPrivilege {
  static constexpr int id = 4003;
  using Reply = struct BuyPrivilegeResult;
  int tequanID = 0;
};

struct BuyPrivilegeResult {
  static constexpr int id = 4006;
  PrivilegeOutcome result{kAbsent};
  std::vector<RewardItem> items;
};

struct ClaimFund {
  static constexpr int id = 1412;
  using Reply = struct ClaimFundResult;
  int tequanID = 0;  ///< 8: fund of the heroes, 9: fund of the family
};

struct ClaimFundResult {
  static constexpr int id = 1413;
  ClaimOutcome result{kAbsent};
  std::vector<RewardItem> items;
};

struct ClaimFirstTopUpGift {
  static constexpr int id = 1516;
  using Reply = struct ClaimFirstTopUpGiftResult;
};

struct ClaimFirstTopUpGiftResult {
  static constexpr int id = 1517;
  GiftOutcome result{kAbsent};
  std::vector<RewardItem> items;
};

struct RedeemCode {
  static constexpr int id = 2470;
  using Reply = struct RedeemCodeResult;
  std::string code;
};

struct RedeemCodeResult {
  static constexpr int id = 2471;
  GiftOutcome result{kAbsent};
  std::vector<RewardItem> items;
};

}  // namespace app
