/*
 * Plays skeleton effects by armature name, and lets an effect remove itself after one pass.
 */
#include "platform/animation/Effect.h"

#include "platform/animation/SkeletonPose.h"
#include "platform/animation/Skeletons.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"

namespace platform {

Effect::Effect(std::string_view armature) : Skeletal(skeletons.find(armature)) {
  // An empty name asks for an empty effect, so it is no fault.
  if (!pose_->data() && !armature.empty())
    reportFault(concat("There is no loaded armature \"", armature, "\""));
}

void Effect::playOnce(std::string_view animation, std::function<void()> done) {
  play(animation, Loop::Once);
  onThisPass([this, done = std::move(done)] {
    // What `done` starts already finds the effect removed.
    remove();
    if (done) done();
  });
}

}  // namespace platform
