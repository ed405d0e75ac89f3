#pragma once
#include "platform/widgets/Button.h"

namespace platform {

/// A button that keeps a mark. Its child named "mark" is shown while it is checked.
class CheckBox : public Button {
 public:
  CheckBox();

  CheckBox& setChecked(bool checked);
  bool checked() const { return checked_; }
  /// Called when the player changes it. Use this, not `onClick`.
  CheckBox& onChange(std::function<void(bool checked)> change);

 private:
  bool checked_ = false;
  std::function<void(bool)> change_;
};

}  // namespace platform
