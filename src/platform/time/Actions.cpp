/*
 * Drives timed actions through a calendar, a heap of due times. Running an action attaches it to
 * its node, and waking it enters a date for it. Advancing handles due dates in order of time, lets
 * awake actions interpolate up to the end of the frame, and finally drops those that ended or
 * sleep. Cancelled dates stay in the heap and are recognised by an outdated `turn`. While a step's
 * own code runs, `current_` keeps it from being freed and leaves entering its next date to the
 * caller.
 */
#include "platform/time/Actions.h"

#include <algorithm>
#include <cmath>

#include "platform/scene/Node.h"

namespace platform {

Nanos nanos(double seconds) {
  // The clamp turns negative times into 0 and keeps the result at 1e18 at most, which fits Nanos
  // and stays below kNever.
  return std::llround(std::clamp(seconds, 0.0, 1e9) * 1e9);
}

void Running::stop() {
  if (auto action = action_.lock()) action->home->stop(*action);
}

bool Running::active() const {
  const auto action = action_.lock();
  return action && !action->ended;
}

Running Actions::run(Node& node, Action action) {
  Running running;
  if (!action || node.dead_) return running;
  auto it = std::make_shared<RunningAction>(
      RunningAction{this, &node, &node, std::move(action).take(), ++created_, advancing_ ? frame_ : 0});
  running.action_ = it;
  node.actions_.push_back(it);
  if (node.running_) wake(it);
  return running;
}

void Actions::stop(RunningAction& action) {
  if (action.ended) return;
  action.ended = true;
  sleep(action);
  if (action.owner)
    std::erase_if(action.owner->actions_, [&](const auto& it) { return it.get() == &action; });
  action.owner = action.node = nullptr;
  // Release the callbacks' captures now, unless one of them is running.
  if (&action != current_) action.step.reset();
}

void Actions::stopAll(Node& node) {
  while (!node.actions_.empty()) {
    // The copy keeps the action alive while `stop` erases it from this very list.
    const auto last = node.actions_.back();
    stop(*last);
  }
}

void Actions::pause(Node& node) {
  for (const auto& action : node.actions_) sleep(*action);
}

void Actions::resume(Node& node) {
  for (const auto& action : node.actions_) wake(action);
}

void Actions::outlive(RunningAction& action) {
  Node& parent = *action.owner->parent();
  auto& siblings = action.owner->actions_;
  const auto it =
      std::find_if(siblings.begin(), siblings.end(), [&](const auto& it) { return it.get() == &action; });
  // Copied before the erase, so that a node holds the action throughout. Its clock and its dates
  // stay as they are.
  parent.actions_.push_back(*it);
  siblings.erase(it);
  action.owner = &parent;
  action.node = nullptr;
}

void Actions::wake(const std::shared_ptr<RunningAction>& action) {
  if (action->awake || action->ended) return;
  action->awake = true;
  // Asleep, `start` holds the time already run. An action started at 2 s and put to sleep at 5 s
  // keeps 3 s; woken at 9 s it gets a start of 6 s, so its clock goes on from 3 s.
  action->start = now_ - action->start;
  if (!action->listed) awake_.push_back(action);
  action->listed = true;
  // The callback that is running puts its action back by itself.
  if (action.get() != current_) enter(action, action->begun ? action->step->due() : 0);
}

void Actions::sleep(RunningAction& action) {
  if (!action.awake) return;
  action.awake = false;
  action.start = now_ - action.start;
  ++action.turn;
}

bool Actions::later(const Date& a, const Date& b) {
  // The heap functions put the greatest in front, so comparing by "later" brings up the earliest.
  // At equal times the older action goes first.
  return a.at != b.at ? a.at > b.at : a.order > b.order;
}

void Actions::enter(const std::shared_ptr<RunningAction>& action, Nanos at) {
  if (at >= kNever) return;
  calendar_.push_back({action->start + at, action->order, action->turn, action});
  std::push_heap(calendar_.begin(), calendar_.end(), later);
}

void Actions::advance(double seconds) {
  constexpr int kMostInOneFrame = 100000;  // the rest follows in the next frame
  elapsed_ += seconds;
  frameEnd_ = std::max(now_, static_cast<Nanos>(std::llround(elapsed_ * 1e9)));
  ++frame_;
  advancing_ = true;
  for (int met = 0; met < kMostInOneFrame && !calendar_.empty(); ++met) {
    if (calendar_.front().at > frameEnd_) break;
    std::pop_heap(calendar_.begin(), calendar_.end(), later);
    const Date date = std::move(calendar_.back());
    calendar_.pop_back();
    RunningAction& action = *date.action;
    if (action.ended || !action.awake || action.turn != date.turn) continue;
    const bool atBirth = action.bornIn == frame_ && date.at == action.start;
    if (atBirth && action.begun && action.step->callsNext()) {
      nextFrame_.push_back(date);
      continue;
    }
    // Actions created or woken by the callback start at this exact time, not at the end of the
    // frame.
    now_ = date.at;
    meet(date.action);
  }
  now_ = frameEnd_;
  flow();
  advancing_ = false;
  forget();
}

void Actions::rewind() {
  // Sleeping actions don't prevent this, as their `start` holds a duration that a new clock leaves
  // valid.
  if (advancing_ || any([](const RunningAction&) { return true; })) return;
  calendar_.clear();
  elapsed_ = 0;
  now_ = frameEnd_ = 0;
}

bool Actions::any(bool (*holds)(const RunningAction&)) const {
  return std::any_of(awake_.rbegin(), awake_.rend(),
                     [=](const auto& action) { return action->awake && holds(*action); });
}

/// Runs what is due: the action's start, or its step's next event.
void Actions::meet(const std::shared_ptr<RunningAction>& action) {
  current_ = action.get();
  action->nextFrame = frameEnd_ - action->start + 1;
  bool over = false;
  if (action->begun) {
    over = action->step->happen(*action);
  } else {
    action->begun = true;
    action->step->begin(*action, 0);
  }
  current_ = nullptr;
  if (action->ended) return action->step.reset();
  if (over) return stop(*action);
  // Also covers an action that its own callback paused and resumed, since `wake` left the entry to
  // this line.
  if (action->awake) enter(action, action->step->due());
}

void Actions::flow() {
  const size_t count = awake_.size();
  // By index and up to the old count, because `awake_` grows when a step starts actions; those
  // join in with the next frame.
  for (size_t i = 0; i < count; ++i) {
    const auto action = awake_[i];
    if (!action->awake || !action->begun) continue;
    const unsigned turn = action->turn;
    current_ = action.get();
    action->step->flow(*action, now_ - action->start);
    current_ = nullptr;
    if (action->ended) action->step.reset();
    if (action->awake && action->turn != turn) enter(action, action->step->due());
  }
}

/// Drops what ended or waits, and puts back what was kept for the next frame.
void Actions::forget() {
  std::erase_if(awake_, [](const auto& action) { return !(action->listed = action->awake); });
  for (Date& date : nextFrame_) {
    calendar_.push_back(std::move(date));
    std::push_heap(calendar_.begin(), calendar_.end(), later);
  }
  nextFrame_.clear();
  // Stale dates are cleared out in bulk: with 10 awake actions, once there are 84 dates.
  if (calendar_.size() < 2 * awake_.size() + 64) return;
  std::erase_if(calendar_,
                [](const Date& date) { return date.turn != date.action->turn || date.action->ended; });
  std::make_heap(calendar_.begin(), calendar_.end(), later);
}

}  // namespace platform
