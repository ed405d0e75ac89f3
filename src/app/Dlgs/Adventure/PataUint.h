#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct MapRow;

/// A floor of the tower. One that is still to be cleared shows its rewards.
class PataUint : public BaseSprite {
 public:
  /// `index` counts the floors of the gate from 1.
  PataUint(const MapRow& gate, int index, bool cleared);
};

}  // namespace app
