#include <gmock/gmock.h>

#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Common/Constants/Battle.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/RoomDialog.h"
#include "platform/base/Random.h"
#include "practice/run/Run.h"
#include "tests/support/PracticePlay.h"
#include "tools/player/Hand.h"
#include "tools/player/Moves.h"

using namespace app;

namespace {

/// What a person taps when the game asks for something, the most pressing first.
constexpr std::string_view kPrompts[] = {
    "yindaoduihua/queding",
    "xinshoujiaoxueUI/guanbi",
    "zhiyinXiangying",
    "Panel_15",
    "fangqi",
    "jixu_0",
    "biaobai",
    "jinruyuanlaohui",
    "jinru",
    "xuanze",
    "zhuanchangUI",
};

/// The family line from its founding to its second generation, with the whole client and through taps alone.
class FamilyLineTest : public PracticePlay {
 protected:
  FamilyLineTest() { seedRandom(1); }

  /// Follows the game until the condition holds.
  void playUntil(const std::function<bool()>& arrived) {
    constexpr int kMostMoves = 1500;
    for (int move = 0; move < kMostMoves; ++move) {
      if (driver.waitFor(arrived, 0.7)) return;
      driver.waitFor([&] { return arrived() || !adventure() || driver.isAtRest(); }, 3);
      if (arrived()) return;
      if (!answerPrompt() && adventure()) moveInRun();
    }
    throw std::runtime_error("the player is stuck; there is:\n" + driver.list());
  }
  void playUntil(std::string_view widget) {
    playUntil([&] { return sees(widget); });
  }

  void arriveAs(std::string_view name) {
    startAndAgree();
    enterHub(name);
  }
  void logInAgain(std::string_view name) {
    order("cut");
    waitFor("tishi2UI/queding2");
    confirmBackToLogin();
    login(name);
  }

  void foundFamily() {
    playUntil("chuangjianUI");
    type("mingzi", "青石");
    tap("chuangjianUI/huizhang");
    tap("huizhangList/2");
    tap("quedin");
  }

  /// From the hub to the first board of the furthest gate.
  void startGate() {
    tap("maoxian");
    wait(1);
    tap("kaishimaox");
    playUntil([this] { return isOnBoard(); });
  }

  /// The hero meets a monster that he does not survive.
  void fallInGate() {
    startGate();
    for (const auto line : {"floor", "monster 4 22 9999", "shield 0", "hp 1"}) order(line);
    playUntil("fangqi");
  }

  bool isOnBoard() { return adventure() && moves().boardIsInReach() && !hasDialog(); }
  practice::Account& account() { return *server.playing()->account; }

 private:
  bool answerPrompt() {
    for (const std::string_view widget : kPrompts) {
      if (!sees(widget)) continue;
      driver.tap(widget);
      if (driver.takeFailure().empty()) return true;
    }
    return false;
  }

  void moveInRun() {
    if (!hasDialog() && adventure()->parts().input->isChoosingTarget()) return moves().atTarget().draw(dice_);
    (isOnBoard() ? moves().onBoard() : moves().inDialog()).draw(dice_);
  }

  static Adventure* adventure() {
    for (Node* node : stage.scene().children())
      if (auto* run = dynamic_cast<Adventure*>(node)) return run;
    return nullptr;
  }
  static bool hasDialog() {
    return std::ranges::any_of(stage.scene().children(), [](const Node* node) {
      return dynamic_cast<const BaseDlg*>(node) && !dynamic_cast<const RoomDialog*>(node);
    });
  }
  player::Moves moves() { return {driver, hand_, adventure()->parts()}; }

  player::Hand hand_{driver, 60};
  practice::run::Dice dice_{1};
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
  const uint32_t fallen = herodatamgr.currentHero()->getId();
  fallInGate();
  for (const auto screen : {"xuanpeiouUI", "yuanlaohui1UI", "yingxiongming", "zisijieshaoUI"})
    playUntil(screen);
  playUntil([&] { return herodatamgr.currentHero()->getId() != fallen; });
  EXPECT_TRUE(herodatamgr.getVahallaHeroData(fallen));
  EXPECT_EQ(playerdata.roleInfo.heroDai, 5);

  wait(1);
  startGate();
  EXPECT_EQ(herodatamgr.currentHero()->getId(), account().hero()->onlyID);
}

TEST_F(FamilyLineTest, ALoginInTheMiddleOfTheBeginningGoesOn) {
  arriveAs("xinren");
  playUntil("chuangjianUI");
  logInAgain("xinren");
  foundFamily();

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
  order("lose 1111");
  foundFamily();
  wait(1);
  logInAgain("xinren");
  playUntil([this] { return isOnBoard(); });
  EXPECT_EQ(playerdata.pveMapInfo.mapID, 1);
}

struct Interruption {
  const char* at;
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
