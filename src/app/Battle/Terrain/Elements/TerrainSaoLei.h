#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// The altar of the minesweeper room, which probes a marked wall of the player's choice.
class TerrainSaoLei : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void custom() override;

 private:
  void chooseWall();
};

}  // namespace app
