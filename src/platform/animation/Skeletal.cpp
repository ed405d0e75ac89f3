/*
 * Moves a SkeletonPose through time and reports the end of each pass. play() chooses the animation
 * and starts the tick; advance() moves the clock and splits a step at every pass end, showTime()
 * poses the skeleton and report() calls the listener. A callback may change this object, so
 * `plays_` and `listeners_` are compared before and after it runs.
 */
#include "platform/animation/Skeletal.h"

#include "platform/animation/SkeletonPose.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/base/Guard.h"

namespace platform {

Skeletal::Skeletal(std::shared_ptr<const SkeletonData> data)
    : pose_(std::make_unique<SkeletonPose>(std::move(data))) {}

Skeletal::~Skeletal() = default;

void Skeletal::play(std::string_view animation, Loop loop) {
  // Drops a callback that belonged to the previous play. For this reason playThen() sets its own
  // only after play().
  if (listensToPlay_) onPass({});
  animation_ = pose_->data() ? pose_->data()->animation(animation) : nullptr;
  if (pose_->data() && !animation_ && !animation.empty())
    reportFault(
        concat("There is no animation \"", animation, "\" in the armature \"", pose_->data()->name, "\""));
  time_ = 0;
  passesLeft_ = loop == Loop::Once ? 1 : 0;
  if (loop == Loop::AsMade && animation_) passesLeft_ = animation_->plays;
  ++plays_;
  showTime();
  if (!playing()) tick();
}

void Skeletal::playThen(std::string_view animation, std::string_view next, std::function<void()> done) {
  play(animation, Loop::Once);
  onThisPass([this, next = std::string(next), done = std::move(done)] {
    play(next, Loop::Forever);
    if (done) done();
  });
}

void Skeletal::tick() {
  ticking_ = everyFrame([this](double dt) { advance(dt); });
}

void Skeletal::stop() {
  ticking_.stop();
  // Lets advance() notice that a callback stopped the animation.
  ++plays_;
}

bool Skeletal::playing() const {
  return ticking_.active();
}

bool Skeletal::willEnd() const {
  return passesLeft_ > 0 && playing();
}

bool Skeletal::has(std::string_view animation) const {
  return pose_->data() && pose_->data()->animation(animation);
}

void Skeletal::setSpeed(double speed) {
  speed_ = speed;
}

void Skeletal::onPass(std::function<void()> done) {
  onPass_ = std::move(done);
  listensToPlay_ = false;
  ++listeners_;
}

void Skeletal::onThisPass(std::function<void()> done) {
  onPass(std::move(done));
  listensToPlay_ = true;
}

std::optional<Vec2> Skeletal::bone(std::string_view name) const {
  const int index = pose_->data() ? pose_->data()->bone(name) : -1;
  if (index < 0) return std::nullopt;
  return pose_->bone(index);
}

void Skeletal::stopActions() {
  const bool goesOn = playing();
  Node::stopActions();
  // The tick is an action of the node as well, so it is started again. Time and passes are kept,
  // and the animation goes on where it was.
  if (goesOn) tick();
}

void Skeletal::draw(Canvas& canvas) {
  pose_->draw(canvas);
}

void Skeletal::advance(double dt) {
  // An animation of length 0, or a missing one, ends once; looping would report its end every frame.
  const double length = animation_ ? animation_->seconds : 0;
  const unsigned play = plays_;
  time_ += dt * speed_;
  // A long step may end several passes: with a length of 1, time 2.3 reports twice and leaves 0.3.
  while (time_ >= length) {
    const bool last = length <= 0 || passesLeft_ == 1;
    if (passesLeft_ > 1) --passesLeft_;
    time_ = last ? length : time_ - length;
    // Before report(), so that a play() from the callback starts a new tick which nothing here
    // stops.
    if (last) stop();
    showTime();
    report();
    if (last || plays_ != play || !isRunning()) return;
  }
  showTime();
}

void Skeletal::showTime() {
  if (!animation_) return;
  pose_->show(animation_, time_);
  // What is hidden moves, too, but nothing need be drawn for it.
  for (const Node* node = this; node->visible(); node = node->parent())
    if (!node->parent()) return changed();
}

/// The callback may replace itself, remove this node or start another animation.
void Skeletal::report() {
  if (!onPass_) return;
  const unsigned listener = listeners_;
  // Moved out, so that a callback which sets another one doesn't destroy itself while it runs. It
  // is put back only if none was set, not even an empty one.
  std::function<void()> call = std::move(onPass_);
  onPass_ = nullptr;
  guarded(call);
  if (listeners_ == listener) onPass_ = std::move(call);
}

}  // namespace platform
