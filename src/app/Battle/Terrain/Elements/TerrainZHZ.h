#pragma once
#include "app/Battle/Terrain/TerrainElement.h"
#include "platform/animation/Effect.h"

namespace app {

/// A summoning circle, which ignores taps.
class TerrainZHZ : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override { addLook().play(); }
  void custom() override {}
};

}  // namespace app
