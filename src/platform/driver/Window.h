#pragma once
#include <memory>
#include <string>

#include "platform/base/Math.h"
#include "platform/render/Pixels.h"

namespace platform {

/// How the client appears on a machine: a window, or no display at all.
struct WindowSettings {
  std::string title;
  Vec2 frame{450, 1000};  ///< in the display's pixels; a window is made smaller if it does not fit
  bool headless = false;  ///< draws into memory, on a clock that only `step` moves
  bool sound = true;
  bool showFrameRate = false;
};

/// Opens the platform and drives the stage. One a process.
class Window {
 public:
  /// Throws std::runtime_error with one clear line when there is no display or no graphics.
  explicit Window(const WindowSettings& settings);
  ~Window();

  /// Frames until the stage quits.
  void run();
  /// One frame of `dt` seconds: messages, touches, timers, actions; then it is drawn if something changed.
  /// Without a display only `draw` and `capture` draw.
  void step(double dt);
  /// A frame whose backdrop or page of text is still loading is held back: the last
  /// one stays on the display, for a fifth of a second at most.
  void draw();
  /// The part of `draw` before the draw calls: it collects the shapes, and uploads new glyphs and pictures.
  void prepare();
  bool isHeldBack() const;
  /// Hands the last frame to the display once more, without asking the nodes.
  void drawAgain();
  /// Waits until the graphics driver has finished drawing. For measurements.
  void finish();
  /// Whether something changed since the last frame was drawn.
  bool outdated() const;
  bool quitting() const;

  /// The finger and keys of a driver; coordinates are the stage's.
  void touchDown(Vec2 point);
  void touchMove(Vec2 point);
  void touchUp(Vec2 point);
  /// Scrolls the list that a finger on the point would drag; notches above 0 lead towards its top.
  void turnWheel(Vec2 point, double notches);
  void key(std::string_view name);  ///< "Back", "Return", "Backspace", "Space", "A"
  void type(std::string_view text);

  /// A screenshot, in the frame's pixels.
  Pixels capture();

 private:
  struct Inner;
  std::unique_ptr<Inner> inner_;
};

}  // namespace platform
