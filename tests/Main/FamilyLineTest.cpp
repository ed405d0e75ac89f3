/*
 * Plays whole stretches of a family's story against the practice server, from the founding through
 * a hero's death to the heir's first gate. playUntil() carries the game forward until a widget or
 * a condition appears, while orders to the server shorten the way. Checks compare the client's
 * globals with account(), the server's view of the same player. Several tests log in again
 * halfway, which makes the client rebuild its state from what the server has kept.
 */
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Common/Constants/Battle.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "practice/run/Run.h"
#include "tests/Main/PlayedGame.h"

using namespace app;

namespace {

/// The family line from its founding to its second generation.
class FamilyLineTest : public PlayedGame {
 protected:
  /// The hero meets a monster that he does not survive.
  void fallInGate() {
    startGate();
    // One hit point and no shield against a strong monster make the death certain and quick.
    for (const auto line : {"floor", "monster 4 22 9999", "shield 0", "hp 1"}) order(line);
    playUntil("fangqi");
  }
};

TEST_F(FamilyLineTest, ANewNameIsLedThroughTheFirstHeroAndTheTutorialGateToTheHub) {
  arriveAs("xinren");
  foundFamily();
  waitFor("adventureScreen");
  EXPECT_EQ(playerdata.pveMapInfo.mapID, STUDY_GATE_ID);
  playUntil("hubUI");
  EXPECT_TRUE(reads("青石家族"));
  EXPECT_EQ(account().family.countInfos[1], 1) << "the gate was won, not left";
  for (const int step : {1, 2, 3}) EXPECT_EQ(playerdata.getYindaoFlag(step), 1) << "step " << step;

  // The hub's first spotlight starts the first gate of the chapter.
  playUntil([this] { return isOnBoard(); });
  EXPECT_EQ(playerdata.pveMapInfo.mapID, 1);
}

TEST_F(FamilyLineTest, ADeathLeadsThroughSpouseHallAndHeirToTheNextRun) {
  arriveAs("linhai");
  // Noted before the fall, because currentHero() names the heir once the succession is over.
  const uint32_t fallen = herodatamgr.currentHero()->getId();
  fallInGate();
  // The order matters: each screen has to be reached from the one before it.
  for (const auto screen : {"xuanpeiouUI", "yuanlaohui1UI", "yingxiongming", "zisijieshaoUI"})
    playUntil(screen);
  playUntil([&] { return herodatamgr.currentHero()->getId() != fallen; });
  EXPECT_TRUE(herodatamgr.getVahallaHeroData(fallen));
  EXPECT_EQ(playerdata.roleInfo.heroDai, 5);
  EXPECT_EQ(account().hero()->equips.size(), 1u) << "the hall has taken the rest, but he needs a weapon";

  wait(1);
  startGate();
  // Client and server have to agree on the heir, and the gate started just before shows that he
  // can play.
  EXPECT_EQ(herodatamgr.currentHero()->getId(), account().hero()->onlyID);
}

TEST_F(FamilyLineTest, NobodyDigsHisWayPastABoss) {
  arriveAs("linhai");
  startGate();
  order("room 305");
  wait(5);
  playUntil([this] { return isOnBoard(); });
  const auto dig = [this](int grid) {
    driver.tap(getTouchPointByGrid(grid));
    wait(8);
    // Asks the server's room and not the picture on the board, so a wall that merely looks removed
    // does not count.
    return account().own<practice::run::Run>().room->at(grid).wall == app::WallId::None;
  };
  EXPECT_FALSE(dig(practice::run::kDoorGrid));
  // The counterpart to the door: an ordinary wall in the same room does give way, so the refusal
  // above is not due to digging failing altogether.
  EXPECT_TRUE(dig(5));
}

TEST_F(FamilyLineTest, ANewFamilyCanDoWhatTheLessonsOfItsFirstSuccessionAsk) {
  arriveAs("xinren");
  foundFamily();
  playUntil("adventureScreen");
  playUntil("hubUI");
  const uint32_t founder = herodatamgr.currentHero()->getId();
  for (const auto line : {"progress 5", "tutorial 23 24 25 41 42", "suitors"}) order(line);
  // The orders changed the account on the server. The new login brings the client to that state.
  logInAgain("xinren");

  // 42 is the last of the tutorial steps ordered above, so waiting for it covers the whole
  // sequence.
  playUntil([] { return playerdata.getYindaoFlag(42) == 1; });
  wait(1);
  EXPECT_TRUE(herodatamgr.getVahallaHeroData(founder));
  EXPECT_EQ(armdatamgr.getArmByID(1)->base->armStar, 2);
}

TEST_F(FamilyLineTest, ALoginInTheMiddleOfTheBeginningGoesOn) {
  arriveAs("xinren");
  playUntil("chuangjianUI");
  logInAgain("xinren");
  foundFamily();

  // Interrupts the founding a second time, now on the first floor of the run. The first break came
  // at the creation of the hero, and the third follows in the hub.
  playUntil([this] { return isOnBoard() && account().own<practice::run::Run>().layer == 1; });
  logInAgain("xinren");
  waitFor("adventureScreen");

  playUntil("hubUI");
  logInAgain("xinren");
  playUntil([this] { return isOnBoard(); });
  EXPECT_EQ(playerdata.pveMapInfo.mapID, 1);
}

TEST_F(FamilyLineTest, AFamilyWhoseTutorialRunNeverBeganIsLedToTheFirstGate) {
  arriveAs("xinren");
  // The lost message keeps the tutorial run from beginning. After the next login the family has to
  // arrive at gate 1 instead of being stuck without a run.
  order("lose 1111");
  foundFamily();
  wait(1);
  logInAgain("xinren");
  playUntil([this] { return isOnBoard(); });
  EXPECT_EQ(playerdata.pveMapInfo.mapID, 1);
}

struct Interruption {
  // The widget at which the connection is given up. It also names the test instance, so each may
  // appear once in the table.
  const char* at;
  // The widget at which the next login takes up the succession. It differs from the one above
  // where the login enters at another step of the sequence.
  const char* resumesAt;
};
class InterruptedSuccessionTest : public FamilyLineTest, public testing::WithParamInterface<Interruption> {};

TEST_P(InterruptedSuccessionTest, GoesOnAfterALogin) {
  arriveAs("linhai");
  const uint32_t fallen = herodatamgr.currentHero()->getId();
  fallInGate();
  playUntil(GetParam().at);
  logInAgain("linhai");
  waitFor(GetParam().resumesAt);
  playUntil([&] { return herodatamgr.currentHero()->getId() != fallen; });
  EXPECT_TRUE(herodatamgr.getVahallaHeroData(fallen));
  // Wherever the break came, the heir has to be able to start a gate at the end.
  wait(1);
  startGate();
}

INSTANTIATE_TEST_SUITE_P(FamilyLine, InterruptedSuccessionTest,
                         testing::Values(Interruption{"fangqi", "fangqi"}, Interruption{"jixu_0", "biaobai"},
                                         Interruption{"biaobai", "biaobai"}, Interruption{"jinru", "xuanze"},
                                         Interruption{"yingxiongming", "xuanze"},
                                         Interruption{"xuanze", "xuanze"}),
                         [](const auto& info) { return std::string(info.param.at); });

}  // namespace
