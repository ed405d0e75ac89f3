/*
 * Runs the dialog in which offered cards are taken for crystals and the deck is then arranged.
 * show() fills the view, lays the deal and picks the page. A take reply reaches onTaken, which
 * starts the finishTake task on success; that task ends in updateBackBtn, where either the next
 * deal is laid or the close button opens. A finished refresh joins the same path. The deals are
 * read from playerdata.pveMapInfo.skillIds, so that record must be up to date before InitXuankaUI
 * runs.
 */
#include "app/Dlgs/Deck/TakeFromMainPackDlg.h"

#include "app/Base/Follow.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroData.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Data/Quantities.h"
#include "app/Dlgs/Cards/SkUnitBg.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Deck/DeckRules.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kNoProfession = -1;
constexpr int kReshuffled = 1;  ///< `skillResult`
constexpr double kNextDealDelay = 0.4;

constexpr int kTutorialMap = 2;
constexpr int kTakeStep = 17;
constexpr int kDeckStep = 19;
constexpr double kStepDelay = 0.2;

struct Hint {
  int page;  ///< of the help book
  double delay;
};
constexpr Hint kOfferHint{8, 0.6};
constexpr Hint kDeckHint{9, 0.8};
constexpr Hint kProfessionHint{14, 0.4};

void raiseHint(Layout& view, Hint hint) {
  ShakeHelpIcon(view, hint.page, hint.delay);
}

int64_t crystals() {
  return playerdata.roleInfo.basicInfo.bs;
}

// Both halves are needed: with 0 crystals and three offers nothing can be paid, and with crystals
// but no offer there is nothing to pay for. Either case lets the player leave.
bool mustTakeCard() {
  return crystals() > 0 && isAnyCardOffered();
}

}  // namespace

void TakeFromMainPackDlg::show(Handle<RunHost> host, bool delay) {
  host_ = std::move(host);
  DeckDialog::show({.layout = "ui/jinengxiedai1_new.json"});
  showHero();
  updateZhiyeBtn();
  followItemCost(view().text("cishu2"), ItemId::Refresh, 1, kCostOnDark);
  wireButtons();
  InitXuankaUI(delay);
  SetTabIndex(OfferPage);
  // A temple goes straight to the deck page, whatever crystals and offers remain, and this branch
  // leaves the state of the close button alone.
  if (GetMapType() == MapKind::Temple) {
    SetTabIndex(DeckPage);
  } else if (mustTakeCard()) {
    view().button("guanbi").setUsable(false);
  } else {
    allowLeaving();
  }
  raiseHint(view(), kOfferHint);
  startTutorial();
  hear<RefreshOffer>([this](const auto&, const auto& reply) { onRefreshed(reply); },
                     ListenOrder::LaterScreens);
}

void TakeFromMainPackDlg::showHero() {
  const auto& hero = *host_->CurHero().base;
  ArmUnit::showIn(view().panel("zhiye_0"), hero.heroArm);
  // The stored level counts from 0: a curLevel of 0 is shown as 1.
  view().text("dengji").set(hero.curLevel + 1);
  follow(view(), [this] { view().text("cishu").set(crystals()); });
  view().text("youshi_1").set(eEffect_Attribute_Name2(dominantGrowth(hero.liveupPoints)));
}

void TakeFromMainPackDlg::wireButtons() {
  view().button("guanbi").onClick([this] { onBackBtn(); });
  view().button("mijishu").onClick([this] { curDlg_.open<StudyDlg>(Shade::None); });
  followHelpHints(view().button("mijishu"));
  tellStoryOn(view().button("gushi"), Story::Deck, Shade::Dark);
  view().button("kachi").onClick([this] { host_->openSkillKu(LibraryKind::DrawPile, {}); });
  view().button("qipaidui").onClick([this] { host_->openSkillKu(LibraryKind::DiscardPile, {}); });
  view().button("shauxin").onClick([this] { onShauxinBtn(); });
}

// Runs on the tutorial map alone. Once the take step is done, the deck step starts without a
// target. Before that, the target finds the first offer's slot and cell when it is called, not
// now, and the null check covers a slot that holds no card at that moment.
void TakeFromMainPackDlg::startTutorial() {
  if (playerdata.pveMapInfo.mapID != kTutorialMap) return;
  if (tutorial::isDone(kTakeStep)) return tutorial::start(*this, kDeckStep, {}, {.delay = kStepDelay});
  const tutorial::Target firstOffer(std::function<Node*()>([this] { return offers().slotAt(1); }), [this] {
    if (CardCell* cell = offers().cellAt(1)) OpenSkillCard(*cell);
  });
  tutorial::start(*this, kTakeStep, {firstOffer}, {.delay = kStepDelay});
}

void TakeFromMainPackDlg::SetTabIndex(Page page) {
  // The exchange stores the new page and compares the old one, so choosing the current page again
  // neither restarts the banner effect nor fills the deck anew.
  if (std::exchange(page_, page) == page) return;
  view().showOnly(page == OfferPage ? "xuanka" : "kazu", {"xuanka", "kazu"});
  Panel& banner = view().panel("tishitexiao");
  banner.removeChildren();
  addEffect(banner, EffectId::Hint, {.clip = page == OfferPage ? "chouqu" : "bianji"});
  InitKazuBuffUI();
  if (page == OfferPage) return;
  InitkazuUI();
  raiseHint(view(), kDeckHint);
}

void TakeFromMainPackDlg::InitXuankaUI(bool animated) {
  // Must be set before the deal starts. It blocks SendDuiHuanSkill until AddXuanKaDlg has laid the
  // first real card.
  curDuiHuan_ = true;
  const bool few = std::ssize(playerdata.pveMapInfo.skillIds) <= kBaseOffers;
  view().showOnly(few ? "zu1" : "zu2", {"zu1", "zu2"});
  initSkillUnitBg();
  OfferDeal& deal = few ? newDeal("weizhi1_", kBaseOffers) : newDeal("weizhi2_", kBaseOffers + kBonusOffers);
  if (!animated) return deal.layAtOnce();
  deal.dealFrom(view().button("kachi"), view().button("qipaidui"),
                playerdata.pveMapInfo.skillResult == kReshuffled);
}

// Slots count from 0 but the panels from 1: slot 0 fills "kacao_1" from offered[kBaseOffers], the
// first entry behind the base offers. Each panel is emptied first, so a background of the previous
// deal does not stay under a slot whose tier is now 0.
void TakeFromMainPackDlg::initSkillUnitBg() {
  const std::vector<int>& offered = playerdata.pveMapInfo.skillIds;
  for (int slot = 0; const int tier : bonusOfferTiers(deckSkills(), offered)) {
    Panel& holder = view().panel(concat("kacao_", slot + 1));
    holder.removeChildren();
    if (tier > 0) holder.add<SkUnitBg>(offered[kBaseOffers + slot], tier).center();
    ++slot;
  }
}

CardCell* TakeFromMainPackDlg::AddXuanKaDlg(Node& place, int skillID) {
  // An id of 0 marks an empty place. It leaves curDuiHuan_ untouched, so a deal of nothing but
  // empty places keeps takes blocked.
  if (skillID == 0) return nullptr;
  curDuiHuan_ = false;
  CardCell* cell = DeckDialog::AddXuanKaDlg(place, skillID);
  cell->setBaoshiFlag(false);
  return cell;
}

void TakeFromMainPackDlg::updateZhiyeBtn() {
  const bool hinted = host_->CurHero().base->heroArm == kNoProfession && unlocksProfession(deckSkills());
  showBadge(view().panel("tishi1"), hinted);
  if (!hinted) return;
  // Nothing here resets the flag once the hint has gone, which is why onBackBtn tests the hero's
  // profession again before it asks.
  selectBtn_ = true;
  raiseHint(view(), kProfessionHint);
}

// Decides what follows a take or a refresh. While crystals and offers remain, the whole deal is
// laid again from the record, even after a take that failed; otherwise the close button opens.
void TakeFromMainPackDlg::updateBackBtn() {
  if (!mustTakeCard()) return allowLeaving();
  SetTabIndex(OfferPage);
  InitXuankaUI(true);
  view().button("guanbi").setUsable(false);
}

void TakeFromMainPackDlg::allowLeaving() {
  if (hasCardForDeck(learnedCards(), deckSkills())) SetTabIndex(DeckPage);
  view().button("guanbi").setUsable(true);
}

void TakeFromMainPackDlg::OpenSkillCard(CardCell& cell) {
  // A tap while the detail is open is dropped, so the selection stays with the card that the
  // detail shows.
  if (isDetailOpen()) return;
  select(cell);
  openDetail(/*model=*/true);
}

void TakeFromMainPackDlg::SendDuiHuanSkill(int nindex, int skillID) {
  if (curDuiHuan_ || finishing_.active()) return clearSelection();
  DeckDialog::SendDuiHuanSkill(nindex, skillID);
}

// The successful outcomes return early, because finishTake calls updateBackBtn itself after its
// presentation. The others break out of the switch and call it at once. Keeping the task in
// finishing_ is what blocks further takes and refreshes until the next deal.
void TakeFromMainPackDlg::onTaken(const TakeCard& request, const TakeCardResult& reply) {
  switch (reply.result) {
    case TakeOutcome::MergedToLevel2:
    case TakeOutcome::MergedToLevel3:
      soundhelper.simplePlayEffect(SoundId::MergeCards);
      [[fallthrough]];
    case TakeOutcome::NewCard:
      finishing_ = finishTake(reply);
      return;
    case TakeOutcome::LacksCrystals:
      toast.tip(TipKey::LacksFunds);
      break;
    case TakeOutcome::Gone:
      forgetOffer(reply.index, int(request.skillID));
      break;
    case TakeOutcome::PackChanged:
    case TakeOutcome::Sold:
      break;
  }
  updateBackBtn();
}

// Takes the reply by value, since the task still reads it after suspending. The remaining offers
// are discarded before the pause, so that the next deal comes to cleared places.
Task TakeFromMainPackDlg::finishTake(TakeCardResult reply) {
  co_await presentTake(reply, {reply.skillID});
  offers().discardTo(view().button("qipaidui"));
  UpdateItemList();
  InitKazuBuffUI();
  updateZhiyeBtn();
  co_await seconds(kNextDealDelay);
  updateBackBtn();
}

// The record may still list the card, and the next deal would bring it back.
void TakeFromMainPackDlg::forgetOffer(int place, int skillID) {
  clearSelection();
  offers().take(place);
  std::vector<int>& offered = playerdata.pveMapInfo.skillIds;
  // Places count from 1, so place 2 is offered[1]. The comparison keeps a different card that
  // meanwhile stands there; the 0 is what AddXuanKaDlg takes for an empty place.
  if (entry(offered, place) == skillID) offered[place - 1] = 0;
}

void TakeFromMainPackDlg::onShauxinBtn() {
  if (crystals() > 0 && !finishing_.active()) sendRefresh(OfferOf::CardPack);
}

void TakeFromMainPackDlg::onRefreshed(const RefreshOfferResult& reply) {
  if (reply.result == RefreshOutcome::Done) {
    updateBackBtn();
  } else if (reply.result == RefreshOutcome::NoItem) {
    curDlg_.open<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Refresh);
  }
}

void TakeFromMainPackDlg::onBackBtn() {
  soundhelper.simplePlayEffect(SoundId::CloseDeck);
  // From the offers, the first press only turns to the deck if some card could go into it; a
  // second press then leaves.
  if (page_ == OfferPage && hasCardForDeck(learnedCards(), deckSkills())) return SetTabIndex(DeckPage);
  if (!selectBtn_ || host_->CurHero().base->heroArm != kNoProfession) return leave();
  // Confirming runs an empty callback, so the deck stays open for the choice of a profession; the
  // second callback leaves without one.
  curDlg_.open<CommonDlg>(
      Shade::None, std::string_view("选择职业进行冒险"), Callback{}, [this] { leave(); },
      Buttons::ConfirmCancel);
}

void TakeFromMainPackDlg::leave() {
  soundhelper.simplePlayEffect(SoundId::CloseDeck);
  close();
}

}  // namespace app
