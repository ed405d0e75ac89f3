#pragma once
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Network/messages/Run.h"

namespace app {

/// A game of pairs with skill cards, which its dialog plays.
class CardPairRoom : public RoomRules {
 public:
  using RoomRules::RoomRules;

  void enter() override {
    constexpr int kAllTries = 4;
    const bool fresh = puzzleState().nCount >= kAllTries;
    if (fresh || puzzleState().isOpened == 0) run_.signals->AddDuiPenSkillCardDlg();
    if (fresh) ResetLockStatus();
  }
};

}  // namespace app
