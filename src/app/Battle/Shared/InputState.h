#pragma once
#include <cstdint>
#include <deque>
#include <functional>
#include <source_location>
#include <string>
#include <string_view>

#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

/// What a tap on the board or on an action button does just now.
enum class Input {
  Idle,           ///< the hero may act
  Wait,           ///< something plays that must not be interrupted; taps do nothing
  Battle,         ///< the hero's action is on its way or plays
  MonsterStep,    ///< the monster phase plays, or a dig is about to start it
  SkSeTag,        ///< a skill or the normal attack waits for its target
  SkSeTagToGrid,  ///< an object waits for its target
};

std::string_view nameOf(Input state);

/// The input state of a run. Many parts write it and the last one wins.
class InputState : public Node {
 public:
  using Where = std::source_location;

  /// A stretch of `Input::Wait`. Dropping it changes nothing.
  class Wait {
   public:
    /// Gives the earlier state back, unless somebody has set another since. An earlier wait comes back as
    /// idle.
    void end(Where where = Where::current()) const;

   private:
    friend class InputState;
    Wait(InputState& input, Input before) : input_(input), before_(before), change_(input.changeCount_) {}

    Handle<InputState> input_;
    Input before_;
    uint64_t change_;
  };

  InputState() { setName("input"); }

  Input heroCurSate() const { return state_; }
  bool is(Input state) const { return state_ == state; }
  bool isChoosingTarget() const { return is(Input::SkSeTag) || is(Input::SkSeTagToGrid); }
  /// Wait, battle or monster step.
  bool isBlocked() const { return !is(Input::Idle) && !isChoosingTarget(); }

  void set(Input state, Where where = Where::current());
  [[nodiscard]] Wait beginWait(Where where = Where::current());
  /// The last changes and the lines that made them, for whoever reports a hang.
  std::string history() const;

  /// Called whenever the state is set to idle.
  std::function<void()> onIdle;
  /// The board ignores touches. It means both "a dialog of the run is open" and "this is the first run".
  bool DlgShow = false;

 private:
  struct Change {
    Input state;
    Where where;
  };

  Input state_ = Input::Idle;
  uint64_t changeCount_ = 0;
  std::deque<Change> lastChanges_;
};

}  // namespace app
