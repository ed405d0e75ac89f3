#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "platform/scene/Actions.h"
#include "platform/scene/Fit.h"
#include "platform/scene/Keyboard.h"
#include "platform/scene/Stage.h"
#include "platform/scene/Tasks.h"
#include "platform/scene/Touches.h"

namespace platform {

/// What drives the stage from within the engine.
struct Stage::Inner {
  struct KeyListener {
    Handle<Node> owner;
    std::function<bool(std::string_view)> pressed;
    bool backOnly;
  };

  /// One frame of `seconds` on the player's clock.
  void advance(double seconds);
  /// An empty scene and normal speed, as after the start.
  void reset();
  /// Destroys the nodes that were removed in this frame.
  void deleteRemoved();

  void touchDown(Vec2 point);
  void touchUp(Vec2 point) { touches.up(point, now); }
  void key(std::string_view name);
  void type(std::string_view text);
  void compose(std::string_view text);
  /// The player closed the keyboard, or its node left.
  void loseKeyboard();
  void listen(Node& owner, std::function<bool(std::string_view)> pressed, bool backOnly);

  NodePtr<Scene> scene;
  std::vector<Node*> removed;
  Actions actions;
  Tasks tasks;
  Touches touches;
  std::vector<KeyListener> keys;
  Handle<Node> focus;  ///< the node that has the keyboard
  KeyboardHandler keyboard;

  Vec2 size = kDesignSize;
  double pixelScale = 1;
  double speed = 1;
  double now = 0;  ///< seconds on the player's clock
  bool changed = true;
  int nodesEntered = 0;  ///< since the last frame was collected
  bool quitting = false;
};

}  // namespace platform
