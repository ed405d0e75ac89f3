#pragma once
#include "app/Common/Constants/RequestKinds.h"
#include "app/Common/Constants/RunResults.h"
#include "app/Network/messages/Message.h"

// Skill cards: the deck, the offers, learning.
namespace app {

inline constexpr int kDeckSlots = 9;
inline constexpr int kProfessionSlot = 100;  ///< the place of the profession's skill, outside the deck

/// A card of a hero, of the deck, of the temple or of a parcel.
struct SkillCardInfo {
  int skillID = 0;
  int skillLev = 0;
  int skillPos = 0;  ///< 0: pack, 1 to 9: place in the deck, or `kProfessionSlot`
  int cdTime = 0;
  int skillBuf = 0;
  int bufTime = 0;
  uint32_t onlyID = 0;
  Local<int> curIndex;  ///< place in the deck, set when the deck is filled
};

/// `skillNum` copies of one card in the draw or the discard pile.
struct SkillPoolEntry {
  int skillID = 0;
  int skillNum = 0;
};

/// Replaces the deck.
struct SkillBarChanged {
  static constexpr int id = 1131;
  OrderedMap<int, std::shared_ptr<SkillCardInfo>> skillCDs;  ///< by place, 1 to 9
};

/// Puts a card into the deck, or takes it out.
struct EquipCard {
  static constexpr int id = 1132;
  using Reply = struct EquipCardResult;
  int skillPos = 0;  ///< 0: put in, 1 to 9: take out of this place
  uint32_t onlyID = 0;
};

struct EquipCardResult {
  static constexpr int id = 1133;
  EquipCardOutcome result{kAbsent};
  uint32_t skillID = 0;  ///< the unique id of the card
};

inline constexpr int kBaseOffers = 3;
inline constexpr int kBonusOffers = 3;  ///< opened by sets of the deck

struct CardOffers {
  static constexpr int id = 1326;
  int result = kAbsent;       ///< 1: the next deal starts with the discard pile
  std::vector<int> skillIds;  ///< by place of the offer, 0: none
  std::vector<SkillPoolEntry> skillIdsPoll;
  std::vector<SkillPoolEntry> skillIdsLastPoll;
};

/// Takes an offered card: its place and its skill. Sells one: 0 and the unique id of the card.
/// The very first one: the unique id of the hero and 2.
struct TakeCard {
  static constexpr int id = 1350;
  using Reply = struct TakeCardResult;
  uint32_t index = 0;
  uint32_t skillID = 0;
};

/// Comes unasked after a matched pair of the card game, and when the server changes the pack by itself.
struct TakeCardResult {
  static constexpr int id = 1351;
  TakeOutcome result{kAbsent};
  int index = 0;
  int skillID = 0;
};

/// Learns: 2, 1 and the skill. Resets a cooldown: the skill as `target`. Locks the offers: all 0.
struct LearnSkill {
  static constexpr int id = 1352;
  using Reply = struct LearnSkillResult;
  int target = 0;
  int type = 0;
  int skillID = 0;
};

struct LearnSkillResult {
  static constexpr int id = 1353;
  int result = kAbsent;  ///< after locking: 0 or 1, the new state of the lock
};

/// The price of the next refresh before a run, in crystals.
constexpr int refreshPrice(int refreshes) {
  return 2 + 2 * refreshes;
}

struct RefreshOffer {
  static constexpr int id = 1354;
  using Reply = struct RefreshOfferResult;
  OfferOf type{};
  uint32_t onlyID = 0;  ///< the child, else 0
};

struct RefreshOfferResult {
  static constexpr int id = 1355;
  RefreshOutcome result{kAbsent};
  int lockState = 0;  ///< for the deck before a run only, like `Count`
  int Count = 0;
};

struct PickOffer {
  static constexpr int id = 1016;
  using Reply = struct PickOfferResult;
  int index = 0;  ///< from 1
};

struct PickOfferResult {
  static constexpr int id = 1017;
  PickOutcome result{kAbsent};
};

struct TurnPairCard {
  static constexpr int id = 1018;
  using Reply = struct TurnPairCardResult;
  int index = 0;  ///< 1 to 8
};

struct TurnPairCardResult {
  static constexpr int id = 1019;
  PairOutcome result{kAbsent};
};

struct StartRunFromDeck {
  static constexpr int id = 1177;
  using Reply = struct StartRunFromDeckResult;
};

struct StartRunFromDeckResult {
  static constexpr int id = 1178;
};

}  // namespace app
