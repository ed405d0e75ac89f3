#pragma once
#include "platform/widgets/Button.h"

namespace platform {

/// A button that keeps a mark. Its child named "mark" is shown while it is checked.
class CheckBox : public Button {
 public:
  CheckBox& setChecked(bool checked);
  bool checked() const { return checked_; }
  CheckBox& onChange(std::function<void(bool checked)> change);

 private:
  bool checked_ = false;
};

}  // namespace platform
