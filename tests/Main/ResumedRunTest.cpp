#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Network/Client.h"
#include "app/Network/messages/RunEvents.h"
#include "tests/Main/PlayedGame.h"

using namespace app;

namespace {

constexpr char kParcel[] = "piaoliubaoguoUI";

/// The line drops in the middle of a run, and the player logs in again.
class ResumedRunTest : public PlayedGame {
 protected:
  ResumedRunTest() { arriveAs("linhai"); }

  void resume() {
    logInAgain("linhai");
    waitFor("adventureScreen");
    wait(3);
  }

  /// Taps cells, by their numbers, and widgets. Each time he waits until all has played.
  void play(const std::vector<std::string>& taps) {
    for (const std::string& place : taps) {
      if (std::isdigit(place[0])) {
        driver.tap(getTouchPointByGrid(std::stoi(place)));
      } else {
        tap(place);
      }
      wait(8);
    }
  }
};

struct OpenQuestion {
  const char* name;
  std::vector<std::string> orders;
  std::vector<std::string> taps;
  const char* dialog;
  std::vector<std::string> tapsAfterLogin = {};
};
class OpenQuestionTest : public ResumedRunTest, public testing::WithParamInterface<OpenQuestion> {};

TEST_P(OpenQuestionTest, IsAskedAgain) {
  const OpenQuestion& question = GetParam();
  for (const char* line : {"run 4", "floor"}) order(line);
  for (const std::string& line : question.orders) order(line);
  resume();
  play(question.taps);
  ASSERT_TRUE(sees(question.dialog));
  resume();
  play(question.tapsAfterLogin);
  EXPECT_TRUE(sees(question.dialog));
}

const OpenQuestion kOpenQuestions[] = {
    {"CardReward", {"element 811 12"}, {"12"}, "xuanzejinengUI"},
    {"Loot", {"stock 60", "piece 21142 1", "element 503 12"}, {"12"}, "qinglibeibao"},
    {"Gift", {"stock 60", "piece 21142 1", "room 142"}, {"12", "curAnswer|1/xuanxiang"}, "qinglibeibao"},
    {"CardToMakeReady",
     {"monster 4 12 3000", "card 210 1", "card 301 2", "energy 9"},
     {"jinengkuang2", "12", "jinengkuang1", "27"},
     "heidi/xuanka"},
    // Only the player can open the shrine, and he has no gold to pay once more.
    {"PaidBlessing",
     {"gold -99999999", "gold 150", "element 354 12"},
     {"12", "jisi1"},
     "duoxuan",
     {"12", "jisi1"}},
    {"Parcel", {"parcel"}, {}, kParcel},
    // The goods come beside the first replies, and the room opens with them.
    {"OfferedGoods", {"room 126"}, {}, "weizhi1/tubiao02"},
};
INSTANTIATE_TEST_SUITE_P(Run, OpenQuestionTest, testing::ValuesIn(kOpenQuestions),
                         [](const auto& info) { return info.param.name; });

/// Another server may be slower to ask again.
TEST_F(ResumedRunTest, AQuestionThatComesWhileTheScreenIsBuiltIsAsked) {
  order("run 4");
  logInAgain("linhai");
  ASSERT_TRUE(driver.waitFor([] { return client.isEnterGameScence; }));
  server.playing()->tell(DriftingParcel{});
  ASSERT_FALSE(sees("adventureScreen"));
  waitFor(kParcel);
}

}  // namespace
