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

constexpr int kTotemShield = 8;
constexpr int kRubbleGold = 15;
constexpr int kRewardCards = 3;

/// An object that has just been taken off its cell.
struct Found {
  Play& play;
  const MazeElementRow& row;
  int grid;

  int amount() const { return row.linkIds.nth(1); }
};

int coins(const Found& it) {
  earn(it.play, {gold(raisedBy(it.play, Blood::GoldDigger, it.amount()))});
  return Met::Nothing;
}

int herb(const Found& it) {
  changeHp(it.play, it.amount(), HpMoment::HP_Update_Pick_Goods);
  return Met::Healing;
}

int shard(const Found& it) {
  gainShield(it.play, it.amount(), HpMoment::HP_Update_Pick_Goods);
  return Met::Shield;
}

int crystal(const Found& it) {
  gainEnergy(it.play, it.amount());
  return Met::Nothing;
}

int dew(const Found& it) {
  for (const int buff : buffsThat(true, heroBuffs(it.play), it.play.sheets))
    unbuffHero(it.play, buff, EndMoment::DIG_GRID_END);
  return Met::Cleansing;
}

int rune(const Found& it) {
  buffHero(it.play, makeBuff(it.amount()), BuffMoment::Pick_Goods_Buff_Added);
  return it.row.ID;
}

int totem(const Found& it) {
  gainShield(it.play, kTotemShield, HpMoment::HP_Update_Pick_Goods);
  return rune(it);
}

int seal(const Found& it) {
  struct Seal {
    int element;
    int tagAdvRoom::* gauge;
    int full;
  };
  constexpr Seal kSeals[] = {{60, &tagAdvRoom::critNum, kFullGauge},
                             {61, &tagAdvRoom::dodgeNum, kFullGauge},
                             {63, &tagAdvRoom::lianjiNum, kFullCount},
                             {64, &tagAdvRoom::yazhiNum, kFullCount}};
  for (const Seal& seal : kSeals) {
    int& gauge = it.play.run.gauges().*seal.gauge;
    if (it.row.ID == seal.element) gauge = std::min(seal.full, gauge + it.amount());
  }
  it.play.report.hero.gauges();
  return Met::Seal;
}

int chest(const Found& it) {
  openChest(it.play, it.grid, it.row.types.nth(2).valueOr(1));
  return Met::Nothing;
}

int rubble(const Found& it) {
  dropLoot(it.play, it.grid, kRubbleGold, {});
  return Met::SpentObject;
}

int jar(const Found& it) {
  dropLoot(it.play, it.grid, 0, {findSupplies(it.play)});
  return Met::SpentObject;
}

int engraving(const Found& it) {
  buffHeroNow(it.play, makeBuff(it.amount()));
  return Met::SpentObject;
}

int tombstone(const Found& it) {
  Play& play = it.play;
  const Items items = earn(play, {item(findEquipment(play, 1)), item(findSupplies(play))});
  play.report.board.tombstoneItems(
      it.grid, items, int(play.account.warehouse.itemProps.size()) > play.account.warehouse.bagSize);
  play.account.own<Grave>() = {};
  play.report.progress.grave();
  return Met::Nothing;
}

int cardReward(const Found& it) {
  offerReward(it.play, kRewardCards, it.amount());
  return Met::CardReward;
}

template <eEffect_Attribute attribute>
int blessing(const Found& it) {
  gainAttribute(it.play, attribute, it.amount());
  return Met::Blessing;
}

int jewels(const Found& it) {
  earn(it.play, {gems(it.amount())});
  return Met::Nothing;
}

int equipment(const Found& it) {
  gainHeroExp(it.play, 2, it.grid, ExpMoment::Pick_Box);
  dropLoot(it.play, it.grid, 0, {findEquipment(it.play, 1)});
  return Met::Nothing;
}

int key(const Found&) {
  return Met::Nothing;
}

struct ObjectKind {
  int kind;     ///< the first of the row's `types`
  int subKind;  ///< the second; 0 for any
  int (*use)(const Found&);
};

/// The objects that a tap uses up. The others have a dialog and a request of their own, or only stand there.
constexpr ObjectKind kObjects[] = {
    {13, 0, coins},
    {14, 0, coins},
    {19, 0, herb},
    {20, 0, crystal},
    {29, 0, shard},
    {30, 0, dew},
    {28, 0, rune},
    {108, 0, totem},
    {140, 0, totem},
    {60, 0, seal},
    {5, 0, chest},
    {6, 0, chest},
    {10, 0, rubble},
    {4, 0, jar},
    {7, 0, engraving},
    {44, 0, key},
    {50, 1, cardReward},
    {50, 2, blessing<EFFECT_ATTRIBUTE_HP>},
    {50, 3, blessing<EFFECT_ATTRIBUTE_MAX_HUJIA>},
    {50, 4, coins},
    {50, 5, jewels},
    {50, 6, equipment},
};

}  // namespace

int useObject(Play& play, int grid) {
  int& element = play.room().at(grid).element;
  const auto row = play.sheets.find<MazeElementRow>(element);
  if (!row) return Met::Nothing;
  play.room().atDoor |= Element::isDoor(element);
  const auto* kind = std::ranges::find_if(kObjects, [&](const ObjectKind& kind) {
    return row->types.nth(1) == kind.kind && (kind.subKind == 0 || row->types.nth(2) == kind.subKind);
  });
  const auto use = element == Element::Tombstone ? tombstone
                   : kind == std::end(kObjects)  ? nullptr
                                                 : kind->use;
  if (!use) return Met::Nothing;
  element = 0;
  return use({play, *row, grid});
}

}  // namespace practice::run
