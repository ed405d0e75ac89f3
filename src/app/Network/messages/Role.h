#pragma once
#include "app/Common/Constants/RequestKinds.h"
#include "app/Network/messages/Message.h"

// The role: its money, its level, its hints and privileges.
namespace app {

/// Money and progress of the role.
struct RoleBasicInfo {
  int level = 0;
  int curExp = 0;
  int charmNum = 0;
  int curTiliNum = 0;  ///< stamina
  int curSdNum = 0;
  int curBuyTiliNum = 0;  ///< stamina purchases so far; they set the next price
  int64_t money = 0;      ///< gold
  int64_t tmpMoney = 0;
  int64_t bs = 0;  ///< crystals of the run
  int64_t yb = 0;  ///< gems
  int deadedNum = 0;
  int presentCardNum = 0;
  Local<int64_t> lastbs;  ///< the crystals before the latest change
};

/// One privilege.
struct TequanInfo {
  int isHasTheTequan = 0;  ///< 0: not owned
  int freeCishu = 0;       ///< free uses left
};

struct PayFlags {
  int isfirstPay = 0;
  int isgetFirstGift = 0;
  std::vector<TequanInfo> teuqans;  ///< the nine privileges in the order of their ids, from 1
};

/// Everything about the role. One of the first replies.
struct RoleRecord {
  static constexpr int id = 970;
  uint32_t roleID = 0;
  std::string nickName;
  int64_t timeStamp = 0;  ///< 0: no hero has been created yet
  int huizhangID = 0;
  int heroDai = 0;          ///< generation of the family line
  int nextAddTiliTime = 0;  ///< hour of the day
  RoleBasicInfo basicInfo;
  PayFlags payFlags;
  std::vector<int> bootInfo;     ///< [0] heroes created at the very start, [n] help hint n
  std::vector<int> yindaoFlags;  ///< [n - 1] tutorial n
};

struct RoleLevelChanged {
  static constexpr int id = 1500;
  int lev = 0;
  int curExp = 0;
  int charmNum = 0;
  int curTili = 0;
  int curSd = 0;
  int buyTiliNum = 0;
  int isPlayLiveup = 0;  ///< 1: the hub may show the level-up panel at once
};

struct GoldAndCrystalsChanged {
  static constexpr int id = 1501;
  int64_t bs = 0;
  int64_t money = 0;
  int64_t tmpMoney = 0;
};

struct GemsChanged {
  static constexpr int id = 1502;
  int64_t yb = 0;
};

struct CampfireCounters {
  static constexpr int id = 1508;
  int deadedNum = 0;
  int presentCardNum = 0;
};

struct GenerationChanged {
  static constexpr int id = 1511;
  int dai = 0;
};

struct NextStaminaRefill {
  static constexpr int id = 1514;
  int nextTime = 0;  ///< hour of the day
};

struct PrivilegesChanged {
  static constexpr int id = 1515;
  PayFlags payFlags;
};

struct BuyStamina {
  static constexpr int id = 1506;
  using Reply = struct BuyStaminaResult;
  int flag = 0;
};

struct BuyStaminaResult {
  static constexpr int id = 1507;
  BuyStaminaOutcome result{kAbsent};
};

/// What a bag of gold costs, in gems.
inline constexpr int kGoldPrice = 50;

struct BuyGold {
  static constexpr int id = 1509;
  using Reply = struct BuyGoldResult;
};

struct BuyGoldResult {
  static constexpr int id = 1510;
  BuyGoldOutcome result{kAbsent};
};

struct SetHelpHint {
  static constexpr int id = 1505;
  int index = 0;
  HelpState value{};
};

struct FinishTutorialStep {
  static constexpr int id = 1513;
  int step = 0;
  int value = 1;
};

struct ReportGuideOpened {
  static constexpr int id = 1409;
  int kind = 23;
  int value = 1;
};

/// A number for the analytics of the phone's host.
struct AnalyticsReport {
  static constexpr int id = 3019;
  int typeID = 0;  ///< 3: current gate, 6: stamina purchases
  int val = 0;
};

}  // namespace app
