#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Dig.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Vitals.h"

// Rooms with one large object that can be used once: the camp, the big chest, the lake and the potion.
namespace practice::run {

namespace {

using enum eEffect_Attribute;

constexpr int kUpperGrid = 7;
constexpr int kCampGear[] = {402, 403, 404};
constexpr int kPotionHealing = 50;  // percent
constexpr int kAlreadyFull = 100;

template <int element, int grid>
void build(Play& play) {
  layOpenFloor(play);
  play.room().at(grid).element = element;
  play.room().puzzle = {.isOpened = 1};
}

template <int grid, int (*use)(Play&)>
std::optional<int> useOnce(Play& play, int tapped) {
  if (tapped != grid) return {};
  return std::exchange(play.room().puzzle->isOpened, 0) == 1 ? use(play) : Met::Nothing;
}

void buildCamp(Play& play) {
  build<401, kCentreGrid>(play);
  int grid = kUpperGrid - 1;
  for (const int gear : kCampGear) play.room().at(grid++).element = gear;
}

/// The dream decides how many percent of his hit points the hero regains.
int sleep(Play& play) {
  const int dream = play.dice.pick({70, 50, 50, 30, 10});
  changeHp(play, shareOfHp(play, dream), HpMoment::HP_Update_Answer_Question);
  play.report.events.rested(kCentreGrid, dream);
  for (const int gear : kCampGear) play.room().removeObjects(play.room().gridsOf(gear));
  play.report.events.campFinished();
  return Met::Nothing;
}

int openBigChest(Play& play) {
  openChest(play, kUpperGrid, 3);
  return Met::Nothing;
}

int wish(Play& play) {
  constexpr eEffect_Attribute kGifts[] = {EFFECT_ATTRIBUTE_HP, EFFECT_ATTRIBUTE_PHYSICAL_ATTACK,
                                          EFFECT_ATTRIBUTE_MAX_HUJIA, EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU};
  const eEffect_Attribute gift = play.dice.pick(kGifts);
  gainAttribute(play, gift, gift == EFFECT_ATTRIBUTE_HP ? 5 : 1);
  return Met::Blessing;
}

int drink(Play& play) {
  const int healed = changeHp(play, shareOfHp(play, kPotionHealing), HpMoment::HP_Update_Answer_Question);
  play.report.events.rested(kUpperGrid, healed > 0 ? kPotionHealing : kAlreadyFull);
  return Met::Nothing;
}

const RoomRegistration camp(
    {.kinds = {9}, .build = buildCamp, .onTap = useOnce<kCentreGrid, sleep>, .hasSolidWalls = true});
const RoomRegistration bigChest({.kinds = {10},
                                 .build = build<504, kUpperGrid>,
                                 .onTap = useOnce<kUpperGrid, openBigChest>,
                                 .hasSolidWalls = true});
const RoomRegistration lake({.kinds = {16},
                             .build = build<408, kUpperGrid>,
                             .onTap = useOnce<kUpperGrid, wish>});
const RoomRegistration potion({.kinds = {24},
                               .build = build<764, kUpperGrid>,
                               .onTap = useOnce<kUpperGrid, drink>});

}  // namespace

}  // namespace practice::run
