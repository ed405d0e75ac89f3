#pragma once
#include "app/Battle/map/Rooms/RoomRules.h"

namespace app {

/// The one room of a training: it opens with its page of the help book and is won with its last monster.
class TrainingRoom : public RoomRules {
 public:
  using RoomRules::RoomRules;

  void enter() override;
  void lastMonsterDied() override;
  void AddPefectGateBox(const RoomCleared& reward) override;

 private:
  void showLesson();
};

}  // namespace app
