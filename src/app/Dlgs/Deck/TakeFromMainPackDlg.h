#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

class RunHost;

/// The card pack before a room: the player buys cards with crystals and sets his deck.
class TakeFromMainPackDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// With `delay`, as after a room, the cards are dealt with their animation.
  void show(RunHost& host, bool delay);
};

}  // namespace app
