#pragma once
#include <map>

#include "app/Battle/Shared/RunPart.h"
#include "app/Dlgs/RunCells/GaugeKind.h"

namespace app {

class AttackGauge;

/// The column of the four gauges that attacks fill: crit, dodge, suppression and combo.
class Gauges : public RunPart {
 public:
  explicit Gauges(RunParts& run);

  /// Builds the gauges from the room's counters.
  void initGongjiXiaoGuo();
  /// Brings the gauges up to the room's counters and stacks those that show.
  void AddGongjiXiaoguo();
  /// The same for a room that was just entered, in which nothing has been fought yet.
  void enterRoom();
  /// Plays the release of a gauge, which empties it.
  void PlayGongjiTexiao(GaugeKind kind);

  const AttackGauge& gauge(GaugeKind kind) const;

 private:
  void stack(double step);

  std::map<GaugeKind, Handle<AttackGauge>> gauges_;
};

}  // namespace app
