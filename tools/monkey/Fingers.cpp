/*
 * Plays the game at random, with a lean towards the controls and places that a plot names. One
 * call of act makes one move: it presses Back, follows the plot, visits a place of the hub,
 * touches some point, plays the run or uses a control. Used controls are counted in uses_, which
 * makes them less likely later. They are also kept in trail_ as repeatable steps, and retrace
 * walks that trail again to get back to where the player was.
 */
#include "tools/monkey/Fingers.h"

#include <ranges>

#include "app/Battle/Adventure.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Main/MainLayer.h"
#include "platform/base/Concat.h"
#include "platform/base/Guard.h"
#include "tools/player/Hand.h"
#include "tools/session/Session.h"

namespace monkey {

using namespace app;

namespace {

// Mixes ordinary names with awkward input: a lone blank, markup with a format sign, and a name
// that is very long.
constexpr std::string_view kWords[] = {"青石", "白河", "welcome", "abc",
                                       "12",   " ",    "<b>%s#1", "一个很长很长很长很长的名字"};
constexpr std::string_view kHelp[] = {"tishi", "gushi", "mijishu", "shuoming"};
constexpr std::string_view kWaysOut[] = {"fanhui", "guanbi"};
constexpr std::string_view kOverlays[] = {"heidi", "singleReward"};
constexpr std::string_view kTabs[] = {"lingdi", "chuancheng", "nijing"};
// An untried control weighs 1 and one used three times 1 / 4, so "fanhui" draws level with it then
// and overtakes it after the fourth use.
constexpr double kWayBack = 0.25;
constexpr size_t kLongestTrail = 12;

}  // namespace

Node& topScreen() {
  Node* const dialog = onScene<BaseDlg>();
  return dialog ? *dialog : stage.scene();
}

void Fingers::act() {
  // Typing does not end the turn; a move still follows.
  if (driver_.isTyping() && dice_.chance(70)) driver_.window().type(dice_.pick(kWords));
  // One lot serves several branches: up to 2 presses Back, up to 10 touches a random point, up to
  // 20 uses a control. Above that the run is played if there is one, otherwise a control is used.
  const int lot = dice_.roll(1, 100);
  if (lot <= 2) return pressBack();
  if (followPlot()) return;
  if (dice_.chance(plot_.haunt ? 70 : 35) && visitPlace()) return;
  if (lot <= 10) {
    const Vec2 point = anyPoint();
    return gesture(point, concat("at ", int(point.x), ",", int(point.y)));
  }
  if (lot <= 20 || !playRun()) useControl();
}

void Fingers::leave() {
  // Stops at the first name that could be tapped. A tab is tried only if neither way out is in
  // reach.
  if (!std::ranges::any_of(kWaysOut, [this](auto name) { return tap(name); })) tap(dice_.pick(kTabs));
}

bool Fingers::dismiss() {
  return std::ranges::any_of(kOverlays, [this](auto name) { return tap(name); });
}

void Fingers::retrace() {
  for (size_t done = 0; done < trail_.size();) {
    // Searches backwards for the latest step that works, since it skips the most. If step 3 of 4
    // can be repeated at once, only step 4 is still tried. A repeat both tests and acts, and done
    // grows each round, so the loop ends.
    size_t next = trail_.size();
    while (next > done && !trail_[next - 1].repeat()) --next;
    if (next == done) return;
    done = next;
    hand_.wait(kPopInSeconds);
  }
}

/// The key asks whether to quit, and the answer is mostly no.
void Fingers::pressBack() {
  hand_.press("Back");
  // Does nothing if no such button is in reach, as when the key opened no question.
  if (dice_.chance(85)) tap("quxiao");
}

/// Many of the hub's buttons lie on other tabs and in folded groups, where chance seldom comes.
bool Fingers::visitPlace() {
  if (!reachesHub()) return false;
  // Returning to one place leads into its depths.
  if (!place_ || dice_.chance(40)) place_ = dice_.roll(0, int(HubPlace::Chat));
  // The plot's place wins in 80 of 100 cases, but place_ is kept for the other visits.
  const int place = plot_.haunt && dice_.chance(80) ? int(*plot_.haunt) : *place_;
  entry_ = [=, this] { return openPlace(place); };
  // A visit starts a new trail, whose first step opens the place again.
  trail_ = {{stage.scene(), entry_}};
  return openPlace(place);
}

bool Fingers::reachesHub() {
  return onScene<MainLayer>() && !onScene<BaseDlg>() && pointOn("lingdi");
}

bool Fingers::openPlace(int place) {
  // Checked again, because retrace calls this long after visitPlace did, when a dialog may cover
  // the hub.
  if (!reachesHub()) return false;
  hand_.note(concat("the hub opens its place ", place));
  guarded([&] { onScene<MainLayer>()->open(HubPlace(place)); });
  return true;
}

player::Moves* Fingers::movesInRun() {
  auto* adventure = onScene<Adventure>();
  if (!adventure) return nullptr;
  // The moves hold parts of one adventure, so a new adventure needs new ones. Pointers returned
  // earlier are no longer valid after that.
  if (adventure != adventure_.get()) {
    adventure_ = *adventure;
    moves_.emplace(driver_, hand_, adventure->parts());
  }
  return &*moves_;
}

bool Fingers::reachesBoard() {
  const player::Moves* moves = movesInRun();
  return moves && moves->boardIsInReach();
}

bool Fingers::playRun() {
  player::Moves* moves = movesInRun();
  // While a question is open, the move is left to useControl, which can answer it.
  if (!moves || moves->isAsked()) return false;
  moves->next().draw(dice_);
  return true;
}

/// Keeps the player near the plot's controls: he uses one, or now and then leaves a screen that has none.
bool Fingers::followPlot() {
  if (plot_.favourites.empty() || dice_.chance(50)) return false;
  player::Choice choice;
  bool isUsed = false;
  for (const Node* control : driver_.controls())
    if (std::ranges::any_of(plot_.favourites,
                            [&](auto& end) { return player::pathOf(*control).ends_with(end); }))
      choice.offer(1, [&, control] { return isUsed = use(*control); });
  choice.draw(dice_);
  if (isUsed || !onScene<BaseDlg>() || !dice_.chance(25)) return isUsed;
  leave();
  return true;
}

void Fingers::useControl() {
  const std::vector<const Node*> controls = driver_.controls();
  std::map<std::string, int> namesakes;
  // Counts equal paths first, as the weights below depend on the totals.
  for (const Node* control : controls) ++namesakes[player::pathOf(*control)];
  player::Choice choice;
  for (const Node* control : controls) {
    const std::string path = player::pathOf(*control);
    // The cells of a list count as a few buttons together. The way back wins once the rest is tried.
    const double share =
        std::min(1.0, 3.0 / namesakes[path]) * (std::ranges::count(kHelp, control->name()) ? 0.2 : 1);
    choice.offer(control->name() == "fanhui" ? kWayBack : share / (1 + uses_[path]),
                 [=, this] { return use(*control); });
  }
  choice.draw(dice_);
}

bool Fingers::use(const Node& control) {
  const auto point = driver_.pointOn(control);
  if (!point) return false;
  const std::string path = player::pathOf(control);
  ++uses_[path];
  // Has to come before the gesture, which may open another dialog: the step belongs to the screen
  // on which it was made. It keeps path and point by value, as the control itself may be gone by
  // the time of the repeat.
  remember([=, this] { return tapAgain(path, *point); });
  gesture(*point, path);
  return true;
}

void Fingers::remember(std::function<bool()> repeat) {
  // Without a dialog this control may be the one that leads into the next, so it becomes the way
  // in.
  if (!onScene<BaseDlg>()) entry_ = repeat;
  // Steps on screens that are gone cannot be of use, and dropping them first may spare a step that
  // would otherwise be cut for length.
  std::erase_if(trail_, [](const Step& step) { return !step.screen; });
  if (trail_.size() == kLongestTrail) trail_.erase(trail_.begin() + 1);  // the first step opens the place
  trail_.push_back({topScreen(), std::move(repeat)});
}

/// A reopened dialog has new controls, which are known by their names and places.
bool Fingers::tapAgain(const std::string& path, Vec2 point) {
  const bool isThere = std::ranges::any_of(driver_.controls(), [&](const Node* control) {
    // The path alone would not do, as cells of a list share it; the point tells them apart.
    return player::pathOf(*control) == path && driver_.reaches(point, *control);
  });
  if (isThere) hand_.tap(point, "once more " + path);
  return isThere;
}

void Fingers::gesture(Vec2 point, const std::string& what) {
  // Out of 100 gestures about 25 are double taps, 10 are drags and 65 are single taps.
  const int lot = dice_.roll(1, 100);
  if (lot <= 25) return hand_.tapTwice(point, dice_.pick({0, 0, 1, 3, 10}), what);
  if (lot > 35) return hand_.tap(point, what);
  // A quarter of the drags end where they began.
  const Vec2 end = dice_.chance(25) ? point : anyPoint();
  hand_.drag(point, end, dice_.roll(1, 20));
}

Vec2 Fingers::anyPoint() {
  return {double(dice_.roll(0, int(stage.size().x))), double(dice_.roll(0, int(stage.size().y)))};
}

std::optional<Vec2> Fingers::pointOn(std::string_view name) {
  const std::vector<const Node*> controls = driver_.controls();
  // Goes from the last control to the first, so among namesakes the later one wins. One without a
  // point to touch is passed over.
  for (const Node* control : controls | std::views::reverse)
    if (const auto point = control->name() == name ? driver_.pointOn(*control) : std::nullopt) return point;
  return {};
}

bool Fingers::tap(std::string_view name) {
  const auto point = pointOn(name);
  if (point) hand_.tap(*point, std::string(name));
  return point.has_value();
}

// Returns true if the field holds the text in the end, also when it did so already. It gives up if
// the field is not seen or does not start taking input after the tap.
bool Fingers::fill(std::string_view field, std::string_view text) {
  if (!driver_.sees(field)) return false;
  if (driver_.text(field) == text) return true;
  driver_.tap(field);
  if (!driver_.takeFailure().empty() || !driver_.isTyping()) return false;
  // The length is read once, before the first key, so the count does not shrink with the text.
  for (size_t left = driver_.text(field).size(); left > 0; --left) driver_.window().key("Backspace");
  driver_.window().type(text);
  return true;
}

}  // namespace monkey
