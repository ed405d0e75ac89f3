#pragma once
#include "app/Base/Screen.h"

namespace app {

/// A scene that hears replies, then loads what it needs, then builds its layers.
class BaseScene : public Screen<Scene> {
 protected:
  virtual void addCommand() {}
  virtual void loadRes() {}
  virtual void loadUI() {}
  virtual void onCleanup() {}

  void onEnter() override {
    addCommand();
    loadRes();
    loadUI();
  }
  void onExit() override { onCleanup(); }
};

}  // namespace app
