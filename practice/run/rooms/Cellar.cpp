/*
 * Builds a cellar with either a monkey or four mushrooms, and settles the hero's choice there.
 * `build` only puts elements on cells; `visitCellar` later reads the element back from the tapped
 * cell and looks it up in the same table. One meal clears the whole room of mushrooms, which is
 * what limits the hero to one.
 */
#include "practice/run/rooms/Encounters.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Vitals.h"

// Mushrooms of which the hero may eat one, or a caged monkey.
namespace practice::run {

namespace {

using enum eEffect_Attribute;

constexpr int kMonkey = 765;
constexpr int kSpotted = 768;
constexpr int kSickness = 15;  // percent of the hero's hit points

struct Mushroom {
  int element;
  FeedingGain gain;
  eEffect_Attribute attribute;
  int points;
};

constexpr Mushroom kMushrooms[] = {
    {756, FeedingGain::Shield, EFFECT_ATTRIBUTE_MAX_HUJIA, 2},
    {766, FeedingGain::Magic, EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, 1},
    {767, FeedingGain::Attack, EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, 1},
    {kSpotted, FeedingGain::Attack, EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, 2},
};

void build(Play& play) {
  layOpenFloor(play);
  if (play.dice.chance(35)) {
    play.room().at(kCentreGrid).element = kMonkey;
    return;
  }
  // Taken from the back: 756 lands on 18, 766 on 16, 767 on 8 and 768 on 6. There must be a place
  // for every row of the table.
  Grids places{6, 8, 16, 18};
  for (const Mushroom& mushroom : kMushrooms) {
    play.room().at(places.back()).element = mushroom.element;
    places.pop_back();
  }
}

Meal freeMonkey(Play& play, int grid) {
  using enum FeedingGain;
  play.room().removeObjects({grid});
  // Gold has two chances in four, crystals and a monster one each. With a monster already in the
  // room, that last draw falls through to gold.
  const FeedingGain gain = play.dice.pick({Gold, Gold, Crystals, Monster});
  if (gain == Monster && play.room().monsters.empty()) {
    summon(play, commonMonster(play), {grid});
    return {Monster, 1};
  }
  const Amount thanks = gain == Crystals ? crystals(1) : gold(play.dice.pick({50, 150}));
  earn(play, {thanks});
  return {gain == Crystals ? Crystals : Gold, int(thanks.num)};
}

const RoomRegistration cellar({.kinds = {RoomDetailType::Room_MoGu}, .build = build});

}  // namespace

std::optional<Meal> visitCellar(Play& play, int grid) {
  Room& room = play.room();
  const int element = room.objectAt(grid);
  // Points into the constant table, not into the room, so it stays valid when the mushrooms are
  // removed below.
  const auto* eaten = std::ranges::find(kMushrooms, element, &Mushroom::element);
  // Must precede the next test, because the monkey is not in the table and would count as nothing.
  if (element == kMonkey) return freeMonkey(play, grid);
  if (eaten == std::end(kMushrooms)) return {};
  for (const Mushroom& mushroom : kMushrooms) room.removeObjects(room.gridsOf(mushroom.element));
  room.removeObjects(room.gridsOf(kMonkey));
  gainAttribute(play, eaten->attribute, eaten->points);
  // The price of its 2 points, against 1 for the plain attack mushroom: half the time it also
  // costs hit points. The returned meal does not mention that loss.
  if (element == kSpotted && play.dice.chance(50))
    changeHp(play, -shareOfHp(play, kSickness), HpMoment::HP_Update_Answer_Question);
  return Meal{eaten->gain, eaten->points};
}

}  // namespace practice::run
