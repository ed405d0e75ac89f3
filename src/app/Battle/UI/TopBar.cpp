#include "app/Battle/UI/TopBar.h"

#include "app/Base/Follow.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/AnnouncementLine.h"
#include "app/Network/messages/Role.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kLongestFlight = 4;  ///< from the tap on a chest until its coins are counted

}  // namespace

TopBar::TopBar(RunParts& run) : RunPart(run, "topBar"), view_(run.ui->top()) {
  add<AnnouncementLine>(view_.text("liaotian"));
  // No crystal flies to its counter.
  follow(*this, [this] { view_.text("choukacishu").set(playerdata.roleInfo.basicInfo.bs); });
  // Gold that is won counts when its coins arrive; a payment has no flight.
  const auto showPayment = [this](const auto&...) { updateMoney(); };
  onAnswer<BuyMazeGoods>(showPayment);
  onAnswer<MakeOffering>(showPayment);
  listen<EncounterResult>(showPayment);
  listen<GoldAndCrystalsChanged>([this](const auto&) { showGoldWithoutFlight(); });
  enterRoom();
}

void TopBar::enterRoom() {
  showRound(0);
  mapUpdateName();
  updateMoney();  // coins that had not left the last room never arrive
}

void TopBar::tmUpRoundTxt() {
  showRound(curRound_ + 1);
}

void TopBar::updateMoney() {
  view_.text("jinbi").set(playerdata.getMoneyString());
}

/// No coin carries the gold of the mall, nor what comes after its coins have landed.
Task TopBar::showGoldWithoutFlight() {
  const int change = ++goldChanges_;
  co_await run_.input->free();
  co_await seconds(kLongestFlight);
  if (change == goldChanges_) updateMoney();  // else newer coins may still fly
}

void TopBar::showRound(int round) {
  curRound_ = round;
  view_.text("ditumingchengTxt").set(round);
}

void TopBar::mapUpdateName() {
  const PveMapInfo& info = playerdata.pveMapInfo;
  if (const auto room = config.find<MazeMapRow>(info.curRoomTypeID))
    view_.text("guanqiaming").set(room->name);
  const auto gate = currentGate();
  if (!gate) return;
  const bool tower = GetMapType() == MapKind::Tower;
  if (tower) view_.text("guanqiaming").set("第", gate->cengshu1 + info.curLayer, "层");
  view_.text("guanqiacenshu")
      .set(info.curLayer, "/", int(gate->cengshu))
      .setVisible(!tower && !isTrainingRun());
}

}  // namespace app
