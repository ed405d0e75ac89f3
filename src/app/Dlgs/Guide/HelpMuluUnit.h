#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"

namespace app {

struct JiaoxueRow;

/// An entry in the catalogue of the help book. A locked one hides its title and takes no taps.
class HelpMuluUnit : public BaseSprite {
 public:
  HelpMuluUnit(const JiaoxueRow& page, std::function<void()> open);
};

}  // namespace app
