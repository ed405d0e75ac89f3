#pragma once
#include "app/Dlgs/Hosts/RoomDialog.h"
#include "app/Dlgs/Hosts/RoomHost.h"

namespace app {

/// Offers the three cards of the run's record as a reward, of which the player takes one.
class SelectSkillReward : public RoomDialog {
 public:
  using RoomDialog::RoomDialog;
  void show(Handle<RoomHost> host);
};

}  // namespace app
