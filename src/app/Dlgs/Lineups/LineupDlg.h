#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Selection.h"
#include "app/Dlgs/Lineups/LineupFigures.h"
#include "app/Dlgs/Portraits/VahallaUnit.h"

namespace app {

/// What the editors of the defence and the attack line-up share: the player's side of the field, his
/// formation, and the hall's heroes as cards. The server decides what a tap on a card does.
class LineupDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

 protected:
  /// Opens, fills the player's side, and wires all but the start button.
  Layout& showLineup(LineupKind kind);
  /// Shows the formation and the power of the line-up.
  virtual void showStrength(Layout& view, int zhenXingID, int64_t power);
  /// Shows one formation among the icons of a side, whose names end in `suffix`.
  static void showFormationIcon(Layout& view, int zhenXingID, std::string_view suffix = {});

  int zhenXingID() const;

 private:
  void fillRoster();
  void selectAChild(VahallaUnit& card);
  bool edit(uint32_t onlyID);
  void refresh();

  LineupKind kind_ = LineupKind::Defence;
  Handle<Layout> view_;
  LineupFigures figures_;
  std::vector<Handle<VahallaUnit>> cards_;
  Selection<VahallaUnit, &VahallaUnit::setunSelect> tapped_;
};

}  // namespace app
