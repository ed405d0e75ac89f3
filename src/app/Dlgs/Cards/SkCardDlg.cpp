#include "app/Dlgs/Cards/SkCardDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Visuals.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SetBonus.h"
#include "app/Dlgs/Cards/SetBonusPanel.h"
#include "app/Dlgs/Cards/SkUnit1.h"
#include "app/Dlgs/Controls/SkippableEffects.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kMergeEffect = dbEID::ID_278;
constexpr int kMergeGlow = dbEID::ID_279;
constexpr int kGlowOrder = 300;
constexpr double kBonusDelay = 0.2;
constexpr double kBetweenMerges = 0.1;
constexpr int kDeckPage = 2;

Task showMergeView(DlgSlot& slot, int skillID, int level, CardEntrance entrance) {
  Task closed;
  const CardDetail detail{.use = CardUse::Merged, .card = {skillID, level}, .entrance = entrance};
  slot.open<SkCardDlg>(Shade::Dark, detail).onClosed(closed.done());
  return closed;
}

}  // namespace

void SkCardDlg::show(const CardDetail& detail, Handle<CardHost> host) {
  BaseDlg::show();
  detail_ = detail;
  host_ = std::move(host);
  view_ = addLayout("ui/heidi2.json");
  if (detail.entrance != CardEntrance::Plain) return presentMerge();
  popIn(showCard());
  after(kBonusDelay, [this] { showSetBonuses(); });
}

void SkCardDlg::presentMerge() {
  const char* clip = detail_.entrance == CardEntrance::MergeToLevel2 ? "1-2" : "2-3";
  SkippableEffects::play(*this, {{kMergeEffect, clip}}, [this](bool) {
    showCard();
    playEffect(*this, kMergeGlow, {.order = kGlowOrder});
  });
}

Node& SkCardDlg::showCard() {
  showButtons();
  closeOn(view_->show("dianji"));
  return view_->panel("ka").add<SkUnit1>(detail_.card).center();
}

void SkCardDlg::showSetBonuses() {
  const auto skill = config.getSkill(detail_.card.skillID);
  if (!skill) return;
  const auto reached = [this](int set, int buffId) {
    if (detail_.use > CardUse::Merged) return tierOfHero(set);
    return host_ ? host_->getKazuBuffById(buffId) : 0;
  };
  view_->panel("teshu").add<SetBonusPanel>(*skill, reached).center();
}

void SkCardDlg::showButtons() {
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
      closeOn(view_->show("quxiao").button("quxiao"));
      return;
    default:
      return;
  }
}

void SkCardDlg::showPackButtons() {
  const Card& card = detail_.card;
  if (!host_ || (detail_.model && host_->curTabIndex() != kDeckPage)) return;
  if (card.inDeck()) {
    offer("xiexia", [card](CardHost& host) { host.SendXieXiaSkill(card); });
  } else if (const DeckRoom room = host_->CanZhuangBeiSkillBar(card.skillID); room == DeckRoom::Free) {
    offer("zhuangbei", [card](CardHost& host) { host.SendZhuangBeiSkill(card); });
  } else if (room == DeckRoom::SkillInDeck) {
    view_->show("Image_9");
  }
  if (detail_.model) return;
  offer("chushou", [card](CardHost& host) { host.SendSellSkill(card); });
  view_->text("txt_0").set(cardPrice(card.skillID).value_or(0));
}

void SkCardDlg::showTakeButton() {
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
  if (price) view_->text("txt").set(*price);
}

Button& SkCardDlg::offer(std::string_view name, std::function<void(CardHost&)> action) {
  Button& button = view_->show(name).button(name);
  button.onClick([this, action = std::move(action)] {
    remove();
    if (host_) action(*host_);
  });
  return button;
}

Task showMergeViews(Node&, int skillID, int level) {
  DlgSlot view;
  if (level >= 2) co_await showMergeView(view, skillID, 2, CardEntrance::MergeToLevel2);
  if (level < 3) co_return;
  co_await seconds(kBetweenMerges);
  co_await showMergeView(view, skillID, 3, CardEntrance::MergeToLevel3);
}

}  // namespace app
