#pragma once
#include "app/Battle/map/Rooms/LampRiddle.h"

namespace app {

/// A lamp riddle that must be tried before the doors open. To fail it releases the room's monsters.
class GuardedLampRiddle : public LampRiddle {
 public:
  using LampRiddle::LampRiddle;

  void enter() override;
  bool barsDoors() const override;
  void lastMonsterDied() override;

 private:
  void pressedWrong() override;
  void timeRanOut() override;
  void solved() override;

  bool over_ = false;
};

}  // namespace app
