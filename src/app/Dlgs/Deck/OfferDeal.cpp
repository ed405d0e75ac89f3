/*
 * Deals the run's offers into the slots of a dialog, turns them, and flies the remaining ones to
 * the discard pile. The ids, the place nodes and the cells are parallel lists, where place n has
 * index n - 1. `showFace` fills a place through the `AddCell` callback, whether the cards are laid
 * at once or turned in a deal. Cards in flight are children of the deal itself.
 */
#include "app/Dlgs/Deck/OfferDeal.h"

#include <algorithm>

#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Controls/CardBack.h"
#include "app/Dlgs/Deck/DeckRules.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kPileEffect = dbEID::ID_42;
constexpr int kPileEffectOrder = 30;
constexpr Vec2 kTopOfPile{25, 30};  ///< from the middle of its button
constexpr double kFlightsDelay = 0.2;
constexpr double kBetweenDiscards = 0.1;
constexpr double kDiscardSeconds = 0.2;
constexpr double kScaleOnPile = 0.2;

Task playOnPile(Node& pile, std::string_view clip) {
  return playEffect(pile, kPileEffect, {.clip = clip, .order = kPileEffectOrder});
}

Vec2 topOf(const Node& pile) {
  return pile.toScreen(pile.size() / 2) + kTopOfPile;
}

}  // namespace

OfferDeal::OfferDeal(const std::vector<Handle<Node>>& slots, std::vector<int> skillIDs, AddCell addCell)
    : skillIDs_(std::move(skillIDs)), addCell_(std::move(addCell)) {
  // Five ids and three slots make three places. The ids beyond them stay in the list but are not
  // shown.
  cells_.resize(std::min(slots.size(), skillIDs_.size()));
  for (size_t index = 0; index < cells_.size(); ++index)
    places_.emplace_back(slots[index]->add<Node>().setSize(slots[index]->size()));
}

void OfferDeal::sweep() {
  // The places are children of the dialog's slots, not of the deal, so removing the deal alone
  // would leave the cards lying there.
  for (Handle<Node>& place : places_) place.remove();
  remove();
}

void OfferDeal::layAtOnce() {
  for (int index = 0; index < std::ssize(places_); ++index) showFace(index);
}

Task OfferDeal::dealInPlace() {
  return turnCards({});
}

Task OfferDeal::dealFrom(Handle<Node> drawPile, Handle<Node> discardPile, bool reshuffles) {
  if (reshuffles) {
    // The draw waits for the reshuffle, which plays even if there are no cards to deal.
    co_await playOnPile(*discardPile, "huihou");
  } else if (places_.empty()) {
    co_return;
  }
  // Not awaited: the first card leaves 0.2 seconds after the clip starts, without waiting for its
  // end.
  playOnPile(*drawPile, "chupai");
  co_await seconds(kFlightsDelay);
  co_await turnCards(topOf(*drawPile));
}

Task OfferDeal::discardTo(Handle<Node> discardPile) {
  playOnPile(*discardPile, "qipai");
  for (int place = 1; has(place); ++place) {
    if (const CardCell* cell = cellAt(place)) {
      const Vec2 target = fromScreen(topOf(*discardPile));
      Node& flying = places_[place - 1]->add<SkUnit>(CardUse::Deck, cell->card()).center();
      // Has to come before `take`, which removes everything in the place and would take the flying
      // copy with it. It also makes the deal's own coordinates, in which `target` is given, the
      // right ones for the flight.
      flying.moveInto(*this);
      flying.run(sequence(together(moveTo(kDiscardSeconds, target), scaleTo(kDiscardSeconds, kScaleOnPile)),
                          removeSelf()));
      take(place);
    }
    // The pause also follows an empty place, so the rhythm stays the same when an offer has been
    // taken.
    co_await seconds(kBetweenDiscards);
  }
}

void OfferDeal::take(int place, bool leaveSlot) {
  if (!has(place)) return;
  places_[place - 1]->removeChildren();
  // A place that is taken before its card is turned then gets the cell of skill 0 instead of the
  // old offer.
  skillIDs_[place - 1] = 0;
  if (leaveSlot) showFace(place - 1);
}

void OfferDeal::markMerges(const std::vector<Card>& pack) {
  for (const Handle<CardCell>& cell : cells_)
    if (cell) cell->setKeHeChengFlag(GetSkillCount(pack, cell->card().skillID));
}

Node* OfferDeal::slotAt(int place) const {
  return has(place) ? places_[place - 1].get() : nullptr;
}

CardCell* OfferDeal::cellAt(int place) const {
  return has(place) ? cells_[place - 1].get() : nullptr;
}

int OfferDeal::placeOfCell(const CardCell& cell) const {
  // Removed cells leave empty handles in the list, so the places of the others do not shift.
  const auto found = std::ranges::find(cells_, &cell, &Handle<CardCell>::get);
  return found == cells_.end() ? 0 : int(found - cells_.begin()) + 1;
}

void OfferDeal::showFace(int index) {
  if (CardCell* cell = addCell_(*places_[index], skillIDs_[index])) cells_[index] = *cell;
}

Task OfferDeal::turnCards(std::optional<Vec2> pile) {
  return dealCards(*this, {places_, [this](int index) { showFace(index); }, pile});
}

}  // namespace app
