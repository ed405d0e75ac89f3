#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A rune or seal, which fades when the server has granted what it gives.
class TerrainAddBuff : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void ClearTile() override { playAndLeave(clip(3)); }
};

}  // namespace app
