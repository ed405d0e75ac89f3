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
  SkeletonPose& pose = *pose_;
  if (pose.listensToPlay) onPass({});
  pose.animation = pose.data() ? pose.data()->animation(animation) : nullptr;
  if (pose.data() && !pose.animation && !animation.empty())
    reportFault(
        concat("There is no animation \"", animation, "\" in the armature \"", pose.data()->name, "\""));
  pose.time = 0;
  pose.passesLeft = loop == Loop::Once ? 1 : 0;
  if (loop == Loop::AsMade && pose.animation) pose.passesLeft = pose.animation->plays;
  ++pose.plays;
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
  pose_->ticking = everyFrame([this](double dt) { advance(dt); });
}

void Skeletal::stop() {
  pose_->ticking.stop();
  ++pose_->plays;
}

bool Skeletal::playing() const {
  return pose_->ticking.active();
}

bool Skeletal::willEnd() const {
  return pose_->passesLeft > 0 && playing();
}

bool Skeletal::has(std::string_view animation) const {
  return pose_->data() && pose_->data()->animation(animation);
}

void Skeletal::setSpeed(double speed) {
  pose_->speed = speed;
}

void Skeletal::onPass(std::function<void()> done) {
  pose_->onPass = std::move(done);
  pose_->listensToPlay = false;
  ++pose_->listeners;
}

void Skeletal::onThisPass(std::function<void()> done) {
  onPass(std::move(done));
  pose_->listensToPlay = true;
}

std::optional<Vec2> Skeletal::bone(std::string_view name) const {
  const int index = pose_->data() ? pose_->data()->bone(name) : -1;
  if (index < 0) return std::nullopt;
  return pose_->bone(index);
}

void Skeletal::stopActions() {
  const bool goesOn = playing();
  Node::stopActions();
  if (goesOn) tick();
}

void Skeletal::draw(Canvas& canvas) {
  pose_->draw(canvas);
}

void Skeletal::advance(double dt) {
  SkeletonPose& pose = *pose_;
  // An animation of length 0, or a missing one, ends once; looping would report its end every frame.
  const double length = pose.animation ? pose.animation->seconds : 0;
  const unsigned play = pose.plays;
  pose.time += dt * pose.speed;
  while (pose.time >= length) {
    const bool last = length <= 0 || pose.passesLeft == 1;
    if (pose.passesLeft > 1) --pose.passesLeft;
    pose.time = last ? length : pose.time - length;
    if (last) stop();
    showTime();
    report();
    if (last || pose.plays != play || !isRunning()) return;
  }
  showTime();
}

void Skeletal::showTime() {
  if (!pose_->animation) return;
  pose_->show(pose_->animation, pose_->time);
  // What is hidden moves, too, but nothing need be drawn for it.
  for (const Node* node = this; node->visible(); node = node->parent())
    if (!node->parent()) return changed();
}

/// The callback may replace itself, remove this node or start another animation.
void Skeletal::report() {
  SkeletonPose& pose = *pose_;
  if (!pose.onPass) return;
  const unsigned listener = pose.listeners;
  std::function<void()> call = std::move(pose.onPass);
  pose.onPass = nullptr;
  guarded(call);
  if (pose.listeners == listener) pose.onPass = std::move(call);
}

}  // namespace platform
