#pragma once
#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <vector>

#include "platform/time/Action.h"

namespace platform {

class Actions;
class Node;

/// Nanoseconds. Whole numbers, so that 0.1 s and 0.2 s later is exactly 0.3 s later.
using Nanos = int64_t;
constexpr Nanos kNever = std::numeric_limits<Nanos>::max() / 4;
Nanos nanos(double seconds);

/// An action on its way, with a clock of its own that stands while its node is out of the scene.
struct RunningAction {
  Actions* home;
  Node* owner;  ///< ends the action when it goes
  Node* node;   ///< what the steps move; nothing once `removeSelf` came
  std::unique_ptr<Action::Step> step;
  uint64_t order;       ///< of creation
  uint64_t bornIn = 0;  ///< the frame whose callbacks created it
  Nanos start = 0;      ///< its clock's zero in the stage's time; while it waits: the time it has run
  Nanos nextFrame = 0;  ///< on its own clock
  unsigned turn = 0;    ///< tells a valid entry of the queue from a cancelled one
  bool begun = false;
  bool awake = false;
  bool listed = false;  ///< among those that flow
  bool ended = false;
};

/// One step of an action: a small simulation that says when something happens next and lets it happen.
class Action::Step {
 public:
  virtual ~Step() = default;
  virtual std::unique_ptr<Step> copy() const = 0;
  /// Starts, or starts again, at a time that may lie a little back.
  virtual void begin(RunningAction& run, Nanos at) = 0;
  /// When the next thing happens.
  virtual Nanos due() const = 0;
  /// Lets it happen; true when the step is over with it.
  virtual bool happen(RunningAction& run) = 0;
  /// Interpolates between those events, once a frame.
  virtual void flow(RunningAction&, Nanos /*now*/) {}
  /// Whether the next thing is a call into the game.
  virtual bool callsNext() const { return false; }
  /// Whether it goes on until somebody stops it.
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
  void stop(RunningAction& action);
  void stopAll(Node& node);
  void pause(Node& node);
  void resume(Node& node);
  /// `removeSelf`: the rest of the action goes on with the parent.
  void outlive(RunningAction& action);

  void advance(double seconds);
  /// Starts the clock at 0 again, unless an action is running: the same steps then fall into the same frames.
  void rewind();
  /// Whether a test holds for an action of the running scene. The newest is asked first.
  bool any(bool (*holds)(const RunningAction&)) const;

 private:
  struct Date {
    Nanos at;
    uint64_t order;
    unsigned turn;
    std::shared_ptr<RunningAction> action;
  };
  static bool later(const Date& a, const Date& b);

  void wake(const std::shared_ptr<RunningAction>& action);
  void sleep(RunningAction& action);
  void enter(const std::shared_ptr<RunningAction>& action, Nanos at);
  void meet(const std::shared_ptr<RunningAction>& action);
  void flow();
  void forget();

  std::vector<Date> calendar_;  ///< a heap, the earliest first
  std::vector<Date> nextFrame_;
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
