#pragma once
#include <memory>
#include <vector>

#include "platform/animation/SkeletonData.h"

namespace platform {

/// One instance of an armature: its animation, skin and bone transforms. A frame allocates nothing here, and
/// the transforms are computed on demand.
class SkeletonPose {
 public:
  explicit SkeletonPose(std::shared_ptr<const SkeletonData> data);

  const SkeletonData* data() const { return data_.get(); }

  /// Shows a moment of an animation, or the armature at rest.
  void show(const Animation* animation, double time);

  void wear(const Skin* skin);  ///< with nothing put over it
  /// Puts what a skin has for one part over the skin worn; without a skin that shows again.
  void dress(std::string_view part, const Skin* skin);

  /// The names of what it wears, each after a space.
  std::string clothes() const;

  Vec2 bone(int index) const;
  void draw(Canvas& canvas) const;

 private:
  struct Worn {
    Color color;
    int look = 0;
    const Skin* over = nullptr;
  };
  struct Batch {
    size_t corners;  ///< where it ends
    bool additive;
  };

  void settle() const;
  void moveBones() const;
  void apply(const Track& track) const;
  void placePictures() const;
  const Attachment* attachment(size_t slot) const;

  std::shared_ptr<const SkeletonData> data_;
  const Animation* shown_ = nullptr;
  double shownTime_ = 0;
  const Skin* skin_ = nullptr;

  // Computed on demand.
  mutable bool settled_ = false;
  mutable std::vector<Placement> placements_;
  mutable std::vector<Transform> bones_;
  mutable std::vector<Worn> slots_;
  mutable std::vector<Vertex> corners_;
  mutable std::vector<Batch> batches_;
};

}  // namespace platform
