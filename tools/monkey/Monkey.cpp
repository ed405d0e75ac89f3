#include "tools/monkey/Monkey.h"

#include <stdexcept>
#include <typeinfo>

#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Data/HeroData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Login/DevLoginLayer.h"
#include "app/Login/HotUpdateDlg.h"
#include "app/Login/UpdateTipDlg.h"
#include "app/Main/MainLayer.h"
#include "app/Network/messages/Login.h"
#include "install/StartUp.h"
#include "platform/base/Clock.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/base/Guard.h"
#include "platform/base/Random.h"
#include "platform/base/Split.h"
#include "platform/base/Timers.h"
#include "platform/base/Trace.h"
#include "platform/net/Connection.h"
#include "platform/scene/Task.h"
#include "practice/Server.h"
#include "practice/run/Play.h"
#include "tools/monkey/Fingers.h"
#include "tools/monkey/Ledger.h"
#include "tools/monkey/Line.h"
#include "tools/monkey/Plot.h"
#include "tools/monkey/Records.h"
#include "tools/monkey/Reopening.h"
#include "tools/monkey/Shape.h"
#include "tools/player/Comparison.h"
#include "tools/player/Hand.h"
#include "tools/session/Holdings.h"
#include "tools/session/Session.h"
#include "tools/session/Twin.h"
#include "tools/session/WebServer.h"

namespace monkey {

using namespace app;

namespace {

constexpr int64_t kFirstSecond = 1'750'000'000;
constexpr double kLongestLogin = 60;  ///< seconds
constexpr double kLongestUpdateCheck = 600;
constexpr double kLongestBlock = 10;
constexpr double kShortestRest = 0.6;
constexpr double kLongestPlay = 4;  ///< of what a reply sets off in the hub
constexpr double kLongestPause = 20;
constexpr int kUpdates = 10;  ///< percent of the seeds
constexpr int kMostActsOnScreen = 500;
constexpr int kMostActsUntilLogin = 300;
constexpr int kActsBetweenDraws = 300;
constexpr std::string_view kWaysToLogin[] = {"queding2", "tongyi", "fanhui"};

struct Finding : std::runtime_error {
  using runtime_error::runtime_error;
};

std::string classOf(const Node& node) {
  const std::string name = readableName(typeid(node).name());
  return name.substr(name.rfind(':') + 1);
}

void failOn(const std::vector<std::string>& problems, std::string what) {
  for (const std::string& problem : problems) what += "\n  " + problem;
  if (!problems.empty()) throw Finding(what);
}

class Monkey {
 public:
  Monkey(Driver& driver, Mode mode, uint32_t seed, const Watcher& watcher)
      : driver_(driver),
        mode_(mode),
        seed_(seed),
        watcher_(watcher),
        dice_(seed),
        hand_(driver, dice_.pick({15, 20, 30})),
        fingers_(driver, hand_, dice_, plotOf(seed)),
        line_(mode, ~seed, hand_, outcome_.tally),
        actsBetweenCuts_(dice_.pick({100, 300, 1000})) {
    hand_.onNote = watcher.onAction;
    hand_.onFrame = [this] { afterFrame(); };
    line_.onDelivery = [this](const WireMessage& message) { ledger_.delivered(message); };
    line_.onConnected = [this] { ledger_.reconnected(); };
    server_.onAnswered = [this](const practice::Receipt& receipt) { onAnswered(receipt); };
    setSearchPaths();
    if (dice_.chance(kUpdates)) offerUpdate(web_.emplace());
    server_.sheets = sheetsOf({});
    credentials_ = prepareAccount(server_, plotOf(seed), dice_);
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
    if (!past_.empty()) outcome_.failure += concat("\nseed ", seed_, ": the hub at rest shows what is past");
    for (const auto& [difference, second] : past_)
      outcome_.failure += concat("\n  ", difference, ", at ", second, " s");
    outcome_.tally["inputs"] = hand_.taps();
    outcome_.tally["seconds of play"] = int(hand_.seconds());
    return outcome_;
  }

 private:
  void startClient() {
    driver_.reset();
    shutDown();
    userdefault = UserDefault();
    startUp(server_.clientSettings());
    line_.poll();
  }

  /// The player is then told to start the game again.
  bool hasDeclinedUpdate() {
    return onScene<HotUpdateDlg>() && driver_.text("miaoshu").starts_with("更新已取消");
  }

  void afterFrame() {
    // An update takes real time, which must not change what a seed plays.
    driver_.waitFor(
        [this] { return !onScene<HotUpdateDlg>() || onScene<UpdateTipDlg>() || hasDeclinedUpdate(); },
        kLongestUpdateCheck);
    watchScreen();
    server_.poll();
    ledger_.endFrame();
    watchInput();
    if (const auto faults = takeFaults(); !faults.empty()) throw Finding(faults.front());
    if (takeErrorCount() > 0) throw Finding("an error was caught; its trace stands above");
    if (mode_ != Mode::Hostile && ledger_.finding()) throw Finding(*ledger_.finding());
  }

  void onAnswered(const practice::Receipt& receipt) {
    ledger_.answered(receipt, hand_.taps());
    if (isAtStake(receipt)) {
      atStake_ = receipt.request.id;
      line_.aimAt(receipt.replyId);
    }
    if (!receipt.isPaid) return;
    ++outcome_.tally["payments"];
    ++outcome_.tally[concat(kMet, nameOf(receipt.request.id))];
  }

  void watchScreen() {
    if (&topScreen() == top_.get()) return;
    top_ = topScreen();
    actsOnScreen_ = 0;
    for (const Node* node : stage.scene().children())
      if (dynamic_cast<const BaseDlg*>(node)) ++outcome_.tally[concat(kMet, classOf(*node))];
  }

  /// Whether a run blocks its input although nothing plays and nothing is on its way.
  bool isStalled(const RunParts& run) {
    const bool tasksWentOn = std::exchange(taskSteps_, taskSteps()) != taskSteps();
    const bool hasEnded = run.ui->CurHero().base->curHP <= 0 || run.runEnd->isOver() || !connection.isOpen();
    // Under a dialog the run may wait for its end.
    return run.input->isBlocked() && fingers_.reachesBoard() && !tasksWentOn && !hasEnded && line_.isEmpty();
  }

  /// A run may wait for ever for a message that was lost or forged. Losing the connection is the way on.
  void watchInput() {
    auto* adventure = onScene<Adventure>();
    if (!adventure || !adventure->parts().input->isBlocked()) freeAt_ = hand_.seconds();
    if (adventure && adventure->parts().input->hasGivenUp() && connection.isOpen() && line_.isEmpty() &&
        !line_.hasMisled())
      failOn(player::looseEnds(adventure->parts()), "the input no longer waits for a reply");
    if (!adventure || !isStalled(adventure->parts())) blockedSince_ = hand_.seconds();
    if (hand_.seconds() - blockedSince_ < kLongestBlock) return;
    if (line_.hasMisled()) return cut();
    failOn(player::looseEnds(adventure->parts()), "the run hangs");
  }

  void takeTurn() {
    if (!connection.isOpen() || onScene<DevLoginLayer>()) return signInAgain();
    if (dice_.roll(1, actsBetweenCuts_) == 1) cut();
    if (dice_.chance(onScene<Adventure>() ? 12 : 5)) giveOrder();
    if (mode_ == Mode::Hostile && dice_.chance(30)) line_.sendStray();
    act();
    checkWayOn();
    if (mode_ == Mode::Hostile) return;
    checkHoldings();
    hurryOrWait();
  }

  void hurryOrWait() {
    const auto request = std::exchange(atStake_, {});
    if (request && !line_.isEmpty() && !fingers_.reachesBoard() && dice_.chance(70)) hurry(*request);
    if (dice_.chance(request ? 50 : 2)) checkHubAtRest();
    // What a reply opens or fills is reached only by waiting for it.
    if (mode_ == Mode::Slow && dice_.chance(25))
      hand_.waitFor([this] { return isQuiet() || atStake_ || !connection.isOpen(); }, kLongestPause);
  }

  /// Does not wait for a reply: leaves the screen, comes back and asks again, or just goes on.
  void hurry(int requestId) {
    ++outcome_.tally[concat(kHurried, nameOf(requestId))];
    for (int screens = dice_.pick({0, 1, 1, 2}); screens > 0; --screens) fingers_.leave();
    if (dice_.chance(60)) fingers_.retrace();
    for (int acts = dice_.pick({0, 0, 2, 5}); acts > 0; --acts) act();
  }

  void act() {
    fingers_.act();
    hand_.wait(dice_.pick({0, 0, 0, 100, 300, 600}) / 1000.0);
    if (dice_.roll(1, kActsBetweenDraws) == 1) driver_.window().draw();
    if (!driver_.window().quitting() && !hasDeclinedUpdate()) return;
    hand_.note("the client has quit, and starts again");
    startClient();
  }

  void giveOrder() {
    // Orders would keep a slow line busy, and so excuse a run that hangs.
    if (hand_.seconds() - freeAt_ > kLongestBlock) return;
    // The server would answer an order for a run by starting one, or by skipping to its next room.
    const bool isInRoom = server_.playing() && practice::run::heroCanAct(*server_.playing()->account);
    if (!(onScene<Adventure>() ? isInRoom : bool(onScene<MainLayer>()))) return;
    const std::string order = anyOrder(server_, plotOf(seed_), onScene<Adventure>(), dice_);
    // No server moves the hero while his last move still plays.
    if (resendsRoom(order) && !(fingers_.reachesBoard() && driver_.isAtRest() && line_.isEmpty())) return;
    hand_.note("order: " + order);
    if (order.starts_with("element") && dice_.chance(70)) server_.obey("floor");
    server_.obey(order);
    // Nor does the player move in a room that is about to be replaced by an older picture of it.
    if (resendsRoom(order))
      hand_.waitFor([this] { return isQuiet() || !connection.isOpen(); }, kLongestLogin);
  }

  void cut() {
    if (!server_.playing()) return;
    hand_.note("the connection is cut");
    ++outcome_.tally["cuts"];
    server_.obey("cut");
  }

  /// The hub and the board are places to stay; everything else has to give way to random input.
  void checkWayOn() {
    if ((onScene<MainLayer>() && !onScene<BaseDlg>()) || fingers_.reachesBoard()) actsOnScreen_ = 0;
    if (line_.isEmpty()) ++actsOnScreen_;
    if (actsOnScreen_ > kMostActsOnScreen / 5 && line_.hasMisled()) cut();
    if (actsOnScreen_ > kMostActsOnScreen) throw Finding("no input leads on");
  }

  /// Whether no message is on its way, in either direction.
  bool isQuiet() {
    const practice::Player* player = server_.playing();
    const MessageStream* stream = connection.stream();
    return player && stream && !server_.isSending() && line_.isEmpty() && stream->hasAllFrom(*player->peer) &&
           player->peer->hasAllFrom(*stream);
  }

  bool isInInformedHub() { return onScene<MainLayer>() && connection.isOpen() && !line_.hasMisled(); }

  /// What a repeated reply has added or taken twice shows once everything has arrived.
  void checkHoldings() {
    if (!isInInformedHub() || !isQuiet()) return;
    const practice::Player& player = *server_.playing();
    const std::string what = "the hub differs from the server";
    failOn(differencesInHoldings(*player.account, true), what);
    failOn(differencesInProgress(player), what);
    ++outcome_.tally["holdings checked"];
  }

  /// Waits until everything has arrived and what it has set off has played. False if the hub is left first.
  bool restInHub() {
    double busyAt = hand_.seconds(), movedAt = busyAt;
    std::string shown;
    const auto rests = [&] {
      const double now = hand_.seconds();
      if (!isQuiet()) busyAt = movedAt = now;
      // A counter that rises is no movement to the driver.
      const std::string before = std::exchange(shown, driver_.texts());
      if (!driver_.isAtRest() || shown != before) movedAt = now;
      // Some screens never stand still.
      return now - movedAt > kShortestRest || now - busyAt > kLongestPlay;
    };
    return hand_.waitFor([&] { return !isInInformedHub() || rests(); }, kLongestPause) && isInInformedHub();
  }

  /// The player pauses. What a reply has left undone shows now, before a push or a login covers it up.
  void checkHubAtRest() {
    if (!isInInformedHub()) return;
    hand_.note("the player pauses");
    if (!restInHub()) return;
    const practice::Player& player = *server_.playing();
    if (practice::run::isOnRun(*player.account)) throw Finding("the hub rests while the server is on a run");
    if (ledger_.owesSettlement()) throw Finding("a dismissal is left unsettled");
    const std::string what = "the hub at rest differs from the server";
    failOn(differencesInHoldings(*player.account), what);
    failOn(differencesInRecords(player), what);
    failOn(differencesInTopBar(player, *onScene<MainLayer>()), what);
    ++outcome_.tally["rests checked"];
    checkScreens();
  }

  /// Whatever has changed, a screen shows what it would show if it were opened now.
  void checkScreens() {
    compareAnew(&Reopening::checkHub);
    if (onScene<BaseDlg>()) compareAnew(&Reopening::checkDialog);
  }

  void compareAnew(std::string (Reopening::*check)() const) {
    const std::string found = askTwin([&] {
      hand_.onNote = nullptr;
      line_.isCalm = true;
      return (Reopening(fingers_, *server_.playing()->account, [this] { restInHub(); }).*check)();
    });
    ++outcome_.tally["screens compared"];
    for (const std::string_view difference : split(found, '\n'))
      if (!difference.empty()) past_.try_emplace(std::string(difference), int(hand_.seconds()));
  }

  /// Plays on at random until the login screen has sent the account's name and password.
  void sendLogin() {
    for (int acts = 0; acts < kMostActsUntilLogin; ++acts) {
      const bool isIdle = onScene<DevLoginLayer>() && !onScene<BaseDlg>() && !connection.isOpen();
      if (isIdle && dice_.chance(85) && driver_.sees("queren") &&
          fingers_.fill("zhanghao", credentials_.name) && fingers_.fill("mima", credentials_.password) &&
          fingers_.tap("queren"))
        return;
      // A random tap has logged in, under whatever name was typed.
      if (connection.isOpen() && !onScene<DevLoginLayer>()) cut();
      const bool headsBack = dice_.chance(onScene<DevLoginLayer>() ? 80 : 40);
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
    for (int acts = 0; acts < kMostActsUntilLogin && connection.isOpen() && onScene<DevLoginLayer>(); ++acts)
      act();
  }

  /// However long the player hesitates, a finger must reach the button that leads back to the login.
  void checkNotice() {
    hand_.wait(dice_.pick({200, 1000, 5000}) / 1000.0);
    if (!fingers_.pointOn("queding2")) fingers_.tap("quxiao");  // of the quit box
    if (!onScene<DevLoginLayer>() && !fingers_.pointOn("queding2"))
      throw Finding("the connection is gone, and no notice leads back to the login");
  }

  void signInAgain() {
    server_.mishapsTo.clear();
    line_.isCalm = true;
    checkNotice();
    sendLogin();
    if (!hand_.waitFor([] { return onScene<MainLayer>() || onScene<Adventure>(); }, kLongestLogin))
      throw Finding("the login after a cut does not lead into the game");
    compareWithServer();
    ++outcome_.tally["logins checked"];
    line_.isCalm = false;
    actsOnScreen_ = 0;
  }

  void compareWithServer() {
    constexpr double kLongestArrival = 10;
    hand_.wait(0.5);
    const bool rests = hand_.waitFor(
        [this] { return isQuiet() && (!onScene<Adventure>() || driver_.isAtRest()); }, kLongestArrival);
    if (!server_.playing()) throw Finding("the login after a cut has lost its connection");
    const std::string what = "after the login the client differs from the server";
    failOn(differencesAfterLogin(*server_.playing()), what);
    if (rests) failOn(lostQuestions(*server_.playing()), "after the login the run does not ask again");
    if (rests && fingers_.reachesBoard())
      failOn(player::differences(onScene<Adventure>()->parts(), *server_.playing()->account), what);
  }

  Driver& driver_;
  const Mode mode_;
  const uint32_t seed_;
  const Watcher& watcher_;
  const OwnFolder device_;
  Outcome outcome_;
  practice::run::Dice dice_;
  practice::Server server_;
  player::Hand hand_;
  Fingers fingers_;
  Line line_;
  const int actsBetweenCuts_;
  Credentials credentials_;
  /// Messages reach the client inside a frame, as they do from its connection. Earlier requests are booked
  /// first, or a repeated reply that frees a button would not count as their answer.
  const Subscription delivery_ = timers.every(0, [this] {
    server_.receiveWaiting();
    line_.poll();
  });
  Ledger ledger_{mode_};
  std::optional<WebServer> web_;

  std::map<std::string, int> past_;  ///< what the hub showed that was past, and when first
  std::optional<int> atStake_;       ///< the last such request since the player's last turn
  Handle<Node> top_;
  int actsOnScreen_ = 0;
  double freeAt_ = 0;  ///< when no run blocked its input last
  double blockedSince_ = 0;
  uint64_t taskSteps_ = 0;
};

}  // namespace

Outcome play(Driver& driver, Mode mode, uint32_t seed, double seconds, const Watcher& watcher) {
  files = Files();
  seedRandom(seed);
  stopClock(kFirstSecond);
  return Monkey(driver, mode, seed, watcher).play(seconds);
}

}  // namespace monkey
