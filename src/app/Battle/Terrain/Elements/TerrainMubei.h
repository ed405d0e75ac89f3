#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// The family's tombstone, which is picked up.
class TerrainMubei : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void custom() override;

 private:
  Task pickUp();
};

}  // namespace app
