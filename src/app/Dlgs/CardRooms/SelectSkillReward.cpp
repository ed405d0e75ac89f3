#include "app/Dlgs/CardRooms/SelectSkillReward.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

/// Where the card of each place flies to, in that place.
constexpr Vec2 kFlightEnds[] = {{240, -400}, {20, -400}, {-120, -400}};
constexpr Vec2 kNameOffset{0, 82};

}  // namespace

void SelectSkillReward::show(Handle<RoomHost> host) {
  BaseDlg::show();
  host_ = std::move(host);
  addBackdrop();
  view_ = addLayout("ui/xuanzejinengUI.json");
  followItemCost(view_->text("cishu"), ItemId::Refresh, 1, kCostOnDark);
  view_->button("shauxin").onClick([this] {
    if (!flight_.active()) sendRefresh(OfferOf::Reward);
  });
  onAnswer<TakeCard>([this](const auto& take, const auto& reply) { onTaken(int(take.index), reply); });
  onAnswer<RefreshOffer>([this](const auto&, const auto& reply) { onRefreshed(reply); },
                         ListenOrder::LaterScreens);
  showOffers();
}

void SelectSkillReward::showOffers() {
  // It has no close button, so without an offer it would never end.
  if (!isAnyCardOffered()) return close();
  const std::vector<int>& offers = playerdata.pveMapInfo.skillIds;
  for (int place = 1; place <= std::ssize(kFlightEnds); ++place) {
    Panel& holder = view_->panel(concat("ka", place));
    holder.removeChildren();
    if (place > std::ssize(offers) || offers[place - 1] <= 0) continue;
    const auto tap = [this, place](CardCell& cell) { OpenSkillCard(cell, place); };
    holder.add<SkUnit>(CardUse::Pick, Card{offers[place - 1]}, tap).center();
  }
}

void SelectSkillReward::OpenSkillCard(CardCell& cell, int place) {
  if (flight_.active() || isOfferPending()) return;
  selected_.select(cell);
  curDlg_.open<SkCardDlg>(Shade::Dark, CardDetail{CardUse::Pick, cell.card(), place}, *this).onClosed([this] {
    selected_.clear();
  });
}

void SelectSkillReward::SendDuiHuanSkill(int nindex, int skillID) {
  sendTake(nindex, skillID);
}

void SelectSkillReward::onTaken(int place, const TakeCardResult& reply) {
  if (place < 1 || place > std::ssize(kFlightEnds)) return;
  const auto outcome = reply.result;
  if (outcome == TakeOutcome::LacksCrystals) toast.tip(TipKey::LacksFunds);
  if (!isRefusal(outcome)) flight_ = flyAway(place, reply.skillID);
}

Task SelectSkillReward::flyAway(int place, int skillID) {
  const Vec2 end = kFlightEnds[place - 1];
  if (selected_)
    co_await perform(*selected_,
                     sequence(scaleTo(0.1, 1.2), delay(0.1), together(moveTo(0.3, end), scaleTo(0.3, 0.4))));
  if (const auto skill = config.find<SkillRow>(skillID))
    host_->showDropName(skill->name, view_->panel(concat("ka", place)).toScreen(end) + kNameOffset,
                        kCardNameColor);
  host_->update_skshow();
  CloseDlg();
}

void SelectSkillReward::onRefreshed(const RefreshOfferResult& reply) {
  if (reply.result == RefreshOutcome::Done) {
    showOffers();
  } else if (reply.result == RefreshOutcome::NoItem) {
    curDlg_.open<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Refresh);
  }
}

}  // namespace app
