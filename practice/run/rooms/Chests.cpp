/*
 * Lays out three or ten chests and a mechanism that unlocks them. `build` creates the puzzle state
 * that `onTap` relies on; a tap on the mechanism unlocks, and later taps on chests draw their
 * content at that moment. In the room of three the first chest opened removes the others, while in
 * the room of ten each goes by itself and empty ones stay.
 */
#include "practice/Events.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Dig.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Vitals.h"

// Rows of chests behind a mechanism: one of three may be opened, or as many of ten as the player dares.
namespace practice::run {

namespace {

using enum BoxContent;
using enum RoomDetailType;

constexpr int kChest = 506;
constexpr int kPaidMechanism = 405;
constexpr int kMechanismGrid = 22;
constexpr int kBite = 12;  // percent of the hero's hit points
constexpr int kCoins = 80;
constexpr int kChestExp = 3;

Amount mechanismPrice(Play& play) {
  return crystals(play.sheets.find<MazeElementRow>(kPaidMechanism)->linkIds.nth(1));
}

void build(Play& play) {
  layOpenFloor(play);
  Room& room = play.room();
  const bool hasThree = room.kind() == Room_SamXuanYi;
  for (const int grid : hasThree ? Grids{10, 12, 14} : Grids{6, 7, 8, 10, 11, 12, 13, 14, 16, 18})
    room.at(grid).element = kChest;
  // A hero who cannot afford the price finds the free mechanism, so the room of ten is never
  // closed to him for lack of crystals.
  const bool canPay = !lacking(play.account, {mechanismPrice(play)});
  room.at(kMechanismGrid).element = !hasThree && canPay ? kPaidMechanism : ElementId::Mechanism;
  room.puzzle.emplace();
}

void openEmpty(Play& play, int grid) {
  play.report.events.chestOpened(Crystals, grid, 0);
}

void open(Play& play, int grid) {
  Room& room = play.room();
  const bool hasThree = room.kind() == Room_SamXuanYi;
  const BoxContent content = play.dice.pick({Crystals, Trap, Coins});
  play.player.publish(ChestOpened{});
  // The room of ten has no coins: that third of the draws means an empty chest. It stays in place
  // and is remembered, so that another tap neither draws again nor publishes a second opening.
  if (content == Coins && !hasThree) {
    room.sequence.push_back(grid);
    return openEmpty(play, grid);
  }
  // Three chests vanish together, which allows one choice; of ten, only the tapped one goes.
  room.removeObjects(hasThree ? room.gridsOf(kChest) : Grids{grid});
  if (content == Trap) {
    changeHp(play, -shareOfHp(play, kBite), HpMoment::HP_Update_Answer_Question);
    return play.report.events.chestOpened(Trap, grid, 0);
  }
  const Amount amount = content == Coins ? gold(kCoins) : crystals(1);
  earn(play, {amount});
  if (content == Crystals) gainHeroExp(play, kChestExp, grid, ExpMoment::ShiJian_Room);
  play.report.events.chestOpened(content, grid, int(amount.num));
}

std::optional<PickGood> onTap(Play& play, int grid) {
  Room& room = play.room();
  int& unlocked = room.puzzle->isOpened;
  // The free mechanism unlocks at once, the paid one only if `pay` succeeds. A failed payment
  // leaves 0, so the hero may try again; after a success the test for 0 prevents a second charge.
  if (grid == kMechanismGrid && unlocked == 0)
    unlocked = room.objectAt(grid) != kPaidMechanism || pay(play.player, {mechanismPrice(play)});
  // Ends here for the mechanism too. A chest that is still locked passes, but yields `Nothing`
  // without being opened.
  if (room.objectAt(grid) != kChest) return {};
  // After a login the client shows an empty chest as closed.
  if (unlocked == 1) (holds(room.sequence, grid) ? openEmpty : open)(play, grid);
  return PickGood::Nothing;
}

const RoomRegistration chests({.kinds = {Room_SamXuanYi, Room_TenBox}, .build = build, .onTap = onTap});

}  // namespace

}  // namespace practice::run
