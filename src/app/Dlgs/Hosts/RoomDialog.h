#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// A card dialog that lies over the board of its room, and that the room drives.
class RoomDialog : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// The player has touched the room's notice board: the game begins.
  virtual void startXipai() {}
  /// The player leaves the room.
  virtual void CloseDlg() { close(); }

 protected:
  /// Stays hidden while the room comes up.
  void appearAfter(double seconds) {
    setVisible(false);
    after(seconds, [this] { setVisible(true); });
  }
};

}  // namespace app
