#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// The icon of a bloodline's fragments, with their number unless that is 0.
class XuemaiPiece : public BaseSprite {
 public:
  explicit XuemaiPiece(int bloodlineID, int num = 0);
};

}  // namespace app
