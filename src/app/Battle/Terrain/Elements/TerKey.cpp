#include "app/Battle/Terrain/Elements/TerKey.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Media/Visuals.h"

namespace app {

void TerKey::addCurEffect() {
  eDisplay_ = addEffect(*this, dbEID::ID_102, {.at = kFoot});
}

void TerKey::custom() {
  TerrainElement::custom();
  run_.boardEffects->keyEffect();
  leave();
}

}  // namespace app
