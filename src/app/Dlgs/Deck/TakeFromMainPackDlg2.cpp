/*
 * Runs the deck dialog before a run, with one tab for the offers and one for the deck. show() lays
 * the deal and registers the reply handlers, which drive what follows: takes arrive in onTaken,
 * refreshes in onCmdUpdateSkillSel, and the reply to a start closes the dialog. The lock and the
 * number of refreshes live in the player's room counters; the handlers write them, and showPurse
 * derives the price and the buttons from them.
 */
#include "app/Dlgs/Deck/TakeFromMainPackDlg2.h"

#include <algorithm>

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Deck/DeckRules.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/RunFrame/LeaveRun.h"
#include "app/Media/SoundHelper.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr double kDetailDelay = 0.15;
constexpr int kFreeSlotQuestion = 955;

// The help book
constexpr int kFirstVisitPage = 1;
constexpr int kInstallPage = 7;
constexpr int kDeckHint = 9;
constexpr double kHelpDelay = 0.6;
constexpr std::string_view kRefreshRefusedTip = "d115";

// Returns a reference, because the reply handlers write the lock and the refresh count through it
// into the shared record.
tagAdvRoom& counters() {
  return playerdata.countInfo.roomCountInfo;
}

bool canPayRefresh() {
  return refreshPrice(counters().flushSkNum) <= playerdata.roleInfo.basicInfo.bs;
}

// The layer caps the usable slots, up to kDeckSlots. On layer 2 a deck of one card has a free slot
// and a deck of two has none, although later slots exist.
bool IsHaveKongSkillBar() {
  return std::ssize(deckSkills()) < std::min(kDeckSlots, playerdata.pveMapInfo.curLayer);
}

int professionSkill() {
  const auto hero = herodatamgr.currentHero();
  return hero ? hero->getZhiyeSkill() : 0;
}

// Without a current hero, or without a card in his profession slot, this yields a default Card, so
// show() can pass the result on unchecked.
Card professionCard() {
  const auto hero = herodatamgr.currentHero();
  const auto card = hero ? hero->getZbSkill(professionSkill(), kProfessionSlot) : nullptr;
  return card ? Card::of(*card) : Card{};
}

}  // namespace

void TakeFromMainPackDlg2::show(bool delay) {
  DeckDialog::show({.layout = "ui/jinengxiedai1.json", .face = CardFace::Talent, .tiers = kBeforeRunTiers});
  // The loop starts at 2, as the first slot is open from layer 1. On layer 3 the locks of slots 2
  // and 3 are hidden and those above stay visible.
  for (int slot = 2; slot <= kDeckSlots; ++slot)
    view().widget(concat("suo", slot)).setVisible(slot > playerdata.pveMapInfo.curLayer);
  addCell(view().panel("zhiye"), CardUse::Deck, professionCard());
  showBadge(view().panel("tishi1"), IsHaveKongSkillBar());
  follow(*this, [this] { showPurse(); });
  deal(delay);
  wireButtons();
  tabs_.select(OfferPage);

  hear<RefreshOffer>([this](const auto&, const auto& reply) { onCmdUpdateSkillSel(reply); });
  // The result of this reply is the new lock state itself; showPurse reads 1 as locked.
  hear<LearnSkill>([](const auto&, const auto& reply) { counters().flushSkLock = reply.result; });
  hear<StartRunFromDeck>([this](const auto&, const auto&) {
    soundhelper.simplePlayEffect(SoundId::CloseDeck);
    close();
  });
}

void TakeFromMainPackDlg2::wireButtons() {
  tabs_.wire(view(), {{"biaoqian2", "xuanka"}, {"biaoqian1", "kazu"}}, [this](int page) { showPage(page); });
  view().button("tishi_0").onClick([this] { curDlg_.open<StudyDlg>(Shade::None, kFirstVisitPage); });
  view().button("shuaxin").onClick([this] { onShuaXinBtn(); });
  for (const auto name : {"suo", "kaisuo"}) view().button(name).onClick(sendOfferLock);
  view().button("xuanfangjian").onClick([this] { onStartBtn(); });
  view().button("likai").onClick([this] {
    soundhelper.simplePlayEffect(SoundId::CloseDeck);
    askToLeaveRunThen(whileAlive([this] { stopListening(); }));
  });
}

void TakeFromMainPackDlg2::showPage(int page) {
  if (page != DeckPage) return;
  InitkazuUI();
  InitKazuBuffUI();
  showBadge(view().panel("tishi1"), false);
  // The state is raised before the delay starts, not when the book opens, so that returning to the
  // tab within that time does not schedule the book twice.
  if (helpState(kDeckHint) != HelpState::Locked) return;
  raiseHelpState(kDeckHint, HelpState::New);
  after(kHelpDelay, [this] { curDlg_.open<StudyDlg>(Shade::None, kInstallPage); });
}

void TakeFromMainPackDlg2::deal(bool animated) {
  OfferDeal& deal = newDeal("weizhi", kBaseOffers + kBonusOffers);
  if (!animated) return deal.layAtOnce();
  deal.dealInPlace();
}

void TakeFromMainPackDlg2::showPurse() {
  for (const auto name : {"jiaqian_0", "tilitxt"}) view().text(name).set(playerdata.roleInfo.basicInfo.bs);
  const bool locked = counters().flushSkLock == 1;
  view().showOnly(locked ? "kaisuo" : "suo", {"suo", "kaisuo"});
  view().widget("suoian").setVisible(locked);
  view().text("Label_71").set(refreshPrice(counters().flushSkNum));
  // The lock disables a refresh even when the crystals suffice. A price equal to the purse can
  // still be paid.
  view().button("shuaxin").setUsable(canPayRefresh() && !locked);
}

DeckRoom TakeFromMainPackDlg2::CanZhuangBeiSkillBar(int skillID) const {
  // This test comes first, so a skill already in the deck is reported as such even when no slot is
  // free.
  if (roomInDeck(skillID) == DeckRoom::SkillInDeck) return DeckRoom::SkillInDeck;
  return IsHaveKongSkillBar() ? DeckRoom::Free : DeckRoom::Full;
}

std::vector<int> TakeFromMainPackDlg2::countedSkills() const {
  std::vector<int> skills = deckSkills();
  // The profession's skill is not part of deckSkills(), so it is added here. Without a hero the
  // added entry is 0.
  skills.push_back(professionSkill());
  return skills;
}

void TakeFromMainPackDlg2::OpenSkillCard(CardCell& cell) {
  // Taps during the short delay are ignored; otherwise a second card could be selected before the
  // detail of the first has opened.
  if (opening_.active()) return;
  select(cell);
  opening_ = openDetailShortly();
}

Task TakeFromMainPackDlg2::openDetailShortly() {
  co_await seconds(kDetailDelay);
  openDetail(/*model=*/false);
}

// A new card leaves its slot in place, while an offer that is gone is removed together with its
// selection. A merge has a presentation to wait for, so finishMerge updates the list only after
// it.
void TakeFromMainPackDlg2::onTaken(const TakeCard&, const TakeCardResult& reply) {
  switch (reply.result) {
    case TakeOutcome::NewCard:
      offers().take(reply.index, /*leaveSlot=*/true);
      return UpdateItemList();
    case TakeOutcome::MergedToLevel2:
    case TakeOutcome::MergedToLevel3:
      finishMerge(reply);
      return;
    case TakeOutcome::LacksCrystals:
      return toast.tip(TipKey::LacksFunds);
    case TakeOutcome::Gone:
      clearSelection();
      return offers().take(reply.index);
    case TakeOutcome::PackChanged:
    case TakeOutcome::Sold:
      return;
  }
}

Task TakeFromMainPackDlg2::finishMerge(TakeCardResult reply) {
  co_await presentTake(reply, {});
  UpdateItemList();
}

void TakeFromMainPackDlg2::onShuaXinBtn() {
  if (!canPayRefresh()) return toast.tip(TipKey::LacksFunds);
  sendRefresh(OfferOf::DeckBeforeRun);
}

void TakeFromMainPackDlg2::onCmdUpdateSkillSel(const RefreshOfferResult& reply) {
  // Both counters are stored before the result is looked at, so a refused refresh also brings the
  // lock and the price up to date.
  counters().flushSkLock = reply.lockState;
  counters().flushSkNum = reply.Count;
  switch (reply.result) {
    case RefreshOutcome::Done:
      // The selection is dropped first, because the new deal replaces the cells it refers to.
      clearSelection();
      return deal(true);
    case RefreshOutcome::LacksCrystals:
      return toast.tip(TipKey::LacksFunds);
    case RefreshOutcome::Refused:
      return toast.tip(kRefreshRefusedTip);
    default:
      return;
  }
}

// Only sends the request; the dialog closes when the reply arrives. With a free slot the player is
// asked first, and cancelling leaves the deck open.
void TakeFromMainPackDlg2::onStartBtn() {
  const auto start = [] { ask(StartRunFromDeck{}); };
  if (!IsHaveKongSkillBar()) return start();
  curDlg_.open<CommonDlg>(Shade::None, kFreeSlotQuestion, start, Callback{}, Buttons::ConfirmCancel);
}

}  // namespace app
