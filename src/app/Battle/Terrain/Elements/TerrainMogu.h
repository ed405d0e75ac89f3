#pragma once
#include "app/Battle/Terrain/Elements/ChoiceElement.h"

namespace app {

/// A mushroom to eat.
class TerrainMogu : public ChoiceElement {
 public:
  using ChoiceElement::ChoiceElement;

  void custom() override;
};

}  // namespace app
