#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A lamp of the riddle. Each task ends when the lamp is idle again.
class TerrainLampBulb : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void custom() override;

  Task flashOfLight() { return playThen("zhengque", idleClip()); }
  Task pressLampBulbOK() { return playThen("zhengque", idleClip()); }
  Task pressLampBulbErr() { return playThen("cuowu", idleClip()); }
};

}  // namespace app
