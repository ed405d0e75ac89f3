/*
 * Translates the events of the game into `Deed`s and publishes them, so that listeners such as the
 * achievements need to know only one type. Events that map straight to a deed are registered
 * through `counts`; those that need a condition, a table or a memory have a handler of their own.
 * The only state kept here is the `Streak` on the account.
 */
#include "practice/Deeds.h"

#include "app/Common/Config/MapTables.h"
#include "practice/Events.h"
#include "practice/Server.h"
#include "practice/run/Run.h"

// Tells tasks and achievements what the player does.
namespace practice {

namespace {

constexpr int kBossRank = 3;

/// Blows in a row that have met a weakness.
struct Streak {
  int length = 0;
};

/// An event that is one deed, whatever its members say.
template <class Event, Deed::Kind kind>
Reaction counts() {
  // The deed carries no amount here; the overload below hands one on from a member.
  return hear<Event>([](Player& player, const Event&) { player.publish(Deed{kind}); });
}

/// An event with the amount of its deed in a member.
template <class Event, Deed::Kind kind, int Event::* amount>
Reaction counts() {
  return hear<Event>([](Player& player, const Event& event) { player.publish(Deed{kind, event.*amount}); });
}

void onRunStarted(Player& player, const RunStarted& run) {
  // A streak does not carry over from one run to the next.
  player.account->own<Streak>() = {};
  player.publish(Deed{.kind = Deed::StartRun, .of = run.mode});
}

void onGateCleared(Player& player, const GateCleared& gate) {
  player.publish(Deed{.kind = Deed::WinRun, .of = gate.mode});
  // Any mode counts as a won run, but only `RunMode::Gate` goes on to the gate deeds.
  if (RunMode(gate.mode) != RunMode::Gate) return;
  player.publish(Deed{.kind = Deed::ClearGate, .of = gate.mapID});
  // Here the map is the amount, a mark to be reached, while `ClearGate` above has it in `of`, to
  // say which gate was cleared.
  player.publish(Deed{Deed::FurthestGate, gate.mapID});
}

void onRoomPassed(Player& player, const RoomPassed& room) {
  if (room.swept) player.publish(Deed{Deed::SweepRoom});
}

void onBlowLanded(Player& player, const BlowLanded& blow) {
  int& streak = player.account->own<Streak>().length;
  // Weak, weak, other, weak gives 1, 2, 0, 1. The length is published after every blow, including
  // the 0.
  streak = blow.onWeakness ? streak + 1 : 0;
  player.publish(Deed{Deed::WeaknessStreak, streak});
}

void onMonsterKilled(Player& player, const MonsterKilled& kill) {
  player.publish(Deed{.kind = Deed::Kill, .of = kill.monsterID});
  const auto row = player.sheets().find<MonsterRow>(kill.monsterID);
  // A boss yields two deeds, `Kill` and `KillBoss`. A monster missing from the table still counts
  // as a kill.
  if (row && row->isboss == kBossRank) player.publish(Deed{Deed::KillBoss});
}

void onArenaFought(Player& player, const ArenaFought& fight) {
  // Published whether won or lost; a victory adds a second deed.
  player.publish(Deed{Deed::FightInArena});
  if (fight.won) player.publish(Deed{Deed::WinInArena});
}

void onGuideOpened(Player& player, const ReportGuideOpened&) {
  player.publish(Deed{Deed::ReadGuide});
}

// One event may be listed twice: `EquipmentEnhanced` counts once as an act and once with the level
// reached.
const Registration subject({
    .name = "deeds",
    .answers = {answer(onGuideOpened)},
    .hears = {hear(onRunStarted),
              hear(onGateCleared),
              hear(onRoomPassed),
              hear(onBlowLanded),
              hear(onMonsterKilled),
              hear(onArenaFought),
              counts<WallDug, Deed::DigWall>(),
              counts<ChestOpened, Deed::OpenChest>(),
              counts<EquipmentEnhanced, Deed::Enhance>(),
              counts<EquipmentEnhanced, Deed::EquipmentLevel, &EquipmentEnhanced::level>(),
              counts<EquipmentMerged, Deed::Merge>(),
              counts<ProfessionRaised, Deed::RaiseProfession>(),
              counts<SpouseWon, Deed::WinSpouse>(),
              counts<HeirChosen, Deed::RaiseHeir>(),
              counts<HeroEnteredHall, Deed::EnterHall>(),
              counts<FreeGiftClaimed, Deed::ClaimFreeGift>(),
              counts<ShopGoodsBought, Deed::Buy>(),
              counts<TreasureDrawn, Deed::Draw, &TreasureDrawn::times>(),
              counts<GoldSpent, Deed::SpendGold, &GoldSpent::num>(),
              counts<FamilyLevelRose, Deed::FamilyLevel, &FamilyLevelRose::level>(),
              counts<FloorClimbed, Deed::TowerFloor, &FloorClimbed::floor>()},
});

}  // namespace

}  // namespace practice
