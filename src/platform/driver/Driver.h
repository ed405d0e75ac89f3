#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "platform/driver/Window.h"

namespace platform {

class Node;

/// Headless test driver: runs the whole client without a display, on a simulated clock,
/// so that a minute of play takes a moment. Tests and the program `look` use it alike.
///
/// Widgets go by their names. "queding" is the topmost visible widget of that name, and in a row of a list
/// only if the layout around the list has none; "tishi2UI/queding" the one in that layout; "list/3/lingqu"
/// the one in the third child of "list". A widget that can't be found, seen or reached by a finger is a
/// failure, whose message lists what is there instead.
class Driver {
 public:
  explicit Driver(Vec2 frame = {720, 1600}, bool sound = false);

  /// Clears the stage: an empty scene, normal speed, no failure.
  void reset();

  /// At least one frame, which may take no time.
  void wait(double seconds);
  /// Steps until the condition holds; false after `limit` seconds.
  bool waitFor(const std::function<bool()>& condition, double limit = 10);
  bool waitFor(std::string_view widget, double limit = 10);

  void tap(std::string_view widget);
  void tap(Vec2 point);
  void hold(std::string_view widget, double seconds);
  void drag(Vec2 from, Vec2 to, double seconds = 0.3);
  /// Taps a text field and types.
  void type(std::string_view field, std::string_view text);
  /// Whether a text field is open and takes what is typed.
  bool isTyping() const;
  /// "Back", "Return", "Backspace", "Space", "A".
  void key(std::string_view name);

  bool sees(std::string_view widget);
  std::string text(std::string_view widget);
  /// Every visible widget with a name, its kind, place and text, one a line, topmost last.
  std::string list();
  /// Everything that can be read on the screen, from top to bottom.
  std::string texts();

  /// Every visible node that does something when it is tapped, covered or not.
  std::vector<const Node*> controls();
  /// Where a finger gets through to such a node; nothing if it is covered.
  std::optional<Vec2> pointOn(const Node& control);
  /// Whether a finger on a point would get through to a node.
  bool reaches(Vec2 point, const Node& node);
  /// Whether no finite action or animation is running.
  bool isAtRest() const;
  void screenshot(const std::string& path);
  Pixels capture() { return window_.capture(); }

  /// The first failure since the last call, or an empty text.
  std::string takeFailure();
  Window& window() { return window_; }

 private:
  Node* find(std::string_view widget);
  std::optional<Vec2> touchDown(std::string_view widget);
  void fail(std::string what);

  Window window_;
  std::string failure_;
};

}  // namespace platform
