#pragma once
#include <string>

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunParts.h"
#include "tests/Battle/RoomSketch.h"
#include "tests/support/GameTest.h"

namespace app {
class Adventure;
class HeroData;
class Monster;
}  // namespace app

/// A test of a run, with all its parts standing and the tutorial done.
///
///   startRun({". . . . .  . . . . .  . . #m2 . ."});
///   tapCell(12);
///   server(DigResult{0, 12, PickGood::Wall});
///   server(MonsterPhaseStart{});
///   waitForIdle();
///   EXPECT_EQ(cell(12), "m2");
///
/// After `startRun` the test scripts each reply; after `playRun` the practice server answers.
class RunTest : public GameTest {
 protected:
  static constexpr int kMap = 4;  ///< a gate without steps of the tutorial

  explicit RunTest(const SessionSetup& setup = {.account = "yunqi", .scene = app::SceneKind::Battle});

  /// Opens the run in a room, as after a login. What it sent and played so far is forgotten.
  void startRun(const RoomSketch& sketch = {}, int mapID = kMap);
  /// Opens it with no room yet, on the way to the first.
  void startRunBetweenRooms(int mapID = kMap);
  /// The server sends the next room.
  void enterRoom(const RoomSketch& sketch);
  /// Opens the run that the practice server holds for the account, after these orders to it.
  void playRun(const std::vector<std::string>& orders = {});

  void tapCell(int grid);
  /// Chooses the normal attack, or the card at a place from 1 to 9, and taps a cell.
  void attack(int grid);
  void cast(int place, int grid);
  /// Steps until the input is free; fails if that never happens.
  void waitForIdle();

  app::RunParts& run();
  app::HeroData& hero();
  /// Ends the test if the cell has none.
  app::Monster& monster(int grid);
  /// The input state by its name: "idle", "wait", "battle", "monsterStep", "skSeTag", "skSeTagToGrid".
  std::string_view input() { return nameOf(run().input->heroCurSate()); }
  /// What the bubble over the hero says.
  std::string bubble();
  /// What lies on a cell, as the word of a sketch; compare `board()` with `RoomSketch::tidy("...")`.
  std::string cell(int grid);
  std::string board();

 private:
  void announce(const RoomSketch& sketch);
  void open(int mapID);

  platform::Handle<app::Adventure> adventure_;
};
