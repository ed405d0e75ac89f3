/*
 * Acts as a player who knows only the screen: it answers prompts when there are any and otherwise
 * makes moves on the board until a condition holds. playUntil() is the loop behind the longer
 * steps, and answerPrompt() and moves() are its two ways to act.
 */
#include "tests/Main/PlayedGame.h"

#include "app/Battle/Adventure.h"
#include "platform/base/Random.h"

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

Adventure* adventure() {
  for (Node* node : stage.scene().children())
    if (auto* run = dynamic_cast<Adventure*>(node)) return run;
  return nullptr;
}

}  // namespace

PlayedGame::PlayedGame() {
  // A fixed seed, like that of dice_, keeps a run repeatable.
  seedRandom(1);
}

void PlayedGame::playUntil(const std::function<bool()>& arrived) {
  constexpr int kMostMoves = 1500;
  for (int move = 0; move < kMostMoves; ++move) {
    if (driver.waitFor(arrived, 0.7)) return;
    // Lets animations end before acting, for three seconds at most. Outside a run there is no
    // board to wait for.
    driver.waitFor([&] { return arrived() || !adventure() || driver.isAtRest(); }, 3);
    if (arrived()) return;
    // Prompts come first, since they may cover the board; a move is drawn only when none could be
    // answered.
    if (!answerPrompt() && adventure()) moves().next().draw(dice_);
  }
  throw std::runtime_error("the player is stuck; there is:\n" + driver.list());
}

void PlayedGame::playUntil(std::string_view widget) {
  playUntil([&] { return sees(widget); });
}

void PlayedGame::arriveAs(std::string_view name) {
  startAndAgree();
  enterHub(name);
}

void PlayedGame::logInAgain(std::string_view name) {
  order("cut");
  waitFor("tishi2UI/queding2");
  confirmBackToLogin();
  login(name);
}

void PlayedGame::foundFamily() {
  playUntil("chuangjianUI");
  type("mingzi", "青石");
  tap("chuangjianUI/huizhang");
  tap("huizhangList/2");
  tap("quedin");
}

void PlayedGame::startGate() {
  tap("maoxian");
  wait(1);
  tap("kaishimaox");
  playUntil([this] { return isOnBoard(); });
}

bool PlayedGame::isOnBoard() {
  // adventure() is asked first because moves() dereferences it.
  return adventure() && moves().boardIsInReach() && !moves().isAsked();
}

bool PlayedGame::answerPrompt() {
  for (const std::string_view widget : kPrompts) {
    if (!sees(widget)) continue;
    driver.tap(widget);
    // A prompt can be visible and yet covered. Its failed tap is then cleared, and the next one in
    // the list is tried.
    if (driver.takeFailure().empty()) return true;
  }
  return false;
}

player::Moves PlayedGame::moves() {
  return {driver, hand_, adventure()->parts()};
}
