/*
 * Steps the coroutines of tasks and settles how they end. resume() runs a frame until it suspends,
 * then ends it if it is done or doomed; abandon() ends a waiting task itself but leaves a running
 * one to resume(). Both lead to end(), which destroys the frame and wakes the waiters at once or
 * leaves them in due_ for wakeDue().
 */
#include "platform/scene/Tasks.h"

#include <utility>

#include "platform/base/Concat.h"
#include "platform/scene/StageInner.h"

namespace platform {

Tasks::Removal::Removal() {
  ++Stage::inner().tasks.removals_;
}

Tasks::Removal::~Removal() {
  --Stage::inner().tasks.removals_;
}

void Tasks::start(TaskState& task) {
  if (task.owner->dead_) return end(task, Wake::Now);
  task.owner->ownsTasks_ = true;
  open_.push_back(task.shared_from_this());
  resume(task);
}

void Tasks::resume(TaskState& task) {
  if (task.ended) return;
  const auto keep = task.shared_from_this();
  ++steps_;
  task.running = true;
  task.frame.resume();
  task.running = false;
  if (task.frame.done() || task.doomed) end(task, Wake::Now);
}

void Tasks::abandon(TaskState& task) {
  task.doomed = true;
  if (!task.running) end(task, Wake::NextFrame);
}

void Tasks::end(TaskState& task, Wake when) {
  // Marked first, because stopping the timer below can drop its TaskCallback, which comes back
  // here through abandon().
  if (std::exchange(task.ended, true)) return;
  const auto keep = task.shared_from_this();
  std::erase(open_, keep);
  task.timer.stop();
  if (task.frame) std::exchange(task.frame, nullptr).destroy();
  const auto waiters = std::exchange(task.waiters, {});
  if (when == Wake::Now && removals_ == 0) return wake(waiters);
  due_.insert(due_.end(), waiters.begin(), waiters.end());
}

void Tasks::endAll(Node& owner) {
  // Collected first, since abandon() erases from open_.
  std::vector<std::shared_ptr<TaskState>> owned;
  for (const auto& task : open_)
    if (task->owner == &owner) owned.push_back(task);
  for (const auto& task : owned) abandon(*task);
}

void Tasks::wakeDue() {
  // due_ is emptied before the waking, so waiters added meanwhile are left for the next call.
  wake(std::exchange(due_, {}));
}

void Tasks::wake(const std::vector<std::weak_ptr<TaskState>>& waiters) {
  for (const auto& waiter : waiters)
    if (const auto task = waiter.lock()) resume(*task);
}

std::vector<std::string> Tasks::waitingPlaces() const {
  std::vector<std::string> places;
  for (const auto& task : open_) {
    if (task->running) continue;
    const std::string_view path = task->waitsAt.file_name();
    places.push_back(concat(path.substr(path.rfind('/') + 1), ":", int(task->waitsAt.line())));
  }
  return places;
}

}  // namespace platform
