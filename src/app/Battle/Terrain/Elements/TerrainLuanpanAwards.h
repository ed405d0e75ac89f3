#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A prize on the ring around the wheel.
class TerrainLuanpanAwards : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;
};

}  // namespace app
