/*
 * Turns an animation's tracks at one moment into bone transforms and textured quads. Changing the
 * moment or the clothes only clears a flag; the next draw or bone query then recomputes everything
 * once, bones first, because the pictures are placed through them. What is worn persists between
 * those recomputations, while placements, colours and looks start afresh from the shared data each
 * time.
 */
#include "platform/animation/SkeletonPose.h"

#include <algorithm>

#include "platform/base/Concat.h"

namespace platform {

namespace {

uint8_t toByte(double value) {
  // Clamping comes first because converting a double outside the byte's range is undefined.
  // Fractions are cut off: 254.9 becomes 254, and 300 becomes 255.
  return uint8_t(std::clamp(value, 0.0, 255.0));
}

}  // namespace

SkeletonPose::SkeletonPose(std::shared_ptr<const SkeletonData> data) : data_(std::move(data)) {
  if (!data_) return;
  placements_.resize(data_->bones.size());
  bones_.resize(data_->bones.size());
  slots_.resize(data_->slots.size());
  corners_.reserve(data_->slots.size() * 4);
  batches_.reserve(data_->slots.size());
}

void SkeletonPose::show(const Animation* animation, double time) {
  shown_ = animation;
  shownTime_ = time;
  settled_ = false;
}

void SkeletonPose::wear(const Skin* skin) {
  skin_ = skin;
  for (Worn& slot : slots_) slot.over = nullptr;
  settled_ = false;
}

void SkeletonPose::dress(std::string_view part, const Skin* skin) {
  // Every slot with this part name changes. A null skin takes the cover off, so the lookup falls
  // back to the skin worn.
  for (size_t i = 0; i < slots_.size(); ++i)
    if (data_->slots[i].part == part) slots_[i].over = skin;
  settled_ = false;
}

std::string SkeletonPose::clothes() const {
  std::string names = skin_ ? " " + skin_->name : "";
  for (size_t i = 0; i < slots_.size(); ++i)
    if (slots_[i].over) names += concat(" ", data_->slots[i].name, ":", slots_[i].over->name);
  return names;
}

Vec2 SkeletonPose::bone(int index) const {
  settle();
  return {bones_[index].tx, bones_[index].ty};
}

void SkeletonPose::draw(Canvas& canvas) const {
  if (!data_ || !data_->atlas->texture) return;
  settle();
  size_t first = 0;
  for (const Batch& batch : batches_) {
    // A batch stores only its end, so it starts where the previous one ended: ends of 8 and 12
    // give corners 0 to 7, then 8 to 11.
    canvas.quads(data_->atlas->texture.get(), {corners_.data() + first, batch.corners - first},
                 batch.additive);
    first = batch.corners;
  }
}

void SkeletonPose::settle() const {
  if (settled_) return;
  settled_ = true;
  moveBones();
  placePictures();
}

void SkeletonPose::moveBones() const {
  // Tracks change these values in place, so without the reset each recomputation would add to the
  // last one.
  for (size_t i = 0; i < placements_.size(); ++i) placements_[i] = data_->bones[i].rest;
  for (size_t i = 0; i < slots_.size(); ++i) {
    slots_[i].color = data_->slots[i].color;
    slots_[i].look = 0;
  }
  if (shown_)
    for (const Track& track : shown_->tracks) apply(track);
  for (size_t i = 0; i < bones_.size(); ++i) {
    const int parent = data_->bones[i].parent;
    const Transform place = placements_[i].transform();
    // The parent's transform is already up to date here, since parents come before their children
    // in the list.
    bones_[i] = parent < 0 ? place : bones_[parent] * place;
  }
}

void SkeletonPose::apply(const Track& track) const {
  const auto value = track.at(shownTime_);
  switch (track.kind) {
    case Track::Move:
      placements_[track.target].at += {value[0], value[1]};
      break;
    case Track::Turn:
      // Relative to the rest pose: a rest of 30 degrees and a key value of 15 give 45. Tint,
      // opacity and look replace the slot's value instead.
      placements_[track.target].turn += value[0];
      break;
    case Track::Scale: {
      Vec2& scale = placements_[track.target].scale;
      scale = {scale.x * value[0], scale.y * value[1]};
      break;
    }
    case Track::Tint: {
      Color& color = slots_[track.target].color;
      // Alpha is kept, so tint and opacity tracks can come in either order.
      color = {toByte(value[0]), toByte(value[1]), toByte(value[2]), color.a};
      break;
    }
    case Track::Opacity:
      slots_[track.target].color.a = toByte(value[0]);
      break;
    case Track::Look:
      slots_[track.target].look = int(value[0]);
      break;
  }
}

void SkeletonPose::placePictures() const {
  corners_.clear();
  batches_.clear();
  for (size_t i = 0; i < slots_.size(); ++i) {
    const Attachment* picture = attachment(i);
    if (!picture || slots_[i].color.a == 0) continue;
    const Slot& slot = data_->slots[i];
    const Transform& bone = bones_[slot.bone];
    for (size_t corner = 0; corner < 4; ++corner)
      corners_.push_back({bone(picture->places[corner]), slots_[i].color, picture->pixels[corner]});
    // Slots keep their drawing order, so only neighbours with the same blending share a batch.
    // Skipped slots don't split one.
    if (batches_.empty() || batches_.back().additive != slot.additive) batches_.push_back({0, slot.additive});
    batches_.back().corners = corners_.size();
  }
}

const Attachment* SkeletonPose::attachment(size_t slot) const {
  const int look = slots_[slot].look;
  if (look < 0) return nullptr;
  // The first skin with a picture for this look wins: the one put over the slot, the one worn,
  // then the default. With 3 looks, slot 2 and look 1 read entry 2 * 3 + 1 = 7.
  for (const Skin* skin : {slots_[slot].over, skin_, &data_->skins.front()}) {
    const int index = skin ? skin->attachments[slot * data_->looks.size() + look] : -1;
    if (index >= 0) return &data_->attachments[index];
  }
  return nullptr;
}

}  // namespace platform
