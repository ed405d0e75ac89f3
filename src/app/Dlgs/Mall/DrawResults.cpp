/*
 * Queues the results of draws and shows them one at a time. The front of results_ is the one on
 * show: present starts it if nothing stood before it, and dismiss clears it and moves on to the
 * next. A show is a task that runs on a node under "texiao" and on the nodes in places_, so both
 * must be removed to end it.
 */
#include "app/Dlgs/Mall/DrawResults.h"

#include <algorithm>

#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Dlgs/Controls/CardBack.h"
#include "app/Dlgs/Items/BoxItemUnit.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kMostCards = 10;
// A lone card goes to this holder instead of the first.
constexpr int kSingleHolder = 11;
constexpr int kRays = dbEID::ID_290;
constexpr Vec2 kRaysFromCenter = {0, -40};

/// The show ends with `table`.
Task playShow(Node& table, Deal deal, Handle<Node> okButton) {
  co_await playEffect(table, kRays, {.clip = "kaishi", .at = kRaysFromCenter});
  addEffect(table, kRays, {.clip = "chixu", .at = kRaysFromCenter, .loop = Loop::Forever});
  co_await dealCards(table, deal);
  // The button appears only after the deal; the handle is tested because the panel may have gone
  // meanwhile.
  if (okButton) okButton->setVisible(true);
}

}  // namespace

DrawResults::DrawResults(Node& mall, Widget& panel, std::function<void()> confirmed)
    : mall_(mall), panel_(panel) {
  panel.button("queding").onClick([this, confirmed = std::move(confirmed)] {
    soundhelper.simplePlayEffect(SoundId::Back);
    dismiss();
    confirmed();
  });
}

void DrawResults::present(std::vector<RewardItem> items) {
  results_.push_back(std::move(items));
  // A longer queue means that a show is already on, and dismiss will get to this result.
  if (results_.size() == 1) showFirst();
}

void DrawResults::dismiss() {
  // An empty queue must not reach pop_front.
  if (!isShowing()) return;
  panel_.setVisible(false);
  // Hidden here because showFirst doesn't do it, and the next show must begin without the button.
  panel_.widget("queding").setVisible(false);
  panel_.widget("texiao").removeChildren();
  for (Handle<Node>& place : places_) place.remove();
  places_.clear();

  // Popped after the nodes are gone, since showFace reads the front result.
  results_.pop_front();
  if (isShowing()) showFirst();
}

void DrawResults::showFirst() {
  // A result of 12 gets ten cards.
  const int cards = std::min(int(results_.front().size()), kMostCards);
  panel_.setVisible(true);
  // The show runs on nodes of its own, so that removing them stops all of its steps.
  for (int card = 1; card <= cards; ++card)
    places_.push_back(
        panel_.widget(concat("weizhi", cards == 1 ? kSingleHolder : card)).add<Node>().center());
  const auto showFace = [this](int card) {
    // Here cards count from 0, while holder names count from 1: card 0 of several lies in
    // "weizhi1".
    const RewardItem reward = results_.front()[card];
    places_[card]->add<BoxItemUnit>(reward).center().onTap(
        [this, reward] { showRewardDetail(reward, mall_); });
  };
  playShow(panel_.widget("texiao").add<Node>().center(), {places_, showFace}, panel_.widget("queding"));
}

}  // namespace app
