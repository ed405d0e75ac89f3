/*
 * Follows one hero from death in a run through the hall, guard duty and two arena fights to a rank
 * reward. It is a single long test because each stage needs what the one before has left behind.
 * The helpers wait for widgets instead of counting seconds where they can, since scenes and
 * dialogs change in between.
 */
#include <algorithm>

#include "app/Battle/BattleScene.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "tests/support/GameTest.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

namespace {

/// The way of one hero through the real scenes, by taps alone, against the practice server.
class FallenHeroTest : public GameTest {
 protected:
  FallenHeroTest() : GameTest({.orders = {"progress 24"}}) {
    usePracticeServer();
    passTutorial();
  }

  /// Waits for each widget and for its dialog to open, and taps it.
  void tapThrough(std::initializer_list<std::string> widgets) {
    for (const std::string& widget : widgets) {
      waitFor(widget);
      wait(0.6);
      tap(widget);
    }
    wait(0.3);
  }

  void fallInTheMaze() {
    // With 1 hp, no shield and a monster of 9999 on field 22, the hero falls within a few blows.
    for (const auto line : {"run 4 1", "floor", "monster 4 22 9999", "hp 1", "shield 0"}) order(line);
    stage.replaceScene<BattleScene>(Battle::Type::PVE, playerdata.pveMapInfo.mapID, false);
    waitFor("attackButton");
    // Attacks field 22 until "fangqi" appears, which is looked for up to 5 seconds before each
    // blow. Ten turns are the limit, so a fight that does not end fails the test instead of
    // hanging it.
    for (int turn = 0; turn < 10 && !driver.waitFor("fangqi", 5); ++turn) {
      tap("attackButton");
      driver.tap(getTouchPointByGrid(22));
    }
    tapThrough({"fangqi", "jixu_0"});
  }

  // Finds the card by the hero's name, counting from 1. The hero must be in the hall's data and on
  // the list, as the search has no other end.
  std::string cardOf(std::string_view list, uint32_t onlyID) {
    const std::string name = herodatamgr.getVahallaHeroData(onlyID)->heroName;
    int card = 1;
    while (textOf(concat(list, "/", card, "/mingzitxt")) != name) ++card;
    return concat(list, "/", card);
  }

  /// From the pre-fight screen to the next list of opponents. Answers the change of score that was shown.
  std::string fight() {
    tapThrough({"kaishi"});
    EXPECT_TRUE(driver.waitFor("Image_8", 60));
    // Read before the tap, which closes the result.
    const std::string change = textOf("fenshu1_1");
    driver.tap(Vec2{360, 700});
    waitFor("tiaozhanUI");
    return change;
  }
};

TEST_F(FallenHeroTest, EntersTheHallGuardsFightsAndEarnsARankReward) {
  const uint32_t hero = herodatamgr.currentHero()->getId();
  fallInTheMaze();
  tapThrough({"biaobai", "jinru", "jinruyuanlaohui", "xuanze"});
  // Stops the test here if the hero is not in the hall, since cardOf() reads this record without
  // checking it.
  ASSERT_TRUE(herodatamgr.getVahallaHeroData(hero));
  EXPECT_NE(herodatamgr.currentHero()->getId(), hero);

  tapThrough({"lingdi", "xuemai", "shouhu", "juese1", "xuanze"});
  tapThrough({cardOf("yuanlao", hero), "fanhui", "fanhui", "fanhui", "fanhui"});
  EXPECT_TRUE(std::ranges::any_of(playerdata.familyGuards,
                                  [&](const auto& slot) { return slot.second.vahallaID == hero; }));

  tapThrough({"nijing", "weizhi4", "tiaozhan", "tiaozhan4", "xia"});
  tapThrough({cardOf("roster", hero)});
  // The tap on the card has put the fallen hero in place 1 of the lineup, so the fights below are
  // fought with that hero.
  EXPECT_EQ(herodatamgr.vahallaOwnGroup.get(1), hero);
  EXPECT_EQ(fight(), "+5");
  tapThrough({"tiaozhan1"});
  EXPECT_EQ(fight(), "-3");
  EXPECT_EQ(textOf("mianfeicishu"), "1");

  tapThrough({"guanbi"});
  EXPECT_EQ(textOf("fenshu11"), "1182");
  const int64_t goldBefore = gold();
  tapThrough({"rongyaoUI/jiangli", "lingqu"});
  EXPECT_TRUE(sees("yilingqu"));
  EXPECT_EQ(gold(), goldBefore + 12000);
}

}  // namespace
