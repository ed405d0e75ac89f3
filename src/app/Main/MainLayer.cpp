/*
 * Runs the hub's screen. The constructor adds the view, the succession and the tutorial, fills the
 * bars, shows the territory page and then lets route choose what the player meets first. Each
 * switch of page comes back through onAreaBuilt, which wires the new widgets. A dialog in curDlg_
 * makes the tutorial wait, and dialogs that were given the hub call back through the HubHost
 * methods, where open passes on to openPlace.
 */
#include "app/Main/MainLayer.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/MapKinds.h"
#include "app/Data/BagData.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/Controls/AnnouncementLine.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Family/CreateFirstHeroDlg.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/QuitGame.h"
#include "app/Main/ButtonGroup.h"
#include "app/Main/FamilyBar.h"
#include "app/Main/FamilyLevelUp.h"
#include "app/Main/HubBadges.h"
#include "app/Main/HubButtons.h"
#include "app/Main/HubTutorial.h"
#include "app/Main/Openers.h"
#include "app/Main/Succession.h"
#include "app/Media/SoundHelper.h"
#include "app/Toast/Toast.h"

namespace app {

namespace {

/// Until the player has reached this gate, each arrival goes on with the introduction.
constexpr int kFirstFreeGate = 3;

constexpr std::string_view kStaminaBoughtTip = "j139";
constexpr std::string_view kNoPurchasesLeftTip = "j135";
constexpr std::string_view kGoldBoughtTip = "j133";

void onCmdBuyTili(const BuyStamina&, const BuyStaminaResult& reply) {
  using enum BuyStaminaOutcome;
  // Whatever is neither Bought nor LacksGems ends in the tip about purchases left.
  toast.tip(reply.result == Bought      ? kStaminaBoughtTip
            : reply.result == LacksGems ? TipKey::LacksGems
                                        : kNoPurchasesLeftTip);
}

void onCmdBuyMoney(const BuyGold&, const BuyGoldResult& reply) {
  using enum BuyGoldOutcome;
  toast.tipFor(reply.result, {{Bought, kGoldBoughtTip}, {LacksGems, TipKey::LacksGems}});
}

}  // namespace

// The callback of the view uses steps_, which is bound last. This works because no page is built
// before createUi asks for the first one.
MainLayer::MainLayer()
    : view_(add<HubView>(*this, [this](HubArea page) { onAreaBuilt(page); })),
      succession_(add<Succession>(*this, curDlg_, [this] { ReturnFromJiazhu(); })),
      steps_(add<HubTutorial>(*this, view_, [this] { return curDlg_ || succession_.isHandingOver(); })) {
  setName("hubUI");
  createUi();
  quitOnBackKey(*this);
  route();
}

void MainLayer::playMusic() {
  soundhelper.simplePlaySound(SoundId::HubMusic, true);
}

void MainLayer::createUi() {
  Layout& topBar = view_.topBar();
  followHelpHints(topBar.widget("tishi"));
  followFamily(topBar);
  // These two stay as the player has found them.
  topBar.widget("shouchong2").setVisible(playerdata.roleInfo.payFlags.isgetFirstGift != 1);
  showBadge(topBar.widget("tishi1_0_0_1"), bagdata.bagIsFull == 1);
  add<ButtonGroup>(topBar, ButtonGroup::kHoldings);
  add<ButtonGroup>(topBar, ButtonGroup::kOffers);
  add<AnnouncementLine>(topBar.text("liaotian"));
  // The view reports only switches of page, so the two bars are announced by hand. setTabState
  // then leads to a third call, for Territory.
  onAreaBuilt(HubArea::TopBar);
  onAreaBuilt(HubArea::TabBar);
  view_.setTabState(HubArea::Territory);

  if (claims::anyFamilyRoadLevel()) steps_.checkFamilyRoad();
  steps_.CheckYindaoQianghuaEquip();
}

void MainLayer::onAreaBuilt(HubArea area) {
  wireButtons(view_, area, *this);
  followBadges(view_, area);
  updateUserMoney();  // the last page may have gone while a chest's gems were flying
  steps_.onPageBuilt(area);
}

/// What the player sees first on arriving.
void MainLayer::route() {
  if (playerdata.bootInfo(1) == 0) {
    curDlg_.open<CreateFirstHeroDlg>(Shade::None);
    return;
  }
  if (playerdata.BattlePVP == 1) {
    open(HubPlace::ChallengeTab);
    open(HubPlace::Arena);
    // Cleared so that the next arrival does not lead to the arena again.
    playerdata.BattlePVP = 0;
    return;
  }
  const auto lastMap = playerdata.selMapId > 0 ? config.find<MapRow>(playerdata.selMapId) : nullptr;
  if (lastMap) playerdata.mapMode = lastMap->leixing;

  // With the limit at 3, a player whose toMapID is 2 goes on with the introduction, and one at 3
  // does so only if the last map was the study gate. Otherwise the succession resumes after a
  // chapter map or no map, and nothing happens after other kinds.
  if (playerdata.pveMapInfo.toMapID < kFirstFreeGate || playerdata.selMapId == STUDY_GATE_ID)
    steps_.EnterYindao();
  else if (!lastMap || lastMap->leixing == MapKind::Chapter)
    succession_.resume();
}

void MainLayer::addCommand() {
  const auto onLevel = [this](const RoleLevelChanged& push) {
    if (push.isPlayLiveup == 1) showPendingLiveup(frontScreen());
  };
  listen<RoleLevelChanged>(onLevel, ListenOrder::LaterScreens);
  onAnswer<BuyStamina>(onCmdBuyTili);
  onAnswer<BuyGold>(onCmdBuyMoney);
  listen<EnterMapReply>(RunStart::enterUnlessTaken, ListenOrder::Hub);
}

/// The dialog in the slot, else one that a page has opened (sweep, idle rewards), else the hub itself.
Node& MainLayer::frontScreen() {
  if (curDlg_) return *curDlg_.get();
  // The loop below has no break, so the last dialog among the scene's children wins.
  Node* front = this;
  for (Node* node : stage.scene().children())
    if (dynamic_cast<BaseDlg*>(node)) front = node;
  return *front;
}

/// A new hero has been chosen.
void MainLayer::ReturnFromJiazhu() {
  steps_.EnterYindao();
  view_.showLocks(HubArea::Territory);
  steps_.presentUnlocks();
}

void MainLayer::open(HubPlace place) {
  openPlace(*this, place);
}

void MainLayer::EnterMapSelect() {
  if (cheakBagIsFull()) return;
  curDlg_.close();
  // This goes straight to the view and not through open, so the question about an heir in
  // adventureTab is not asked here.
  view_.setTabState(HubArea::Adventure);
}

void MainLayer::TtyOpenStudy(std::optional<HubPlace> goTo) {
  curDlg_.close();
  // Called for its prompt alone; a full bag does not hold back what follows. A family road step
  // that is due does, and then goTo is dropped.
  cheakBagIsFull();
  if (!steps_.checkFamilyRoad() && goTo) open(*goTo);
}

bool MainLayer::cheakBagIsFull() {
  if (bagdata.bagIsFull != 1) return false;
  const auto clear = [this] { open(HubPlace::Warehouse); };
  // The prompt has a slot of its own, so it does not take the place of the dialog in curDlg_.
  fullPrompt_.open<CommonDlg>(Shade::None, "", clear, Callback{}, Buttons::ClearWarehouse);
  return true;
}

void MainLayer::TryLiveup(Node& over) {
  showPendingLiveup(over);
}

// Also ends what holdUserMoney began, since that stops the run without starting another.
void MainLayer::updateUserMoney() {
  money_.stop();
  money_ = followMoney(view_.topBar());
}

Node& MainLayer::gemTxt() {
  return view_.topBar().text("gemTxt_0");
}

Node& MainLayer::zhezhao() {
  return view_.topBar().widget("zhezhao");
}

void MainLayer::DisMijingItems(const std::vector<RewardItem>& items, Node& parent, std::string_view text) {
  // The qualifier picks the free function. Without it the method would call itself without end.
  app::DisMijingItems(items, parent, text);
}

}  // namespace app
