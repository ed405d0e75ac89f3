/*
 * Puts a `CardPanel` into a dialog and offers two ways to open it: `viewCard` for a cell and
 * `showMergeViews` for a merged card.
 */
#include "app/Dlgs/Cards/SkCardDlg.h"

#include "app/Dlgs/Cards/CardCell.h"

namespace app {

namespace {

constexpr double kBetweenMerges = 0.1;

// The returned task finishes when the dialog reports that it has closed.
Task showMergeView(DlgSlot& slot, int skillID, int level, CardEntrance entrance) {
  Task closed;
  const CardDetail detail{.use = CardUse::Merged, .card = {skillID, level}, .entrance = entrance};
  slot.open<SkCardDlg>(Shade::Dark, detail).onClosed(closed.done());
  return closed;
}

}  // namespace

void SkCardDlg::show(const CardDetail& detail, Handle<CardHost> host) {
  BaseDlg::show();
  auto& panel = add<CardPanel>(detail, std::move(host), [this] { close(); }, [this] { remove(); });
  panel.center();
  panel.open();
}

void viewCard(DlgSlot& slot, CardCell& cell) {
  cell.setSelectFlag(true);
  // Bound to the cell's life, because the cell may be gone before the dialog closes.
  const auto unframe = cell.whileAlive([&cell] { cell.setSelectFlag(false); });
  slot.open<SkCardDlg>(Shade::Dark, CardDetail{cell.use(), cell.card()}).onClosed(unframe);
}

Task showMergeViews(Node&, int skillID, int level) {
  DlgSlot view;
  // Level 3 shows both views with a short pause between them, level 2 only the first.
  if (level >= 2) co_await showMergeView(view, skillID, 2, CardEntrance::MergeToLevel2);
  if (level < 3) co_return;
  co_await seconds(kBetweenMerges);
  co_await showMergeView(view, skillID, 3, CardEntrance::MergeToLevel3);
}

}  // namespace app
