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

  /// A row of the text table. Without such a row the box keeps the text of its layout.
  void show(int textID, Callback callfuncOK, Callback callbackCancle, Buttons ntype);
  /// A text as it stands, also an empty one.
  void show(std::string_view textString, Callback callfuncOK, Callback callbackCancle, Buttons ntype);

 private:
  Layout& build(Callback callfuncOK, Callback callbackCancle, Buttons ntype);
};

}  // namespace app
