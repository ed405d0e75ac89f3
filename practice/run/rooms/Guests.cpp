#include "practice/Goods.h"
#include "practice/run/rooms/Encounters.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Vitals.h"

// Guests want something of the hero and give something back; most can be fought instead.
namespace practice::run {

namespace {

constexpr int kStaysHungry = 35;  // percent
constexpr int kExperience = 10;

struct Visit {
  Play& play;
  int grid;
  int option;  ///< the first link of the guest's row
  uint32_t card;

  int cost() const { return play.sheets.find<RoomXuanxiangRow>(option)->huafeiVals.nth(1); }
};

// What the guest wants; false when the hero cannot give it.

bool blood(const Visit& it) {
  changeHp(it.play, -shareOfHp(it.play, it.cost()), HpMoment::HP_Update_Answer_Question);
  return true;
}

bool aCard(const Visit& it) {
  return giveCardAway(it.play, it.card);
}

bool food(const Visit& it) {
  return pay(it.play.player, {gold(it.cost())});
}

bool nothing(const Visit&) {
  return true;
}

// What he gives.

Encounter anObject(const Visit& it) {
  it.play.room().at(it.grid).element = it.play.sheets.find<RoomXuanxiangRow>(it.option)->shuzhi2;
  return {.gain = EncounterGain::Object, .option = it.option};
}

Encounter anotherCard(const Visit& it) {
  const int skill = drawSkills(it.play, 1).at(0);
  gainCard(it.play, skill);
  return {EncounterGain::Card, skill};
}

Encounter someCrystals(const Visit& it) {
  earn(it.play, {crystals(1)});
  return {EncounterGain::Crystals, 1};
}

Encounter experience(const Visit& it) {
  gainHeroExp(it.play, kExperience, it.grid, ExpMoment::Answer_Skill);
  return {EncounterGain::Experience};
}

struct Guest {
  int element;
  bool (*wants)(const Visit&);
  Encounter (*gives)(const Visit&);
};

constexpr Guest kGuests[] = {
    {754, blood, anObject},       // the pale visitor
    {757, aCard, anObject},       // the talking stump
    {758, aCard, anotherCard},    // the smith
    {759, nothing, anotherCard},  // a cousin's gift
    {755, food, experience},      // the four slimes
    {760, food, someCrystals},   {761, food, anotherCard}, {762, food, anObject},
};

}  // namespace

std::optional<Encounter> meetGuest(Play& play, int grid, bool fight, uint32_t card) {
  const auto* guest = std::ranges::find(kGuests, play.room().objectAt(grid), &Guest::element);
  if (guest == std::end(kGuests)) return {};
  const Visit visit{play, grid, play.sheets.find<MazeElementRow>(guest->element)->linkIds.nth(1), card};
  if (!fight && !guest->wants(visit)) return {};
  if (!fight && guest->wants == food && play.dice.chance(kStaysHungry))
    return Encounter{EncounterGain::Nothing};
  play.room().removeObjects({grid});
  if (!fight) return guest->gives(visit);
  summon(play, commonMonster(play), {grid});
  return Encounter{EncounterGain::Monster};
}

}  // namespace practice::run
