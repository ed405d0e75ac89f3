/*
 * Animates card backs in two passes. dealCards first brings a back to the places, by flight from
 * the pile or by a clip on the spot, and lays it face down; then it turns the cards in the same
 * order. Places are held by handles, since they may go while the animation waits.
 */
#include "app/Dlgs/Controls/CardBack.h"

#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kBackOrder = 30;
constexpr double kBetweenCards = 0.1;
constexpr double kFlightSeconds = 0.2;
constexpr double kScaleOnPile = 0.2;

Task playBack(Node& place, std::string_view clip) {
  return playEffect(place, EffectId::CardBack, {.clip = clip, .order = kBackOrder});
}

Task flyIn(Node& table, Vec2 pile, const Node& place) {
  Task landed;
  // Scales the back as the place is scaled on screen: a place 100 wide that takes up 60 ends at
  // 0.6. The lower bound of 1 avoids dividing by zero.
  const double endScale = place.screenBox().size.x / std::max(place.size().x, 1.0);
  Effect& back =
      addEffect(table, EffectId::CardBack,
                {.clip = "daiji", .at = table.fromScreen(pile), .order = kBackOrder, .scale = kScaleOnPile});
  back.run(sequence(together(moveTo(kFlightSeconds, table.placeOf(place)), scaleTo(kFlightSeconds, endScale)),
                    removeSelf(), call(landed.done())));
  return landed;
}

Task arrive(Node& table, Handle<Node> place, std::optional<Vec2> pile) {
  if (!place) co_return;
  co_await (pile ? flyIn(table, *pile, *place) : playBack(*place, "chuxian"));
  // Checked again, as the place may have been removed during the wait.
  if (place) layFaceDown(*place);
}

}  // namespace

void layFaceDown(Node& place) {
  switchEffect(place, EffectId::CardBack, true,
               {.clip = "daiji", .order = kBackOrder, .loop = Loop::Forever});
}

Task turnFaceUp(Node& place, std::function<void()> showFace) {
  // The looping back must go first, or it would stay over the turning clip and the face.
  switchEffect(place, EffectId::CardBack, false);
  co_await playBack(place, "fanzhuang");
  showFace();
  co_await playBack(place, "shanguang");
}

Task dealCards(Node& table, Deal deal) {
  const int count = int(deal.places.size());
  for (int card = 0; card < count; ++card) {
    Task arrived = arrive(table, deal.places[card], deal.pile);
    // The last arrival alone is awaited; the others overlap. Three cards from a pile start at 0,
    // 0.1 and 0.2 seconds, and the last lands at 0.4, before any is turned.
    if (card + 1 < count) {
      co_await seconds(kBetweenCards);
    } else {
      co_await arrived;
    }
  }
  for (int card = 0; card < count; ++card) {
    const Handle<Node> place = deal.places[card];
    if (!place) continue;
    place->removeChildren();
    Task turned = turnFaceUp(*place, table.whileAlive([showFace = deal.showFace, card] { showFace(card); }));
    if (card + 1 < count) {
      co_await seconds(kBetweenCards);
    } else {
      co_await turned;
    }
  }
}

}  // namespace app
