/*
 * Plays a new family from its founding through its first gate and on through the tutorial steps in
 * the hub, once with a win and once with a loss. Each dialog has to be left before the next step
 * can begin, so the order of the calls is the order of the lesson.
 */
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "tests/Main/PlayedGame.h"

using namespace app;

namespace {

/// What the hub shows a new family after its first gate, won or lost.
class IntroductionTest : public PlayedGame, public testing::WithParamInterface<bool> {
 protected:
  void playUntilDone(int step) {
    playUntil([step] { return tutorial::isDone(step); });
  }
  /// Taps pop-ups away until the button of the dialog below them can be reached.
  void leaveBy(std::string_view button) {
    // Five tries at most. A tap that misses because something covers the button is not a failure
    // here: takeFailure() clears it, and a tap on the centre removes the cover.
    for (int taps = 0; taps < 5 && sees(button); ++taps) {
      wait(2);
      driver.tap(button);
      if (!driver.takeFailure().empty()) driver.tap(stage.center());
    }
    ASSERT_FALSE(sees(button));
  }
};

TEST_P(IntroductionTest, LeadsOverGiftTaskAndFamilyRoadBackIntoTheMaze) {
  arriveAs("xinren");
  foundFamily();
  playUntil([this] { return isOnBoard() && playerdata.pveMapInfo.mapID == 1; });
  if (!GetParam())
    for (const auto line : {"floor", "monster 4 22 9999", "shield 0", "hp 1"}) order(line);
  playUntil("shouchongUI");
  EXPECT_EQ(playerdata.pveMapInfo.toMapID, GetParam() ? 2 : 1);

  leaveBy("shouchongUI/fanhui");
  EXPECT_TRUE(tutorial::isDone(15));
  playUntilDone(12);
  playUntilDone(13);
  leaveBy("renwuUI/fanhui");
  playUntilDone(14);
  wait(1);
  EXPECT_EQ(playerdata.getLevelAwardFlags.get(1), 1);
  leaveBy("jiazuUI/fanhui");
  playUntilDone(63);
  EXPECT_TRUE(sees("kaishimaox"));
  // Steps count from 1 and the flags from 0, so step 12 is at index 11. The server's account is
  // read, since isDone() was asked on the client.
  for (const int step : {12, 13, 14, 15, 63}) EXPECT_EQ(account().role.yindaoFlags[step - 1], 1) << step;
}

INSTANTIATE_TEST_SUITE_P(Hub, IntroductionTest, testing::Bool(),
                         [](const auto& won) { return won.param ? "Won" : "Lost"; });

}  // namespace
