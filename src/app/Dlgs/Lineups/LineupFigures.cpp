/*
 * Keeps the figures of one side in step with a Lineup. show passes each slot to place, which
 * compares the hero's id with the one remembered in the stand and then updates, replaces or clears
 * the figure. A default-made object has no view, so it has to be assigned a full one before show
 * or showOnly.
 */
#include "app/Dlgs/Lineups/LineupFigures.h"

#include <algorithm>

#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "platform/widgets/Panel.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

bool isSlot(int slot) {
  return slot >= 1 && slot <= Lineup::kSlots;
}

}  // namespace

LineupFigures::LineupFigures(Widget& view, Side side, const Lineup& lineup, double lift)
    : view_(view), side_(side), lift_(lift) {
  show(lineup);
}

void LineupFigures::show(const Lineup& lineup) {
  for (int slot = 1; slot <= Lineup::kSlots; ++slot) place(slot, lineup.hero(slot));
}

void LineupFigures::place(int slot, const HallHero* hero) {
  // The label is written before the early return below, as the power may change while the hero
  // stays.
  view_->text(nameOf("shuju", slot)).set(hero ? concat(hero->zhanli) : "");
  Stand& stand = stands_[slot - 1];
  // Only the same hero in the same slot keeps his figure; one who moves from slot 1 to 2 gets a
  // new one.
  if (hero && hero->onlyID == stand.onlyID) return stand.figure->ChangeEquips(*hero);
  stand.figure.remove();
  stand = {};
  if (!hero) return;

  Panel& holder = view_->panel(nameOf("juese", slot));
  auto& figure = holder.add<VahallaModel>(*hero, side_);
  figure.setPosition({holder.size().x / 2, lift_});
  if (side_ == Side::Opponent) figure.setScale({-1, 1});
  stand = {figure, hero->onlyID};
}

void LineupFigures::showOnly(const std::vector<int>& slots) {
  for (int slot = 1; slot <= Lineup::kSlots; ++slot)
    for (const std::string_view widget : {"juese", "shuju"})
      view_->widget(nameOf(widget, slot)).setVisible(std::ranges::count(slots, slot) > 0);
}

// An id of 0 matches empty stands, so it must be asked with a real hero's id.
bool LineupFigures::holds(uint32_t onlyID) const {
  return std::ranges::count(stands_, onlyID, &Stand::onlyID) > 0;
}

VahallaModel* LineupFigures::figure(int slot) const {
  return isSlot(slot) ? stands_[slot - 1].figure.get() : nullptr;
}

std::string LineupFigures::nameOf(std::string_view widget, int slot) const {
  // Slot 2 gives "juese2" on the own side and "juese8" on the opponent's.
  return concat(widget, side_ == Side::Own ? slot : slot + Lineup::kSlots);
}

void addFamilyBadge(Node& holder, int huizhangID) {
  if (huizhangID > 0) holder.add<huizhangUnit>(huizhangID).center();
}

}  // namespace app
