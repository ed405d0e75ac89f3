#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// The mail box, which leaves once it was used.
class TerrainMailBox : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void custom() override;
  /// Only its dialog can send it away.
  void ClearTile() override {}
};

}  // namespace app
