#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct TaskInfo;

/// A task of the daily challenge, with its progress and the button that claims its reward.
class MokuTaskUint : public BaseSprite {
 public:
  /// The task must have a row.
  explicit MokuTaskUint(const TaskInfo& task);
};

}  // namespace app
