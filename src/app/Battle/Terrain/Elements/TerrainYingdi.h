#pragma once
#include "app/Battle/Terrain/Elements/ChoiceElement.h"

namespace app {

/// The campfire, at which the hero can sleep once.
class TerrainYingdi : public ChoiceElement {
 public:
  using ChoiceElement::ChoiceElement;

  void addCurEffect() override;
  void custom() override;
  void addOpenEffect() override { show(kSpentClip); }
  /// A spent campfire stays spent.
  void resetLock() override;
  void ClearTile() override;

 private:
  bool showsWarning() const override { return false; }
};

}  // namespace app
