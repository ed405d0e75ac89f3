#pragma once
#include <concepts>
#include <coroutine>
#include <cstdint>
#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <type_traits>
#include <vector>

#include "platform/scene/Node.h"

namespace platform {

struct TaskState;

/// A timed sequence, written as a coroutine:
///
///   Task Chest::open() {
///     co_await seconds(0.2);
///     co_await lid_.swing();
///     showLoot();
///   }
///
/// A task starts at once and belongs to a node: `this`, or its first argument. It ends when that node is
/// removed, so the node is alive after every `co_await`. Hold any other node by a `Handle`.
///
/// An awaiting coroutine resumes exactly once. When the task returns or throws, that is in the same call; so
/// it is for a task that removed its own node, at its next wait or its end. When it is stopped or loses its
/// node otherwise, that is by the next frame, and never during a removal. A task that nobody awaits runs
/// alongside; a `Task` object is only a shared reference to it.
class Task {
 public:
  class Promise;

  /// Nothing to wait for.
  Task() = default;

  /// Makes this a task that ends when the returned callback is called, or when its last copy is dropped:
  ///
  ///   Task over;
  ///   effect.playOnce("baozha", over.done());
  ///   co_await over;
  [[nodiscard]] std::function<void()> done();

  /// Ends it where it waits, or at its next wait if it is running. Tasks that it started go on.
  void stop();
  /// Has not ended yet.
  bool active() const;
  /// Reached its end, or had its callback called. `co_await task` returns the same.
  bool whole() const;

 private:
  explicit Task(std::shared_ptr<TaskState> state) : state_(std::move(state)) {}

  std::shared_ptr<TaskState> state_;
};

/// A wait on the clock of the task's node, which follows the stage's speed.
struct Seconds {
  double length;
};
[[nodiscard]] inline Seconds seconds(double length) {
  return {length};
}
[[nodiscard]] inline Seconds nextFrame() {
  return {0};
}

/// Runs an action on a node, as a task: `co_await perform(icon, moveTo(0.3, counter))`.
Task perform(Node& node, Action action);

/// How often any task has started or gone on. A watchdog sees from it whether anything still happens.
uint64_t taskSteps();
/// Where each open task waits, as "file:line".
std::vector<std::string> openTasks();

/// The compiler's side of a task.
class Task::Promise {
 public:
  struct Start {
    TaskState& task;
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> frame) const;
    void await_resume() const {}
  };
  struct AwaitTask {
    TaskState& task;
    Task awaited;
    bool await_ready() const;
    void await_suspend(std::coroutine_handle<>) const;
    bool await_resume() const { return awaited.whole(); }
  };
  struct AwaitTime {
    TaskState& task;
    double length;
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<>) const;
    void await_resume() const {}
  };

  template <class... Arguments>
  explicit Promise(Node& owner, const Arguments&...) : state_(stateFor(owner)) {}

  Task get_return_object() const { return Task(state_); }
  Start initial_suspend() const { return {*state_}; }
  std::suspend_always final_suspend() const noexcept { return {}; }
  void return_void() const;
  void unhandled_exception() const;

  AwaitTask await_transform(Task task, std::source_location at = std::source_location::current()) const;
  AwaitTime await_transform(Seconds wait, std::source_location at = std::source_location::current()) const;

 private:
  static std::shared_ptr<TaskState> stateFor(Node& owner);

  std::shared_ptr<TaskState> state_;
};

}  // namespace platform

template <class Owner, class... Arguments>
struct std::coroutine_traits<platform::Task, Owner, Arguments...> {
  static_assert(std::is_lvalue_reference_v<Owner> && std::convertible_to<Owner, platform::Node&>,
                "A task is a non-const member of a node, or takes a node first. A lambda cannot be a task.");
  static_assert(((!std::is_reference_v<Arguments> && !std::is_pointer_v<Arguments>) && ...),
                "A task outlives its call: pass values or handles, not references or pointers.");
  using promise_type = platform::Task::Promise;
};
