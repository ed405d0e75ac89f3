#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A dropped box, whose content flies out as it opens.
class TerrainDropBox : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;
};

}  // namespace app
