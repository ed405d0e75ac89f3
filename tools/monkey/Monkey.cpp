#include "tools/monkey/Monkey.h"

#include <stdexcept>
#include <typeinfo>

#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Login/DevLoginLayer.h"
#include "app/Login/HotUpdateDlg.h"
#include "app/Main/MainLayer.h"
#include "app/Network/messages/Login.h"
#include "install/StartUp.h"
#include "platform/base/Clock.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/base/Guard.h"
#include "platform/base/Random.h"
#include "platform/base/Trace.h"
#include "platform/net/Connection.h"
#include "practice/Server.h"
#include "tools/monkey/Fingers.h"
#include "tools/monkey/Line.h"
#include "tools/monkey/Plot.h"
#include "tools/player/Comparison.h"
#include "tools/player/Hand.h"
#include "tools/session/Session.h"

namespace monkey {

using namespace app;

namespace {

constexpr int64_t kFirstSecond = 1'750'000'000;
constexpr double kLongestLogin = 60;  ///< seconds
constexpr double kLongestUpdateCheck = 600;
constexpr double kLongestBlock = 8;  ///< seconds of a run's clock; a little later the run reports a hang
constexpr int kMostActsOnScreen = 500;
constexpr int kMostActsUntilLogin = 300;
constexpr int kActsBetweenDraws = 300;
constexpr std::string_view kWaysToLogin[] = {"queding2", "tongyi", "fanhui"};

struct Finding : std::runtime_error {
  using runtime_error::runtime_error;
};

template <class T>
T* shown() {
  return onScene<T>(stage.scene());
}

std::string classOf(const Node& node) {
  const std::string name = readableName(typeid(node).name());
  return name.substr(name.rfind(':') + 1);
}

/// Where the client's records differ from the account.
std::vector<std::string> differencesInHoldings(const practice::Account& account) {
  std::map<int, int> here, there;
  for (const auto& [place, stack] : bagdata.items) here[stack->itemID] += stack->itemNum;
  for (const auto& [place, stack] : account.warehouse.itemProps) there[stack->itemID] += stack->itemNum;
  const auto &mine = playerdata.roleInfo.basicInfo, &theirs = account.role.basicInfo;
  std::vector<std::string> lines;
  if (here != there) lines.push_back("the warehouse");
  if (mine.money != theirs.money) lines.push_back(concat("gold ", mine.money, ", not ", theirs.money));
  if (mine.yb != theirs.yb) lines.push_back(concat("gems ", mine.yb, ", not ", theirs.yb));
  return lines;
}

class Monkey {
 public:
  Monkey(Driver& driver, Mode mode, uint32_t seed, const player::Watcher& watcher)
      : driver_(driver),
        mode_(mode),
        seed_(seed),
        watcher_(watcher),
        dice_(seed),
        hand_(driver, dice_.pick({15, 20, 30})),
        fingers_(driver, hand_, dice_),
        line_(mode, ~seed, hand_, outcome_.tally),
        actsBetweenCuts_(dice_.pick({100, 300, 1000})) {
    hand_.onNote = watcher.onAction;
    hand_.onFrame = [this] { afterFrame(); };
    setSearchPaths();
    server_.sheets = sheetsOf({});
    credentials_ = prepareAccount(server_, seed, dice_);
    server_.messagesPerPoll = dice_.pick({0, 0, 3});
    if (!server_.open()) throw std::runtime_error("the practice server can't be opened");
  }

  ~Monkey() {
    driver_.reset();
    shutDown();
  }

  Outcome play(double seconds) {
    try {
      startClient();
      signIn();
      while (hand_.seconds() < seconds) takeTurn();
    } catch (const std::exception& finding) {
      if (watcher_.onFailure) watcher_.onFailure();
      outcome_.failure =
          concat("seed ", seed_, ", on ", classOf(topScreen()), ": ", finding.what(), "\nafter:");
      for (const std::string& line : hand_.log()) outcome_.failure += "\n  " + line;
    }
    outcome_.tally["inputs"] = hand_.taps();
    outcome_.tally["seconds of play"] = int(hand_.seconds());
    return outcome_;
  }

 private:
  void startClient() {
    driver_.reset();
    shutDown();
    Settings start = server_.clientSettings();
    start.DEBUG = 1;
    userdefault = UserDefault();
    startUp(std::move(start));
    line_.attach();
  }

  void afterFrame() {
    for (const Node* node : stage.scene().children())
      if (dynamic_cast<const BaseDlg*>(node)) outcome_.dialogs.insert(classOf(*node));
    // The check for updates takes real time, which must not change what a seed plays.
    driver_.waitFor([] { return !shown<HotUpdateDlg>(); }, kLongestUpdateCheck);
    server_.poll();
    line_.deliver();
    watchInput();
    if (const auto faults = takeFaults(); !faults.empty()) throw Finding(faults.front());
    if (takeErrorCount() > 0) throw Finding("an error was caught; its trace stands above");
  }

  /// A run may wait for ever for a message that was lost or forged. Losing the connection is the way on.
  void watchInput() {
    auto* adventure = shown<Adventure>();
    if (!adventure || !adventure->parts().input->isBlocked()) blockedSince_ = hand_.seconds();
    if (line_.hasMisled() && (hand_.seconds() - blockedSince_) * stage.speed() > kLongestBlock) cut();
  }

  void takeTurn() {
    if (!connection.isOpen() || shown<DevLoginLayer>()) return signInAgain();
    if (dice_.roll(1, actsBetweenCuts_) == 1) cut();
    if (dice_.chance(shown<Adventure>() ? 8 : 3)) giveOrder();
    if (mode_ == Mode::Hostile && dice_.chance(30)) line_.sendStray();
    act();
    checkWayOn();
  }

  void act() {
    fingers_.act();
    hand_.wait(dice_.pick({0, 0, 0, 100, 300, 600}) / 1000.0);
    if (dice_.roll(1, kActsBetweenDraws) == 1) driver_.window().draw();
    if (!driver_.window().quitting()) return;
    hand_.note("the client has quit, and starts again");
    startClient();
  }

  void giveOrder() {
    if (!shown<MainLayer>() && !shown<Adventure>()) return;
    const std::string order = anyOrder(server_, shown<Adventure>(), dice_);
    // No server moves the hero while his last move still plays.
    if (resendsRoom(order) && !(fingers_.reachesBoard() && driver_.isAtRest() && line_.isEmpty())) return;
    hand_.note("order: " + order);
    if (order.starts_with("element") && dice_.chance(70)) server_.obey("floor");
    server_.obey(order);
  }

  void cut() {
    if (!server_.playing()) return;
    hand_.note("the connection is cut");
    ++outcome_.tally["cuts"];
    server_.obey("cut");
  }

  Node& topScreen() {
    Node* const dialog = shown<BaseDlg>();
    return dialog ? *dialog : stage.scene();
  }

  /// The hub and the board are places to stay; everything else has to give way to random input.
  void checkWayOn() {
    Node& top = topScreen();
    const bool mayStay = (&top == &stage.scene() && shown<MainLayer>()) || fingers_.reachesBoard();
    if (mayStay || &top != lastTop_.get()) actsOnScreen_ = 0;
    lastTop_ = top;
    if (++actsOnScreen_ > kMostActsOnScreen / 5 && line_.hasMisled()) cut();
    if (actsOnScreen_ > kMostActsOnScreen) throw Finding("no input leads on");
  }

  /// Plays on at random until the login screen has sent the account's name and password.
  void sendLogin() {
    for (int acts = 0; acts < kMostActsUntilLogin; ++acts) {
      const bool isIdle = shown<DevLoginLayer>() && !shown<BaseDlg>() && !connection.isOpen();
      if (isIdle && dice_.chance(85) && driver_.sees("queren") &&
          fingers_.fill("zhanghao", credentials_.name) && fingers_.fill("mima", credentials_.password) &&
          fingers_.tap("queren"))
        return;
      // A random tap has logged in, under whatever name was typed.
      if (connection.isOpen() && !shown<DevLoginLayer>()) cut();
      const bool headsBack = dice_.chance(shown<DevLoginLayer>() ? 80 : 40);
      if (!headsBack || !std::ranges::any_of(kWaysToLogin, [this](auto name) { return fingers_.tap(name); }))
        act();
    }
    throw Finding("no input leads back to the login");
  }

  /// The first login suffers like everything else.
  void signIn() {
    if (mode_ == Mode::Mishaps && dice_.chance(30))
      server_.obey(concat("cut ", dice_.pick({Login::id, ConnectGame::id, EnterGame::id, RoleRecord::id})));
    sendLogin();
    for (int acts = 0; acts < kMostActsUntilLogin && connection.isOpen() && shown<DevLoginLayer>(); ++acts)
      act();
  }

  /// However long the player hesitates, a finger must reach the button that leads back to the login.
  void checkNotice() {
    hand_.wait(dice_.pick({200, 1000, 5000}) / 1000.0);
    if (!shown<DevLoginLayer>() && !fingers_.pointOn("queding2"))
      throw Finding("the connection is gone, and no notice leads back to the login");
  }

  void signInAgain() {
    server_.mishapsTo.clear();
    line_.isCalm = true;
    checkNotice();
    sendLogin();
    if (!hand_.waitFor([] { return shown<MainLayer>() || shown<Adventure>(); }, kLongestLogin))
      throw Finding("the login after a cut does not lead into the game");
    compareWithServer();
    ++outcome_.tally["logins checked"];
    line_.isCalm = false;
    actsOnScreen_ = 0;
  }

  void compareWithServer() {
    constexpr double kLongestArrival = 10;
    hand_.wait(0.5);
    const bool rests =
        hand_.waitFor([this] { return !server_.isSending() && (!shown<Adventure>() || driver_.isAtRest()); },
                      kLongestArrival);
    if (!server_.playing()) throw Finding("the login after a cut has lost its connection");
    practice::Account& account = *server_.playing()->account;
    std::vector<std::string> lines = differencesInHoldings(account);
    if (lines.empty() && rests && fingers_.reachesBoard())
      lines = player::differences(shown<Adventure>()->parts(), account);
    if (!lines.empty()) throw Finding("after the login the client differs from the server: " + lines.front());
  }

  Driver& driver_;
  const Mode mode_;
  const uint32_t seed_;
  const player::Watcher& watcher_;
  const OwnFolder device_;
  Outcome outcome_;
  practice::run::Dice dice_;
  practice::Server server_;
  player::Hand hand_;
  Fingers fingers_;
  Line line_;
  const int actsBetweenCuts_;
  Credentials credentials_;

  Handle<Node> lastTop_;
  int actsOnScreen_ = 0;
  double blockedSince_ = 0;
};

}  // namespace

Outcome play(Driver& driver, Mode mode, uint32_t seed, double seconds, const player::Watcher& watcher) {
  files = Files();
  seedRandom(seed);
  stopClock(kFirstSecond);
  return Monkey(driver, mode, seed, watcher).play(seconds);
}

}  // namespace monkey
