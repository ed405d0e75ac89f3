// What a frame costs in a full room during area skills and the monster phase, and what a room change costs,
// and whether rooms leave memory behind. "memory", "fight" or "rooms" measures only that, and lists long
// frames.
#include <cstdio>

#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"
#include "bench/FrameMeter.h"
#include "bench/HubTour.h"
#include "platform/scene/Stage.h"
#include "practice/Server.h"
#include "tools/session/Session.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

namespace {

constexpr int kAreaCards[] = {324, 307, 302};  ///< all monsters, 3 x 3 cells, a row
constexpr int kMonsters[] = {1, 2, 3, 4};
constexpr int kMonsterCells = 20;  ///< four rows; the other cells have walls
constexpr int kTarget = 12;
constexpr double kLong = 4;  ///< milliseconds of a frame that is listed on request

/// A run against the practice server, played frame by frame.
class MeasuredRun {
 public:
  MeasuredRun(Driver& driver, bool listsFrames) : driver(driver), listsFrames_(listsFrames) {
    passTutorial();
    playerdata.preCreateSpouses();  // as the loading screen does
    parts_ = &stage.scene().add<Adventure>(playerdata.pveMapInfo.mapID).parts();
  }

  /// The server would be another machine: its work happens between the frames.
  void order(const std::string& line) { session_.server().obey(line); }

  void play(FrameMeter& meter, double seconds, const std::string& what) {
    for (int i = 0; i < seconds / kFrame; ++i) {
      session_.server().poll();
      const double work = meter.frame();
      if (listsFrames_ && work > kLong) std::printf("  %s, frame %d: %.1f ms\n", what.c_str(), i, work);
    }
  }

  /// Enters a room, draws it after a second, and closes whatever it has opened.
  void visit(int room) {
    session_.order(concat("room ", room));
    driver.wait(1);
    drawAll(driver.window());
    removeDialogs();
  }

  void fillRoom() {
    session_.order("floor");
    for (int grid = 0; grid < kMonsterCells; ++grid)
      session_.order(concat("monster ", kMonsters[grid % std::size(kMonsters)], " ", grid, " 9000"));
    for (int grid = kMonsterCells; grid < kHeroGrid - 2; ++grid) session_.order(concat("wall 1 ", grid));
  }

  void cast(FrameMeter& meter, int card) {
    for (const std::string& line : {concat("card ", card, " 1"), concat("energy 9"), concat("shield 9000")})
      session_.order(line);
    settle();
    parts_->skillBar->pressCard(1);
    act(meter, concat("card ", card));
  }

  void endTurn(FrameMeter& meter) {
    parts_->skillBar->pressAttack();
    act(meter, "attack and monster phase");
  }

  void settle() {
    driver.wait(1);
    drawAll(driver.window());
  }

  Driver& driver;

 private:
  void act(FrameMeter& meter, const std::string& what) {
    const Vec2 target = getTouchPointByGrid(kTarget);
    driver.window().touchDown(target);
    driver.window().touchUp(target);
    if (parts_->input->is(Input::Idle)) throw std::runtime_error(what + " did not begin");
    while (!parts_->input->is(Input::Idle)) play(meter, 0.25, what);
  }

  const bool listsFrames_;
  Session session_{driver, {.account = "yunqi", .scene = SceneKind::Battle}};
  RunParts* parts_ = nullptr;
};

/// Without the training rooms, whose lessons wait for a tap.
std::vector<int> allRooms() {
  constexpr int kTraining = 101;
  std::vector<int> rooms;
  for (const auto& row : config.rows<MazeMapRow>())
    if (row.leixing1 != kTraining) rooms.push_back(row.ID);
  return rooms;
}

void measureFight(MeasuredRun& run) {
  run.fillRoom();
  FrameMeter meter(run.driver.window());
  for (const int card : kAreaCards) run.cast(meter, card);
  run.endTurn(meter);
  FrameMeter::print("fight, own work", meter.work);
  std::printf("%-24s %.2f times the bare draw calls\n", "fight, whole frame",
              median(meter.clock) / median(meter.bareClock));
}

void measureRoomChanges(MeasuredRun& run) {
  FrameMeter meter(run.driver.window());
  for (const int room : allRooms()) {
    run.order(concat("room ", room));
    run.play(meter, 0.1, concat("room ", room));
  }
  FrameMeter::print("room changes, own work", meter.work);
}

void measureMemory(MeasuredRun& run) {
  const std::vector<int> rooms = allRooms();
  constexpr size_t kEarly = 10, kLate = 200;
  std::vector<double> megabytes;
  for (size_t visited = 1; visited <= kLate; ++visited) {
    run.visit(rooms[visited % rooms.size()]);
    megabytes.push_back(megabytesInUse());
  }
  const double early = megabytes[kEarly - 1], worst = std::ranges::max(megabytes);
  std::printf("%-24s %.1f MB after %zu rooms, %.1f after %zu (%+.1f %%), at worst %.1f (%+.1f %%)\n",
              "memory", early, kEarly, megabytes.back(), kLate, 100 * (megabytes.back() / early - 1), worst,
              100 * (worst / early - 1));
}

}  // namespace

int main(int argc, char** argv) {
  const auto wanted = [&](std::string_view part) { return argc == 1 || argv[1] == part; };
  Driver driver;
  MeasuredRun run(driver, argc > 1);
  run.settle();
  if (wanted("memory")) measureMemory(run);
  if (wanted("fight")) measureFight(run);
  if (wanted("rooms")) measureRoomChanges(run);
}
