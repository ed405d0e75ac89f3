/*
 * Lays out the heroes of the hall as a sorted grid of cards, either as a roster or, given a
 * `HallPick`, as a picker. `createItemList` rebuilds the whole grid when the members or the order
 * change, while `UpdateAllVahalla` refreshes the existing cards for other changes. `pick_` decides
 * the mode throughout: it sets the order, leaves heroes out, turns a tap into a mark and receives
 * the result in `finish`.
 */
#include "app/Dlgs/Hall/VahallaListDlg.h"

#include <algorithm>

#include "app/Base/Follow.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/Quantities.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Hall/VahallaDetailDlg.h"
#include "app/Dlgs/Lineups/VahallaGroupDlg.h"
#include "app/Dlgs/Ranks/RankDlg.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kSeats = 20;
constexpr Grid kCards{.columns = 4, .cell = {144, 180}, .gap = {25, 2}, .margin = {10, -10}};

/// The entries of the sort menu.
constexpr struct {
  std::string_view button;
  std::optional<int> arrID;
  std::string_view label;
} kSortOrders[] = {
    {"a1", {}, "战斗力"},
    {"a2", int(Quantity::Attack), "攻击值"},
    {"a3", int(Quantity::Magic), "魔力值"},
    {"a4", int(Quantity::Counter), "反击值"},
    {"a5", int(Quantity::HitPoints), "生命值"},
    {"a6", int(Quantity::Shield), "护盾值"},
    {"a7", int(Quantity::ShieldRegained), "回盾值"},
};

using HallHeroes = std::vector<std::shared_ptr<HallHero>>;

/// The highest first; without an attribute, by power.
HallHeroes orderedBy(std::optional<int> arrID) {
  if (!arrID) return hallByPower();
  // A copy, so that sorting leaves the manager's own order alone.
  HallHeroes heroes = herodatamgr.vahallaHeros;
  // Stable, so heroes with equal values keep their order from the hall and do not trade places on
  // a rebuild.
  std::ranges::stable_sort(heroes, std::greater(),
                           [&](const auto& hero) { return HeroDataMgr::getVahallaTheArrVal(*hero, *arrID); });
  return heroes;
}

}  // namespace

void VahallaListDlg::show(std::optional<HallPick> pick) {
  BaseDlg::show();
  pick_ = std::move(pick);
  addBackdrop();
  view_ = addLayout("ui/yuanlaohui2UI.json");
  if (pick_) {
    arrID_ = pick_->arrID;
    view_->hide("paixu").hide("paihang").hide("fangshou").show("xuanzetishi");
  }
  // The members are followed separately because a rebuild discards every card. It comes first, so
  // that there are cards for the second `follow` to update.
  follow(*this, hallMembers, [this](const auto&) { createItemList(); });
  follow(*this, [this] { UpdateAllVahalla(); });
  popIn(*view_);

  wireSortMenu();
  tellStoryOn(view_->button("gushi"), Story::HallRoster);
  view_->button("paihang").onClick([] { openDlg<RankDlg>(Shade::None, RankDlg::Board::Hall); });
  view_->button("fangshou").onClick([] { openDlg<VahallaGroupDlg>(Shade::None); });
  view_->button("fanhui").onClick([this] { finish(); });
  tutorial::start(*this, StepId::HallRoster, {}, {.delay = 0.2});
}

void VahallaListDlg::wireSortMenu() {
  view_->button("jiao1").onClick([this] { showSortMenu(true); });
  view_->button("jiao2").onClick([this] { showSortMenu(false); });
  // Each handler keeps a reference to its entry, which is valid because the table has static
  // lifetime.
  for (const auto& order : kSortOrders)
    view_->button(order.button).onClick([this, &order] {
      arrID_ = order.arrID;
      view_->text("paixu1").set(order.label);
      createItemList();
      showSortMenu(false);
    });
}

void VahallaListDlg::showSortMenu(bool open) {
  view_->showOnly(open ? "jiao2" : "jiao1", {"jiao1", "jiao2"});
  view_->widget("paixu2").setVisible(open);
}

void VahallaListDlg::createItemList() {
  HallHeroes heroes = orderedBy(arrID_);
  if (pick_)
    std::erase_if(heroes, [&](const auto& hero) {
      return std::ranges::count(pick_->passVahallaIDs, hero->onlyID) > 0;
    });
  // Counted after the exclusions: 12 heroes of whom 2 are left out read "10/20".
  view_->text("cishu").set(heroes.size(), "/", kSeats);
  view_->widget("kong").setVisible(heroes.empty());

  Panel& area = view_->panel("yuanlao");
  area.removeChildren();
  // The handles must go together with the cards, since the size of this list also gives the next
  // card its place.
  allVahallaUnit_.clear();
  for (const auto& hero : heroes) {
    VahallaUnit& card = area.add<VahallaUnit>(hero, arrID_);
    // Read before the card is added to the list, the size is the card's index from 0: the fifth
    // card gets 4.
    card.setPosition(kCards.place(int(allVahallaUnit_.size()), area.size().y));
    card.onTap([this, &card] { pick_ ? toggleMark(card) : openDetail(card); });
    allVahallaUnit_.push_back(card);
    // A rebuild destroys the marked card, so the mark is set again from the id in `pick_`.
    if (pick_ && hero->onlyID == pick_->vahallaID) marked_.select(card);
  }
}

void VahallaListDlg::toggleMark(VahallaUnit& card) {
  // A tap on the marked card clears the mark and stores 0; a tap on another moves it. The id is
  // written to `pick_` so that the choice outlasts a rebuild.
  marked_.is(card) ? marked_.clear() : marked_.select(card);
  pick_->vahallaID = marked_ ? card.vahallaInfo()->onlyID : 0;
}

void VahallaListDlg::openDetail(VahallaUnit& card) {
  opened_.select(card);
  curDlg_.open<VahallaDetailDlg>(Shade::None, card.vahallaInfo());
}

void VahallaListDlg::UpdateAllVahalla() {
  for (const auto& card : allVahallaUnit_) card->updateVahalla();
}

void VahallaListDlg::finish() {
  // The marked card decides, not the stored id: if the hero marked at first has no card in the
  // list, the caller gets 0.
  if (pick_) pick_->SelectVahallaFinished(marked_ ? marked_->vahallaInfo()->onlyID : 0);
  back();
}

}  // namespace app
