#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/UI/ItemShortcutBar.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Run.h"
#include "platform/base/Faults.h"
#include "platform/base/Guard.h"
#include "platform/base/Random.h"
#include "platform/render/ReadAhead.h"
#include "practice/Server.h"
#include "practice/Variations.h"
#include "practice/run/Run.h"
#include "tests/support/ScreenTest.h"
#include "tests/support/SlowLine.h"
#include "tools/player/Comparison.h"
#include "tools/player/Hand.h"
#include "tools/player/Moves.h"
#include "tools/session/Session.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

// The player does one thing, and shortly afterwards another, on a line of any speed. Whatever the two are,
// the client must then show what the practice server holds, and the hero must be free to go on.

namespace {

constexpr char kPlainRoom[] = "floor";

/// One thing that the player does.
struct Deed {
  std::string name;
  std::vector<std::string> taps;          ///< each on a cell, by its number, or on a widget
  std::vector<std::string> orders = {};   ///< that lay what it needs
  std::string room = kPlainRoom;          ///< a puzzle has its own
  std::vector<std::string> opening = {};  ///< the taps that start the puzzle
};

const std::vector<Deed> kDeeds = {
    {"dig", {"25"}, {"wall 1 25"}},
    {"digPoison", {"20"}, {"wall 998 20"}},
    {"digBomb", {"15"}, {"wall 997 15"}},
    {"digUpMonster", {"21"}, {"monster 1 21 30", "wall 1 21"}},
    {"digUpChest", {"17"}, {"element 501 17", "wall 1 17"}},
    {"attack", {"jinengkuang10", "4"}, {"monster 4 4 500"}},
    {"kill", {"jinengkuang10", "0"}, {"monster 2 0 1", "wall 1 6", "wall 1 7", "wall 1 8"}},
    {"die", {"jinengkuang10", "4"}, {"monster 4 4 500", "shield 0", "hp 1"}},
    {"castOnHero", {"jinengkuang1", "27"}, {"card 326 1"}},
    {"castOnMonster", {"jinengkuang2", "4"}, {"card 301 2", "monster 4 4 500"}},
    {"castOnAll", {"jinengkuang3", "quanpingjineng"}, {"card 232 3", "monster 4 4 500"}},
    {"castOnFloor", {"jinengkuang4", "23"}, {"card 343 4"}},
    {"castOnWall", {"jinengkuang5", "29"}, {"card 213 5", "wall 1 29"}},
    {"chooseCard", {"jinengkuang1"}, {"card 326 1"}},
    {"chooseAttack", {"jinengkuang10"}},
    {"keg", {"16", "queding"}, {"element 8006 16", "wall 1 11"}},
    {"bolt", {"10", "queding"}, {"element 8007 10", "wall 1 11"}},
    {"altar", {"13", "queding"}, {"element 8008 13"}},
    {"chest", {"22"}, {"element 503 22"}},
    {"herb", {"28"}, {"element 19 28", "hp 40"}},
    {"equipment", {"24"}, {"element 805 24", "stock 20", "item 21111 1"}},  // for which there is no room
    {"guest", {"18", "ganta"}, {"element 754 18"}},
    {"item", {"lanwei/1", "27"}},
    {"pack", {"beibaoBtn"}},
    {"cardLibrary", {"tianfuBtn_0"}},
    {"door", {"2", "queding"}},
    {"leave", {"likai", "queding"}},
    {"probe", {"22", "queding", "21"}, {"monster 1 21 30", "wall 1 21"}, "room 115", {"queding2"}},
    {"lamps", {"12", "kaishi"}, {}, "room 117"},
    {"slabs", {"6", "7"}, {}, "room 111", {"12", "kaishi"}},
    {"wheel", {"12", "kaishi"}, {}, "room 118"},
};

struct Pair {
  const Deed& first;
  const Deed& second;
  double gap;                  ///< between the two, in seconds
  double delay;                ///< of all that the server sends
  std::string_view variation;  ///< of the server; none if empty

  /// The two must share a room, and no trap that breaks walls is ever laid among slabs.
  bool isPossible() const {
    const auto has = [this](std::string_view name) { return first.name == name || second.name == name; };
    if (has("slabs") && (has("keg") || has("bolt"))) return false;
    return first.room == second.room || first.room == kPlainRoom || second.room == kPlainRoom;
  }
};

/// A request that blocks the input, and what may answer it.
struct Blocking {
  int request;
  std::vector<int> replies;
};

const Blocking kBlocking[] = {
    {HeroAction::id, {HeroAttackResult::id, HeroSpellResult::id, HeroAreaSkillResult::id}},
    {TriggerTrap::id, {TriggerTrapResult::id}},
    {ProbeWall::id, {ProbeWallResult::id}},
    {LeaveRoom::id, {LeaveRoomResult::id, LeaveMazeResult::id}},
    {LeaveMaze::id, {LeaveMazeResult::id}},
};

/// Plays a pair in a session of its own.
class PairPlay {
 public:
  PairPlay(Driver& driver, const Pair& pair)
      : driver_(driver),
        session_(driver, {.account = "yunqi", .orders = {"run 4 1 1"}, .scene = SceneKind::Battle}) {
    passTutorial();
    session_.order(pair.first.room == kPlainRoom ? pair.second.room : pair.first.room);
    for (const Deed* deed : {&pair.first, &pair.second})
      for (const std::string& order : deed->orders) session_.order(order);
    adventure_ = stage.scene().add<Adventure>(playerdata.pveMapInfo.mapID);
    ItemShortcutBar::addTo(run());
    session_.order("supplies");
    session_.order(concat("vary ", pair.variation));
    hand_.wait(kOpening);
    tapAll(pair.first.opening);
    if (pair.second.room != pair.first.room) tapAll(pair.second.opening);
    hand_.wait(kOpening);

    line_.emplace(pair.delay);
    line_->onArrival = [this](const WireMessage& message) { arrived(message); };
    connection.sendFilter = [this](const WireMessage& request) {
      for (const Blocking& blocking : kBlocking)
        if (blocking.request == request.id) unanswered_ = &blocking;
      return true;
    };
    hand_.onFrame = [this] { checkInput(); };
    play(pair);
    note(takeFaults());
    if (takeErrorCount() > 0) note({"an error was caught; its trace stands above"});
  }
  ~PairPlay() { connection.sendFilter = nullptr; }

  /// All that was wrong, one line each.
  std::string found;

 private:
  static constexpr double kOpening = 2;  ///< seconds until the board takes taps
  static constexpr double kBetweenTaps = 0.3;
  static constexpr double kLongestPlay = 60;

  RunParts& run() { return adventure_->parts(); }
  practice::Account& account() { return *session_.server().playing()->account; }

  void note(const std::vector<std::string>& problems) {
    for (const std::string& problem : problems) found += "\n  " + problem;
  }

  void play(const Pair& pair) {
    tapAll(pair.first.taps);
    hand_.wait(pair.gap);
    tapAll(pair.second.taps);
    const bool chooses = run().input->isChoosingTarget();
    mayEndChoice_ = false;
    if (!comesToRest()) return;
    if (chooses && !mayEndChoice_ && run().ui->CurHero().base->curHP > 0 && !run().input->isChoosingTarget())
      note({"the choice was taken back"});
    if (!returnToBoard()) return;
    note(player::looseEnds(run()));
    note(player::differences(run(), account()));
  }

  /// What can't be tapped just now is let be.
  void tapAll(const std::vector<std::string>& places) {
    for (const std::string& place : places) {
      if (&place != &places.front()) hand_.wait(kBetweenTaps);
      if (std::isdigit(place[0]))
        driver_.tap(getTouchPointByGrid(std::stoi(place)));
      else
        driver_.tap(place);
      driver_.takeFailure();
    }
  }

  void arrived(const WireMessage& message) {
    // A server may refuse the way out as it refuses a tap.
    const bool isRefusal = message.id == DigResult::id && Codec<DigResult>::read(message.payload).result != 0;
    if (unanswered_ && (std::ranges::count(unanswered_->replies, message.id) > 0 ||
                        (isRefusal && unanswered_->request == LeaveRoom::id)))
      unanswered_ = nullptr;
    mayEndChoice_ |= message.id == ActingMonsters::id || message.id == EnterRoomResult::id;
  }

  void checkInput() {
    if (!unanswered_ || !adventure_ || run().input->isBlocked()) return;
    note({concat("the input is free, but request ", unanswered_->request, " is unanswered")});
    unanswered_ = nullptr;
  }

  bool comesToRest() {
    constexpr int kCalmFrames = 2;
    int calm = 0;
    const auto isAtRest = [&] {
      const bool isCalm = line_->isEmpty() && !session_.server().isSending() && driver_.isAtRest();
      calm = isCalm ? calm + 1 : 0;
      return calm == kCalmFrames;
    };
    if (hand_.waitFor(isAtRest, kLongestPlay)) return true;
    note({"the run does not come to rest"});
    note(player::looseEnds(run()));
    return false;
  }

  /// Gives up a choice and answers all dialogs. False once the run is over.
  bool returnToBoard() {
    constexpr int kMostTaps = 300;
    player::Moves moves(driver_, hand_, run());
    practice::run::Dice dice(1);
    for (int taps = 0; taps < kMostTaps; ++taps) {
      const bool isOver = run().runEnd->isOver();
      if (isOver && account().own<practice::run::Run>().isOn()) note({"the server is still on the run"});
      if (isOver) return false;
      run().targeting->cancel();
      if (moves.boardIsInReach() && !moves.isAsked()) return true;
      moves.next().draw(dice);
      if (!comesToRest()) return false;
    }
    note({"no tap leads back to the board"});
    return false;
  }

  Driver& driver_;
  player::Hand hand_{driver_, 30};
  Session session_;
  Handle<Adventure> adventure_;
  std::optional<SlowLine> line_;
  const Blocking* unanswered_ = nullptr;
  bool mayEndChoice_ = false;
};

}  // namespace

class ActionPairsTest : public ScreenTest {
 protected:
  ActionPairsTest() { readPicturesAhead(false); }
  ~ActionPairsTest() override { readPicturesAhead(true); }
};

/// Each round gives a pair another gap and delay, so 70 rounds play them all. The next 70 play them against
/// the first variation of the server, and so on. Without a ROUND only a part of the first one is played.
TEST_F(ActionPairsTest, LeaveClientAndServerInAgreement) {
  constexpr double kGaps[] = {0.1, 0.2, 0.4, 0.6, 0.8, 1, 1.3, 1.7, 2.2, 3};
  constexpr double kDelays[] = {0, 0.2, 0.5, 1, 1.5, 2, 3};
  const char* round = std::getenv("ROUND");
  const char* only = std::getenv("PAIR");
  const size_t step = round || only ? 1 : 4;
  const size_t shift = round ? std::strtoul(round, nullptr, 10) : 0;
  const size_t variation = shift / (std::size(kGaps) * std::size(kDelays));
  const auto variations = practice::allVariations();
  ASSERT_LE(variation, variations.size());
  for (size_t number = 0; number < kDeeds.size() * kDeeds.size(); number += step) {
    const Pair pair{kDeeds[number / kDeeds.size()], kDeeds[number % kDeeds.size()],
                    kGaps[(number + shift) % std::size(kGaps)],
                    kDelays[(number + shift) / std::size(kGaps) % std::size(kDelays)],
                    variation ? variations[variation - 1].name : ""};
    const std::string name = concat(pair.first.name, " ", pair.second.name);
    if (!pair.isPossible() || (only && name != only)) continue;
    seedRandom(1);
    const std::string found = PairPlay(driver, pair).found;
    EXPECT_TRUE(found.empty()) << "PAIR='" << name << "' ROUND=" << shift << ": " << pair.gap
                               << " s apart, replies " << pair.delay << " s late"
                               << (variation ? ", with " : "") << pair.variation << found;
  }
}
