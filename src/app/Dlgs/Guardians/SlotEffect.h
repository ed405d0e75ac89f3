#pragma once
#include <functional>
#include <string_view>

#include "app/Common/Constants/EffectIds.h"
#include "app/Media/Visuals.h"
#include "platform/scene/Node.h"

namespace app {

/// Flashes over a number of a guardian slot that has risen. The clips are "suipian" and "shengji".
inline void playSlotEffect(Node& text, std::string_view clip, std::function<void()> done = {}) {
  constexpr int kGuardianEffect = dbEID::ID_187;
  constexpr int kOrder = 1000;
  constexpr Vec2 kShift{0, -4};
  playEffect(text, kGuardianEffect, {.clip = clip, .at = text.size() / 2 + kShift, .order = kOrder},
             std::move(done));
}

}  // namespace app
