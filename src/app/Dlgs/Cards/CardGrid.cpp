#include "app/Dlgs/Cards/CardGrid.h"

#include <algorithm>

#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Cards/TianfuUnit.h"

namespace app {

namespace {

constexpr int kColumns = 4;
constexpr int kFewestPlaces = 12;
constexpr Grid kGrid{.columns = kColumns, .cell = CardCell::kSize, .gap = {8, 30}, .margin = {30, 10}};
constexpr double kSlideSeconds = 0.35;
constexpr double kSettleSeconds = 0.2;

}  // namespace

NodePtr<CardCell> makeCardCell(CardFace face, CardUse use, const Card& card, CardCell::Tap tap) {
  if (face == CardFace::Skill) return make<SkUnit>(use, card, std::move(tap));
  return make<TianfuUnit>(use, card, std::move(tap), TianfuUnit::OnTap::OnlyTells);
}

CardGrid::CardGrid(Vec2 size, CardUse use, CardCell::Tap tap, CardFace face)
    : ListView(size, kGrid), use_(use), tap_(std::move(tap)), face_(face) {}

void CardGrid::show(const std::vector<Card>& cards) {
  cells_.clear();
  content().stopActions();
  clear();
  for (const Card& card : cards) cells_.emplace_back(addCell(makeCardCell(face_, use_, card, tap_)));
  const int count = int(cards.size());
  const int places = std::max(kFewestPlaces, (count + kColumns - 1) / kColumns * kColumns);
  for (int place = count; place < places; ++place) addCell<SkUnit>();
  scrollToTop();
}

void CardGrid::update(const std::vector<Card>& cards) {
  std::vector<uint32_t> known;
  for (const auto& cell : cells_)
    if (!cell->isNew()) known.push_back(cell->card().onlyID);
  show(cards);
  for (const auto& cell : cells_) cell->setNewFlag(std::ranges::count(known, cell->card().onlyID) == 0);
}

void CardGrid::slideIn() {
  content().stopActions();
  scrollToTop();
  const Vec2 rest = content().position();
  const Vec2 overshoot{0, size().y / 3 - 100};
  content().setPosition(rest - Vec2{0, size().y});
  content().run(sequence(moveTo(kSlideSeconds, rest + overshoot), moveTo(kSettleSeconds, rest)));
}

CardCell* CardGrid::cellOf(uint32_t onlyID) {
  const auto cell = std::ranges::find(cells_, onlyID, [](const auto& it) { return it->card().onlyID; });
  return cell == cells_.end() ? nullptr : cell->get();
}

}  // namespace app
