#pragma once
#include <map>
#include <optional>
#include <source_location>
#include <string>
#include <string_view>

#include "app/Battle/Shared/Waiters.h"
#include "app/app.h"
#include "platform/base/Subscription.h"
#include "platform/scene/Task.h"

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

/// The requests that block the hero until the play of their reply takes over. `Digs` keeps those of the digs.
enum class Awaited {
  Action,
  FollowUp,  ///< an attack that is answered with the end of the turn
  Trap,
  Probe,
  Spin,
  NextRoom,
  Exit,  ///< a refusal may get no reply
  RunEnd,
};

/// Who blocks the hero. Each play or request that does keeps a token, which ends with it, so nobody can free
/// what another still holds. The hero is free when there is none.
class InputState : public Node {
 public:
  using Where = std::source_location;

  InputState() { setName("input"); }

  /// The latest hold, or else the choice of a target.
  Input heroCurSate() const;
  bool is(Input state) const { return heroCurSate() == state; }
  bool isBlocked() const;
  bool isChoosingTarget() const { return choice != Input::Idle && !isBlocked(); }
  /// Whether something is still on its way to him, though he may act.
  bool isExpecting() const;
  /// Whether this request blocks him.
  bool isAwaited(Awaited request) const;

  /// Blocks the hero for as long as the token is kept. `kind` is one of the three blocked states, or `Idle`
  /// for what blocks nobody, but keeps him in his room.
  Subscription hold(Input kind, Where where = Where::current());
  /// The same for a request. Without a reply it gives up after ten seconds, so that nobody is locked in.
  Subscription holdForReply(Input kind, Where where = Where::current());

  /// A request has been sent.
  void await(Awaited request, Where where = Where::current());
  /// Its reply is here: the play keeps the token. Empty if nobody has waited for it.
  Subscription answered(Awaited request, Where where = Where::current());
  /// The room has gone, and with it whatever its requests were about.
  void forgetRequests();

  /// Ends when the hero is free, by the next frame.
  Task free();
  /// The same for what is on its way to him.
  Task settled();

  /// Whether the hero is free although a request is unanswered.
  bool hasGivenUp() const;
  /// Who holds, and at which line, for whoever reports a hang.
  std::string history() const;

  /// The choice of a target that stands: one of the last two states. It neither starts nor ends a hold.
  Input choice = Input::Idle;

 private:
  struct Holder {
    Input kind;
    Where where;
    bool awaitsReply = false;
    std::optional<Awaited> request = {};
    bool gaveUp = false;
    Running patience = {};

    bool blocks() const { return !gaveUp && kind != Input::Idle; }
  };

  Subscription add(Holder holder);
  void giveUp(int id);
  void release(int id);
  void wake();

  std::map<int, Holder> holders_;  ///< by age
  int lastId_ = 0;
  std::map<Awaited, Subscription> awaited_;
  Waiters free_;
  Waiters settled_;
};

}  // namespace app
