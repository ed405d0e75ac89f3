#pragma once
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Network/messages/Run.h"

namespace app {

/// A statue asks one question.
class QuestionRoom : public RoomRules {
 public:
  using RoomRules::RoomRules;

  void enter() override {
    if (puzzleState().isOpened == 0) ResetLockStatus();
  }
};

}  // namespace app
