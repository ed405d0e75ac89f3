#pragma once
#include <coroutine>
#include <cstdint>
#include <memory>
#include <source_location>
#include <string>
#include <vector>

#include "platform/scene/Action.h"

namespace platform {

class Node;

/// What all references to one task share. A task made by `Task::done` has no owner and no frame.
struct TaskState : std::enable_shared_from_this<TaskState> {
  Node* owner = nullptr;
  std::coroutine_handle<> frame;
  std::vector<std::weak_ptr<TaskState>> waiters;
  std::weak_ptr<struct TaskCallback> callback;
  std::source_location waitsAt;
  Running timer;
  bool running = false;  ///< its frame is on the call stack and cannot be destroyed
  bool doomed = false;   ///< ends at its next wait
  bool stopped = false;
  bool ended = false;
  bool whole = false;
};

/// Runs the stage's tasks and wakes their waiters.
class Tasks {
 public:
  /// While one exists nodes are being removed, and waiters are woken in the next frame instead of at once.
  struct Removal {
    Removal();
    Removal(const Removal&) = delete;
    ~Removal();
  };
  enum class Wake { Now, NextFrame };

  void start(TaskState& task);
  void resume(TaskState& task);
  /// Cancels a task.
  void abandon(TaskState& task);
  void end(TaskState& task, Wake wake);
  void endAll(Node& owner);
  /// Once a frame: wakes the waiters of tasks that were lost.
  void wakeDue();

  bool hasDue() const { return !due_.empty(); }
  uint64_t steps() const { return steps_; }
  std::vector<std::string> waitingPlaces() const;

 private:
  void wake(const std::vector<std::weak_ptr<TaskState>>& waiters);

  std::vector<std::shared_ptr<TaskState>> open_;
  std::vector<std::weak_ptr<TaskState>> due_;
  uint64_t steps_ = 0;
  int removals_ = 0;
};

}  // namespace platform
