#pragma once
#include "app/Common/Constants/Currency.h"
#include "app/Common/Constants/RequestKinds.h"
#include "app/Common/Constants/RunResults.h"
#include "app/Network/messages/Cards.h"
#include "app/Network/messages/Hero.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// The events of a run: questions, traders, creatures, offerings, the campfire.
namespace app {

/// Kept, used by no screen.
struct QuestionList {
  static constexpr int id = 1004;
  std::vector<int> questionList;
};

struct AnswerQuestion {
  static constexpr int id = 1005;
  using Reply = struct AnswerQuestionResult;
  int questionID = 0;
  int answerIndex = 0;  ///< place on the screen, from 0
  int kind = 0;         ///< 0: question, 1: camp
};

struct AnswerQuestionResult {
  static constexpr int id = 1316;
  int isPacketFull = 0;
  std::vector<int> resultVals;  ///< one for each effect of the answer, 0: none
};

/// Comes before the result of the same answer.
struct AnswerDrop {
  static constexpr int id = 1014;
  std::shared_ptr<ItemInfo> dropItem;
};

/// One good of the shop in the maze.
struct HeiShopItem {
  std::shared_ptr<ItemInfo> equipInfo;  ///< its `itemNum` is what is left
  int64_t needMoney = 0;
  Currency needMoneyType{};  ///< gold, else gems
};

/// Also what the rooms offer in which to pick an item, a scroll or a shard.
struct BlackMarketList {
  static constexpr int id = 1011;
  std::vector<HeiShopItem> itemLists;
};

/// Answer: BuyMazeGoodsResult.
struct BuyMazeGoods {
  static constexpr int id = 1012;
  using Reply = struct BuyMazeGoodsResult;
  int curItemIndex = 0;  ///< place in the list, from 1
  int gridNO = 0;
};

struct BuyMazeGoodsResult {
  static constexpr int id = 1013;
  StallOutcome result{kAbsent};
  int gridNO = kNoGrid;
  int curItemIndex = 0;
  int leftNum = 0;
};

/// The value of a potion that had nothing to heal.
inline constexpr int kWasHealthy = 100;

/// Answer: EncounterResult.
struct ChooseEncounter {
  static constexpr int id = 1020;
  int gridNO = 0;
  GuestChoice choice{};
  int linkID = 0;       ///< first link of the element row
  uint32_t onlyID = 0;  ///< the card given, else 0
};

struct EncounterResult {
  static constexpr int id = 1021;
  EncounterOutcome result{kAbsent};
  int gridNO = kNoGrid;
  EncounterGain getType{};
  int getNum = 0;  ///< crystals, a skill or the value of a dream or a potion, by `getType`
  int selectItemID = 0;
};

/// Answer: FeedCreatureResult.
struct FeedCreature {
  static constexpr int id = 1022;
  int linkID = 0;  ///< first link of the mushroom, -1: free the monkey
  int gridNO = 0;
};

struct FeedCreatureResult {
  static constexpr int id = 1023;
  int result = kAbsent;  ///< 0: done
  int gridNO = kNoGrid;
  FeedingGain getType{};
  int getValue = 0;
};

struct MakeOffering {
  static constexpr int id = 1223;
  using Reply = struct MakeOfferingResult;
  int64_t price = 0;  ///< 0 when the buff of an earlier offering is confirmed
  int buffId = 0;     ///< 0: chosen later
};

struct MakeOfferingResult {
  static constexpr int id = 1224;
  OfferingOutcome result{kAbsent};
  int buffId = 0;
};

/// Answer: FallenHeroes.
struct AskFallenHeroes {
  static constexpr int id = 2707;
  int mapID = 0;
};

struct FallenHeroes {
  static constexpr int id = 2708;
  std::vector<std::shared_ptr<HeroInfo>> fiveRoleInfos;  ///< up to five
};

struct LeaveCard {
  static constexpr int id = 2716;
  using Reply = struct LeaveCardResult;
  int mapID = 0;
  uint32_t onlyID = 0;
};

struct LeaveCardResult {
  static constexpr int id = 2717;
};

/// One card of a parcel, and the family that left it.
struct ParcelCard {
  std::shared_ptr<SkillCardInfo> card;
  std::string familyName;
};

struct DriftingParcel {
  static constexpr int id = 2720;
  std::vector<ParcelCard> sixCardInfos;  ///< always six
};

struct TakeParcelCard {
  static constexpr int id = 2723;
  using Reply = struct TakeParcelCardResult;
  int mapID = 0;
  int slot = 0;  ///< 1 to 6, 0: none chosen
};

struct TakeParcelCardResult {
  static constexpr int id = 2726;
};

/// Kept, used by no screen.
struct UsedHeroRewards {
  static constexpr int id = 2713;
  std::vector<int> presentHeroInfos;
};

/// Kept, used by no screen.
struct UsedCardRewards {
  static constexpr int id = 2725;
  std::vector<int> presentCardInfos;
};

}  // namespace app
