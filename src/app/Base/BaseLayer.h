#pragma once
#include "app/Base/Screen.h"

namespace app {

/// A layer over the whole screen: the base of the big screens, and a plain container for lists.
class BaseLayer : public Screen<Node> {
 public:
  BaseLayer();

 protected:
  /// Joined the running scene: `listen` to replies here.
  virtual void addCommand() {}
  /// Left it; the listeners are gone already.
  virtual void onCleanup() {}

 private:
  void onEnter() final { addCommand(); }
  void onExit() final { onCleanup(); }
};

}  // namespace app
