#pragma once
#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <vector>

#include "platform/scene/Action.h"

namespace platform {

class Actions;
class Node;

/// Nanoseconds. Whole numbers, so that 0.1 s and 0.2 s later is exactly 0.3 s later.
using Nanos = int64_t;
constexpr Nanos kNever = std::numeric_limits<Nanos>::max() / 4;
Nanos nanos(double seconds);

/// A started action. It has its own clock, which pauses while its node is out of the scene.
struct RunningAction {
  Actions* scheduler;
  Node* owner;  ///< the action ends when this node is removed
  Node* node;   ///< what the steps move; nothing once `removeSelf` came
  std::unique_ptr<Action::Step> step;
  uint64_t order;           ///< of creation
  uint64_t createdIn = 0;   ///< the frame whose callbacks created it
  Nanos start = 0;          ///< its clock's zero in the stage's time; while it waits: the time it has run
  Nanos nextFrame = 0;      ///< on its own clock
  unsigned generation = 0;  ///< queued events of an earlier generation are cancelled
  bool begun = false;
  bool awake = false;
  bool listed = false;  ///< is in `Actions::awake_`
  bool ended = false;
  bool isWatch = false;  ///< of `Node::watch`
};

/// One step of an action: a state machine that names the time of its next event and fires it.
class Action::Step {
 public:
  virtual ~Step() = default;
  virtual std::unique_ptr<Step> copy() const = 0;
  /// Starts, or starts again, at a time that may be slightly in the past.
  virtual void begin(RunningAction& run, Nanos at) = 0;
  /// The time of its next event.
  virtual Nanos due() const = 0;
  /// Fires that event; true if it ends the step.
  virtual bool fire(RunningAction& run) = 0;
  /// Interpolates between those events, once a frame.
  virtual void interpolate(RunningAction&, Nanos /*now*/) {}
  /// Whether the next event is a call into the game.
  virtual bool callsNext() const { return false; }
  /// Whether it runs until it is stopped.
  virtual bool isEndless() const { return false; }
};

/// At most one tick a frame; a late tick shortens the next wait.
Action ticker(double seconds, std::function<void()> tick);
Action eachFrame(std::function<void(double)> tick);

/// Runs all actions of the stage in the order of their exact times.
///
/// An action that a callback creates starts at that callback's time and still joins in this frame. Only a
/// call without any wait before it comes with the next frame, so that no chain of them can hang this one.
class Actions {
 public:
  Running run(Node& node, Action action);
  Running watch(Node& node, std::function<void()> look);
  void stop(RunningAction& action);
  enum class Watches { Stay, End };
  void stopAll(Node& node, Watches watches);
  void pause(Node& node);
  void resume(Node& node);
  /// `removeSelf`: the rest of the action goes on with the parent.
  void outlive(RunningAction& action);

  void advance(double seconds);
  /// Starts the clock at 0 again, unless an action is running: the same steps then fall into the same frames.
  void rewind();
  /// Whether a test holds for an action of the running scene. The newest is asked first.
  bool any(bool (*holds)(const RunningAction&)) const;
  /// Watches do not count.
  static bool runsOn(const Node& node);

 private:
  struct Event {
    Nanos at;
    uint64_t order;
    unsigned generation;
    std::shared_ptr<RunningAction> action;
  };
  static bool isLater(const Event& a, const Event& b);

  void wake(const std::shared_ptr<RunningAction>& action);
  void sleep(RunningAction& action);
  void schedule(const std::shared_ptr<RunningAction>& action, Nanos at);
  void fire(const std::shared_ptr<RunningAction>& action);
  void interpolate();
  void endFrame();

  std::vector<Event> queue_;  ///< a heap, the earliest first
  std::vector<Event> nextFrame_;
  std::vector<std::shared_ptr<RunningAction>> awake_;
  RunningAction* current_ = nullptr;
  uint64_t created_ = 0;
  uint64_t frame_ = 0;
  double elapsed_ = 0;
  Nanos now_ = 0;
  Nanos frameEnd_ = 0;
  bool advancing_ = false;
};

}  // namespace platform
