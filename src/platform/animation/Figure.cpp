/*
 * Changes what a figure wears: skins come from the shared data, go to the figure's own pose, and
 * changed() follows.
 */
#include "platform/animation/Figure.h"

#include "platform/animation/SkeletonPose.h"

namespace platform {

Figure::Figure(std::shared_ptr<const SkeletonData> data) : Skeletal(std::move(data)) {}

void Figure::setSkin(std::string_view skin) {
  if (!pose_->data()) return;
  pose_->wear(pose_->data()->skin(skin));
  changed();
}

void Figure::dress(std::string_view part, std::string_view skin) {
  if (!pose_->data()) return;
  pose_->dress(part, pose_->data()->skin(skin));
  changed();
}

void Figure::undress(std::string_view part) {
  // Looks up no skin, so it needs no check for data.
  pose_->dress(part, nullptr);
  changed();
}

}  // namespace platform
