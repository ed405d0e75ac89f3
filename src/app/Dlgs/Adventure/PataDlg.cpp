/*
 * Opens the tower screen, builds its floors in a coroutine that spreads the work over time, and
 * wires the ways into a run. The direct start and the checkpoint dialog both end in the same
 * RunStart, which sends the request and handles the reply.
 */
#include "app/Dlgs/Adventure/PataDlg.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Adventure/PataChipDlg.h"
#include "app/Dlgs/Adventure/PataUint.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Ranks/RankDlg.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ScrollView.h"

namespace app {

namespace {

constexpr double kFloorHeight = 332;
constexpr int kFloorsAtOnce = 5;
constexpr int kFloorsPerTick = 6;
constexpr double kTick = 0.2;
constexpr int kNoCheckpoint = 0;

}  // namespace

void PataDlg::show() {
  BaseDlg::show();
  view_ = addLayout("ui/wujingaota1UI.json");
  // Without a row for the current gate the tower stays empty, but the buttons are still wired.
  if (const auto gate = config.find<MapRow>(playerdata.pataGateInfo.curGate)) buildFloors(gate);

  auto& runStart = add<RunStart>(RunMode::Tower);
  // The checkpoint dialog holds this callback, so it is tied to the life of this screen and its
  // RunStart.
  const auto start = whileAlive([&runStart](int checkpoint) { runStart.request(checkpoint); });
  view_->button("tiaozhan").onClick([&runStart] { runStart.request(kNoCheckpoint); });
  view_->button("qidian").onClick([start] { openDlg<PataChipDlg>(Shade::Dark, start); });
  view_->button("Button_52").onClick([] { openDlg<RankDlg>(Shade::None, RankDlg::Board::Tower); });
  tellStoryOn(view_->button("shuoming"), Story::Tower);
  closeOn(view_->button("fanhui"));
}

/// From the bottom up and a few at a time, so that a tall tower opens without a stall.
Task PataDlg::buildFloors(Row<MapRow> gate) {
  const int floors = gate->cengshu;
  const int cleared = playerdata.pataGateInfo.gateRecode;
  ScrollView& tower = view_->scroll("neirong");
  // One floor height more than the floors need leaves room for the top piece: 10 floors give 11 *
  // 332 = 3652. The content is at least as tall as the view.
  tower.setContentHeight(std::max((floors + 1) * kFloorHeight, tower.size().y)).setOffset(0);
  view_->widget("tading").setAnchor({0, 0}).setPosition({0, floors * kFloorHeight}).setVisible(true);

  // Floors 1 to 5 come at once, 6 to 11 after the first wait, 12 to 17 after the second.
  for (int index = 1, lastOfBatch = kFloorsAtOnce; index <= floors; ++index) {
    if (index > lastOfBatch) {
      co_await seconds(kTick);
      lastOfBatch += kFloorsPerTick;
    }
    auto& floor = tower.content().add<PataUint>(*gate, index, index <= cleared);
    floor.setAnchor({0, 0}).setPosition({0, (index - 1) * kFloorHeight});
  }
}

}  // namespace app
