#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// The notice board, which starts the shuffle of the room's cards.
class TerrainCommandBoard : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void custom() override;
  void resetLock() override { rearm(); }

 private:
  bool showsWarning() const override { return true; }
};

}  // namespace app
