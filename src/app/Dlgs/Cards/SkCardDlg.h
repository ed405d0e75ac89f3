#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/CardPanel.h"

namespace app {

class CardCell;

/// A card at full size with its set bonuses and what can be done with it. A tap beside its buttons closes it.
///
///   detail_.open<SkCardDlg>(Shade::Dark, CardDetail{cell.use(), cell.card()}, *this).onClosed(...);
class SkCardDlg : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit SkCardDlg(Shade) : BaseDlg(Shade::Dark) {}
  void show(const CardDetail& detail, Handle<CardHost> host = {});
};

/// Opens the detail of a card that is only shown. Its cell is framed until that has closed.
void viewCard(DlgSlot& slot, CardCell& cell);

/// Presents a card that was merged up to level 2 or 3, level by level. Ends when the player has closed the
/// last view, or at once for a lower level.
Task showMergeViews(Node& owner, int skillID, int level);

}  // namespace app
