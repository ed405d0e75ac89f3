#pragma once
#include <functional>
#include <string_view>

namespace platform {

class Node;

/// The keyboard callbacks of the node that has the focus.
struct KeyboardHandler {
  std::function<void(std::string_view text)> typed = {};
  std::function<void(std::string_view text)> composing = {};  ///< letters that the input method still holds
  std::function<void()> erased = {};                          ///< the backspace key
  std::function<void()> entered = {};                         ///< the return key
  std::function<void()> tabbed = {};                          ///< the tab key
  std::function<void()> lost =
      {};  ///< another node took the keyboard, the player closed it, or the node left
};

/// Opens the device's keyboard and input method for a node in the running scene.
void takeKeyboard(Node& node, KeyboardHandler handler);
/// Closes it, if the node has it. The handler is not told.
void releaseKeyboard(Node& node);
bool hasKeyboard(const Node& node);

}  // namespace platform
