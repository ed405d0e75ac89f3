/*
 * Checks RunStart alone, from the request through the server's answer to the entry into the run.
 * Each mode has its own response to a refusal, and a success calls the global enterRun, at once or
 * after a flight of stamina. The fixture puts a counter in its place and restores it at the end.
 */
#include "app/Dlgs/Adventure/RunStart.h"

#include "app/Data/PlayerData.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

class RunStartTest : public GameTest {
 protected:
  ~RunStartTest() override { enterRun = realEnterRun_; }

  const EnterMapReply kGranted{.result = EnterNewMapResult::Success, .mapID = 1};
  int entered = 0;

 private:
  std::function<void()> realEnterRun_ = std::exchange(enterRun, [this] { ++entered; });
};

TEST_F(RunStartTest, EachModeHasItsOwnTips) {
  const struct {
    RunMode mode;
    int result;
    std::string_view tip;
  } cases[] = {
      {RunMode::Gate, 5, "体力不足"},      {RunMode::Temple, 5, "次数不足"}, {RunMode::Tower, 5, ""},
      {RunMode::Tower, 6, "仓库空间不足"}, {RunMode::FirstHero, 6, ""},      {RunMode::Daily, 1, ""},
  };
  for (const auto& [mode, result, tip] : cases) {
    auto& runStart = stage.scene().add<RunStart>(mode);
    runStart.request(7);
    EXPECT_EQ(lastSent<EnterMap>().mode, mode);
    server(EnterMapReply{EnterNewMapResult(result)});
    EXPECT_EQ(shownTip(), tip);
    // The old RunStart must be gone before the next reply, and its tip too, or a case that expects
    // no tip would read the one before.
    runStart.remove();
    wait(5);
  }
  EXPECT_EQ(entered, 0);
}

TEST_F(RunStartTest, TheFirstHeroEntersAtOnce) {
  stage.scene().add<RunStart>(RunMode::FirstHero).request(STUDY_GATE_ID);
  server(kGranted);
  EXPECT_EQ(entered, 1);
}

TEST_F(RunStartTest, WhereStaminaIsShownItFliesFirst) {
  Node& page = stage.scene();
  auto& button = page.add<Button>();
  auto& stamina = page.add<Text>();
  auto& runStart = page.add<RunStart>(RunMode::Gate).payFrom(stamina, button);
  runStart.request(1);
  runStart.request(1);
  server(EnterMapReply{EnterNewMapResult::Refused});
  runStart.request(1);

  playerdata.roleInfo.basicInfo.curTiliNum = 17;
  server(kGranted);
  server(kGranted);
  EXPECT_EQ(stamina.get(), "17");
  runStart.request(1);
  EXPECT_EQ(sent<EnterMap>().size(), 2u) << "once more after the refusal, and never after the success";
  wait(0.9);
  EXPECT_EQ(entered, 0);
  wait(0.15);
  EXPECT_EQ(entered, 1);
}

}  // namespace
