#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "platform/text/TextStyle.h"
#include "platform/widgets/Panel.h"

namespace platform {

/// One line that the player types at its end, with the device's input method. The return key leaves it, the
/// tab key goes on to the next field of its layout.
class TextField : public Panel {
 public:
  TextField();

  const std::string& get() const { return text_; }
  TextField& set(std::string_view text);
  TextField& setStyle(TextStyle style);
  TextField& setPlaceholder(std::string_view text, Color color = {150, 140, 120});
  TextField& setSecret(bool secret);      ///< shows dots
  TextField& setMaxLetters(int letters);  ///< 0: no limit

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

  std::string shownText() const override;
  void draw(Canvas&) override;

 private:
  void type(std::string_view letters);
  void erase();
  void compose(std::string_view letters);
  void closed();
  void openNext();
  void textChanged();

  std::string text_;
  std::string composing_;  ///< letters that the input method still holds
  std::string placeholder_;
  TextStyle style_;
  Color placeholderColor_;
  Events events_;
  bool secret_ = false;
  int maxLetters_ = 0;
  bool caretShown_ = false;
  Running blinking_;
  std::shared_ptr<class TextBlock> block_;
};

}  // namespace platform
