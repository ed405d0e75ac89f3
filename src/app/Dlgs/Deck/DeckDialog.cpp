/*
 * Runs the screen that shows the pack, the deck and a deal of offers, and keeps them in step with
 * the server's replies. A tap leads to `OpenSkillCard`; a subclass selects the cell and opens its
 * detail, whose buttons come back through the `Send...` methods. These clear the selection and
 * send a request, and the reply then redraws what changed. `offers()` dereferences the current
 * deal, so `newDeal` has to run before a detail is opened or the pack is updated.
 */
#include "app/Dlgs/Deck/DeckDialog.h"

#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/ComTipDlg.h"
#include "app/Dlgs/Deck/DeckRules.h"
#include "app/Dlgs/RunCells/HeroBuffUnit.h"
#include "app/Toast/Toast.h"

namespace app {

namespace {

constexpr double kFlightSeconds = 0.3;
constexpr Vec2 kIntoPack{330, 200};  ///< where in the pack a taken card lands
constexpr int kFlightOrder = 2;      ///< over the deal, under a spotlight
constexpr int kDealOrder = 1;

/// The lower left corner of an icon in the row of set bonuses.
Vec2 bonusPlace(int index, int count) {
  // Icons stand 80 apart, and the row moves 35 to the left for each one, which keeps it centred.
  // Three icons start at x = 225, 305 and 385.
  return {330.0 - count * 35 + index * 80, 5};
}

}  // namespace

void DeckDialog::show(const Form& form) {
  BaseDlg::show();
  form_ = form;
  view_ = addLayout(form.layout);
  Panel& holder = view().panel("kabao");
  pack_ = holder.add<CardGrid>(holder.size(), CardUse::Pack, cardTap(), form.face);
  pack_->show(learnedCards());
  pack_->slideIn();
  InitkazuUI();
  InitKazuBuffUI();

  // The server may also change the pack by itself. That passes for the reply to a take which is under way,
  // and the card comes when nobody waits for it.
  listen<TakeCardResult>([this](const TakeCardResult& reply) {
    if (!listens_) return;
    showPackChange(reply.result);
    if (levelAfter(reply.result) > 0 && !pendingRequests.isAnswered<TakeCard>()) onTaken({}, reply);
  });
  hear<EquipCard>([this](const auto&, const auto& reply) { onEquipped(reply); });
  hear<TakeCard>([this](const auto& request, const auto& reply) { onTaken(request, reply); });
}

std::vector<int> DeckDialog::countedSkills() const {
  return deckSkills();
}

CardCell::Tap DeckDialog::cardTap() {
  return [this](CardCell& cell) {
    // While `presentTake` runs, taps do nothing, so no detail opens over the flying card or the
    // merge views.
    if (!flyCard_) OpenSkillCard(cell);
  };
}

CardCell& DeckDialog::addCell(Node& holder, CardUse use, const Card& card) {
  CardCell& cell = holder.adopt(makeCardCell(form_.face, use, card, cardTap()));
  cell.center();
  return cell;
}

CardCell* DeckDialog::AddXuanKaDlg(Node& place, int skillID) {
  CardCell& cell = addCell(place, CardUse::Offer, {skillID});
  cell.setKeHeChengFlag(GetSkillCount(learnedCards(), skillID));
  return &cell;
}

void DeckDialog::InitkazuUI() {
  const auto hero = herodatamgr.currentHero();
  for (int slot = 1; slot <= kDeckSlots; ++slot) {
    Widget& holder = view().widget(concat("kacao", slot));
    holder.removeChildren();
    const auto* entry = playerdata.pveMapInfo.skillBar.find(slot);
    // The holder is already cleared, so an empty slot, or a missing hero, leaves it without a
    // cell.
    if (!entry || !*entry || !hero) continue;
    const auto card = hero->getZbSkill((*entry)->skillID, slot);
    // If the hero does not have the skill in this slot, an empty card stands in the deck.
    addCell(holder, CardUse::Deck, card ? Card::of(*card) : Card{});
  }
}

void DeckDialog::InitKazuBuffUI() {
  Panel& row = view().panel("buff1");
  row.removeChildren();
  const auto clickUiBuff = [this](const tagBuff& bonus) {
    bonusTip_.open<ComTipDlg>(Shade::None, ComTipDlg::Kind::CardSetBuff, bonus);
  };
  const std::vector<tagBuff> bonuses = setBonuses(countedSkills(), form_.tiers);
  for (int index = 0; const tagBuff& bonus : bonuses)
    row.add<HeroBuffUnit>(bonus, clickUiBuff)
        .setAnchor({0, 0})
        .setPosition(bonusPlace(index++, int(bonuses.size())));
}

int DeckDialog::getKazuBuffById(int buffId) const {
  // `buffCd` is read here as a number of cards, which `tierOfCount` turns into the tier for this
  // dialog's form. A bonus that the deck does not have gives 0.
  for (const tagBuff& bonus : setBonuses(countedSkills(), form_.tiers))
    if (bonus.buffId == buffId) return tierOfCount(bonus.buffCd, form_.tiers);
  return 0;
}

void DeckDialog::UpdateItemList() {
  const std::vector<Card> cards = learnedCards();
  pack_->update(cards);
  offers().markMerges(cards);
}

OfferDeal& DeckDialog::newDeal(std::string_view prefix, int slots) {
  // The cell of a discarded offer is gone, while its detail may be open.
  if (!selected_ || selected_->use() == CardUse::Offer) clearSelection();
  // The old deal is a child of the dialog and has nodes in the slots. Merely pointing `offers_` at
  // a new deal would leave both on the screen.
  if (offers_) offers_->sweep();
  std::vector<Handle<Node>> places;
  for (int slot = 1; slot <= slots; ++slot) places.emplace_back(view().widget(concat(prefix, slot)));
  const auto addOffer = [this](Node& place, int skillID) { return AddXuanKaDlg(place, skillID); };
  offers_ = adopt(make<OfferDeal>(places, playerdata.pveMapInfo.skillIds, addOffer), kDealOrder);
  return offers();
}

// Clearing first takes the mark off the previous cell and closes its detail, so at most one cell
// is marked.
void DeckDialog::select(CardCell& cell) {
  clearSelection();
  selected_ = cell;
  cell.setSelectFlag(true);
}

void DeckDialog::openDetail(bool model) {
  if (!selected_) return;
  const Card& card = selected_->card();
  // Nothing can be done with the skill of the profession.
  const bool isFixed = selected_->use() == CardUse::Deck && !card.inDeck();
  const CardDetail detail{.use = isFixed ? CardUse::Merged : selected_->use(),
                          .card = card,
                          .nindex = offers().placeOfCell(*selected_),
                          .model = model};
  detail_.open<SkCardDlg>(Shade::Dark, detail, *this).onClosed([this] { clearSelection(); });
}

void DeckDialog::clearSelection() {
  detail_.close();
  // The handle is emptied before the cell is touched, so a further call, such as the one from the
  // detail's `onClosed`, finds no cell to change. If the cell has been removed meanwhile, only the
  // detail is closed.
  if (const auto cell = std::exchange(selected_, {})) {
    cell->setSelectFlag(false);
    cell->setNewFlag(false);
  }
}

void DeckDialog::SendZhuangBeiSkill(const Card& card) {
  clearSelection();
  sendEquip(card);
}

void DeckDialog::SendXieXiaSkill(const Card& card) {
  clearSelection();
  sendUnequip(card);
}

void DeckDialog::SendSellSkill(const Card& card) {
  clearSelection();
  sendSell(card);
}

void DeckDialog::SendDuiHuanSkill(int nindex, int skillID) {
  // Must be read before `clearSelection` empties the handle. If the offer's cell has gone while
  // its detail was open, no request is sent for it.
  const bool stillOffered = bool(selected_);
  clearSelection();
  if (stillOffered) sendTake(nindex, skillID);
}

void DeckDialog::onEquipped(const EquipCardResult& reply) {
  using enum EquipCardOutcome;
  if (reply.result == Refused || reply.result == Refused2) toast.say("现在不能调整这张技能卡");
  if (reply.result != Done) return;
  clearSelection();
  InitkazuUI();
  InitKazuBuffUI();
  for (const Card& card : learnedCards()) {
    // The reply's `skillID` is compared with `onlyID`: it names one owned card, not a kind of
    // skill, so other copies in the pack keep their cells as they are.
    if (card.onlyID != reply.skillID) continue;
    if (CardCell* cell = pack_->cellOf(card.onlyID)) cell->updateInfo(card);
  }
  onDeckChanged();
}

Task DeckDialog::presentTake(TakeCardResult reply, Card flying) {
  flyCard_ = true;
  clearSelection();
  // This empties the place but keeps its node, which `slotAt` then returns as the start of the
  // flight. For an index outside the deal there is no flight, and the merge views follow directly.
  offers().take(reply.index);
  offers().markMerges(learnedCards());
  if (Node* slot = offers().slotAt(reply.index)) {
    Node& card = slot->adopt(makeCardCell(form_.face, CardUse::Deck, flying)).center();
    // The card leaves the slot for the dialog itself, where its order 2 puts it above the deal at
    // order 1. The target below is therefore in the dialog's coordinates.
    card.moveInto(*this, kFlightOrder);
    const Vec2 target = placeOf(view().panel("kabao"), {0, 0}) + kIntoPack;
    co_await perform(card, together(moveTo(kFlightSeconds, target), scaleTo(kFlightSeconds, 0)));
    card.remove();
  }
  co_await showMergeViews(*this, reply.skillID, levelAfter(reply.result));
  // Reset only after the merge views, so taps stay blocked through the whole presentation.
  flyCard_ = false;
}

void DeckDialog::showPackChange(TakeOutcome outcome) {
  if (outcome != TakeOutcome::PackChanged && outcome != TakeOutcome::Sold) return;
  clearSelection();
  // The deck and its bonuses are redrawn only while their page is open; the pack is updated in
  // either case.
  if (curTabIndex() == DeckPage) {
    InitkazuUI();
    InitKazuBuffUI();
  }
  UpdateItemList();
}

}  // namespace app
