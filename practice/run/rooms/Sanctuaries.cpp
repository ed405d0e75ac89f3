/*
 * Builds the four rooms and answers taps on their object. The templates `build` and `useOnce` make
 * most of the hooks from an element, a cell and the function that applies the effect, and the
 * registrations at the end hand them over. Both halves share `puzzle->isOpened`: building sets it
 * to 1, and the first tap on the right cell turns it to 0 and runs the effect.
 */
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Dig.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Vitals.h"

// Rooms with one large object that can be used once: the camp, the big chest, the lake and the potion.
namespace practice::run {

namespace {

using enum eEffect_Attribute;

constexpr int kCampGear[] = {402, 403, 404};
constexpr int kPotionHealing = 50;  // percent

template <int element, int grid>
void build(Play& play) {
  layOpenFloor(play);
  play.room().at(grid).element = element;
  play.room().puzzle = {.isOpened = 1};
}

// The flag is swapped to 0 before `use` runs, so a second tap finds 0 and meets Nothing. A tap on
// another cell returns an empty optional, which leaves that cell to its object's own rule.
template <int grid, PickGood (*use)(Play&)>
std::optional<PickGood> useOnce(Play& play, int tapped) {
  if (tapped != grid) return {};
  return std::exchange(play.room().puzzle->isOpened, 0) == 1 ? use(play) : PickGood::Nothing;
}

void buildCamp(Play& play) {
  build<401, kCentreGrid>(play);
  // The gear fills three cells in a row, from the one before kBigObjectGrid to the one after it.
  int grid = kBigObjectGrid - 1;
  for (const int gear : kCampGear) play.room().at(grid++).element = gear;
}

/// The dream decides how many percent of his hit points the hero regains.
PickGood sleep(Play& play) {
  const int dream = play.dice.pick({70, 50, 50, 30, 10});
  changeHp(play, shareOfHp(play, dream), HpMoment::HP_Update_Answer_Question);
  play.report.events.rested(kCentreGrid, dream);
  for (const int gear : kCampGear) play.room().removeObjects(play.room().gridsOf(gear));
  play.report.events.campFinished();
  return PickGood::Nothing;
}

PickGood openBigChest(Play& play) {
  openChest(play, kBigObjectGrid, 3);
  return PickGood::Nothing;
}

PickGood wish(Play& play) {
  constexpr eEffect_Attribute kGifts[] = {EFFECT_ATTRIBUTE_HP, EFFECT_ATTRIBUTE_PHYSICAL_ATTACK,
                                          EFFECT_ATTRIBUTE_MAX_HUJIA, EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU};
  const eEffect_Attribute gift = play.dice.pick(kGifts);
  gainAttribute(play, gift, gift == EFFECT_ATTRIBUTE_HP ? 5 : 1);
  return PickGood::Blessing;
}

PickGood drink(Play& play) {
  const int healed = changeHp(play, shareOfHp(play, kPotionHealing), HpMoment::HP_Update_Answer_Question);
  // When changeHp returns nothing above 0, the event carries kWasHealthy in place of the 50
  // percent.
  play.report.events.rested(kBigObjectGrid, healed > 0 ? kPotionHealing : kWasHealthy);
  return PickGood::Nothing;
}

const RoomRegistration camp({.kinds = {RoomDetailType::Room_Camp},
                             .build = buildCamp,
                             .onTap = useOnce<kCentreGrid, sleep>,
                             .hasSolidWalls = true});
const RoomRegistration bigChest({.kinds = {RoomDetailType::Room_BigChest},
                                 .build = build<504, kBigObjectGrid>,
                                 .onTap = useOnce<kBigObjectGrid, openBigChest>,
                                 .hasSolidWalls = true});
const RoomRegistration lake({.kinds = {RoomDetailType::Room_HuShui},
                             .build = build<408, kBigObjectGrid>,
                             .onTap = useOnce<kBigObjectGrid, wish>});
const RoomRegistration potion({.kinds = {RoomDetailType::Room_WuShi},
                               .build = build<764, kBigObjectGrid>,
                               .onTap = useOnce<kBigObjectGrid, drink>});

}  // namespace

}  // namespace practice::run
