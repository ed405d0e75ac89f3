/*
 * Shows the two month cards and sends their daily claims. The followed data drives the buttons,
 * the day counts and the badge on the tab, while a successful claim hands its rewards to the mall
 * for display.
 */
#include "app/Dlgs/Mall/MallMonthCards.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Network/messages/Mall.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kMonthCard = 1;
constexpr int kPremiumCard = 2;
constexpr int kDays = 30;

}  // namespace

MallMonthCards::MallMonthCards(ShopMallDlg& mall, Widget& body, Node& tabBadge)
    : body_(body), tabBadge_(tabBadge) {
  follow(*this, [this] { UpdateMonthCardPage(); });
  // The card number is also the suffix of its widgets: linqu1 and linqu2 here, jihuo and cishu in
  // showCard.
  for (const int card : {kMonthCard, kPremiumCard})
    body.button(concat("linqu", card)).onClick([card] { ask(ClaimMonthCard{card}); });
  onAnswer<ClaimMonthCard>([&mall](const auto&, const auto& reply) {
    if (reply.result == GiftOutcome::Claimed) mall.showRewards(reply.items);
  });
}

void MallMonthCards::UpdateMonthCardPage() {
  showCard(kMonthCard, playerdata.monthCardGetDays, claims::monthCard());
  showCard(kPremiumCard, playerdata.gaojiCardGetDays, claims::premiumCard());
  showBadge(tabBadge_, claims::monthCard() || claims::premiumCard());
}

void MallMonthCards::showCard(int card, int daysUsed, bool claimable) {
  // A negative count means that the card is not active, while 0 is an active card with no day
  // used.
  const bool active = daysUsed >= 0;
  body_.button(concat("linqu", card)).setUsable(claimable).setVisible(active);
  body_.widget(concat("jihuo", card)).setVisible(active);
  // With 12 days used this reads 18/30. For an inactive card the text is set too, but hidden.
  body_.text(concat("cishu", card)).set(kDays - daysUsed, "/", kDays).setVisible(active);
}

}  // namespace app
