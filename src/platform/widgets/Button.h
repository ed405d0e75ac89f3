#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "platform/widgets/Image.h"
#include "platform/widgets/Text.h"

namespace platform {

/// What a button shows in one of its looks, with the colours of its label.
struct ButtonFace {
  std::shared_ptr<const Shapes> shapes;
  std::string picture;
  Color color{0, 0, 0, 0};  ///< invisible: as in the normal look
  Color outline{0, 0, 0, 0};
};

/// A panel or picture that shows that it can be pressed. What it does is `onClick`.
///
/// Being enabled and the look are independent: the chosen tab is disabled and highlighted.
class Button : public Image {
 public:
  enum class Look { Normal, Highlighted, Grey };

  Button();

  /// A disabled button does nothing, but still keeps touches from what lies below.
  Button& setEnabled(bool enabled);
  bool enabled() const { return enabled_; }
  Button& setLook(Look look);
  Look look() const { return look_; }
  /// Both together: grey and without effect while it can't be used.
  Button& setUsable(bool usable) { return setEnabled(usable).setLook(usable ? Look::Normal : Look::Grey); }
  /// The look of a switch that is on.
  Button& setHighlighted(bool on) { return setLook(on ? Look::Highlighted : Look::Normal); }
  /// The chosen one of several buttons is highlighted and takes no taps.
  Button& setChosen(bool chosen) { return setEnabled(!chosen).setHighlighted(chosen); }

  Button& setLabel(std::string_view label);
  Button& setLabelStyle(const TextStyle& style);
  /// Without a face of its own a grey button is darkened, and a highlighted one gets a bright frame.
  Button& setFace(Look look, const ButtonFace& face);

  void draw(Canvas&) override;
  void drawChildren(Canvas&) override;

 protected:
  void onPress(bool down) override;
  bool reactsToTouch() const override { return enabled_; }

 private:
  struct Face {
    NodePtr<Image> image;
    Color color, outline;
  };
  Face& face() { return faces_[look_ == Look::Grey]; }
  void styleLabel();
  void placeLabel();
  void pushLook(Canvas& canvas, bool dark) const;

  bool enabled_ = true;
  Look look_ = Look::Normal;
  double pressed_ = 0;  ///< 0 to 1, animated on press and release
  Running pressing_;
  Handle<Text> label_;
  TextStyle labelStyle_;
  Face faces_[2];  ///< highlighted, grey
};

}  // namespace platform
