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
#include "app/Dlgs/Family/CreateFirstHeroDlg.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/QuitGame.h"
#include "app/Main/ButtonGroup.h"
#include "app/Main/FamilyBar.h"
#include "app/Main/FamilyLevelUp.h"
#include "app/Main/HeroPage.h"
#include "app/Main/HubBadges.h"
#include "app/Main/HubButtons.h"
#include "app/Main/HubTutorial.h"
#include "app/Main/Openers.h"
#include "app/Main/Succession.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Guardians.h"
#include "app/Network/messages/Idle.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Mail.h"
#include "app/Network/messages/Mall.h"
#include "app/Network/messages/Profession.h"
#include "app/Network/messages/SideModes.h"
#include "app/Network/messages/Tasks.h"
#include "app/Toast/Toast.h"

namespace app {

namespace {

/// Until the player has reached this gate, each arrival goes on with the introduction.
constexpr int kFirstFreeGate = 3;

enum PurchaseResult { kBought = 0, kTooFewGems = 1 };

constexpr std::string_view kStaminaBoughtTip = "j139";
constexpr std::string_view kNoPurchasesLeftTip = "j135";
constexpr std::string_view kGoldBoughtTip = "j133";

void onCmdBuyTili(const BuyStaminaResult& reply) {
  toast.tip(reply.result == kBought       ? kStaminaBoughtTip
            : reply.result == kTooFewGems ? TipKey::LacksGems
                                          : kNoPurchasesLeftTip);
}

void onCmdBuyMoney(const BuyGoldResult& reply) {
  toast.tipFor(reply.result, {{kBought, kGoldBoughtTip}, {kTooFewGems, TipKey::LacksGems}});
}

}  // namespace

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
  IsHasHelpTipInfo();
  showNameAndBadge(topBar);
  UpdateExpSlider(topBar);
  showOffers(topBar);
  add<ButtonGroup>(topBar, ButtonGroup::kHoldings, [this] { refresh(HubBadge::HoldingsGroup); });
  add<ButtonGroup>(topBar, ButtonGroup::kOffers, [this] { refresh(HubBadge::OffersGroup); });
  add<AnnouncementLine>(topBar.text("liaotian"));
  onAreaBuilt(HubArea::TopBar);
  onAreaBuilt(HubArea::TabBar);
  view_.setTabState(HubArea::Territory);

  if (claims::anyFamilyRoadLevel()) steps_.checkFamilyRoad();
  steps_.CheckYindaoQianghuaEquip();
}

void MainLayer::onAreaBuilt(HubArea area) {
  wireButtons(view_, area, *this);
  refreshBadgesIn(view_, area);
  showGoldAndGems(view_.topBar());  // the last page may have gone while a chest's gems were flying
  if (area == HubArea::Adventure) refresh(HubBadge::AdventureTab);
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
    playerdata.BattlePVP = 0;
    return;
  }
  const auto lastMap = playerdata.selMapId > 0 ? config.find<MapRow>(playerdata.selMapId) : nullptr;
  if (lastMap) playerdata.mapMode = lastMap->leixing;

  if (playerdata.pveMapInfo.toMapID < kFirstFreeGate || playerdata.selMapId == STUDY_GATE_ID)
    steps_.EnterYindao();
  else if (!lastMap || lastMap->leixing == MapKind::Chapter)
    succession_.resume();
}

void MainLayer::addCommand() {
  listen<RoleLevelChanged>([this](const RoleLevelChanged& push) { updateUserInfo(push); },
                           ListenOrder::LaterScreens);
  listenToAny<GoldAndCrystalsChanged, GemsChanged>([this] { updateUserMoney(); });
  listenToAny<ProfessionChanged>([this] { refresh(HubBadge::Professions); });
  listen<BuyStaminaResult>(onCmdBuyTili);
  listen<BuyGoldResult>(onCmdBuyMoney);
  followLateReplies();
}

/// What must follow a reply even if the page or dialog that asked has gone.
void MainLayer::followLateReplies() {
  listen<EnterMapReply>(RunStart::enterUnlessTaken, ListenOrder::Hub);
  listenToAny<SaveFamilyNameResult>([this] { UpdateNameandHuizhang(); });
  listenToAny<ClaimChestResult>([this] {
    if (!view_.shows(HubArea::Adventure)) updateUserMoney();
    refresh(HubBadge::Training);
  });
  listenToAny<BuyStaminaResult, SweepGateResult>([this] { refresh(HubBadge::AdventureTab); });
  listenToAny<ClaimTaskResult>([this] { refresh(HubBadge::DailyRealm); });
  listenToAny<ClaimFamilyRoadResult>([this] { refresh(HubBadge::FamilyRoad); });
  listenToAny<DrawStarStoneResult>([this] { refresh(HubBadge::Bloodlines); });
  // The closing of a dialog redraws these, which is too early if its reply is still to come.
  listenToAny<ClaimTaskResult, OpenPointsChestResult, ClaimSignInDayResult, ClaimMailResult,
              ClaimAllMailsResult, ClaimMonthCardResult, ClaimFirstTopUpGiftResult, SellItemsResult,
              EquipItemResult, UnequipItemResult, EquipBestResult>([this] {
    if (curDlg_) return;
    refreshBadgesIn(view_, HubArea::TopBar);
    ChangeEquips();
  });
}

void MainLayer::UpdateNameandHuizhang() {
  showNameAndBadge(view_.topBar());
}

void MainLayer::updateUserInfo(const RoleLevelChanged& push) {
  showNameAndBadge(view_.topBar());
  UpdateExpSlider(view_.topBar());
  if (push.isPlayLiveup == 1) showPendingLiveup(frontScreen());
  refresh(HubBadge::FamilyRoad);
}

/// The dialog in the slot, else one that a page has opened (sweep, idle rewards), else the hub itself.
Node& MainLayer::frontScreen() {
  if (curDlg_) return *curDlg_.get();
  Node* front = this;
  for (Node* node : stage.scene().children())
    if (dynamic_cast<BaseDlg*>(node)) front = node;
  return *front;
}

/// A new hero has been chosen.
void MainLayer::ReturnFromJiazhu() {
  IsHasHelpTipInfo();
  refresh(HubBadge::HeroPage);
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
  view_.setTabState(HubArea::Adventure);
}

void MainLayer::TtyOpenStudy(std::optional<HubPlace> goTo) {
  curDlg_.close();
  refresh(HubBadge::Tasks);
  cheakBagIsFull();
  if (!steps_.checkFamilyRoad() && goTo) open(*goTo);
}

bool MainLayer::cheakBagIsFull() {
  if (bagdata.bagIsFull != 1) return false;
  const auto clear = [this] { open(HubPlace::Warehouse); };
  fullPrompt_.open<CommonDlg>(Shade::None, "", clear, Callback{}, Buttons::ClearWarehouse);
  return true;
}

void MainLayer::TryLiveup(Node& over) {
  showPendingLiveup(over);
}

void MainLayer::refresh(HubBadge badge) {
  refreshBadge(view_, badge);
}

void MainLayer::updateUserMoney() {
  showGoldAndGems(view_.topBar());
  for (const HubBadge badge : {HubBadge::Bloodlines, HubBadge::Professions, HubBadge::Draws}) refresh(badge);
}

void MainLayer::ChangeEquips() {
  if (HeroPage* page = view_.heroPage()) page->ChangeEquips();
}

void MainLayer::IsHasHelpTipInfo() {
  app::IsHasHelpTipInfo(view_.topBar().widget("tishi"));
}

Node& MainLayer::gemTxt() {
  return view_.topBar().text("gemTxt_0");
}

Node& MainLayer::zhezhao() {
  return view_.topBar().widget("zhezhao");
}

void MainLayer::DisMijingItems(const std::vector<RewardItem>& items, Node& parent, std::string_view text) {
  app::DisMijingItems(items, parent, text);
}

}  // namespace app
