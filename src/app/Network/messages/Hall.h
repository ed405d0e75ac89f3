#pragma once
#include "app/Common/Constants/RequestKinds.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// The hall of heroes: who enters, what they wear, who leaves.
namespace app {

/// Attributes of a hall hero.
struct Attr8 {
  int maxHP = 0;
  int attack = 0;
  int moli = 0;
  int refun = 0;
  int maxHudun = 0;
  int huidun = 0;
  int shanbi = 0;  ///< percent
  int baoji = 0;   ///< percent
};

/// A hero of the hall, the own one or another player's.
struct HallHero {
  uint32_t onlyID = 0;
  int heroID = 0;  ///< row of the heroes table; -1 in an offer: there is none
  std::string heroName;
  int heroArm = 0;  ///< profession
  int pinzhi = 0;
  std::vector<int> avatars;
  std::vector<std::shared_ptr<WornEquip>> equips;
  Attr8 attr8;
  Attr8 addAttr8;    ///< bonuses on top of `attr8`
  int zhanli = 0;    ///< combat power
  int curLevel = 0;  ///< in an offer only
};

/// What the arena shows of a player.
struct ArenaInfo {
  std::string nickName;
  int huizhangID = 0;  ///< badge
  int roleLevel = 0;
  int score = 0;
  int zhenxing = 0;   ///< formation of defence
  int zhenxing2 = 0;  ///< formation of attack
};

struct HallRecord {
  static constexpr int id = 1201;
  ArenaInfo vahallaInfo;
  OrderedMap<int, uint32_t> valhallaGroup;     ///< line-up of defence: place 1 to 6 -> unique id, 0: empty
  OrderedMap<int, uint32_t> valhallaOwnGroup;  ///< line-up of attack
  std::vector<std::shared_ptr<HallHero>> valhallaHeroInfo;
};

struct HallHeroChanged {
  static constexpr int id = 1215;
  std::shared_ptr<HallHero> newInfo;
};

/// Asks whether the hero may enter the hall.
struct AskHallOffer {
  static constexpr int id = 1202;
  using Reply = struct HallOffer;
};

struct HallOffer {
  static constexpr int id = 1203;
  std::shared_ptr<HallHero> newVahalla;
  OrderedMap<int, int> skillToNum;  ///< cards by grade 1 to 3
  int zhanliAdder = 0;
};

/// Answer: AnswerHallOfferResult.
struct AnswerHallOffer {
  static constexpr int id = 1204;
  HallRoad flag{};
};

struct AnswerHallOfferResult {
  static constexpr int id = 1205;
  HallOfferOutcome result{kAbsent};
  HallRoad flag{};
};

struct EquipHallHeroAll {
  static constexpr int id = 1208;
  using Reply = struct EquipHallHeroAllResult;
  uint32_t onlyID = 0;
  EquipChange flag{};  ///< puts on the best, or takes everything off
};

/// HallHeroChanged came before.
struct EquipHallHeroAllResult {
  static constexpr int id = 1209;
  EquipHallHeroOutcome result{kAbsent};
};

struct EquipHallHeroSlot {
  static constexpr int id = 1217;
  using Reply = struct EquipHallHeroSlotResult;
  uint32_t vahallaID = 0;  ///< the hall hero
  int position = 0;        ///< 1 to 6
  EquipChange flag{};
  uint32_t onlyID = 0;  ///< the item; 0 when taking off
};

/// HallHeroChanged came before.
struct EquipHallHeroSlotResult {
  static constexpr int id = 1218;
  EquipHallSlotOutcome result{kAbsent};
};

/// A hall with so many heroes dismisses none.
inline constexpr size_t kFewestHeroes = 6;

struct DismissHallHero {
  static constexpr int id = 1227;
  using Reply = struct DismissalOrTombstone;
  uint32_t onlyID = 0;
};

/// A tombstone's items come in the same message, and answer no dismissal.
inline bool isAnsweredBy(const DismissHallHero&, const DismissalOrTombstone& reply) {
  return reply.isHasMubei == 0 && reply.mubeiItems.empty();
}

/// Answer: SettleHallDismissalResult.
struct SettleHallDismissal {
  static constexpr int id = 2951;
};

struct SettleHallDismissalResult {
  static constexpr int id = 2952;
  RewardItem getAwards;        ///< here `itemID` -1 means shards of the profession `equipLevel`
  std::vector<int> addValues;  ///< six gains
};

}  // namespace app
