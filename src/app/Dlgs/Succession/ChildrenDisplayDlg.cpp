/*
 * Lets the player compare the waiting children, refresh the cards of the selected one and settle
 * on an heir. `show` fills `children_` with one entry per child on view, and the rest works on
 * `children_[selected_]`, so the first child is selected before the attributes are followed or a
 * button is wired. A refresh runs from the tap through the server's reply to a new selection of
 * the same child, which redraws it from its new record. Choosing sends the child's id and leaves
 * without waiting for a reply.
 */
#include "app/Dlgs/Succession/ChildrenDisplayDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Portraits/ChildUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/SpouseInfoUnit.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Spouse.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kMostChildren = 3;
constexpr int kMostCards = 4;
constexpr Vec2 kIntoParentsPlace{0, 268};
constexpr int kPictureStep = 25;

/// The number of the first holder in use, by how many there are to show, from 1.
constexpr int kFirstChildHolder[kMostChildren] = {1, 2, 4};
// Two cards stand in places 2 and 3, while three stand in 1 to 3 and four in 1 to 4.
constexpr int kFirstCardHolder[kMostCards] = {1, 2, 1, 1};

/// One of two panels in the same place, and the button that brings it up.
struct Side {
  std::string_view panel;
  std::string_view button;
};

// Just the button of the hidden panel is visible, so each tap swaps the two. The view is held by
// reference and must outlive the callbacks of its buttons.
void wireToggle(Widget& view, Side first, Side second) {
  const auto bringUp = [&view](Side shown, Side other) {
    view.showOnly(shown.panel, {shown.panel, other.panel});
    view.showOnly(other.button, {shown.button, other.button});
  };
  view.button(first.button).onClick([=] { bringUp(first, second); });
  view.button(second.button).onClick([=] { bringUp(second, first); });
  bringUp(first, second);
}

}  // namespace

void ChildrenDisplayDlg::show(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse) {
  BaseDlg::show();
  // Leaves before anything is built, since the code below needs a child at index 0.
  if (herodatamgr.unSelectHeros.empty()) return close();
  addBackdrop();
  view_ = addLayout("ui/zisijieshaoUI.json");
  popIn(*view_);

  Node& children = showChildren();
  view_->showOnly(hero ? "touxiang" : "yixun", {"touxiang", "yixun"});
  if (hero)
    showParents(*hero, spouse.get());
  else
    children.setPosition(children.position() + kIntoParentsPlace);
  selectAChild(0);
  follow(*this, [this] { showAttributes(*view_, *children_[selected_].hero); });
  followItemCost(view_->text("cishu"), ItemId::Refresh, 1, kCostOnDark);

  tellStoryOn(view_->button("gushi"), Story::Heir);
  wireToggle(*view_, {"zizhi", "zizhibutton"}, {"shuxing1", "shuxingbutton"});
  wireToggle(*view_, {"tianfu", "tianfubuotton"}, {"kapai", "kabutton"});
  view_->button("shuaxin").onClick([this] { refreshCards(); });
  onAnswer<RefreshOffer>([this](const auto&, const auto& reply) { onRefreshed(reply); });
  view_->button("xuanze").onClick([this] { onSelectAChild(); });
  tutorial::start(*this, kPictureStep, {}, {.delay = 0.4});
}

/// Answers the panel that they stand in.
Node& ChildrenDisplayDlg::showChildren() {
  const int count = std::min(int(herodatamgr.unSelectHeros.size()), kMostChildren);
  for (int i = 0; i < count; ++i) {
    const auto& child = herodatamgr.unSelectHeros[i];
    // One child stands in "zisi1", two in "zisi2" and "zisi3", three in "zisi4" to "zisi6".
    ChildUnit& cell =
        view_->widget(concat("zisi", kFirstChildHolder[count - 1] + i)).add<ChildUnit>(*child->base);
    cell.center().onClick([this, i] { selectAChild(i); });
    children_.push_back({child, cell});
  }
  return view_->widget(concat("shuliang", count)).setVisible(true);
}

void ChildrenDisplayDlg::showParents(const HeroData& hero, const SpouseInfo* spouse) {
  // A couple fills "touxiang1" and "touxiang2", a hero without a spouse "touxiang3".
  view_->showOnly(spouse ? "fuqi" : "touxiang3", {"fuqi", "touxiang3"});
  view_->widget(spouse ? "touxiang1" : "touxiang3").add<SpouseInfoUnit>(*hero.base).center();
  if (spouse) view_->widget("touxiang2").add<SpouseInfoUnit>(*spouse).center();
}

// The old mark is cleared before the index moves. Selecting the same child again turns its mark
// off and on and fills the panels anew, which `onRefreshed` relies on.
void ChildrenDisplayDlg::selectAChild(size_t index) {
  children_[selected_].cell->setunSelect(false);
  selected_ = index;
  children_[selected_].cell->setunSelect(true);

  const HeroData& child = *children_[selected_].hero;
  FillBaseCards(child.base->jichengSkill);
  showAptitudes(*view_, child.base->liveupPoints);
  showAttributes(*view_, child);
  showTalents(*view_, child.base->jichengAttrs.tianfuIDs);
}

void ChildrenDisplayDlg::FillBaseCards(const std::vector<int>& skillIDs) {
  const int count = std::min(int(skillIDs.size()), kMostCards);
  // All four places are visited, not just those in use, to remove the cards of the child shown
  // before.
  for (int place = 1; place <= kMostCards; ++place) {
    Widget& holder = view_->widget(concat("ka", place));
    holder.removeChildren();
    // Without cards, `count - 1` would be no valid index, so the places are just left empty.
    if (count == 0) continue;
    // With two cards, place 1 gives -1 and place 4 gives 2, so both are hidden, while places 2 and
    // 3 take cards 0 and 1.
    const int card = place - kFirstCardHolder[count - 1];
    holder.setVisible(card >= 0 && card < count);
    if (!holder.visible()) continue;
    holder
        .add<SkUnit>(CardUse::View, Card{skillIDs[card]},
                     [this](CardCell& cell) { viewCard(cardDetail_, cell); })
        .center();
  }
}

void ChildrenDisplayDlg::refreshCards() {
  soundhelper.simplePlayEffect(SoundId::Back);
  ask(RefreshOffer{OfferOf::Heir, children_[selected_].hero->getId()});
}

void ChildrenDisplayDlg::onRefreshed(const RefreshOfferResult& reply) {
  if (reply.result == RefreshOutcome::NoItem)
    quickPurchase_.open<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Refresh);
  if (reply.result != RefreshOutcome::Done) return;
  // The push that brings the new cards replaces the records of all children.
  for (Child& child : children_)
    for (const auto& record : herodatamgr.unSelectHeros)
      if (record->getId() == child.hero->getId()) child.hero = record;
  // The new records were matched by id and the order of `children_` is unchanged, so `selected_`
  // still means the same child.
  selectAChild(selected_);
}

void ChildrenDisplayDlg::onSelectAChild() {
  client.sendMsg(ChooseHeir{children_[selected_].hero->getId()});
  userdefault.saveNewHeroFlag(1);
  back();
}

}  // namespace app
