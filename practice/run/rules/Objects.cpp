/*
 * Uses up the object on a tapped cell. useObject reads the element's row, picks a handler from
 * kObjects by the row's types, clears the cell and calls the handler with a Found. The handler
 * brings the effect about, through the loot, buff and vitals rules, and returns the PickGood for
 * the caller. Nothing is also the answer of handlers that did their work, so it does not mean that
 * the tap failed.
 */
#include "practice/run/rules/Objects.h"

#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Dig.h"
#include "practice/run/rules/Fight.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

using enum eEffect_Attribute;
using enum MazeElementType;

constexpr int kTotemShield = 8;
constexpr int kRubbleGold = 15;
constexpr int kRewardCards = 3;

/// An object that has just been taken off its cell.
struct Found {
  Play& play;
  const MazeElementRow& row;
  int grid;

  // What the number means is up to the handler: gold for coins, hit points for herb, the id of a
  // buff for rune.
  int amount() const { return row.linkIds.nth(1); }
};

PickGood coins(const Found& it) {
  earn(it.play, {gold(raisedBy(it.play, Blood::GoldDigger, it.amount()))});
  return PickGood::Nothing;
}

PickGood herb(const Found& it) {
  changeHp(it.play, it.amount(), HpMoment::HP_Update_Pick_Goods);
  return PickGood::Healing;
}

PickGood shard(const Found& it) {
  gainShield(it.play, it.amount(), HpMoment::HP_Update_Pick_Goods);
  return PickGood::Shield;
}

PickGood crystal(const Found& it) {
  gainEnergy(it.play, it.amount());
  return PickGood::Nothing;
}

PickGood dew(const Found& it) {
  // The same choice of buffs as a monster's cleanse makes, here for the hero.
  for (const int buff : buffsThat(true, heroBuffs(it.play), it.play.sheets))
    unbuffHero(it.play, buff, EndMoment::DIG_GRID_END);
  return PickGood::Cleansing;
}

PickGood rune(const Found& it) {
  buffHero(it.play, makeBuff(it.amount()), BuffMoment::Pick_Goods_Buff_Added);
  // The row's ID itself is the result, so it has to match a value of PickGood.
  return PickGood(int(it.row.ID));
}

PickGood totem(const Found& it) {
  gainShield(it.play, kTotemShield, HpMoment::HP_Update_Pick_Goods);
  // The shield is the same for every totem, and the buff comes from the row as with a rune.
  return rune(it);
}

PickGood seal(const Found& it) {
  struct Seal {
    int element;
    // Points to the counter in tagAdvRoom that this seal fills, so one loop serves all four.
    int tagAdvRoom::* gauge;
    int full;
  };
  constexpr Seal kSeals[] = {{ElementId::CritSeal, &tagAdvRoom::critNum, kFullGauge},
                             {ElementId::DodgeSeal, &tagAdvRoom::dodgeNum, kFullGauge},
                             {ElementId::ComboSeal, &tagAdvRoom::lianjiNum, kFullCount},
                             {ElementId::SuppressionSeal, &tagAdvRoom::yazhiNum, kFullCount}};
  for (const Seal& seal : kSeals) {
    int& gauge = it.play.run.gauges().*seal.gauge;
    // What goes beyond the full mark is lost.
    if (it.row.ID == seal.element) gauge = std::min(seal.full, gauge + it.amount());
  }
  it.play.report.hero.gauges();
  return PickGood::CounterSeal;
}

PickGood chest(const Found& it) {
  // The grade is the second of the row's types, or 1 if there is none.
  openChest(it.play, it.grid, it.row.types.nth(2).valueOr(1));
  return PickGood::Nothing;
}

PickGood rubble(const Found& it) {
  dropLoot(it.play, it.grid, kRubbleGold, {});
  return PickGood::SpentObject;
}

PickGood jar(const Found& it) {
  dropLoot(it.play, it.grid, 0, {findSupplies(it.play)});
  return PickGood::SpentObject;
}

PickGood engraving(const Found& it) {
  buffHeroNow(it.play, makeBuff(it.amount()));
  return PickGood::SpentObject;
}

PickGood tombstone(const Found& it) {
  Play& play = it.play;
  // Earned directly and not through dropLoot, so nothing is left waiting on the cell. The report
  // below says instead whether the warehouse is now over its size.
  const Items items = earn(play, {item(findEquipment(play, 1)), item(findSupplies(play))});
  play.report.board.tombstoneItems(
      it.grid, items, int(play.account.warehouse.itemProps.size()) > play.account.warehouse.bagSize);
  // The grave is emptied, as its find has been paid out.
  play.account.own<Grave>() = {};
  play.report.progress.grave();
  return PickGood::Nothing;
}

PickGood cardReward(const Found& it) {
  offerReward(it.play, kRewardCards, it.amount());
  return PickGood::CardReward;
}

// One function for each attribute, so that it fits the plain function pointer in kObjects.
template <eEffect_Attribute attribute>
PickGood blessing(const Found& it) {
  gainAttribute(it.play, attribute, it.amount());
  return PickGood::Blessing;
}

PickGood jewels(const Found& it) {
  earn(it.play, {gems(it.amount())});
  return PickGood::Nothing;
}

PickGood equipment(const Found& it) {
  // The experience comes before the drop, as in openChest.
  gainHeroExp(it.play, 2, it.grid, ExpMoment::Pick_Box);
  dropLoot(it.play, it.grid, 0, {findEquipment(it.play, 1)});
  return PickGood::Nothing;
}

// Does nothing, but has to be listed: without a handler useObject would leave the key on its cell.
PickGood key(const Found&) {
  return PickGood::Nothing;
}

struct ObjectKind {
  MazeElementType kind;
  int subKind;  ///< the second of the row's `types`; 0 for any
  PickGood (*use)(const Found&);
};

/// The objects that a tap uses up. The others have a dialog and a request of their own, or only stand there.
constexpr ObjectKind kObjects[] = {
    {COIN_PILE, 0, coins},
    {GOLD, 0, coins},
    {HEALING, 0, herb},
    {ENERGY, 0, crystal},
    {SHIELD, 0, shard},
    {CLEANSING, 0, dew},
    {STACKING_BUFF, 0, rune},
    {SHIELD_TOTEM, 0, totem},
    {DRAGON_SCALE, 0, totem},
    {COUNTER_SEAL, 0, seal},
    {BOX, 0, chest},
    {ITEM, 0, chest},
    {SHAPE_CHANGE, 0, rubble},
    {MONSTER, 0, jar},
    {RUNE, 0, engraving},
    {KEY, 0, key},
    {GATE_REWARD, 1, cardReward},
    {GATE_REWARD, 2, blessing<EFFECT_ATTRIBUTE_HP>},
    {GATE_REWARD, 3, blessing<EFFECT_ATTRIBUTE_MAX_HUJIA>},
    {GATE_REWARD, 4, coins},
    {GATE_REWARD, 5, jewels},
    {GATE_REWARD, 6, equipment},
};

}  // namespace

PickGood useObject(Play& play, int grid) {
  int& element = play.room().at(grid).element;
  const auto row = play.sheets.find<MazeElementRow>(element);
  if (!row) return PickGood::Nothing;
  // Noted before the search for a handler, so a door counts even when the tap does not use it up.
  // Once set, the mark stays.
  play.room().atDoor |= isDoor(element);
  // The first match wins. A GATE_REWARD also needs its second type to fit, so one with an unlisted
  // second type finds no handler.
  const auto* kind = std::ranges::find_if(kObjects, [&](const ObjectKind& kind) {
    return MazeElementType(int(row->types.nth(1))) == kind.kind &&
           (kind.subKind == 0 || row->types.nth(2) == kind.subKind);
  });
  // The tombstone is known by its id, whatever its types say.
  const auto use = element == ElementId::Tombstone ? tombstone
                   : kind == std::end(kObjects)    ? nullptr
                                                   : kind->use;
  // An object without a handler stays on its cell.
  if (!use) return PickGood::Nothing;
  // Cleared before the handler runs, so that anything it puts on the cell is not wiped out. The
  // row was looked up earlier, so the id is no longer needed.
  element = 0;
  return use({play, *row, grid});
}

}  // namespace practice::run
