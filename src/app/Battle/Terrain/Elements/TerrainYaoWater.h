#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// The unstable potion, which can be drunk once.
class TerrainYaoWater : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;
  void addOpenEffect() override { show(kSpentClip); }
  /// A spent potion stays spent.
  void resetLock() override;
  void reopenChoice() override { resetLock(); }
};

}  // namespace app
