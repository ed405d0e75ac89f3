/*
 * Ties coroutines to the stage's Tasks. Calling a task function makes a TaskState, and its initial
 * suspend hands the frame to Tasks::start, which runs it up to its first wait. Each co_await notes
 * its place and leaves a way back: a weak entry among the awaited task's waiters, or a timer
 * callback that resumes it. A task made by done() has no frame and ends through its callback or
 * stop().
 */
#include "platform/scene/Task.h"

#include "platform/base/Guard.h"
#include "platform/scene/StageInner.h"

namespace platform {

static Tasks& tasks() {
  return Stage::inner().tasks;
}

/// Shared by all copies of a callback that a task waits for. Dropping it uncalled abandons the task.
struct TaskCallback {
  explicit TaskCallback(TaskState& waiting) : task(waiting.shared_from_this()) {}
  TaskCallback(const TaskCallback&) = delete;
  ~TaskCallback() {
    if (task) tasks().abandon(*task);
  }
  /// The task, the first time only.
  std::shared_ptr<TaskState> take() { return std::move(task); }

  std::shared_ptr<TaskState> task;
};

std::function<void()> Task::done() {
  auto callback = active() ? state_->callback.lock() : nullptr;
  if (!callback) {
    state_ = std::make_shared<TaskState>();
    // The state holds the callback weakly while the callback owns the state. Two strong references
    // would keep both alive, and a dropped callback would go unnoticed.
    state_->callback = callback = std::make_shared<TaskCallback>(*state_);
  }
  return [callback] {
    const auto task = callback->take();
    if (!task || task->ended) return;
    // Set before end(), which may resume waiters at once: they read whole() as the result of their
    // co_await.
    task->whole = true;
    tasks().end(*task, Tasks::Wake::Now);
  };
}

void Task::stop() {
  if (!active()) return;
  state_->stopped = true;
  tasks().abandon(*state_);
}

bool Task::active() const {
  return state_ && !state_->ended && !state_->stopped;
}

bool Task::whole() const {
  return !state_ || state_->whole;
}

Task perform(Node& node, Action action) {
  Task over;
  node.run(sequence(std::move(action), call(over.done())));
  return over;
}

uint64_t taskSteps() {
  return tasks().steps();
}

std::vector<std::string> openTasks() {
  return tasks().waitingPlaces();
}

std::shared_ptr<TaskState> Task::Promise::stateFor(Node& owner) {
  auto state = std::make_shared<TaskState>();
  state->owner = &owner;
  return state;
}

void Task::Promise::return_void() const {
  state_->whole = !state_->stopped;
}

void Task::Promise::unhandled_exception() const {
  // Once reported, the exception goes no further. The coroutine reaches its final suspend with
  // whole still false, and Tasks::resume ends it.
  reportError();
}

Task::Promise::AwaitTask Task::Promise::await_transform(Task task, std::source_location at) const {
  state_->waitsAt = at;
  return {*state_, std::move(task)};
}

Task::Promise::AwaitTime Task::Promise::await_transform(Seconds wait, std::source_location at) const {
  state_->waitsAt = at;
  return {*state_, wait.length};
}

void Task::Promise::Start::await_suspend(std::coroutine_handle<> frame) const {
  task.frame = frame;
  tasks().start(task);  // may destroy the frame, and this awaiter with it
}

bool Task::Promise::AwaitTask::await_ready() const {
  // A doomed task has to suspend even if the awaited one is over, since only then can
  // Tasks::resume end it.
  return !task.doomed && (!awaited.state_ || awaited.state_->ended);
}

void Task::Promise::AwaitTask::await_suspend(std::coroutine_handle<>) const {
  if (!task.doomed) awaited.state_->waiters.push_back(task.weak_from_this());
}

void Task::Promise::AwaitTime::await_suspend(std::coroutine_handle<>) const {
  if (task.doomed) return;
  task.timer = task.owner->after(length, [callback = std::make_shared<TaskCallback>(task)] {
    if (const auto waiting = callback->take()) tasks().resume(*waiting);
  });
}

}  // namespace platform
