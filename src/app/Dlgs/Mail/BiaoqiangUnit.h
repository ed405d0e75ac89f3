#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// An emoticon in the panel of the chat bar.
class BiaoqiangUnit : public BaseSprite {
 public:
  explicit BiaoqiangUnit(int id);
};

}  // namespace app
