/*
 * Opens a run on the test stage, drives it by taps and reads its state back as text. `startRun`
 * sends the messages first and builds the `Adventure` afterwards, so the scene starts from data
 * that is already there, whereas `enterRoom` sends a room to a run that may be standing. `playRun`
 * leaves the replies to the practice server. The accessors go through the current `Adventure`, so
 * one of the opening methods has to be called before them.
 */
#include "tests/Battle/RunTest.h"

#include "app/Battle/Adventure.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Data/PlayerData.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

RunTest::RunTest(const SessionSetup& setup) : GameTest(setup) {
  passTutorial();
}

void RunTest::startRun(const RoomSketch& sketch, int mapID) {
  // The old run goes first, or it would still react to the messages for the new one.
  adventure_.remove();
  playerdata.pveMapInfo.mapID = mapID;
  enterRoom(sketch);
  open(mapID);
  forgetHistory();
}

void RunTest::startRunBetweenRooms(int mapID) {
  adventure_.remove();
  playerdata.pveMapInfo.mapID = mapID;
  // Only the layer is announced and no room record follows, which leaves the run waiting for its
  // first room.
  announce({});
  open(mapID);
}

void RunTest::enterRoom(const RoomSketch& sketch) {
  // The layer's map must know the room before its record arrives.
  announce(sketch);
  server(sketch.record());
}

void RunTest::playRun(const std::vector<std::string>& orders) {
  // Must come before the orders, which are addressed to the practice server. The map is read only
  // after them, since they may have changed it.
  usePracticeServer();
  for (const std::string& line : orders) order(line);
  open(playerdata.pveMapInfo.mapID);
}

void RunTest::announce(const RoomSketch& sketch) {
  // The room's row also serves as its unique id. `RoomSketch::record` uses the same number, so the
  // two messages agree.
  const auto id = uint32_t(sketch.room);
  server(LayerEntered{.curRoomID = id, .roomMapInfos = {{.roomOnlyID = id, .roomID = sketch.room}}});
}

void RunTest::open(int mapID) {
  // Does nothing new after `startRun`, but `playRun` comes here with the previous run still
  // standing.
  adventure_.remove();
  adventure_ = stage.scene().add<Adventure>(mapID);
}

void RunTest::tapCell(int grid) {
  driver.tap(getTouchPointByGrid(grid));
}

void RunTest::attack(int grid) {
  run().skillBar->pressAttack();
  tapCell(grid);
}

void RunTest::cast(int place, int grid) {
  run().skillBar->pressCard(place);
  tapCell(grid);
}

void RunTest::waitForIdle() {
  // Gives up after 30 seconds and names the state that the input is stuck in.
  if (!driver.waitFor([this] { return run().input->is(Input::Idle); }, 30))
    throw std::runtime_error(concat("the input stays ", input()));
}

RunParts& RunTest::run() {
  return adventure_->parts();
}

HeroData& RunTest::hero() {
  return run().ui->CurHero();
}

Monster& RunTest::monster(int grid) {
  Monster* monster = run().team->getMonsterByIndex(grid);
  if (!monster) throw std::runtime_error(concat("no monster stands on cell ", grid, " of\n", board()));
  return *monster;
}

std::string RunTest::bubble() {
  return run().floaters->shownTip();
}

std::string RunTest::cell(int grid) {
  // Wall, object and monster are added in the order in which a sketch writes them, so a monster
  // under a wall reads "#m2".
  std::string word;
  if (const auto* wall = run().terrain->find<TerrainSoil>(grid))
    word = wall->isHole() ? "O" : wall->isSpecial() ? concat("[", wall->soilId(), "]") : "#";
  if (const auto* object = run().terrain->find<TerrainElement>(grid)) word += concat(object->id());
  if (const Monster* monster = run().team->getMonsterByIndex(grid))
    word += concat("m", monster->getMonsterInfo().monsterID);
  return word.empty() ? "." : word;
}

std::string RunTest::board() {
  std::string words;
  for (const int grid : allGrids()) words += cell(grid) + " ";
  // Going through `tidy` gives the board the same spacing and line breaks as an expected sketch.
  return RoomSketch::tidy(words);
}
