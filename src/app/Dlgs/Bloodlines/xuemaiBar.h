#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct XuemaiInfo;

/// A list row that says what a bloodline does at its level. No screen opens it.
class xuemaiBar : public BaseSprite {
 public:
  explicit xuemaiBar(const XuemaiInfo& bloodline);
};

}  // namespace app
