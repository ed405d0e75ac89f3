/*
 * Runs the game of pairs. A tap turns a card up and asks the server; a first card or a mismatch
 * comes back through onTurned, a match as a TakeCardResult through presentPair. The puzzle's
 * gridNO is the card that already lies open, turned_ the one just asked about. countFlip closes a
 * flip: it clears turned_, lowers nCount and allows taps again, and once no flips are left endGame
 * clears the table.
 */
#include "app/Dlgs/CardRooms/DuiPenSkillCardDlg.h"

#include "app/Base/Ask.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/TianfuUnit.h"
#include "app/Media/Visuals.h"
#include "app/Network/messages/Run.h"

namespace app {

namespace {

constexpr int kFlipsPerTry = 2;
constexpr int kFlipsOfNewGame = 2 * kFlipsPerTry;
constexpr double kAppearDelay = 0.3;
constexpr double kNoPairSeconds = 0.3;
constexpr double kFlightSeconds = 0.4;
constexpr double kBetweenVanishing = 0.2;
constexpr double kEndDelay = 0.4;

}  // namespace

void DuiPenSkillCardDlg::show(Handle<RoomHost> host) {
  BaseDlg::show();
  host_ = std::move(host);
  view_ = addLayout("ui/fanzhuangbeiUI.json");
  layOut();
  // A new game has 4 flips and waits for startXipai. One that is resumed with fewer, say 3, can be
  // tapped at once.
  clickable_ = host_->puzzle().nCount < kFlipsOfNewGame;
  showFlipsLeft();
  appearAfter(kAppearDelay);
  onAnswer<TurnPairCard>([this](const auto&, const auto& reply) { onTurned(reply); });
  listen<TakeCardResult>([this](const TakeCardResult& reply) { presentPair(reply); });
}

CardCell* DuiPenSkillCardDlg::cardAt(int slot) const {
  return slot >= 1 && slot <= kSlots ? cards_[slot - 1].get() : nullptr;
}

Widget& DuiPenSkillCardDlg::placeAt(int slot) const {
  return view_->widget(concat("weizhi", slot));
}

void DuiPenSkillCardDlg::layOut() {
  const ElementState& game = host_->puzzle();
  for (int slot = 1; slot <= std::min<int>(kSlots, game.elemParams.size()); ++slot) {
    const int skillID = game.elemParams[slot - 1];
    // A 0 marks a place whose card was won; removePair writes it.
    if (skillID == 0) continue;
    auto& card = placeAt(slot).add<TianfuUnit>(CardUse::Pack, Card{skillID});
    card.center().onClick([this, slot] { OpenTianfuInfo(slot); });
    // The card that the puzzle records as open stays face up, so a try that was begun can go on
    // when the window is shown again.
    if (slot != game.gridNO) card.layFaceDown();
    cards_[slot - 1] = card;
  }
}

Task DuiPenSkillCardDlg::OpenTianfuInfo(int slot) {
  if (pendingRequests.has<TurnPairCard>()) co_return;
  if (!clickable_ || host_->puzzle().nCount <= 0 || slot == host_->puzzle().gridNO) co_return;
  // Locks the cards before the wait, or a second one could be tapped while this one is still
  // turning.
  clickable_ = false;
  co_await cardAt(slot)->turnFaceUp();
  // Must be set before the answer arrives: onTurned and presentPair ignore answers while it is 0.
  turned_ = slot;
  ask(TurnPairCard{slot});
}

void DuiPenSkillCardDlg::onTurned(const TurnPairCardResult& reply) {
  if (turned_ == 0) return;
  if (reply.result == PairOutcome::FirstCard) {
    host_->puzzle().gridNO = turned_;
    countFlip();
  } else if (reply.result == PairOutcome::NoPair) {
    turnBothDown();
  }
}

Task DuiPenSkillCardDlg::turnBothDown() {
  co_await seconds(kNoPairSeconds);
  // The exchange clears gridNO and still hands its old slot to the loop, so both cards are laid
  // down and the next flip counts as a first card.
  for (const int slot : {std::exchange(host_->puzzle().gridNO, kNoGrid), turned_})
    if (CardCell* card = cardAt(slot)) card->layFaceDown();
  countFlip();
}

Task DuiPenSkillCardDlg::presentPair(TakeCardResult reply) {
  const CardCell* matched = turned_ != 0 ? cardAt(reply.index) : nullptr;
  if (!matched) co_return;
  // Copied, so that it stays valid through the waits below.
  const Card won = matched->card();
  Task closed;
  detail_.open<SkCardDlg>(Shade::Dark, CardDetail{CardUse::View, won}).onClosed(closed.done());
  co_await closed;
  const int level = levelAfter(reply.result);
  if (level == 0) co_return;

  // A blank card flies to the pack in place of the won one, shrinking to a tenth. The pair itself
  // stays on the table until removePair.
  Node& blank = add<TianfuUnit>().setAnchor({0.5, 0.5}).setPosition(placeOf(placeAt(reply.index)));
  co_await perform(blank, together(moveTo(kFlightSeconds, fromScreen(host_->getCardBagPos())),
                                   scaleTo(kFlightSeconds, 0.1)));
  blank.remove();
  host_->update_skshow();
  co_await showMergeViews(*this, won.skillID, level);
  co_await removePair();
}

Task DuiPenSkillCardDlg::removePair() {
  // Read before the first wait and kept, because gridNO is reset at the end.
  const int first = host_->puzzle().gridNO;
  vanish(first);
  co_await seconds(kBetweenVanishing);
  co_await vanish(turned_);
  ElementState& game = host_->puzzle();
  // Empties both places in the puzzle, so that layOut puts no cards there next time. The range
  // check guards the index when gridNO names no slot.
  for (const int slot : {first, turned_})
    if (slot >= 1 && slot <= std::ssize(game.elemParams)) game.elemParams[slot - 1] = 0;
  game.gridNO = kNoGrid;
  countFlip();
}

Task DuiPenSkillCardDlg::vanish(int slot) {
  // A slot without a card gives an empty task, so callers need no check of their own.
  if (!cardAt(slot)) return {};
  cardAt(slot)->remove();
  Widget& place = placeAt(slot);
  // Plays on the place, since the card has just been removed.
  return playEffect(place, EffectId::Puff, {.at = Vec2{place.size().x / 2, 0}});
}

void DuiPenSkillCardDlg::countFlip() {
  turned_ = 0;
  // This also happens after the last flip; OpenTianfuInfo then refuses taps because nCount is 0.
  clickable_ = true;
  --host_->puzzle().nCount;
  showFlipsLeft();
}

void DuiPenSkillCardDlg::showFlipsLeft() {
  const int flips = host_->puzzle().nCount;
  // 4 or 3 flips left make two tries, 2 or 1 make one.
  const int tries = flips > kFlipsPerTry ? 2 : 1;
  if (flips > 0) return host_->AddTishiTxtNum(tries);
  endGame();
}

Task DuiPenSkillCardDlg::endGame() {
  co_await seconds(kEndDelay);
  host_->RemovenTishiTxtNum();
  host_->puzzle().isOpened = 1;
  std::optional<Task> last;
  for (int slot = 1; slot <= kSlots; ++slot) {
    if (!cardAt(slot)) continue;
    // Waits only between cards, so the first goes at once. The effect of the last one is awaited
    // below, before the window closes.
    if (last) co_await seconds(kBetweenVanishing);
    last = vanish(slot);
  }
  if (last) co_await *last;
  CloseDlg();
}

}  // namespace app
