#pragma once
#include "platform/widgets/Panel.h"

namespace platform {

/// A panel that shows that it can be pressed. What it does is `onClick`.
///
/// Whether it works and how it looks are two things: the chosen tab is disabled and highlighted.
class Button : public Panel {
 public:
  enum class Look { Normal, Highlighted, Grey };

  /// A disabled button does nothing, but still keeps touches from what lies below.
  Button& setEnabled(bool enabled);
  bool enabled() const { return enabled_; }
  Button& setLook(Look look);
  Look look() const { return look_; }

  void draw(Canvas&) override;
  void drawChildren(Canvas&) override;

 private:
  bool enabled_ = true;
  bool pressed_ = false;
  Look look_ = Look::Normal;
};

}  // namespace platform
