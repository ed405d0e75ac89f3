#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// A task of the daily challenge, with its progress and the button that claims its reward.
class MokuTaskUint : public BaseSprite {
 public:
  /// The task must have a row.
  explicit MokuTaskUint(int taskid);
};

}  // namespace app
