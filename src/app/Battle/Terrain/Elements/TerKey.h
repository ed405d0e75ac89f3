#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// The key, which is picked up with an effect over the whole screen.
class TerKey : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;
};

}  // namespace app
