/*
 * Gives SDL's text input to one node at a time. The stage's `focus` and `keyboard` change
 * together, and `loseKeyboard` clears both.
 */
#include "platform/scene/Keyboard.h"

#include <SDL.h>

#include <utility>

#include "platform/base/Guard.h"
#include "platform/base/Log.h"
#include "platform/scene/StageInner.h"

namespace platform {

void Stage::Inner::loseKeyboard() {
  if (!focus) return;
  SDL_StopTextInput();
  // Both are emptied before `lost` runs, so that the callback may take the keyboard again.
  focus.reset();
  tell(std::exchange(keyboard, {}).lost);
}

void takeKeyboard(Node& node, KeyboardHandler handler) {
  Stage::Inner& inner = Stage::inner();
  if (inner.focus.get() != &node) inner.loseKeyboard();
  inner.focus = node;
  inner.keyboard = std::move(handler);

  // The input method shows its choices next to the field.
  const Rect box = node.screenBox();
  const double scale = inner.pixelScale;
  // SDL counts y from the top: in a height of 1600, a box at 100 that is 50 high starts at 1450.
  const SDL_Rect field{int(box.origin.x * scale), int((inner.size.y - box.origin.y - box.size.y) * scale),
                       int(box.size.x * scale), int(box.size.y * scale)};
  SDL_SetTextInputRect(&field);
  SDL_StartTextInput();
  printDetail("keyboard: open");
}

void releaseKeyboard(Node& node) {
  if (!hasKeyboard(node)) return;
  // With the handler emptied first, `loseKeyboard` has no `lost` left to call.
  Stage::inner().keyboard = {};
  Stage::inner().loseKeyboard();
}

bool hasKeyboard(const Node& node) {
  return Stage::inner().focus.get() == &node;
}

}  // namespace platform
