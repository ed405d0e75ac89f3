#pragma once
#include "app/Battle/Terrain/Elements/ChoiceElement.h"

namespace app {

/// A caged monkey to free.
class TerrainMonkey : public ChoiceElement {
 public:
  using ChoiceElement::ChoiceElement;

  void custom() override;
};

}  // namespace app
