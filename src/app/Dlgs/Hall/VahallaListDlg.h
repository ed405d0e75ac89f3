#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Selection.h"
#include "app/Dlgs/Portraits/VahallaUnit.h"

namespace app {

struct HallHero;

/// What the roster is asked when it serves as the picker of one hero.
struct HallPick {
  int arrID = 0;           ///< the attribute that orders the cards: see `HeroDataMgr::getVahallaTheArrVal`
  uint32_t vahallaID = 0;  ///< marked at first
  std::vector<uint32_t> passVahallaIDs = {};  ///< left out
  /// Called on closing, with the marked hero or 0.
  std::function<void(uint32_t onlyID)> SelectVahallaFinished;
};

/// The roster of the hall of heroes: a card for each, ordered by power or by an attribute. A tap opens the
/// hero's detail or, in the picker, marks him.
class VahallaListDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(std::optional<HallPick> pick = {});

 private:
  void wireSortMenu();
  void showSortMenu(bool open);
  void createItemList();
  void toggleMark(VahallaUnit& card);
  void openDetail(VahallaUnit& card);
  void UpdateAllVahalla();
  void finish();

  Handle<Layout> view_;
  std::optional<HallPick> pick_;
  std::optional<int> arrID_;  ///< none: by power
  std::vector<Handle<VahallaUnit>> allVahallaUnit_;
  Selection<VahallaUnit, &VahallaUnit::setunSelect> opened_;  ///< the card whose detail was opened last
  Selection<VahallaUnit, &VahallaUnit::setOkSelect> marked_;  ///< in the picker
  DlgSlot curDlg_{*this};
};

}  // namespace app
