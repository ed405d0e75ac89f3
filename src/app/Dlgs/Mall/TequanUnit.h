#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"

namespace app {

struct TequanRow;

/// A privilege in the mall's list: what it does, what comes with it, and its price in gems.
class TequanUnit : public BaseSprite {
 public:
  TequanUnit(const TequanRow& conf, std::function<void()> buy);
};

}  // namespace app
