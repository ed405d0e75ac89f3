/*
 * Draws one lesson and settles its state once, when the cell is made, from the player's map
 * progress and the record at its place. It does not follow the data afterwards, so a claimed chest
 * needs openTrain to bring the cell to its finished look.
 */
#include "app/Dlgs/Adventure/TrainMapUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Data/PlayerData.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

constexpr int kLessonMarkEffect = dbEID::ID_113;
constexpr Vec2 kChestShift{0, -20};

TrainMapUnit::TrainMapUnit(int place, int trainId, std::function<void()> start, std::function<void()> claim)
    : view_(addLayout("ui/xunlianying2UI.json", "Panel_5")),
      holder_(view_.widget("biaoji1")),
      lesson_(config.find<MapTrainRow>(trainId)) {
  view_.text("mingzi1").set(lesson_->name);
  view_.text("shuo").set(lesson_->miaoshu);
  view_.text("shuo2").set("通关", lesson_->xianshi, "解锁");
  view_.button("kaishi").onClick(std::move(start));

  // The lesson unlocks when the player reaches its map: with mapID 12, a toMapID of 11 is locked
  // and 12 is not.
  if (playerdata.pveMapInfo.toMapID < lesson_->mapID) {
    view_.hide("kaishi").show("shuo3");
    showMark(Mark::Closed);
    return;
  }
  const auto& records = playerdata.tiaozhanGateInfo.trianGateInfos;
  // Without a record the start button stays and no mark is drawn.
  if (place > std::ssize(records)) return;
  // Places count from 1 and records from 0: place 3 reads records[2].
  const TrainGateEntry& record = records[place - 1];
  // An atrrID of 0 means not yet cleared. Once it is set, xilianPer tells whether the chest is
  // still to be claimed (0) or already taken.
  if (record.atrrID == 0) {
    showMark(Mark::Closed);
  } else if (record.xilianPer == 0) {
    view_.hide("kaishi").show("chestHint");
    addEffect(holder_, EffectId::RewardChest, {.clip = "chixu", .at = chestPlace()});
    holder_.onClick(std::move(claim));
  } else {
    view_.hide("kaishi").show("wancheng");
    showMark(Mark::Done);
  }
}

Task TrainMapUnit::openTrain() {
  view_.hide("chestHint");
  // The waiting chest must go first, or it would stand behind the one that opens.
  holder_.removeChildren();
  co_await playEffect(holder_, EffectId::RewardChest, {.clip = "dakai", .at = chestPlace()});
  showMark(Mark::Done);
}

void TrainMapUnit::showMark(Mark mark) {
  holder_.removeChildren();
  // The clip name ends in the mark's number, 1 for Closed and 3 for Done, so the enum values must
  // match the clips.
  addEffect(holder_, kLessonMarkEffect, {.clip = concat(lesson_->tupian, int(mark))});
}

Vec2 TrainMapUnit::chestPlace() const {
  return holder_.size() / 2 + kChestShift;
}

}  // namespace app
