#pragma once
#include <map>

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/Exchange.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Data/HeroData.h"
#include "tests/Battle/Blows.h"
#include "tests/Battle/RunTest.h"

/// A run in which the test plays the server's side of the monsters.
class MonsterTest : public RunTest {
 protected:
  using Grids = std::vector<int>;

  static constexpr int kBossRoom = 301;

  /// Starts in a room whose monsters have these skills, by grid, in place of their own.
  void startWithSkills(RoomSketch sketch, std::map<int, std::vector<int>> skills) {
    sketch.edit = [skills](app::EnterRoomResult& room) {
      for (const auto& monster : room.monsters) {
        if (!skills.contains(monster->gridNO)) continue;
        monster->mSkills.clear();
        for (const int skillID : skills.at(monster->gridNO)) monster->mSkills.push_back({skillID});
      }
    };
    startRun(sketch);
  }

  static app::SpellInfo heroHits(int grid, int damage) { return hit(kSwing, grid, damage); }
  /// Also holds the hero's hit points for the blow.
  app::SpellInfo monsterHits(int grid, int hpLeft) {
    server(app::HeroHpHeld{.curHP = hpLeft, .updateWhen = app::eHP_When_Update::HP_Update_Skill_End});
    return bite(grid, 1);
  }

  void startPhase(Grids acting) {
    server(app::ActingMonsters{std::move(acting)});
    server(app::MonsterPhaseStart{});
  }
  void playPhase(Grids acting) {
    startPhase(std::move(acting));
    waitForIdle();
  }
  void waitUntil(const std::function<bool()>& condition) {
    if (!driver.waitFor(condition)) throw std::runtime_error("what the test waits for never happens");
  }

  int heroHp() { return hero().base->curHP; }
  /// The cells whose walls are locked, once the marks have opened or closed.
  Grids lockedWalls() {
    wait(1.5);
    Grids locked;
    for (const int grid : app::allGrids())
      if (const auto* wall = run().terrain->top<app::TerrainSoil>(grid); wall && wall->getLockState())
        locked.push_back(grid);
    return locked;
  }
};
