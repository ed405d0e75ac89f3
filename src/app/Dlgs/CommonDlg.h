#pragma once
#include <optional>
#include <string>

#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Which buttons the message box offers, and whether a picture takes the place of its text.
enum class Buttons {
  Confirm = 0,
  ConfirmCancel = 1,
  PickUpCancel = 2,
  ClearWarehouse = 5,
  QuitGame = 1000,
  Minesweeper = 1001,
};

/// The game's one message box. It tells the player's choice to its callbacks, then closes.
class CommonDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// For a notice that is the only way on: no dialog, spotlight or pop-up that opens later may cover it.
  static constexpr int kNoticeOrder = 2000;

  /// A row of the text table. Without such a row the box keeps the text of its layout.
  void show(int textID, Callback onOk, Callback onCancel, Buttons buttons);
  /// A text as it stands, also an empty one.
  void show(std::string_view text, Callback onOk, Callback onCancel, Buttons buttons);

 private:
  Layout& build(Callback onOk, Callback onCancel, Buttons buttons);
};

}  // namespace app
