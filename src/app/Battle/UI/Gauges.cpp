/*
 * Keeps a column of attack gauges in step with the room counters in playerdata. The table kGauges
 * ties each kind to its counter and drives building, updating and stacking alike.
 * initGongjiXiaoGuo has to run first, because the other methods fetch gauges with at(), which
 * throws for a missing kind.
 */
#include "app/Battle/UI/Gauges.h"

#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/AttackGauge.h"
#include "app/Network/messages/Buffs.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kFilledEffect = 3018;
constexpr double kFirstStep = 89;
constexpr double kLaterStep = 86;

/// The gauges from the bottom up, each with the counter that fills it.
constexpr struct {
  GaugeKind kind;
  // A pointer to member, so the counter is read afresh from the current room data at each update.
  int tagAdvRoom::* counter;
} kGauges[] = {
    {GaugeKind::Crit, &tagAdvRoom::critNum},
    {GaugeKind::Dodge, &tagAdvRoom::dodgeNum},
    {GaugeKind::Suppression, &tagAdvRoom::yazhiNum},
    {GaugeKind::Combo, &tagAdvRoom::lianjiNum},
};

}  // namespace

Gauges::Gauges(RunParts& run) : RunPart(run, "gauges") {}

void Gauges::initGongjiXiaoGuo() {
  Panel& column = run_.ui->bottom().panel("gongjixiaoguoqu");
  for (const auto& [kind, counter] : kGauges) {
    // Copies the kind, as the loop is over by the time of the click, and reads the value only
    // then.
    const auto explain = [this, kind] {
      run_.dialogs->clickUiBuff({.buffId = int(kind), .effectVal = gauge(kind).value()});
    };
    const auto filled = [this] { run_.heroPopups->heroShowIconEffect(kFilledEffect); };
    auto& added = column.add<AttackGauge>(kind, playerdata.countInfo.roomCountInfo.*counter, explain, filled);
    added.setAnchor({0, 0});
    gauges_[kind] = added;
  }
  stack(kFirstStep);
}

void Gauges::AddGongjiXiaoguo() {
  for (const auto& [kind, counter] : kGauges)
    gauges_.at(kind)->addBuffEffect(playerdata.countInfo.roomCountInfo.*counter);
  stack(kLaterStep);
}

void Gauges::enterRoom() {
  for (const auto& [kind, counter] : kGauges)
    gauges_.at(kind)->enterRoom(playerdata.countInfo.roomCountInfo.*counter);
  stack(kLaterStep);
}

// The column isn't restacked here; that follows with the next AddGongjiXiaoguo or enterRoom.
void Gauges::PlayGongjiTexiao(GaugeKind kind) {
  gauges_.at(kind)->PlayBuffEffect();
}

const AttackGauge& Gauges::gauge(GaugeKind kind) const {
  return *gauges_.at(kind);
}

void Gauges::stack(double step) {
  Vec2 place{2, 0};
  for (const auto& row : kGauges) {
    AttackGauge& shown = *gauges_.at(row.kind);
    // An empty gauge takes no place: with crit 2, dodge 0, suppression 1 and a step of 86, crit
    // stands at height 0 and suppression at 86.
    if (shown.value() <= 0) continue;
    shown.setPosition(place);
    place.y += step;
  }
}

}  // namespace app
