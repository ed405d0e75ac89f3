/*
 * Shows the player's points as a number and a bar, with chests that are locked, ready or taken.
 * Two modes share showing_: followRecord redraws number and chests with the record, and countUp
 * raises the number step by step before it returns to following. Stopping showing_ freezes the
 * display until one of the two is called again.
 */
#include "app/Dlgs/Tasks/PointsStrip.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Data/Claims.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Tasks/Progress.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

using claims::kPointsChests;

constexpr double kCountTick = 0.02;
constexpr int kReadyLight = dbEID::ID_164;
constexpr int kBehindTheChest = -1;

/// The last part of the name of a chest's picture.
enum ChestState { Locked = 1, Ready = 2, Taken = 3 };

// A chest's flag outranks its threshold: any value but 0 means taken, even while the points still
// suffice.
ChestState stateOf(int chest) {
  if (entry(playerdata.getAwardFlags, chest) != 0) return Taken;
  return claims::pointsChest(chest) ? Ready : Locked;
}

int thresholdOf(int chest) {
  const auto row = config.find<GradeRow>(chest);
  return row ? row->ID : 0;
}

std::string pictureOf(int chest, ChestState state) {
  return concat("baoxiang", chest, "_", int(state));
}

// The first locked chest that lacks points gives the hint: with 45 points and thresholds of 30 and
// 60, the second chest reports 15. A chest without a config row has threshold 0 and so is passed
// over.
std::string nextChestHint() {
  for (int chest = 1; chest <= kPointsChests; ++chest) {
    const int lacking = thresholdOf(chest) - playerdata.weekGrade;
    if (stateOf(chest) == Locked && lacking > 0) return concat("还剩", lacking, "积分可领取下一个宝箱");
  }
  return {};
}

}  // namespace

PointsStrip::PointsStrip(Widget& view, std::function<void()> requested)
    : view_(view), requested_(std::move(requested)) {
  for (int chest = 1; chest <= kPointsChests; ++chest) {
    // The highest threshold is the bar's full mark. It must be known before followRecord draws,
    // since percentOf treats a target of 0 as full.
    maxGrade_ = std::max(maxGrade_, thresholdOf(chest));
    view.text(concat("shuliang", chest)).set(thresholdOf(chest));
    addEffect(view.widget(pictureOf(chest, Ready)), kReadyLight,
              {.order = kBehindTheChest, .loop = Loop::Forever});
    view.button(concat("baoxiang", chest)).onClick([this, chest] { openChest(chest); });
  }
  view.text("shuoming1").set("每天8点清空一次积分");
  view.text("shuoming2").set("每天8点刷新日常任务");
  followRecord();
}

void PointsStrip::followRecord() {
  hold();
  showing_ = follow(*this, [this] {
    showPoints(playerdata.weekGrade);
    showChests();
  });
}

// Adds one point every 0.02 s, so 40 to 50 takes ten ticks, about 0.2 s. The record is read at
// each tick, so points that arrive meanwhile lengthen the count. If the record is not above the
// shown number, it is followed at once.
void PointsStrip::countUp() {
  if (shown_ >= playerdata.weekGrade) return followRecord();
  hold();
  showing_ = every(kCountTick, [this] {
    showPoints(shown_ + 1);
    if (shown_ >= playerdata.weekGrade) followRecord();
  });
}

void PointsStrip::setChestsEnabled(bool enabled) {
  for (int chest = 1; chest <= kPointsChests; ++chest)
    view_.button(concat("baoxiang", chest)).setEnabled(enabled);
}

void PointsStrip::showPoints(int points) {
  shown_ = points;
  view_.text("shuzhi").set(points);
  view_.bar("tiao").setPercent(percentOf(points, maxGrade_));
}

void PointsStrip::showChests() {
  for (int chest = 1; chest <= kPointsChests; ++chest) {
    for (const ChestState state : {Locked, Ready, Taken})
      view_.widget(pictureOf(chest, state)).setVisible(state == stateOf(chest));
  }
  view_.text("shuoming3").set(nextChestHint());
}

void PointsStrip::openChest(int chest) {
  // The state is checked at the tap because setChestsEnabled switches the buttons without regard
  // to it. The request names the chest by its threshold, not its number.
  if (stateOf(chest) == Ready && ask(OpenPointsChest{thresholdOf(chest)})) requested_();
}

}  // namespace app
