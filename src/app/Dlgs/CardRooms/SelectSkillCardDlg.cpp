/*
 * Lets the player take one of the room's offers. In fixed mode the cards start face down,
 * startXipai turns them up, and a tap describes one and lets it be taken. In random mode they
 * start face up, startXipai shuffles them face down, and a tap picks blind. phase_ decides what
 * taps and answers do: askFor enters Asking, and the answer leads to refuse or to present, which
 * ends in finish and leave. A card keeps its index in cards_, while Lying::place says where it
 * lies.
 */
#include "app/Dlgs/CardRooms/SelectSkillCardDlg.h"

#include <algorithm>
#include <numeric>

#include "app/Base/Ask.h"
#include "app/Common/GameHelper.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Media/Visuals.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kTipsOrder = 300;

constexpr double kAppearDelay = 0.5;
constexpr double kStartDelay = 0.3;
constexpr double kBetweenTurns = 0.06;
constexpr double kGatherAt = 0.9;
constexpr double kMoveSeconds = 0.2;
constexpr double kGatheredSeconds = 0.5;
constexpr double kBetweenReveals = 0.1;
constexpr double kFinishDelay = 0.5;

Task slide(Node& card, const Node& target) {
  // The target may sit under another parent, so its position is converted to the coordinates of
  // the card's own parent.
  return perform(card, moveTo(kMoveSeconds, card.parent()->placeOf(target)));
}

}  // namespace

std::span<const SelectSkillCardDlg::Place> SelectSkillCardDlg::places() const {
  // The number beside each widget is the room cell from which finish lets the taken offer fly.
  static constexpr Place kShuffled[] = {{"weizhi1", 5}, {"weizhi2", 6}, {"weizhi3", 8}, {"weizhi4", 9}};
  static constexpr Place kFixed[] = {{"weizhi1", 5}, {"weizhi9", 7}, {"weizhi4", 9}};
  if (isRandom_) return kShuffled;
  return kFixed;
}

Widget& SelectSkillCardDlg::widgetAt(int place) const {
  return view_->widget(places()[place].widget);
}

void SelectSkillCardDlg::show(Handle<RoomHost> host, OfferKind kind, bool isRandom) {
  BaseDlg::show();
  host_ = std::move(host);
  isRandom_ = isRandom;
  view_ = addLayout("ui/fanzhuangbeiUI.json");
  layOut(roomOffers(kind, host_->puzzle()));
  appearAfter(kAppearDelay);
  onAnswer<TakeCard>([this](const auto&, const auto& reply) { onTakeCard(reply); });
  onAnswer<PickOffer>([this](const auto&, const auto& reply) { onPickOffer(reply); });
}

void SelectSkillCardDlg::layOut(const std::vector<RoomOffer>& offers) {
  // Offers beyond the places are not shown: there are four places in random mode and three in
  // fixed mode.
  for (int offer = 0; offer < std::min(std::ssize(offers), std::ssize(places())); ++offer) {
    OfferCard& card = widgetAt(offer).add<OfferCard>(offers[offer]);
    card.center();
    // The handler keeps the offer's index, not its place, so it still means the same card after
    // the shuffle.
    if (!card.isEmpty()) card.onClick([this, offer] { onCardTapped(offer); });
    if (!isRandom_) card.layFaceDown();
    cards_.push_back({card, offer});
  }
}

void SelectSkillCardDlg::startXipai() {
  if (!isRandom_) {
    turnAllUp();
  } else if (phase_ == Phase::Looking) {
    // Only reached while Looking, so a repeated call can't shuffle again.
    shuffle();
  }
}

Task SelectSkillCardDlg::turnAllUp() {
  co_await seconds(kStartDelay);
  for (const Lying& lying : cards_) {
    co_await seconds(kBetweenTurns);
    // The window goes on during the waits and finish may have removed a card, hence the check.
    if (lying.card) lying.card->turnFaceUp();
  }
}

Task SelectSkillCardDlg::shuffle() {
  phase_ = Phase::Busy;
  for (int number = 1; const Lying& lying : cards_)
    after(kStartDelay + kBetweenTurns * number++, [card = lying.card] { card->layFaceDown(); });
  // With four cards the last is laid down after 0.3 + 4 * 0.06 = 0.54 seconds, so gathering at 0.9
  // starts after that.
  co_await seconds(kGatherAt);
  for (const Lying& lying : cards_) slide(*lying.card, view_->widget("weizhi9"));
  co_await seconds(kMoveSeconds + kGatheredSeconds);

  std::vector<int> order(cards_.size());
  // Holds each place once, so shuffling it never sends two cards to the same place. With the order
  // 2, 0, 3, 1 the first card goes to place 2.
  std::iota(order.begin(), order.end(), 0);
  gamehelper::rand_shuff(order, int(order.size()));
  Task dealt;
  for (int offer = 0; Lying & lying : cards_) {
    lying.place = order[offer++];
    // Comes before slide, which measures the target from the card's parent at that moment.
    lying.card->moveInto(widgetAt(lying.place));
    dealt = slide(*lying.card, widgetAt(lying.place));
  }
  // The slides start together and last equally long, so waiting for the last one is enough.
  co_await dealt;
  phase_ = Phase::Blind;
}

void SelectSkillCardDlg::onCardTapped(int offer) {
  if (phase_ == Phase::Looking) {
    select(offer);
    describe(offer, !isRandom_);
  } else if (phase_ == Phase::Blind) {
    pickBlind(offer);
  } else if (phase_ == Phase::Refused && offer == picked_) {
    // The refused card already lies face up, so it alone can be asked for again; the others stay
    // hidden.
    askFor(offer);
  }
}

void SelectSkillCardDlg::select(std::optional<int> offer) {
  // An empty optional equals no index, so select({}) clears the marks.
  for (int index = 0; const Lying& lying : cards_) lying.card->setSelected(index++ == offer);
}

// Ends when the player has closed the description.
Task SelectSkillCardDlg::describe(int offer, bool mayTake) {
  const RoomOffer& shown = cards_[offer].card->offer();
  Task closed;
  if (shown.kind == OfferKind::SkillCard) {
    // Passes the number counted from 1, which SendDuiHuanSkill turns back into an index: offer 2
    // goes out as 3 and returns as 2.
    const CardDetail detail{mayTake ? CardUse::Pick : CardUse::View, {shown.id}, offer + 1};
    detail_.open<SkCardDlg>(Shade::Dark, detail, *this).onClosed(closed.done());
  } else {
    Layout& overlay = addOverlay(*this, kTipsOrder);
    overlay.adopt(makeDescription(shown)).center().setTouchable(false);
    tapToClose(overlay, closed.done());
    overlay.button("huode").setVisible(mayTake).onClick([this, &overlay, offer] {
      overlay.remove();
      askFor(offer);
    });
  }
  // If the player took the offer, askFor has already left Looking and the mark stays. It is
  // cleared only when the description was closed without a choice.
  if (co_await closed && phase_ == Phase::Looking) select({});
}

void SelectSkillCardDlg::SendDuiHuanSkill(int nindex, int) {
  askFor(nindex - 1);
}

Task SelectSkillCardDlg::pickBlind(int offer) {
  // Blocks further taps while the card turns; askFor then moves on to Asking.
  phase_ = Phase::Busy;
  select(offer);
  co_await cards_[offer].card->turnFaceUp();
  askFor(offer);
}

void SelectSkillCardDlg::askFor(int offer) {
  // Set before sending, because the answer handlers drop what arrives in another phase.
  phase_ = Phase::Asking;
  picked_ = offer;
  const RoomOffer& picked = cards_[offer].card->offer();
  const bool sent =
      picked.kind == OfferKind::SkillCard ? sendTake(offer + 1, picked.id) : ask(PickOffer{offer + 1});
  // No answer will come for a request that was not sent, so the phase must not stay at Asking.
  if (!sent) refuse(/*mayAskAgain=*/true);
}

void SelectSkillCardDlg::onTakeCard(const TakeCardResult& reply) {
  if (phase_ != Phase::Asking) return;
  const auto outcome = reply.result;
  if (outcome == TakeOutcome::LacksCrystals) toast.tip(TipKey::LacksFunds);
  // Lacking crystals is something the player can remedy, so only that refusal lets the same card
  // be asked for again.
  if (isRefusal(outcome)) return refuse(outcome == TakeOutcome::LacksCrystals);
  present();
}

void SelectSkillCardDlg::onPickOffer(const PickOfferResult& reply) {
  if (phase_ != Phase::Asking) return;
  using enum PickOutcome;
  if (reply.result == NoRoom) host_->showPackFull();
  // Likewise, only a full pack allows another request for the same offer.
  if (reply.result != Taken) return refuse(reply.result == NoRoom);
  present();
}

void SelectSkillCardDlg::refuse(bool mayAskAgain) {
  // Fixed mode returns to free choice. In random mode the pick stands: Refused accepts a tap on
  // that card alone, and Busy accepts none.
  phase_ = !isRandom_ ? Phase::Looking : mayAskAgain ? Phase::Refused : Phase::Busy;
}

Task SelectSkillCardDlg::present() {
  phase_ = Phase::Busy;
  if (isRandom_) {
    // The blind pick is described only now, without the button for taking it, and the other cards
    // are turned up after the player closes it.
    co_await describe(picked_, false);
    co_await reveal();
  }
  co_await finish();
}

Task SelectSkillCardDlg::reveal() {
  Task turned;
  for (int place = 0; place < std::ssize(cards_); ++place) {
    if (place > 0) co_await seconds(kBetweenReveals);
    // Goes by place and not by index, since after the shuffle the two differ. The places are a
    // permutation of the indexes, so there is a card for each.
    const auto lying = std::ranges::find(cards_, place, &Lying::place);
    // pickBlind has already turned the picked card up, so its place gets an empty task.
    turned = place == cards_[picked_].place ? Task() : lying->card->turnFaceUp();
  }
  co_await turned;
}

Task SelectSkillCardDlg::finish() {
  // From here CloseDlg does nothing, so the flight can't be cut short; finish calls leave itself.
  phase_ = Phase::Finishing;
  co_await seconds(kFinishDelay);
  for (const Lying& other : cards_) {
    if (&other == &cards_[picked_]) continue;
    Widget& place = widgetAt(other.place);
    playEffect(place, EffectId::Puff, {.at = Vec2{place.size().x / 2, 0}, .order = 1},
               [card = other.card]() mutable { card.remove(); });
  }

  Lying& taken = cards_[picked_];
  // Copied, because the card is removed before the offer is used.
  const RoomOffer offer = taken.card->offer();
  const Vec2 from = host_->placeOfCell(places()[taken.place].grid);
  taken.card.remove();
  if (offer.kind == OfferKind::SkillCard) {
    NodePtr<> card = makeIcon(offer);
    // Gives the new icon the scale of the place, so that it starts at the size of the card it
    // replaces.
    card->setScale(widgetAt(taken.place).scale());
    co_await host_->dropFlyAni(std::move(card), from, offer.name);
  } else if (!offer.picture.empty()) {
    // An offer without a picture doesn't fly, and the window goes straight on to leave.
    co_await host_->dropFlyAni(offer.picture, from, offer.name, offer.rarity);
  }
  leave();
}

void SelectSkillCardDlg::CloseDlg() {
  if (phase_ != Phase::Finishing) leave();
}

void SelectSkillCardDlg::leave() {
  // Closing is possible without a host, and then there is no hint to show.
  if (host_) host_->AddTipEffect(RoomHint::Leave);
  close();
}

}  // namespace app
