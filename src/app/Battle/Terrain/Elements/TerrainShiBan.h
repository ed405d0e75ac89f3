#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A slab of the pair game. The room turns, locks and removes it.
class TerrainShiBan : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;
};

}  // namespace app
