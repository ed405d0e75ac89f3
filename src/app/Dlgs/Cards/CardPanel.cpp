#include "app/Dlgs/Cards/CardPanel.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SkUnit1.h"
#include "app/Dlgs/Controls/SkippableEffects.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kMergeGlow = dbEID::ID_279;
constexpr int kGlowOrder = 300;
constexpr int kDeckPage = 2;

}  // namespace

CardPanel::CardPanel(const CardDetail& detail, Handle<CardHost> host, Call closed, Call acting)
    : detail_(detail),
      host_(std::move(host)),
      closed_(closed ? std::move(closed) : [] {}),
      acting_(std::move(acting)),
      view_(addLayout("ui/heidi2.json")) {}

Task CardPanel::open() {
  if (detail_.entrance == CardEntrance::Plain) {
    popIn(showCard());
    co_await seconds(kPopInSeconds);
    showSetBonuses();
  } else {
    co_await playMerge(detail_.entrance == CardEntrance::MergeToLevel2 ? "1-2" : "2-3");
    showCard();
    playEffect(*this, kMergeGlow, {.order = kGlowOrder});
  }
}

Task CardPanel::playMerge(std::string clip) {
  Task over;
  SkippableEffects::play(*this, {{kMergeEffect, clip}}, [done = over.done()](bool) { done(); });
  return over;
}

SkUnit1& CardPanel::addFace(Node& holder, const Card& card) {
  return holder.add<SkUnit1>(card);
}

int CardPanel::heroTier(int set, int) const {
  return tierOfHero(set);
}

Node& CardPanel::showCard() {
  showButtons();
  view_.show("dianji").onClick(closed_);
  return addFace(view_.panel("ka"), detail_.card).center();
}

void CardPanel::showSetBonuses() {
  const auto skill = config.find<SkillRow>(detail_.card.skillID);
  if (!skill) return;
  const auto reached = [this](int set, int buffId) {
    if (detail_.use > CardUse::Merged) return heroTier(set, buffId);
    return host_ ? host_->getKazuBuffById(buffId) : 0;
  };
  view_.panel("teshu").add<SetBonusPanel>(*skill, reached, wording()).center();
}

void CardPanel::showButtons() {
  const Card& card = detail_.card;
  switch (detail_.use) {
    case CardUse::Pack:
      return showPackButtons();
    case CardUse::Deck:
      offer("xiexia", [card](CardHost& host) { host.SendXieXiaSkill(card); });
      return;
    case CardUse::Offer:
    case CardUse::Pick:
      return showTakeButton();
    case CardUse::GiveAway:
      offer("xuanze", [card](CardHost& host) { host.sendGiveToSkill(card); });
      view_.show("quxiao").button("quxiao").onClick(closed_);
      return;
    default:
      return;
  }
}

void CardPanel::showPackButtons() {
  const Card& card = detail_.card;
  if (!host_ || (detail_.model && host_->curTabIndex() != kDeckPage)) return;
  if (card.inDeck()) {
    offer("xiexia", [card](CardHost& host) { host.SendXieXiaSkill(card); });
  } else if (const DeckRoom room = host_->CanZhuangBeiSkillBar(card.skillID); room == DeckRoom::Free) {
    offer("zhuangbei", [card](CardHost& host) { host.SendZhuangBeiSkill(card); });
  } else if (room == DeckRoom::SkillInDeck) {
    view_.show("Image_9");
  }
  if (detail_.model) return;
  offer("chushou", [card](CardHost& host) { host.SendSellSkill(card); });
  view_.text("txt_0").set(cardPrice(card.skillID).value_or(0));
}

void CardPanel::showTakeButton() {
  const int skillID = detail_.card.skillID;
  const auto take = [skillID, place = detail_.nindex](CardHost& host) {
    host.SendDuiHuanSkill(place, skillID);
  };
  const auto crystals = playerdata.roleInfo.basicInfo.bs;
  if (detail_.use == CardUse::Pick || detail_.model) {
    offer("huode", take).setUsable(detail_.use == CardUse::Pick || crystals > 0);
    return;
  }
  const std::optional<int> price = cardPrice(skillID);
  offer("duihuan", take).setUsable(price && *price <= crystals);
  if (price) view_.text("txt").set(*price);
}

Button& CardPanel::offer(std::string_view name, std::function<void(CardHost&)> action) {
  Button& button = view_.show(name).button(name);
  button.onClick([this, action = std::move(action)] {
    if (std::exchange(acted_, true)) return;
    if (acting_) acting_();
    if (host_) action(*host_);
  });
  return button;
}

}  // namespace app
