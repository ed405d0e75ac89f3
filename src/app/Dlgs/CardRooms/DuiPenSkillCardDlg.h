#pragma once
#include "app/Dlgs/Hosts/RoomDialog.h"
#include "app/Dlgs/Hosts/RoomHost.h"

namespace app {

/// The game of pairs, with the cards and the tries of the room's puzzle.
class DuiPenSkillCardDlg : public RoomDialog {
 public:
  using RoomDialog::RoomDialog;
  void show(Handle<RoomHost> host);
};

}  // namespace app
