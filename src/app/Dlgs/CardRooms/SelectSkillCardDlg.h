#pragma once
#include "app/Dlgs/CardRooms/OfferKind.h"
#include "app/Dlgs/Hosts/RoomDialog.h"
#include "app/Dlgs/Hosts/RoomHost.h"

namespace app {

/// Lays the offers of a card room over the board, of which the player takes one.
class SelectSkillCardDlg : public RoomDialog {
 public:
  using RoomDialog::RoomDialog;

  /// With `isRandom` the offers are shuffled and one is taken blind.
  void show(Handle<RoomHost> host, OfferKind kind, bool isRandom);
};

}  // namespace app
