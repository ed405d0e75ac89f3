/*
 * Builds one cell per profession, in the order the data manager lists them, and opens the detail
 * of the one tapped. A position counted from 1 ties the steps together: it finds the cell in
 * `cells_` and tells the detail which profession to show. While the dialog lives, a follower
 * redraws the cells, and `detailDlg_` keeps a second detail from opening over the first.
 */
#include "app/Dlgs/Professions/ArmListDlg.h"

#include "app/Base/Follow.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Professions/ArmInfoDlg.h"
#include "app/Dlgs/Professions/ArmUnit2.h"
#include "app/Dlgs/Professions/StarUp.h"
#include "app/Media/SoundHelper.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ListView.h"

namespace app {

void ArmListDlg::show() {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/zhiyeUI.json");
  popIn(view);
  listProfessions(view);
  follow(*this, [this] {
    for (const auto& cell : cells_) cell->updateInfoDisplay();
  });

  backOn(view.button("fanhui"));
  tellStoryOn(view.button("gushi"), Story::Professions);
  view.button("tishi").onClick([] { openDlg<StudyDlg>(Shade::None); });
  followHelpHints(view.button("tishi"));

  // The detail may have been closed before its reply came.
  onAnswer<StarUpProfession>([this](const auto&, const auto& reply) {
    if (!detailDlg_) checkStarUp(reply);
  });
  // The tutorial points at the first cell, so `front()` needs a list that is not empty.
  if (cells_.empty()) return;
  tutorial::start(*this, kStarUpTutorial, {{*cells_.front(), [this] { selectCurArm(1); }}},
                  {.delay = kStarUpTutorialDelay});
}

void ArmListDlg::listProfessions(Layout& view) {
  for (const auto& profession : armdatamgr.getAllArms()) {
    ArmUnit2& cell = view.list("liebiao").addCell<ArmUnit2>(profession);
    cells_.emplace_back(cell);
    // The size is read after the cell has been added, so the first cell captures 1, not 0.
    cell.onTap([this, position = int(cells_.size())] {
      selectCurArm(position);
      soundhelper.simplePlayEffect(SoundId::TapCell);
    });
  }
}

void ArmListDlg::selectCurArm(int position) {
  // A tap on the seventh cell ends here, before any frame is shown. Position 6 still passes and
  // reads `cells_[5]`.
  if (position > ArmInfoDlg::kLastPosition || detailDlg_) return;
  ArmUnit2& cell = *cells_[position - 1];
  cell.SetSelectedVisible(true);
  detailDlg_.open<ArmInfoDlg>(Shade::None, position).onClosed([&cell] { cell.SetSelectedVisible(false); });
}

}  // namespace app
