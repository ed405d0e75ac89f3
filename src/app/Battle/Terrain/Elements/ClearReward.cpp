/*
 * Arms the object before the burst and the entry clip start, and leaves it in its idle clip
 * afterwards.
 */
#include "app/Battle/Terrain/Elements/ClearReward.h"

#include "app/Media/Visuals.h"

namespace app {

constexpr int kBurstEffect = dbEID::ID_460;
constexpr int kBurstOrder = 71;

void ClearReward::appear(Vec2 burstAt) {
  armed_ = true;
  playEffect(*this, kBurstEffect, {.at = burstAt, .order = kBurstOrder});
  addLook().setPosition({});
  playThen(clip(3), idleClip());
}

}  // namespace app
