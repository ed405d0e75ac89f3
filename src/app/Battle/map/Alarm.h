#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Monster.h"
#include "platform/scene/Task.h"

namespace app {

/// Monsters that wake up under their walls. The alarm waits until the hero's dig or tap has been shown.
class Alarm : public RunPart {
 public:
  explicit Alarm(RunParts& run);

  /// A dig or tap is over: plays the alarms that have come, and each later one as soon as it comes.
  void DelayAddJingxingEffect();
  /// A dig begins: an alarm that comes from now on waits for its end.
  void dropCallback() { playsOnArrival_ = false; }
  /// From an alarm until a wall has fallen for it. The monster phase starts later meanwhile.
  bool isRecvBaojingMsg() const { return isRecvBaojingMsg_; }

 private:
  void AddJingxingEffect();
  void cryOut(int grid);
  Task wake(int grid, bool afterCry);

  std::vector<MonstersAlarmed> JingxingMonsters_;
  bool isRecvBaojingMsg_ = false;
  bool playsOnArrival_ = false;
};

}  // namespace app
