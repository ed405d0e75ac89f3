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
  bool showsWarning() const override { return true; }
};

}  // namespace app
