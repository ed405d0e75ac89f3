/*
 * Tests the rules in claims:: that decide whether a reward can be taken. Each test writes the
 * player's records, directly or through a server message, and asks the claims about them.
 * Thresholds and prices come from the config rows, so the checks sit exactly at the limit and one
 * below it.
 */
#include "app/Data/Claims.h"

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Profession.h"
#include "tests/support/GameTest.h"

using namespace app;

class ClaimsTest : public GameTest {
 protected:
  ClaimsTest() : GameTest({.account = ""}) {}
  RoleBasicInfo& purse = playerdata.roleInfo.basicInfo;
};

TEST_F(ClaimsTest, RecordsThatHaveNotArrivedAndMissingRowsGiveNothing) {
  // Points and gold are plentiful, so a refusal can't come from a lack of them.
  playerdata.weekGrade = playerdata.lilianInfo.gradeRecode = 1'000'000;
  purse.money = 1'000'000'000;
  EXPECT_FALSE(claims::anyOnTaskScreen());
  EXPECT_FALSE(claims::anyGiftOrCard());
  EXPECT_FALSE(claims::signInDay());
  EXPECT_FALSE(claims::task({.taskid = -5, .targeteCurNum = 99}));
  EXPECT_FALSE(claims::isAbleUnlock({.armStar = 999, .armPices = 9999}));
  EXPECT_FALSE(claims::bloodlineLevel({.id = -5, .pieceNum = 9999}));
}

TEST_F(ClaimsTest, ChestsAndTrialLevelsOpenAtTheirPoints) {
  const int chest = config.find<GradeRow>(2)->ID, level = config.find<GradeTqRow>(2)->jifen;
  // The first chest and the first trial level are already claimed and the second ones are one
  // point short, so nothing is open until both counters go up by one.
  server(TaskPointsChanged{
      .getAwardFlags = {1, 0, 0, 0, 0}, .grade = chest - 1, .lilianInfo = {level - 1, {{1, 1}}}});
  EXPECT_FALSE(claims::anyOnTaskScreen());
  ++playerdata.weekGrade;
  ++playerdata.lilianInfo.gradeRecode;
  EXPECT_TRUE(claims::pointsChest(2));
  EXPECT_TRUE(claims::trialLevel(2));
}

TEST_F(ClaimsTest, TheFamilyRoadPaysBelowTheLevelAndTwiceWithThePrivilege) {
  const struct {
    int level, claimed;
    bool privilege, claimable;
  } cases[] = {{4, 0, false, true},
               {5, 0, false, false},
               {4, 1, false, false},
               {4, 1, true, true},
               {4, 2, true, false}};
  purse.level = 5;
  for (const auto& it : cases) {
    playerdata.getLevelAwardFlags = {{it.level, it.claimed}};
    // All nine privileges are set alike, so the case doesn't depend on which of them the road asks
    // for.
    playerdata.roleInfo.payFlags.teuqans.assign(9, {.isHasTheTequan = it.privilege});
    EXPECT_EQ(claims::anyFamilyRoadLevel(), it.claimable)
        << it.level << " " << it.claimed << " " << it.privilege;
  }
}

TEST_F(ClaimsTest, TheSignInOffersItsFirstOpenDayOnceADay) {
  // Days count from one: the first 0 is the third flag, hence day 3.
  playerdata.getSignAwardFlags = {1, 1, 0, 0, 0, 0, 0};
  EXPECT_EQ(claims::signInDay(), 3);
  playerdata.hasGetToday = 1;
  EXPECT_FALSE(claims::signInDay());
}

TEST_F(ClaimsTest, ABloodlineCostsWhatItsNextLevelAsks) {
  const auto row = config.find<XueMaiCTRow>(1);
  // From level 1 the price is the second entry of both lists, and having exactly that much is
  // enough.
  const int pieces = row->cailiaos.nth(2);
  purse.money = row->jinbis.nth(2);
  EXPECT_TRUE(claims::bloodlineLevel({1, 1, pieces}));
  EXPECT_FALSE(claims::bloodlineLevel({1, 1, pieces - 1}));
  EXPECT_FALSE(claims::bloodlineLevel({1, row->levelmax, 9999}));
  // This comes last because the checks above need the full price in the purse.
  --purse.money;
  EXPECT_FALSE(claims::bloodlineLevel({1, 1, pieces}));
}
