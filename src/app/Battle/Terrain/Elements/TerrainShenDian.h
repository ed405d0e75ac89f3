#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A shrine, which leaves after an offering.
class TerrainShenDian : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;
  void ClearTile() override { endVisit(true); }

 private:
  void endVisit(bool offered);
};

}  // namespace app
