#pragma once
#include "app/Battle/UI/HeroActor.h"
#include "app/Data/HeroData.h"
#include "app/Network/messages/Fight.h"
#include "tests/Battle/Blows.h"
#include "tests/Battle/RunTest.h"

/// A run whose hero starts with round numbers.
class HeroFixture : public RunTest {
 protected:
  static constexpr int kHp = 50;
  static constexpr int kShield = 10;

  void startRun(const RoomSketch& sketch = {}, int mapID = kMap) {
    RunTest::startRun(sketch, mapID);
    hero().base->curHP = kHp;
    hero().base->huDun = kShield;
  }

  int hp() { return hero().base->curHP; }
  int shield() { return hero().base->huDun; }
  std::string action() { return run().heroActor->action(); }

  /// The server holds these hit points for the next blow on the hero.
  void holdHurt(int hpAfter) { server(app::HeroHpHeld{hpAfter, app::eHP_When_Update::HP_Update_Skill_End}); }
};
