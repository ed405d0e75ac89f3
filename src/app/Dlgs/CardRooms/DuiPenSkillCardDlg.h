#pragma once
#include <array>

#include "app/Dlgs/Cards/CardCell.h"
#include "app/Dlgs/Hosts/RoomDialog.h"
#include "app/Dlgs/Hosts/RoomHost.h"

namespace app {

/// The game of pairs. Its cards, the flips left and the card that lies open are the room's puzzle, which it
/// keeps up to date.
class DuiPenSkillCardDlg : public RoomDialog {
 public:
  using RoomDialog::RoomDialog;
  void show(Handle<RoomHost> host);

  void startXipai() override { clickable_ = true; }

 private:
  static constexpr int kSlots = 8;

  // Slots count from 1.
  CardCell* cardAt(int slot) const;
  Widget& placeAt(int slot) const;
  void layOut();
  /// Turns a card face up and tells the server; it opens nothing.
  Task OpenTianfuInfo(int slot);
  void onTurned(const TurnPairCardResult& reply);
  Task turnBothDown();
  Task presentPair(TakeCardResult reply);
  Task removePair();
  Task vanish(int slot);
  /// After a flip: the player goes on, or the game ends.
  void countFlip();
  void showFlipsLeft();
  Task endGame();

  Handle<RoomHost> host_;
  Handle<Layout> view_;
  std::array<Handle<CardCell>, kSlots> cards_;
  int turned_ = 0;  ///< the slot that the server was asked about
  bool clickable_ = false;
  DlgSlot detail_{*this};
};

}  // namespace app
