#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// The wheel, which starts a spin of the prize ring around it.
class TerrainSpriteRound : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;
  void resetLock() override { armed_ = true; }
  /// Only resumes the music: the room removes the wheel.
  void ClearTile() override;

 private:
  bool showsWarning() const override { return true; }
};

}  // namespace app
