/*
 * Keeps the stage's clock and fires the events of its actions in time order. `run` lists an action
 * with its node and, if the node is running, wakes it, which queues its start. `advance` then pops
 * events up to the frame's end; `fire` begins the step or fires its event and queues the next one.
 * Afterwards `interpolate` visits the awake actions, and `endFrame` tidies the lists. A sleeping
 * or stopped action leaves its events in the queue, where they are recognized as void when popped.
 */
#include "platform/scene/Actions.h"

#include <algorithm>
#include <cmath>

#include "platform/scene/Node.h"

namespace platform {

// Negative times become 0. The upper bound gives 1e18, which is still below `kNever`.
Nanos nanos(double seconds) {
  return std::llround(std::clamp(seconds, 0.0, 1e9) * 1e9);
}

void Running::stop() {
  if (auto action = action_.lock()) action->scheduler->stop(*action);
}

bool Running::active() const {
  const auto action = action_.lock();
  return action && !action->ended;
}

Running Actions::run(Node& node, Action action) {
  Running running;
  if (!action || node.dead_) return running;
  // Frames count from 1, so a `createdIn` of 0 marks an action created outside `advance`.
  auto it = std::make_shared<RunningAction>(
      RunningAction{this, &node, &node, std::move(action).take(), ++created_, advancing_ ? frame_ : 0});
  running.action_ = it;
  node.actions_.push_back(it);
  if (node.running_) wake(it);
  return running;
}

Running Actions::watch(Node& node, std::function<void()> look) {
  const Running running = run(node, eachFrame([look = std::move(look)](double) { look(); }));
  if (const auto action = running.action_.lock()) action->isWatch = true;
  return running;
}

// Does nothing the second time. The caller must hold a pointer to the action, since the owner's
// list gives up its own here.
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

void Actions::stopAll(Node& node, Watches watches) {
  const auto stops = [=](const auto& action) { return watches == Watches::End || !action->isWatch; };
  const auto& all = node.actions_;
  // What a stopped action lets go of may start and stop others.
  while (true) {
    const auto last = std::find_if(all.rbegin(), all.rend(), stops);
    if (last == all.rend()) return;
    // The copied pointer keeps the action alive while `stop` erases the one in the list.
    stop(*std::shared_ptr(*last));
  }
}

bool Actions::runsOn(const Node& node) {
  return std::ranges::any_of(node.actions_, [](const auto& action) { return !action->isWatch; });
}

void Actions::pause(Node& node) {
  for (const auto& action : node.actions_) sleep(*action);
}

void Actions::resume(Node& node) {
  for (const auto& action : node.actions_) wake(action);
}

// The owner must have a parent. Clock and queued events stay as they are, so the action goes on
// without a gap.
void Actions::outlive(RunningAction& action) {
  Node& parent = *action.owner->parent();
  auto& siblings = action.owner->actions_;
  const auto it =
      std::find_if(siblings.begin(), siblings.end(), [&](const auto& it) { return it.get() == &action; });
  parent.actions_.push_back(*it);
  siblings.erase(it);
  action.owner = &parent;
  action.node = nullptr;
}

void Actions::wake(const std::shared_ptr<RunningAction>& action) {
  if (action->awake || action->ended) return;
  action->awake = true;
  // `start` changes its meaning here and in `sleep`. An action that ran for 3 and wakes at 10 gets
  // 10 - 3 = 7; sleeping at 12 stores 12 - 7 = 5.
  action->start = now_ - action->start;
  if (!action->listed) awake_.push_back(action);
  action->listed = true;
  // The callback that is running puts its action back by itself.
  if (action.get() != current_) schedule(action, action->begun ? action->step->due() : 0);
}

void Actions::sleep(RunningAction& action) {
  if (!action.awake) return;
  action.awake = false;
  action.start = now_ - action.start;
  ++action.generation;
}

// The heap functions put the greatest in front, so comparing by "later" brings the earliest there.
bool Actions::isLater(const Event& a, const Event& b) {
  return a.at != b.at ? a.at > b.at : a.order > b.order;
}

void Actions::schedule(const std::shared_ptr<RunningAction>& action, Nanos at) {
  if (at >= kNever) return;
  queue_.push_back({action->start + at, action->order, action->generation, action});
  std::push_heap(queue_.begin(), queue_.end(), isLater);
}

void Actions::advance(double seconds) {
  constexpr int kMostInOneFrame = 100000;  // the rest follows in the next frame
  elapsed_ += seconds;
  // Rounded from the total, so that the rounding errors of single frames do not add up.
  frameEnd_ = std::max(now_, static_cast<Nanos>(std::llround(elapsed_ * 1e9)));
  ++frame_;
  advancing_ = true;
  for (int fired = 0; fired < kMostInOneFrame && !queue_.empty(); ++fired) {
    if (queue_.front().at > frameEnd_) break;
    std::pop_heap(queue_.begin(), queue_.end(), isLater);
    const Event event = std::move(queue_.back());
    queue_.pop_back();
    RunningAction& action = *event.action;
    if (action.ended || !action.awake || action.generation != event.generation) continue;
    // If a callback at 2.0 creates an action, its begin still passes at 2.0. A call due at 2.0 as
    // well waits for the next frame, but one after a delay of 0.1 s can come in this frame.
    const bool atStart = action.createdIn == frame_ && event.at == action.start;
    if (atStart && action.begun && action.step->callsNext()) {
      nextFrame_.push_back(event);
      continue;
    }
    now_ = event.at;
    fire(event.action);
  }
  now_ = frameEnd_;
  interpolate();
  advancing_ = false;
  endFrame();
}

void Actions::rewind() {
  if (advancing_ || any([](const RunningAction&) { return true; })) return;
  // With nothing awake, only void events are left. Sleeping actions store a duration and do not
  // depend on the clock.
  queue_.clear();
  elapsed_ = 0;
  now_ = frameEnd_ = 0;
}

bool Actions::any(bool (*holds)(const RunningAction&)) const {
  return std::any_of(awake_.rbegin(), awake_.rend(),
                     [=](const auto& action) { return action->awake && holds(*action); });
}

/// Runs what is due: the action's start, or its step's next event.
void Actions::fire(const std::shared_ptr<RunningAction>& action) {
  current_ = action.get();
  // One nanosecond past the frame's end, on the action's clock: an end at 100 and a start at 30
  // give 71.
  action->nextFrame = frameEnd_ - action->start + 1;
  bool over = false;
  if (action->begun) {
    over = action->step->fire(*action);
  } else {
    action->begun = true;
    action->step->begin(*action, 0);
  }
  current_ = nullptr;
  // `stop` spares the step that is running, so it is released here.
  if (action->ended) return action->step.reset();
  if (over) return stop(*action);
  if (action->awake) schedule(action, action->step->due());
}

void Actions::interpolate() {
  // Callbacks may append to the list, hence the fixed count, the index and the copied pointer.
  const size_t count = awake_.size();
  for (size_t i = 0; i < count; ++i) {
    const auto action = awake_[i];
    if (!action->awake || !action->begun) continue;
    const unsigned generation = action->generation;
    current_ = action.get();
    action->step->interpolate(*action, now_ - action->start);
    current_ = nullptr;
    if (action->ended) action->step.reset();
    // The callback paused and resumed its own action. That voided the queued event, and `wake`
    // leaves the new one to this line.
    if (action->awake && action->generation != generation) schedule(action, action->step->due());
  }
}

/// Drops what ended or waits, and puts back what was kept for the next frame.
void Actions::endFrame() {
  // The assignment is intended: it brings `listed` up to date while sorting out.
  std::erase_if(awake_, [](const auto& action) { return !(action->listed = action->awake); });
  for (Event& event : nextFrame_) {
    queue_.push_back(std::move(event));
    std::push_heap(queue_.begin(), queue_.end(), isLater);
  }
  nextFrame_.clear();
  // Void events are cleared only once they may be many: with 10 awake actions, from 84 entries on.
  if (queue_.size() < 2 * awake_.size() + 64) return;
  std::erase_if(queue_, [](const Event& event) {
    return event.generation != event.action->generation || event.action->ended;
  });
  std::make_heap(queue_.begin(), queue_.end(), isLater);
}

}  // namespace platform
