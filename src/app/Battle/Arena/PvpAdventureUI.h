#pragma once
#include "app/Base/BaseLayer.h"

namespace app {

/// Plays an arena fight back.
class PvpAdventureUI : public BaseLayer {
 public:
  // Not built yet.
  PvpAdventureUI() = default;
};

}  // namespace app
