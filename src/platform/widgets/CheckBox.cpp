/*
 * A click flips the state, shows or hides the mark and then calls the change handler; `setChecked`
 * alone does not call it.
 */
#include "platform/widgets/CheckBox.h"

namespace platform {

CheckBox::CheckBox() {
  onClick([this] {
    setChecked(!checked_);
    if (change_) change_(checked_);
  });
}

CheckBox& CheckBox::setChecked(bool checked) {
  checked_ = checked;
  if (Widget* mark = find("mark")) mark->setVisible(checked_);
  return *this;
}

CheckBox& CheckBox::onChange(std::function<void(bool)> change) {
  change_ = std::move(change);
  return *this;
}

}  // namespace platform
