#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A door that only stands there.
class TerrainRoomDoor : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override {
    addLook();
    dimUnderFog();
  }
};

}  // namespace app
