#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "platform/base/Math.h"

namespace platform {

class Node;

/// Something that a node does over time. Build it from the functions below and give it to `Node::run`:
///
///   run(sequence(scaleTo(0.2, 1), delay(2), fadeOut(0.3), removeSelf()));
///
/// A step's lateness carries over to the next, so a chain of short steps keeps its total time.
/// Within a frame all calls come in the order of their exact times, equal ones in the order of creation.
class [[nodiscard]] Action {
 public:
  class Step;

  Action();
  explicit Action(std::unique_ptr<Step> step);
  Action(Action&&) noexcept;
  Action& operator=(Action&&) noexcept;
  ~Action();
  /// An action can be run many times from one description.
  Action copy() const;

  explicit operator bool() const { return step_ != nullptr; }
  /// The description itself, for an action made of others.
  std::unique_ptr<Step> take() &&;

 private:
  std::unique_ptr<Step> step_;
};

/// A running action. Dropping the handle does not stop it.
class Running {
 public:
  Running() = default;
  void stop();
  bool active() const;

 private:
  friend class Actions;
  std::weak_ptr<struct RunningAction> action_;
};

enum class Ease { Linear, SineOut, ExpoOut, BackOut };

Action delay(double seconds);
/// The same on the player's clock, whatever the stage's speed is or becomes.
Action realDelay(double seconds);
Action call(std::function<void()> callback);
Action moveBy(double seconds, Vec2 offset, Ease = Ease::Linear);  ///< two at once add up
Action moveTo(double seconds, Vec2 position, Ease = Ease::Linear);
Action scaleTo(double seconds, double scale, Ease = Ease::Linear);
Action scaleTo(double seconds, Vec2 scale, Ease = Ease::Linear);
Action fadeTo(double seconds, int opacity);
Action fadeIn(double seconds);
Action fadeOut(double seconds);
Action showSelf();
/// Removes the node. Steps after it still run, without a node to move, as long as its parent exists.
Action removeSelf();
/// Calls with 0 to 1 over the time; for any other tween.
Action progress(double seconds, std::function<void(double)> set, Ease = Ease::Linear);

Action sequence(std::vector<Action> steps);
/// In parallel; lasts as long as its longest member.
Action together(std::vector<Action> members);
Action forever(Action action);

template <class... Rest>
Action sequence(Action first, Rest... rest) {
  std::vector<Action> steps;
  steps.push_back(std::move(first));
  (steps.push_back(std::move(rest)), ...);
  return sequence(std::move(steps));
}
template <class... Rest>
Action together(Action first, Rest... rest) {
  std::vector<Action> members;
  members.push_back(std::move(first));
  (members.push_back(std::move(rest)), ...);
  return together(std::move(members));
}

}  // namespace platform
