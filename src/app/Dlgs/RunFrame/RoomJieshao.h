#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The card before a room: its name and kind, the reward that waits in it, and how far the run has come. It
/// stays until its opener removes it.
class RoomJieshao : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// The first tap on the card calls `enter`.
  void show(Callback enter);
  /// The room, or the player's leave, was refused: the next tap calls again.
  void rearm() { armed_ = true; }

 private:
  bool armed_ = true;
};

}  // namespace app
