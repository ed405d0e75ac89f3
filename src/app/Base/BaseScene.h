#pragma once
#include "app/Base/Screen.h"

namespace app {

/// A scene that starts to listen for replies, then builds its layers.
class BaseScene : public Screen<Scene> {
 protected:
  virtual void loadUI() {}

  void onEnter() override {
    addCommand();
    loadUI();
  }
};

}  // namespace app
