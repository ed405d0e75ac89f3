#pragma once
#include "app/Battle/UI/HeroActor.h"
#include "app/Data/HeroData.h"
#include "app/Network/messages/Fight.h"
#include "tests/Battle/RunTest.h"

/// A run whose hero starts with round numbers, and the blows that tests deal in it.
class HeroFixture : public RunTest {
 protected:
  static constexpr int kHp = 50;
  static constexpr int kShield = 10;
  static constexpr int kBite = 701;  ///< a monster's plain attack

  void startRun(const RoomSketch& sketch = {}, int mapID = kMap) {
    RunTest::startRun(sketch, mapID);
    hero().base->curHP = kHp;
    hero().base->huDun = kShield;
  }

  int hp() { return hero().base->curHP; }
  int shield() { return hero().base->huDun; }
  std::string action() { return run().heroActor->action(); }

  static app::SpellInfo hit(int skillID, int grid, int damage) {
    return {.spellerPos = app::kHeroGrid,
            .targetPos = grid,
            .spellerSkillID = skillID,
            .hurtVal = -damage,
            .isHit = 1};
  }
  static app::SpellInfo bite(int grid, int damage) {
    return {.spellerPos = grid,
            .targetPos = app::kHeroGrid,
            .spellerSkillID = kBite,
            .hurtVal = -damage,
            .isHit = 1};
  }
  /// The server holds these hit points for the next blow on the hero.
  void holdHurt(int hpAfter) { server(app::HeroHpHeld{hpAfter, app::eHP_When_Update::HP_Update_Skill_End}); }
};
