/*
 * Shows the key as its own effect instead of through addLook; custom starts the board's key effect
 * before the object leaves.
 */
#include "app/Battle/Terrain/Elements/TerKey.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Media/Visuals.h"

namespace app {

constexpr int kKeyEffect = dbEID::ID_102;

void TerKey::addCurEffect() {
  eDisplay_ = addEffect(*this, kKeyEffect, {.at = kFoot});
}

void TerKey::custom() {
  TerrainElement::custom();
  run_.boardEffects->keyEffect();
  leave();
}

}  // namespace app
