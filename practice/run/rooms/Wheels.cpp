/*
 * Lays fields around a central wheel and resolves spins and prizes. `spinWheel` is the way in: it
 * refuses while a monster is in the room or the wheel is gone, then picks the rule by the room's
 * kind. A prize spin leaves one field, which a later tap takes through `takePrize`; a gamble
 * changes the plays in `puzzle->nCount`, and `endIfPlayedOut` clears the room once they are used
 * up.
 */
#include "app/Common/Constants/ItemIds.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/Puzzles.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Deaths.h"
#include "practice/run/rules/Dig.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Vitals.h"

// The prize wheel, which is spun once, and the gambler's wheel, which must be spun until no play is left.
namespace practice::run {

namespace {

using enum RoomDetailType;

constexpr int kPlays = 3;
constexpr int kPrizeExp = 3;

// The values run from 5011 to 5018 in this order and are stored in the cells as elements, so a
// name must not be moved or inserted.
enum Field { Again = 5011, OneMore, OneLess, Safe, Ambush, Coins, Herb, Equipment };

void build(Play& play, std::vector<int> fields, int plays) {
  layOpenFloor(play);
  Room& room = play.room();
  room.at(kCentreGrid).element = ElementId::Wheel;
  fields = play.dice.shuffled(fields);
  // `fields` needs at least as many entries as the ring has cells.
  for (size_t place = 0; place < kRing.size(); ++place) room.at(kRing[place]).element = fields[place];
  room.puzzle = {.nCount = plays};
}

void buildPrizes(Play& play) {
  build(play, {Again, Coins, Coins, Coins, Herb, Herb, Equipment, Equipment}, 0);
}

void buildGamble(Play& play) {
  build(play, {OneMore, OneLess, OneLess, Safe, Safe, Safe, Ambush, Ambush}, kPlays);
}

Spin spinForPrize(Play& play) {
  Room& room = play.room();
  Spin spin{.stop = play.dice.pick(kRing)};
  // Landing on Again spins once more, and `extraStop` keeps the last such cell: Again, then Coins
  // makes one extra spin. The loop can end because the ring also holds other fields.
  while (room.objectAt(spin.stop) == Again) {
    ++spin.extraSpins;
    spin.extraStop = std::exchange(spin.stop, play.dice.pick(kRing));
  }
  // The prize is read before the block is emptied and written back afterwards.
  const int prize = room.objectAt(spin.stop);
  room.removeObjects(blockAt(kCentreGrid));
  room.at(spin.stop).element = prize;
  room.puzzle->isOpened = 1;
  return spin;
}

void endIfPlayedOut(Play& play) {
  Room& room = play.room();
  // This is also the room's `onEmpty` hook: if the last play brings a monster, the room ends when
  // that monster has gone.
  if (room.puzzle->nCount > 0 || !room.monsters.empty()) return;
  room.puzzle->isOpened = 1;
  room.removeObjects(blockAt(kCentreGrid));
  clearRoom(play);
}

Spin gamble(Play& play) {
  const Spin spin{.stop = play.dice.pick(kRing)};
  const int field = play.room().objectAt(spin.stop);
  int& plays = play.room().puzzle->nCount;
  // From 3 plays, OneMore leaves 3, OneLess 1 and the other fields 2. From 1, OneLess would give
  // -1, which max turns into 0.
  plays = std::max(0, plays - 1 + (field == OneMore) - (field == OneLess));
  if (field == Ambush) summon(play, play.dice.pick(kSimpleMonsters), play.freeCells(1));
  endIfPlayedOut(play);
  return spin;
}

/// The herb is taken like any other.
std::optional<PickGood> takePrize(Play& play, int grid) {
  int& field = play.room().at(grid).element;
  if (!holds(kRing, grid)) return {};
  if (play.room().puzzle->isOpened == 0) return PickGood::Nothing;
  if (field != Coins && field != Equipment) return {};
  const bool isGold = field == Coins;
  const auto prize =
      isGold
          ? std::make_shared<ItemInfo>(ItemInfo{
                .itemID = ItemId::Gold, .itemNum = play.sheets.find<MazeElementRow>(Coins)->linkIds.nth(1)})
          : findEquipment(play, 1);
  // Without space the field stays and can be tapped again; equipment is then looked for anew.
  if (!fits(play.player, {item(prize)})) {
    play.report.events.wheelPrize(WheelAwardOutcome::NoRoom, AwardType::Item, grid, *prize);
    return PickGood::Nothing;
  }
  field = 0;
  earn(play, {item(prize)});
  gainHeroExp(play, kPrizeExp, grid, ExpMoment::ShiJian_Room);
  play.report.events.wheelPrize(WheelAwardOutcome::Given, isGold ? AwardType::Gold : AwardType::Item, grid,
                                *prize);
  return PickGood::Nothing;
}

bool isLocked(const Room& room) {
  return room.puzzle->nCount > 0 || whileMonstersLive(room);
}

const RoomRegistration prizes({.kinds = {Room_ZhuanPan}, .build = buildPrizes, .onTap = takePrize});
const RoomRegistration gambler(
    {.kinds = {Room_GuardedWheel}, .build = buildGamble, .onEmpty = endIfPlayedOut, .isLocked = isLocked});

}  // namespace

std::optional<Spin> spinWheel(Play& play) {
  const Room& room = play.room();
  if (room.objectAt(kCentreGrid) != ElementId::Wheel || !room.monsters.empty()) return {};
  if (room.kind() == Room_ZhuanPan) return spinForPrize(play);
  if (room.kind() == Room_GuardedWheel) return gamble(play);
  return {};
}

}  // namespace practice::run
