/*
 * Runs the page that shows one chapter map at a time and starts runs from it. Turning the page
 * replaces the map unit, which reports a selected gate through its actions and so brings up the
 * start button. Chest claims leave from the map, but their answers arrive here, where the hub's
 * counter is held until the gems have landed. The player's gate and layer are copied at
 * construction and stay fixed for the life of the page.
 */
#include "app/Dlgs/Adventure/AdvListDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Adventure/CapterUnit.h"
#include "app/Dlgs/Adventure/ChestClaims.h"
#include "app/Dlgs/Adventure/GouMaiTiLiDlg.h"
#include "app/Dlgs/Adventure/GuajiDlg.h"
#include "app/Dlgs/Adventure/GuanDetail.h"
#include "app/Dlgs/Adventure/IdleRules.h"
#include "app/Dlgs/Adventure/QuikyGuajiDlg.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/Adventure/SaodangDlg.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Idle.h"
#include "app/Network/messages/Role.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kChapterWithoutGate = 3;
constexpr int kLastGateWithoutIdle = 3;
constexpr int kIdleChestEffect = dbEID::ID_75;
constexpr double kStartStepDelay = 0.1;

int chapterCount() {
  // Chapter ids must run from 1 without a gap: rows 1 to 5 and 7 count as 5.
  int count = 0;
  while (config.find<CapterRow>(count + 1)) ++count;
  return count;
}

}  // namespace

AdvListDlg::AdvListDlg(Handle<HubHost> hub)
    : hub_(std::move(hub)),
      view_(add<Layout>("ui/guanqiaUI.json")),
      runStart_(add<RunStart>(RunMode::Gate)),
      curGateID_(playerdata.pveMapInfo.toMapID),
      curLayerIndex_(userdefault.getCurLayer()) {
  view_.center();
  runStart_.payFrom(view_.text("tilitxt"), view_.button("kaishimaox"));
  view_.button("kaishimaox").onClick([this] { startRun(); });
  wireStamina();
  wireChapters();
  wireIdleRewards();
  onAnswer<ClaimChest>([this](const auto& claim, const auto& reply) {
    // Lesson chests are claimed with the same message, so the form tells them apart. For a gate,
    // the claim's `place` carries the map id; the place within the chapter comes back in the
    // reply.
    if (claim.form == kGateChest && reply.result == 0) onCmdGetReward(claim.place, reply);
  });
}

void AdvListDlg::wireStamina() {
  follow(*this, [this] {
    const int stamina = playerdata.roleInfo.basicInfo.curTiliNum;
    view_.text("tilitxt").set(stamina);
    view_.text("tilitxt_0_1").set(playerdata.roleInfo.nextAddTiliTime, "点");
    view_.button("jia_1").setUsable(stamina <= 0);
    showGlow(view_.button("kaishimaox"), stamina > 0);
  });
  view_.button("jia_1").onClick([this] {
    if (pendingRequests.has<BuyStamina>()) return;  // the next price is not known yet
    curDlg_.open<GouMaiTiLiDlg>(Shade::None, [] { ask(BuyStamina{}); });
  });
}

void AdvListDlg::wireChapters() {
  const auto gate = config.find<MapRow>(curGateID_);
  chapters_.wire(view_, {}, [this] { showChapter(); });
  chapters_.setCount(chapterCount());
  // A current gate without a row has no chapter of its own, so a fixed one is opened.
  chapters_.setPage(gate ? gate->zhangjieID : kChapterWithoutGate);
  showChapter();
  view_.button("gushi").onClick([this] { curDlg_.open<GuanDetail>(Shade::None, chapters_.page()); });
}

void AdvListDlg::wireIdleRewards() {
  // Gates 1 to 3 hide the idle rewards; gate 4 is the first to show them.
  view_.widget("guaji").setVisible(curGateID_ > kLastGateWithoutIdle);
  view_.button("jiangli").onClick([this] { curDlg_.open<GuajiDlg>(Shade::None); });
  view_.button("kuaisu").onClick([this] { curDlg_.open<QuikyGuajiDlg>(Shade::None); });
  listen<IdleTime>([this](const IdleTime& reply) {
    showIdleChest(reply.haveTime);
    pointAtStart();
  });
  onAnswer<ClaimIdleRewards>([](const auto&, const auto& reply) {
    // Asking again sends the new time to both listeners, the chest on this page and the idle
    // dialog if it is open.
    if (reply.result == 0) client.sendMsg(AskIdleTime{});
  });
  client.sendMsg(AskIdleTime{});
}

void AdvListDlg::showChapter() {
  curUnit_.remove();
  // Hidden before the new unit is added: the unit may select the current gate while it is being
  // built, and hiding the button afterwards would undo that.
  view_.button("kaishimaox").setVisible(false);
  const auto sweep = [this](int mapID) { curDlg_.open<SaodangDlg>(Shade::None, mapID, hub_); };
  curUnit_ = view_.widget("map").add<CapterUnit>(
      chapters_.page(), CapterUnit::Progress{curGateID_, curLayerIndex_},
      CapterUnit::Actions{.selected = [this] { view_.button("kaishimaox").setVisible(true); },
                          .claim = claimGateChest,
                          .sweep = sweep});
}

void AdvListDlg::showIdleChest(int haveTime) {
  Button& button = view_.button("jiangli");
  button.removeChildren();
  // Four hours of accrued time give fullness 3 and so the clip "zhuangtai3".
  const int fullness = idle::chestFullness(config.find<CapterRow>(playerdata.guajicurCapter).get(), haveTime);
  addEffect(button, kIdleChestEffect, {.clip = concat("zhuangtai", fullness)});
}

void AdvListDlg::pointAtStart() {
  tutorial::Target start(view_.button("kaishimaox"), [this] { startRun(); });
  start.mask = hub_->zhezhao();
  tutorial::start(*this, StepId::FirstRun, {start}, {.delay = kStartStepDelay});
}

void AdvListDlg::startRun() {
  // Without a selected gate nothing happens, also when the tutorial's target leads here.
  if (const auto gate = curUnit_->cMapId()) runStart_.request(*gate);
}

/// The player's record has the gems already; the counter shows them when they have flown there.
Task AdvListDlg::onCmdGetReward(int mapID, ClaimChestResult reply) {
  // The player may have turned to another chapter while the claim was pending. That map has no
  // such chest to open, so this leaves before the counter is held. The row exists, because a
  // gate's marker is built from it.
  if (config.find<MapRow>(mapID)->zhangjieID != chapters_.page()) co_return;
  hub_->holdUserMoney();
  co_await curUnit_->openChest(reply.capterIndex, int(reply.baoshiNum), hub_->gemTxt());
  // Reached also when openChest ends at once, so a held counter is released then too.
  hub_->updateUserMoney();
}

void AdvListDlg::onCleanup() {
  soundhelper.simplePlayEffect(SoundId::Back);
}

}  // namespace app
