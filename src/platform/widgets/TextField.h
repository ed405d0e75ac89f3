#pragma once
#include <functional>
#include <string>

#include "platform/widgets/Panel.h"
#include "platform/widgets/Text.h"

namespace platform {

/// One line that the player types, with the device's input method.
class TextField : public Panel {
 public:
  TextField();

  const std::string& get() const { return text_; }
  TextField& set(std::string_view text);
  TextField& setStyle(TextStyle style);
  TextField& setPlaceholder(std::string_view text, Color color = {150, 140, 120});
  TextField& setSecret(bool secret);      ///< shows dots; the input method learns nothing
  TextField& setMaxLetters(int letters);  ///< 0: no limit
  /// Fingers may miss the field itself by a little.
  TextField& setTouchSize(Vec2 size);

  void open();   ///< takes the keyboard
  void close();  ///< gives it back
  bool isOpen() const;

  struct Events {
    std::function<void()> opened = {};
    std::function<void()> closed = {};
    std::function<void(std::string_view)> inserted = {};
    std::function<void(std::string_view)> deleted = {};
    std::function<void()> entered = {};  ///< the return key
  };
  TextField& on(Events events);

  void draw(Canvas&) override;
  bool contains(Vec2 inside) const override;

 private:
  friend class Keyboard;
  std::string text_;
  Events events_;
};

}  // namespace platform
