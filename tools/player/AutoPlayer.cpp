/*
 * Plays a run by taps until it leaves the screen, and turns whatever goes wrong into the text of
 * an Outcome. AutoPlayer alternates between waitForRest and takeTurn. At full rest with no dialog
 * asking, takeTurn compares the client with the server before it moves on; a hasty player skips
 * this by tapping earlier. Problems are thrown as Failure from any depth and caught once, in play.
 * The three entry functions differ in how they bring the run onto the screen, which they pass to
 * play as a function.
 */
#include "tools/player/AutoPlayer.h"

#include <stdexcept>
#include <typeinfo>

#include "app/Battle/Adventure.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterTurn.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Run.h"
#include "app/ext/Command.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/base/Guard.h"
#include "platform/base/Random.h"
#include "platform/base/Trace.h"
#include "platform/files/Files.h"
#include "platform/render/ReadAhead.h"
#include "practice/Server.h"
#include "practice/run/rules/Vitals.h"
#include "tools/player/Comparison.h"
#include "tools/player/Coverage.h"
#include "tools/player/Hand.h"
#include "tools/player/Moves.h"
#include "tools/player/RunPlan.h"
#include "tools/session/Session.h"

namespace player {

using namespace app;

namespace {

constexpr double kLongestPlay = 90;     ///< seconds from a tap until all is at rest
constexpr double kLongestLoading = 60;  ///< seconds
constexpr double kPopIn = 0.5;          ///< seconds until a new screen takes taps
constexpr int kHurry = 75;              ///< percent of the taps of a hasty player
constexpr int kLongestReaction = 600;   ///< milliseconds
// Counts taps in a row while a dialog asks; the first turn without one sets the count back.
constexpr int kMostTapsInDialogs = 2000;
constexpr int kMostMovesInRoom = 1500;
// Moves in one room after which the server helps the hero, and again after as many more.
constexpr int kMovesUntilStronger = 80;

struct Failure : std::runtime_error {
  using runtime_error::runtime_error;
};

// Throws all problems as one Failure, a line for each. An empty list passes.
void failOn(const std::vector<std::string>& problems) {
  std::string lines;
  for (const std::string& problem : problems) lines += concat(lines.empty() ? "" : "\n", problem);
  if (!lines.empty()) throw Failure(lines);
}

/// Plays one run: waits until it is at rest, checks it, makes a move, and so on to its end.
class AutoPlayer {
 public:
  // Plan and watcher are kept by reference, so they must outlive the player.
  AutoPlayer(Driver& driver, Session& session, const RunPlan& plan, const Watcher& watcher)
      : driver_(driver),
        plan_(plan),
        watcher_(watcher),
        session_(session),
        dice_(plan.seed),
        hand_(driver, plan.framesPerSecond) {
    // Messages are delivered on each frame that the hand lets pass, before the watcher is called.
    hand_.onFrame = [this] {
      session_.deliver();
      if (watcher_.onFrame) watcher_.onFrame();
    };
    hand_.onNote = watcher.onAction;
  }

  /// `enter` starts the run and puts it on the screen.
  Outcome play(const std::function<Adventure&()>& enter) {
    try {
      // Goes to the server before the run is entered, so that the variations are in force from its
      // start.
      session_.order(concat("vary ", plan_.variations));
      adventure_ = enter();
      moves_.emplace(driver_, hand_, run());
      listen();
      while (waitForRest()) takeTurn();
      checkEnd();
    } catch (const std::exception& failure) {
      // Called before anything is torn down, so the watcher still finds the screen as it was at
      // the failure.
      if (watcher_.onFailure) watcher_.onFailure();
      outcome_.failure =
          concat("seed ", plan_.seed, " (", plan_.describe(), "):\n", failure.what(), "\nafter:");
      for (const std::string& line : hand_.log()) outcome_.failure += "\n  " + line;
    }
    // Filled in after a failure too, so that broken runs also count their taps and time.
    outcome_.tally["taps"] = hand_.taps();
    outcome_.tally["seconds of play"] = int(hand_.seconds());
    return outcome_;
  }

 private:
  // Valid only while the run is on the screen. The loop in play ensures this, as it takes a turn
  // only after waitForRest has answered true.
  RunParts& run() const { return adventure_->parts(); }
  practice::Player& peer() { return *session_.server().playing(); }

  // Counts what the server's messages bring up, for the coverage. It only listens and does not
  // steer the play.
  void listen() {
    const auto cast = [this](int skillID) {
      if (const auto skill = config.find<SkillRow>(skillID)) meet("aim ", skill->aim);
    };
    listeners_.push_back(
        command.add<HeroSpellResult>([=](const auto& reply) { cast(reply.spellerSkillID); }));
    listeners_.push_back(
        command.add<HeroAreaSkillResult>([=](const auto& reply) { cast(reply.spellerSkillID); }));
    listeners_.push_back(command.add<ActingMonsters>([this](const ActingMonsters& push) {
      for (const int grid : push.monGrids) noteTurnOf(run().team->getMonsterByIndex(grid));
    }));
    listeners_.push_back(command.add<LeaveMazeResult>([this](const LeaveMazeResult& reply) {
      if (reply.isNormalBack == 0) ++outcome_.tally["runs survived"];
    }));
  }

  void meet(const auto&... what) { ++outcome_.tally[concat(kMet, what...)]; }

  // The grid may have no monster at the client, hence the check for null.
  void noteTurnOf(const Monster* monster) {
    if (!monster) return;
    if (const auto skill = config.find<SkillRow>(monster->turn().curAcSk_Id()))
      meet("monster skill kind ", skill->type2);
    for (const int id : monster->cof().passiveSkills) meet("passive kind ", config.find<SkillRow>(id)->type2);
  }

  /// False once the run has left the screen. A running lamp countdown counts as rest.
  bool waitForRest() {
    // A new burst has begun to play by the next frame.
    constexpr int kCalmFrames = 2;
    int calm = 0;
    // The first rest in a room is never hurried, because it is there that the room is checked and
    // furnished.
    const bool hurries = plan_.isHasty && isFurnished_ && dice_.chance(kHurry);
    // A roll of 250 lets the hasty player tap after a quarter of a second at the earliest.
    const double ready = hand_.seconds() + dice_.roll(0, kLongestReaction) / 1000.0;
    isAtRest_ = false;
    const auto hasSettled = [&] {
      if (!adventure_) return true;
      // Returns with isAtRest_ still false, which makes takeTurn skip the comparison: replies may
      // still be under way.
      if (hurries && hand_.seconds() >= ready && run().room && !run().input->isBlocked()) return true;
      // A riddle that waits for an answer counts as calm even if the driver is not at rest, since
      // its countdown goes on.
      const bool isCalm = !session_.server().isSending() && (moves_->waitingRiddle() || driver_.isAtRest());
      // One restless frame starts the count again, so the calm frames must follow each other.
      calm = isCalm ? calm + 1 : 0;
      isAtRest_ = calm == kCalmFrames;
      return isAtRest_;
    };
    const bool settled = hand_.waitFor(hasSettled, kLongestPlay);
    // Faults and caught errors are looked for even when the run has settled or left the screen.
    failOn(takeFaults());
    if (takeErrorCount() > 0) throw Failure("an error was caught; its trace stands above");
    if (settled) return bool(adventure_);
    // Whatever is still open probably explains why the run hangs, so it is listed below the first
    // line. The list is never empty here, so failOn always throws.
    std::vector<std::string> problems = looseEnds(run());
    problems.insert(problems.begin(), "the run does not come to rest");
    failOn(problems);
    return false;
  }

  void takeTurn() {
    // Comes first, because a new room resets the counters and flags that the rest of the turn
    // uses.
    noteRoomAndDialogs();
    // An open question has to be answered before anything else, and its taps do not count as moves
    // in the room.
    if (moves_->isAsked()) {
      if (++tapsInDialogs_ > kMostTapsInDialogs) throw Failure("no tap leads on");
      return moves_->next().draw(dice_);
    }
    tapsInDialogs_ = 0;
    if (++movesInRoom_ > kMostMovesInRoom) throw Failure("no tap leads out of the room");
    // The comparison needs a true rest. While a riddle waits or a target is being chosen,
    // something is open on purpose.
    if (isAtRest_ && !moves_->waitingRiddle() && !run().input->isChoosingTarget()) {
      check();
      // The room is checked as the server sent it, then furnished once. The next rest checks it
      // again with the changes.
      if (!std::exchange(isFurnished_, true)) return plan_.furnish(session_);
      if (plan_.doubleSpeed && !run().pace->bDouble()) return moves_->pressDoubleSpeed();
      if (movesInRoom_ >= strongerAt_) return strengthenHero();
    }
    moves_->next().draw(dice_);
  }

  void noteRoomAndDialogs() {
    // Dialogs are counted on every turn that finds them open, so one that takes three taps adds
    // three.
    for (const Node* node : stage.scene().children())
      if (dynamic_cast<const BaseDlg*>(node)) meet(readableName(typeid(*node).name()));
    if (!run().board || run().board.get() == board_.get()) return;
    // The board is remembered even if the room proves to be the same, so that the next turn stops
    // at the comparison above.
    board_ = run().board;
    // An order to the server sends the same room again.
    if (roomID_ == playerdata.pveMapInfo.curRoomID) return;
    roomID_ = playerdata.pveMapInfo.curRoomID;
    // Reset only for a new room id. If the same room sent again counted as new, furnishing it
    // would lead to furnishing it once more, without end.
    isFurnished_ = false;
    hand_.note(concat("room ", int(run().conf->ID)));
    meet("room kind ", run().conf->leixing1);
    ++outcome_.tally["rooms"];
    movesInRoom_ = 0;
    strongerAt_ = kMovesUntilStronger;
    moves_->enterRoom();
  }

  // Gathers the client's loose ends and its differences from the server, so that one failure tells
  // both.
  void check() {
    std::vector<std::string> problems = looseEnds(run());
    for (std::string& difference : differences(run(), *peer().account))
      problems.push_back(std::move(difference));
    ++outcome_.tally["comparisons"];
    failOn(problems);
  }

  /// A weak hero and a monster that heals itself can hold each other off for ever.
  void strengthenHero() {
    constexpr int kAttackGain = 30;
    hand_.note("the server makes the hero stronger");
    // Help is due at moves 80, 160, 240 and so on, each time at the next full rest, until
    // kMostMovesInRoom ends the attempt.
    strongerAt_ += kMovesUntilStronger;
    practice::run::Play play(peer());
    gainAttribute(play, eEffect_Attribute::EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, kAttackGain);
  }

  // Runs once the adventure is gone from the screen: the server must have ended the run as well,
  // and the stage must be back at normal speed.
  void checkEnd() {
    if (peer().account->own<practice::run::Run>().isOn())
      throw Failure("the client has left a run that goes on");
    if (stage.speed() != 1) throw Failure("the hub keeps the speed of the run");
  }

  Driver& driver_;
  const RunPlan& plan_;
  const Watcher& watcher_;
  Session& session_;
  practice::run::Dice dice_;
  Hand hand_;
  Handle<Adventure> adventure_;
  // Empty until play has entered the run, because Moves needs the parts of the run.
  std::optional<Moves> moves_;
  std::vector<Subscription> listeners_;
  Outcome outcome_;

  Handle<Node> board_;  ///< of the room that he is in
  uint32_t roomID_ = 0;
  bool isFurnished_ = false;
  int movesInRoom_ = 0;
  int strongerAt_ = 0;
  int tapsInDialogs_ = 0;
  bool isAtRest_ = false;
};

/// A fresh client that plays a seed the same way every time, for as long as the result is held.
Subscription startAfresh(Driver& driver, uint32_t seed) {
  // The reset comes first; files and random numbers then start from the same state for each seed.
  // Pictures are not read ahead until the caller lets go of the result.
  driver.reset();
  files = Files();
  seedRandom(seed);
  readPicturesAhead(false);
  return Subscription([] { readPicturesAhead(true); });
}

// Waits for the widget and then a little longer, since a screen that has just appeared does not
// take taps yet.
void waitUntilShown(Driver& driver, std::string_view widget) {
  if (!driver.waitFor(widget, kLongestLoading)) throw Failure(concat(widget, " does not appear"));
  driver.wait(kPopIn);
}

void tapWhenShown(Driver& driver, std::string_view widget) {
  waitUntilShown(driver, widget);
  driver.tap(widget);
  // The driver keeps a failed tap to itself until asked, so it is fetched here and thrown.
  if (const std::string failure = driver.takeFailure(); !failure.empty()) throw Failure(failure);
}

/// From the client's first frame, with nothing loaded.
void logIn(Driver& driver, const std::string& account) {
  showFirstFrame();
  tapWhenShown(driver, "tongyi");
  // The name is typed only once the login button can be seen, and the button is tapped after that.
  waitUntilShown(driver, "queren");
  driver.type("zhanghao", account);
  tapWhenShown(driver, "queren");
}

Adventure& waitForRun(Driver& driver) {
  if (!driver.waitFor([] { return onScene<Adventure>(); }, kLongestLoading))
    throw Failure("the run does not load");
  return *onScene<Adventure>();
}

}  // namespace

Outcome playRun(Driver& driver, const RunPlan& plan, const Watcher& watcher) {
  // Declared before the session, so it is destroyed after it, and reading ahead stays off for as
  // long as the session lives.
  const Subscription repeatable = startAfresh(driver, plan.seed);
  Session session(driver, {.account = plan.account, .scene = SceneKind::Battle});
  return AutoPlayer(driver, session, plan, watcher).play([&]() -> Adventure& {
    plan.depart(session);
    // Puts the run straight onto the scene, without the loading screen that the other two ways
    // pass through.
    return stage.scene().add<Adventure>(playerdata.pveMapInfo.mapID);
  });
}

// Resets neither client nor random numbers, so the play also depends on what went before in the
// session.
Outcome playRun(Driver& driver, Session& session, const RunPlan& plan, const Watcher& watcher) {
  return AutoPlayer(driver, session, plan, watcher).play([&]() -> Adventure& {
    plan.depart(session);
    enterRun();
    return waitForRun(driver);
  });
}

Outcome playFromLogin(Driver& driver, const RunPlan& plan, const Watcher& watcher) {
  const Subscription repeatable = startAfresh(driver, plan.seed);
  Session session(driver, {.account = ""});
  Outcome outcome = AutoPlayer(driver, session, plan, watcher).play([&]() -> Adventure& {
    logIn(driver, plan.account);
    tapWhenShown(driver, "maoxian");
    tapWhenShown(driver, "kaishimaox");
    return waitForRun(driver);
  });
  // Looks for the hub only after a run without failure, which would otherwise be overwritten. The
  // text is set directly, because play has returned and nothing here would catch a Failure.
  if (outcome.failure.empty() && !driver.waitFor("hubUI", kLongestLoading))
    outcome.failure = concat("seed ", plan.seed, ": the hub does not come back");
  return outcome;
}

}  // namespace player
