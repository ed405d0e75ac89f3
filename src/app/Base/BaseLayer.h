#pragma once
#include "app/Base/Screen.h"

namespace app {

/// A layer over the whole screen: the base of the big screens, and a plain container for lists.
class BaseLayer : public Screen<Node> {
 public:
  BaseLayer();
};

}  // namespace app
