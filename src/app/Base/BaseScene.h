#pragma once
#include "app/Base/Screen.h"

namespace app {

/// A scene that hears replies, then loads what it needs, then builds its layers.
class BaseScene : public Screen<Scene> {
 protected:
  virtual void loadRes() {}
  virtual void loadUI() {}

  void onEnter() override {
    addCommand();
    loadRes();
    loadUI();
  }
};

}  // namespace app
