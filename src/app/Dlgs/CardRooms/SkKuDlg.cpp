#include "app/Dlgs/CardRooms/SkKuDlg.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr double kDetailDelay = 0.15;

template <Whole SkillRow::* column>
int cellOf(const Card& card) {
  const auto skill = config.find<SkillRow>(card.skillID);
  return skill ? (*skill).*column : 0;
}

/// What the buttons "paixu1" to "paixu4" sort by, highest first.
constexpr int (*kSortKeys[])(const Card&) = {
    cellOf<&SkillRow::xiyoudu>,
    [](const Card& card) { return card.skillLev; },
    cellOf<&SkillRow::jinengleixing>,
    cellOf<&SkillRow::shanghaileixing>,
};

std::string_view titleOf(LibraryKind kind) {
  switch (kind) {
    case LibraryKind::DrawPile:
      return "抽牌堆";
    case LibraryKind::DiscardPile:
      return "弃牌堆";
    case LibraryKind::GiveAway:
      return "交出一张卡";
    default:
      return "技能卡库";
  }
}

std::vector<Card> cardsOf(LibraryKind kind) {
  if (kind == LibraryKind::Library || kind == LibraryKind::GiveAway) return learnedCards();
  const PveMapInfo& run = playerdata.pveMapInfo;
  std::vector<Card> cards;
  for (const SkillPoolEntry& entry : kind == LibraryKind::DrawPile ? run.skillIdsPoll : run.skillIdsLastPoll)
    cards.push_back(Card::of(entry));
  return cards;
}

}  // namespace

void SkKuDlg::show(LibraryKind kind, std::function<void(uint32_t)> chosen) {
  BaseDlg::show();
  kind_ = kind;
  chosen_ = std::move(chosen);
  view_ = addLayout("ui/kabaoUI.json");
  view_->text("biaoti").set(titleOf(kind));
  Panel& holder = view_->panel("kabao");
  grid_ = holder.add<CardGrid>(holder.size(), CardUse(kind), [this](CardCell& cell) {
    if (!looking_.active()) looking_ = OpenSkillCard(cell);
  });
  fillGrid();

  Widget& menu = view_->widget("diban2");
  view_->button("paixu").onClick([&menu] { menu.setVisible(!menu.visible()); });
  for (int order = 1; order <= std::ssize(kSortKeys); ++order)
    view_->button(concat("paixu", order)).onClick([this, order] { sortBy(order); });
  closeOn(view_->button("fanhui"));
}

void SkKuDlg::fillGrid() {
  std::vector<Card> cards = cardsOf(kind_);
  if (order_ > 0) std::ranges::stable_sort(cards, std::greater(), kSortKeys[order_ - 1]);
  grid_->show(cards);
  grid_->slideIn();
}

void SkKuDlg::sortBy(int order) {
  if (std::exchange(order_, order) == order) return;
  fillGrid();
  view_->hide("diban2");
}

Task SkKuDlg::OpenSkillCard(Handle<CardCell> cell) {
  const CardDetail detail{cell->use(), cell->card()};
  cell->setSelectFlag(true);
  co_await seconds(kDetailDelay);
  Task closed;
  detail_.open<SkCardDlg>(Shade::Dark, detail, *this).onClosed(closed.done());
  co_await closed;
  if (cell) cell->setSelectFlag(false);
}

void SkKuDlg::sendGiveToSkill(const Card& card) {
  if (chosen_) chosen_(card.onlyID);
  close();
}

}  // namespace app
