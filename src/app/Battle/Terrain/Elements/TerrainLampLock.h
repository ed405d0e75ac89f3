#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// Starts a go of the lamp riddle: the first is free, later ones cost gold.
class TerrainLampLock : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void custom() override;
  void resetLock() override { armed_ = true; }

 private:
  std::optional<Vec2> warningPlace() const override { return Vec2{33, 33}; }
};

}  // namespace app
