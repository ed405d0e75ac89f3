/*
 * Builds actions out of small state machines. Each leaf step stores its start in `begin`, names
 * its next event in `due`, carries it out in `fire` and fills the frames between in `interpolate`;
 * composites pass these calls on to their members. Times are on the running action's own clock and
 * are passed along exactly, so lateness within a frame does not add up. A step changes while it
 * runs, so an action that is to run again has to be copied first. Steps that move a node must cope
 * with its absence, since `removeSelf` takes it away in the middle of an action.
 */
#include "platform/scene/Action.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "platform/base/Guard.h"
#include "platform/scene/Actions.h"
#include "platform/scene/Node.h"
#include "platform/scene/StageInner.h"

namespace platform {

Action::Action() = default;
Action::Action(std::unique_ptr<Step> step) : step_(std::move(step)) {}
Action::Action(Action&&) noexcept = default;
Action& Action::operator=(Action&&) noexcept = default;
Action::~Action() = default;
std::unique_ptr<Action::Step> Action::take() && {
  return std::move(step_);
}
Action Action::copy() const {
  return step_ ? Action(step_->copy()) : Action();
}

namespace {

using Step = Action::Step;
using StepPtr = std::unique_ptr<Step>;

// Maps linear progress to the eased one. The ends are cut off first, so that 1 gives exactly 1,
// where the ExpoOut formula would stop at about 0.999. BackOut passes the target and returns: at
// 0.5 it gives about 1.088.
double eased(Ease ease, double t) {
  constexpr double kOvershoot = 1.70158;
  if (t <= 0) return 0;
  if (t >= 1) return 1;
  switch (ease) {
    case Ease::Linear:
      return t;
    case Ease::SineOut:
      return std::sin(t * std::numbers::pi / 2);
    case Ease::ExpoOut:
      return 1 - std::exp2(-10 * t);
    case Ease::BackOut:
      return 1 + (t - 1) * (t - 1) * ((kOvershoot + 1) * (t - 1) + kOvershoot);
  }
  return t;
}

/// Implements `copy` with the copy constructor of the step.
template <class Self>
class Copyable : public Step {
 public:
  // `Self` must be the step's actual class, or the cast is wrong and the copy incomplete.
  StepPtr copy() const override { return std::make_unique<Self>(static_cast<const Self&>(*this)); }
};

/// A tween: `from` reads the start value of a property, `to` sets it for a progress of 0 to 1.
template <class Self>
class Timed : public Copyable<Self> {
 public:
  explicit Timed(double seconds, Ease ease = Ease::Linear) : length_(nanos(seconds)), ease_(ease) {}

  void begin(RunningAction& run, Nanos at) override {
    start_ = at;
    // The start value is read now and not when the action is built, so a tween goes on from where
    // the steps before it left the node.
    if (run.node) self().from(*run.node);
  }
  Nanos due() const override { return start_ + length_; }
  bool fire(RunningAction& run) override {
    // Exactly 1, whatever the easing; `MoveBy`, `MoveTo` and `ScaleTo` compare with it to land on
    // their target.
    if (run.node) self().to(*run.node, 1);
    return true;
  }
  void interpolate(RunningAction& run, Nanos now) override {
    // The strict comparison also keeps a tween without length from dividing 0 by 0 at its start.
    if (run.node && now > start_) self().to(*run.node, eased(ease_, double(now - start_) / double(length_)));
  }

 protected:
  Nanos start_ = 0;
  Nanos length_;

 private:
  Self& self() { return static_cast<Self&>(*this); }
  Ease ease_;
};

// Uses only the due time of `Timed`; there is no property to read or set.
struct Delay : Timed<Delay> {
  using Timed::Timed;
  void from(Node&) {}
  void to(Node&, double) {}
};

/// Looks at the player's clock once a frame.
class RealDelay : public Copyable<RealDelay> {
 public:
  explicit RealDelay(double seconds) : seconds_(seconds) {}
  void begin(RunningAction& run, Nanos) override {
    end_ = Stage::inner().now + seconds_;
    look_ = run.nextFrame;
  }
  Nanos due() const override { return look_; }
  bool fire(RunningAction& run) override {
    // `nextFrame` lies just past the end of the present frame, so there is one look a frame until
    // the end has come.
    look_ = run.nextFrame;
    return Stage::inner().now >= end_;
  }

 private:
  double seconds_;
  double end_ = 0;
  Nanos look_ = 0;
};

/// Moves by steps that add to whatever else moves the node. The steps lie on a grid on which sums are
/// exact, so that a node that is shaken ends exactly where it began.
struct MoveBy : Timed<MoveBy> {
  MoveBy(double seconds, Vec2 offset, Ease ease) : Timed(seconds, ease), offset(offset) {}

  void from(Node&) { done = {}; }
  void to(Node& node, double part) {
    // Only the difference to the part already done is added. With an offset of 8, progress 0.25
    // moves by 2 and progress 0.75 by another 4, and the end adds the remaining 2. What others did
    // to the position in the meantime stays.
    const Vec2 now = part == 1 ? offset : Vec2{onGrid(offset.x * part), onGrid(offset.y * part)};
    node.setPosition(node.position() + (now - done));
    done = now;
  }
  // The grid is 2^-20, a fraction that a double holds exactly: 0.1 becomes 104858 / 1048576.
  static double onGrid(double x) { return std::round(x * 1048576) / 1048576; }

  Vec2 offset;
  Vec2 done;
};

struct MoveTo : Timed<MoveTo> {
  // `way` serves only for its arithmetic. Its own length and easing are not used, since `part`
  // arrives eased.
  MoveTo(double seconds, Vec2 target, Ease ease) : Timed(seconds, ease), target(target), way(0, {}, ease) {}

  void from(Node& node) {
    // Fixes the way at the start. If something else moves the node meanwhile, it ends beside the
    // target by that much.
    way.offset = target - node.position();
    way.done = {};
  }
  void to(Node& node, double part) {
    way.to(node, part);
    // Rounding must not show in a place that nothing else moved the node from.
    if (part == 1 && (node.position() - target).length() < 1e-6) node.setPosition(target);
  }

  Vec2 target;
  MoveBy way;
};

struct ScaleTo : Timed<ScaleTo> {
  ScaleTo(double seconds, Vec2 target, Ease ease) : Timed(seconds, ease), target(target) {}
  void from(Node& node) { first = node.scale(); }
  void to(Node& node, double part) { node.setScale(part == 1 ? target : first + (target - first) * part); }
  Vec2 target;
  Vec2 first;
};

struct FadeTo : Timed<FadeTo> {
  FadeTo(double seconds, int opacity) : Timed(seconds), target(opacity) {}
  void from(Node& node) { first = node.opacity(); }
  // Rounds halves away from zero: from 255 to 0, half the way is 127.5 and sets 128.
  void to(Node& node, double part) { node.setOpacity(int(std::lround(first + (target - first) * part))); }
  int target;
  int first = 0;
};

/// Hands the progress to a function. It goes on without a node, too.
class Progress : public Copyable<Progress> {
 public:
  Progress(double seconds, std::function<void(double)> set, Ease ease)
      : length_(nanos(seconds)), set_(std::move(set)), ease_(ease) {}

  void begin(RunningAction&, Nanos at) override { start_ = at; }
  Nanos due() const override { return start_ + length_; }
  bool fire(RunningAction&) override {
    tell(1);
    return true;
  }
  void interpolate(RunningAction&, Nanos now) override {
    if (now >= start_) tell(eased(ease_, double(now - start_) / double(length_)));
  }
  bool callsNext() const override { return true; }

 private:
  void tell(double part) {
    guarded([&] { set_(part); });
  }

  Nanos start_ = 0;
  Nanos length_;
  std::function<void(double)> set_;
  Ease ease_;
};

class Call : public Copyable<Call> {
 public:
  explicit Call(std::function<void()> callback) : callback_(std::move(callback)) {}
  void begin(RunningAction&, Nanos at) override { at_ = at; }
  Nanos due() const override { return at_; }
  bool fire(RunningAction&) override {
    if (callback_) guarded(callback_);
    return true;
  }
  // Makes the scheduler put a call off to the next frame if it would come at the very start of an
  // action created in this frame.
  bool callsNext() const override { return true; }

 private:
  Nanos at_ = 0;
  std::function<void()> callback_;
};

/// A change of the node that takes no time.
class Change : public Copyable<Change> {
 public:
  explicit Change(void (*change)(RunningAction&)) : change_(change) {}
  void begin(RunningAction&, Nanos at) override { at_ = at; }
  Nanos due() const override { return at_; }
  bool fire(RunningAction& run) override {
    // The change functions rely on this test and use `run.node` without checking it.
    if (run.node) change_(run);
    return true;
  }

 private:
  Nanos at_ = 0;
  void (*change_)(RunningAction&);
};

class Ticker : public Copyable<Ticker> {
 public:
  Ticker(double seconds, std::function<void()> tick) : interval_(nanos(seconds)), tick_(std::move(tick)) {}
  void begin(RunningAction&, Nanos at) override { next_ = at + interval_; }
  Nanos due() const override { return next_; }
  bool fire(RunningAction& run) override {
    // With an interval of 0.1 s, a tick due at 1.0 in a frame that ends at 1.03 is followed by one
    // at 1.1. If the frame ends at 1.35, the next comes just after 1.35, and the ticks between are
    // dropped.
    next_ = std::max(next_ + interval_, run.nextFrame);
    if (tick_) guarded(tick_);
    return false;
  }
  bool callsNext() const override { return true; }
  bool isEndless() const override { return true; }

 private:
  Nanos next_ = 0;
  Nanos interval_;
  std::function<void()> tick_;
};

class EachFrame : public Copyable<EachFrame> {
 public:
  explicit EachFrame(std::function<void(double)> tick) : tick_(std::move(tick)) {}
  void begin(RunningAction&, Nanos at) override { last_ = at; }
  // With this time the scheduler queues no event; the work is done in `interpolate`.
  Nanos due() const override { return kNever; }
  bool isEndless() const override { return true; }
  bool fire(RunningAction&) override { return false; }
  void interpolate(RunningAction&, Nanos now) override {
    // The time since the last call, or since `begin` for the first one. The action's clock stands
    // still while it sleeps, so a pause does not show up as one long frame.
    const double seconds = double(now - std::exchange(last_, now)) / 1e9;
    guarded([this, &seconds] { tick_(seconds); });
  }

 private:
  Nanos last_ = 0;
  std::function<void(double)> tick_;
};

/// The members of a sequence or a group.
class Composite : public Step {
 public:
  // Empty actions are left out, so that the members can be used without a null check.
  explicit Composite(std::vector<Action> actions) {
    for (Action& action : actions)
      if (action) members_.push_back(std::move(action).take());
  }
  // Copies the members too, so that two runs do not share their state.
  Composite(const Composite& other) {
    for (const StepPtr& member : other.members_) members_.push_back(member->copy());
  }

 protected:
  std::vector<StepPtr> members_;
};

// Runs its members one after another; only the current one has begun and gets events. Without
// members it is due at its own start and ends with the first `fire`.
class Sequence : public Composite {
 public:
  using Composite::Composite;
  StepPtr copy() const override { return std::make_unique<Sequence>(*this); }

  void begin(RunningAction& run, Nanos at) override {
    at_ = at;
    current_ = 0;
    if (!members_.empty()) members_[0]->begin(run, at);
  }
  Nanos due() const override { return current_ < members_.size() ? members_[current_]->due() : at_; }
  bool fire(RunningAction& run) override {
    if (current_ >= members_.size()) return true;
    Step& step = *members_[current_];
    // Read before `fire`, which may change it: a finished `Together` names its start again, and
    // `RealDelay` its next look. The next member begins at this exact time, so delays of 0.1 s and
    // 0.2 s end at 0.3 s even if the frame reaches to 0.15 s.
    const Nanos now = step.due();
    if (!step.fire(run)) return false;
    if (++current_ == members_.size()) return true;
    members_[current_]->begin(run, now);
    // The member just begun has its own due time, which the scheduler asks for next.
    return false;
  }
  void interpolate(RunningAction& run, Nanos now) override {
    if (current_ < members_.size()) members_[current_]->interpolate(run, now);
  }
  bool callsNext() const override { return current_ < members_.size() && members_[current_]->callsNext(); }
  bool isEndless() const override { return current_ < members_.size() && members_[current_]->isEndless(); }

 private:
  Nanos at_ = 0;
  size_t current_ = 0;
};

class Together : public Composite {
 public:
  using Composite::Composite;
  StepPtr copy() const override { return std::make_unique<Together>(*this); }

  void begin(RunningAction& run, Nanos at) override {
    at_ = at;
    over_.assign(members_.size(), false);
    for (const StepPtr& member : members_) member->begin(run, at);
  }
  Nanos due() const override {
    const size_t next = first();
    return next < members_.size() ? members_[next]->due() : at_;
  }
  bool fire(RunningAction& run) override {
    const size_t next = first();
    if (next < members_.size()) over_[next] = members_[next]->fire(run);
    return first() == members_.size();
  }
  void interpolate(RunningAction& run, Nanos now) override {
    // Finished members are skipped, or they would keep setting their end value over later changes.
    for (size_t i = 0; i < members_.size(); ++i)
      if (!over_[i]) members_[i]->interpolate(run, now);
  }
  bool callsNext() const override {
    const size_t next = first();
    return next < members_.size() && members_[next]->callsNext();
  }

 private:
  /// The member with the earliest event, the first of equal ones.
  size_t first() const {
    size_t found = members_.size();
    for (size_t i = 0; i < over_.size(); ++i) {
      if (over_[i]) continue;
      // The strict comparison leaves equal times in the order of the list.
      if (found == members_.size() || members_[i]->due() < members_[found]->due()) found = i;
    }
    return found;
  }

  Nanos at_ = 0;
  std::vector<bool> over_;
};

// Begins its round again whenever it ends, at the exact time of that end, so the rhythm does not
// drift with the frames.
class Forever : public Step {
 public:
  explicit Forever(StepPtr round) : round_(std::move(round)) {}
  StepPtr copy() const override { return std::make_unique<Forever>(round_->copy()); }

  void begin(RunningAction& run, Nanos at) override {
    roundStart_ = at;
    round_->begin(run, at);
  }
  Nanos due() const override { return round_->due(); }
  bool fire(RunningAction& run) override {
    // Must be read before `fire`, as in `Sequence`. A round that ends at the time it began would
    // otherwise start again at the same time and hold up the frame.
    const Nanos now = round_->due();
    // A round without length comes once a frame.
    if (round_->fire(run)) begin(run, now == roundStart_ ? run.nextFrame : now);
    return false;
  }
  void interpolate(RunningAction& run, Nanos now) override {
    // A round put off to the next frame has a start that the clock has not reached yet.
    if (now >= roundStart_) round_->interpolate(run, now);
  }
  bool callsNext() const override { return round_->callsNext(); }
  bool isEndless() const override { return true; }

 private:
  StepPtr round_;
  Nanos roundStart_ = 0;
};

template <class T, class... Args>
Action makeAction(Args&&... args) {
  return Action(std::make_unique<T>(std::forward<Args>(args)...));
}

}  // namespace

Action delay(double seconds) {
  return makeAction<Delay>(seconds);
}
Action realDelay(double seconds) {
  return makeAction<RealDelay>(seconds);
}
Action call(std::function<void()> callback) {
  return makeAction<Call>(std::move(callback));
}
Action moveBy(double seconds, Vec2 offset, Ease ease) {
  return makeAction<MoveBy>(seconds, offset, ease);
}
Action moveTo(double seconds, Vec2 position, Ease ease) {
  return makeAction<MoveTo>(seconds, position, ease);
}
Action scaleTo(double seconds, double scale, Ease ease) {
  return scaleTo(seconds, Vec2{scale, scale}, ease);
}
Action scaleTo(double seconds, Vec2 scale, Ease ease) {
  return makeAction<ScaleTo>(seconds, scale, ease);
}
Action fadeTo(double seconds, int opacity) {
  return makeAction<FadeTo>(seconds, opacity);
}
Action fadeIn(double seconds) {
  return fadeTo(seconds, 255);
}
Action fadeOut(double seconds) {
  return fadeTo(seconds, 0);
}
Action showSelf() {
  return makeAction<Change>([](RunningAction& run) { run.node->setVisible(true); });
}
Action removeSelf() {
  return makeAction<Change>([](RunningAction& run) {
    Node& node = *run.node;
    // The order matters: `outlive` hands the action to the parent before the node goes, or it
    // would end with the node. It also clears `run.node`, hence the reference taken above. Without
    // a parent there is nobody to take the action over.
    if (node.parent()) run.scheduler->outlive(run);
    node.remove();
  });
}
Action progress(double seconds, std::function<void(double)> set, Ease ease) {
  return makeAction<Progress>(seconds, std::move(set), ease);
}
Action ticker(double seconds, std::function<void()> tick) {
  return makeAction<Ticker>(seconds, std::move(tick));
}
Action eachFrame(std::function<void(double)> tick) {
  return makeAction<EachFrame>(std::move(tick));
}

Action sequence(std::vector<Action> steps) {
  return makeAction<Sequence>(std::move(steps));
}
Action together(std::vector<Action> members) {
  return makeAction<Together>(std::move(members));
}
Action forever(Action action) {
  // `Forever` uses its round without a check, so an empty action stays empty.
  if (!action) return {};
  return makeAction<Forever>(std::move(action).take());
}

}  // namespace platform
