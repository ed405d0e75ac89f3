/*
 * Fills the card from the player's map record and the config tables, then lets one tap through to
 * `enter`. The flag armed_ guards that: a tap on the card or a confirmed leave clears it, and
 * rearm sets it again after a refusal. The helpers only read shared data and show or hide widgets
 * of the layout.
 */
#include "app/Dlgs/RunFrame/RoomJieshao.h"

#include <algorithm>
#include <utility>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Dlgs/RewardMark.h"
#include "app/Dlgs/RunFrame/LeaveRun.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// The widgets that show a class of room, by `leixing` of its row.
struct RoomLook {
  int leixing;
  std::string_view label, picture, background;
};
constexpr RoomLook kRoomLooks[] = {
    {5, "shijian2", "shijian", "beijing2"},
    {4, "kunnan", "zhandhou", "beijing1"},
    {3, "boss", "zhandhou", "beijing5"},
    {6, {}, "shijian", "beijing4"},
};
// Used for a leixing that the table above doesn't list.
constexpr RoomLook kPlainRoom{0, "putong", "maoxian", "beijing3"};

void showRoom(Layout& view) {
  const auto& rooms = playerdata.pveMapInfo.roomMapInfos;
  // The first record is the room that gets announced. Without it, or without its row, the texts
  // and pictures stay as the layout has them.
  if (rooms.empty()) return;
  const auto room = config.find<MazeMapRow>(rooms.front().roomID);
  if (!room) return;
  view.text("mingzi").set(room->name);
  view.text("miaoshu").set(room->shuoming);
  const auto found = std::ranges::find(kRoomLooks, int(room->leixing), &RoomLook::leixing);
  const RoomLook& look = found == std::end(kRoomLooks) ? kPlainRoom : *found;
  // A look may lack a label, as that of leixing 6 does, and an empty name must not be looked up as
  // a widget.
  for (std::string_view name : {look.label, look.picture, look.background})
    if (!name.empty()) view.show(name);
}

void showLayer(Layout& view) {
  const auto gate = currentGate();
  // Without a gate there is no number of layers to show, and a training run shows none either.
  if (!gate || isTrainingRun()) {
    view.hide("layer");
    return;
  }
  Text& text = view.text("cengtxt");
  const int layer = playerdata.pveMapInfo.curLayer;
  // In the tower cengshu1 is an offset, elsewhere the total. With cengshu1 10 and layer 3 the
  // tower reads "第13层", another map "3/10".
  if (GetMapType() == MapKind::Tower)
    text.set("第", gate->cengshu1 + layer, "层");
  else
    text.set(layer, "/", int(gate->cengshu1));
}

}  // namespace

void RoomJieshao::show(Callback enter) {
  BaseDlg::show();
  Layout& view = addLayout("ui/zhuanchangUI.json");
  showRoom(view);
  if (const auto reward = config.find<MazeElementRow>(playerdata.getCountInfo(RunCounterId::ComingReward)))
    view.show(rewardMarkOf(*reward));
  showLayer(view);
  showContinueMark(view.widget("dianjijixu"));

  // Neither the study gate nor a run with a training hero in front offers the way out.
  const bool mayFlee = playerdata.pveMapInfo.mapID != STUDY_GATE_ID && !herodatamgr.isTrainHeroInFront();
  // A room that is entered behind the leave is refused.
  const auto left = [this] { armed_ = false; };
  // The card is disarmed on the confirmed leave, not on the tap, so after a cancel the room can
  // still be entered.
  view.button("likai").setVisible(mayFlee).onClick([this, left] { askToLeaveRunThen(whileAlive(left)); });
  view.onClick([this, enter = std::move(enter)] {
    // The flag is cleared before the call: a second tap finds it false, and a rearm from within
    // `enter` isn't overwritten.
    if (std::exchange(armed_, false)) enter();
  });
}

}  // namespace app
