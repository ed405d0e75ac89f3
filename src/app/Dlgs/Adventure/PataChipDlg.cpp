/*
 * Lists the tower records page by page and hands the chosen one to the caller's callback. A tap on
 * a cell only stores its record; the button passes it on.
 */
#include "app/Dlgs/Adventure/PataChipDlg.h"

#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"

namespace app {

constexpr int kRecordsPerPage = 20;

void PataChipDlg::show(std::function<void(int record)> start) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/wujingaota4UI.json");

  // A copy, so the pages stay as they are while the dialog is open.
  records_ = playerdata.pataGateInfo.capterRewards;
  // Without records there is still one cell, for record 0.
  if (records_.empty()) records_ = {0};
  pager_.wire(*view_, {.perPage = kRecordsPerPage, .greysArrows = true}, [this] { showPage(); });
  pager_.setCount(int(records_.size()));
  // Needs the count set above. It opens at the end of the list: 45 records make 3 pages, so page
  // 3.
  pager_.setPage(pager_.pages());
  showPage();

  view_->button("xuanze_0").onClick([this, start] { answer([&] { start(chosen_); }); });
  tellStoryOn(view_->button("gushi"), Story::Tower);
  closeOn(view_->button("fanhui"));
}

void PataChipDlg::showPage() {
  ListView& list = view_->list("neirong");
  list.clear();
  for (const int record : pager_.pageOf(records_)) {
    auto& cell = list.addCell<PataChipUint>(record);
    cell.onTap([this, &cell, record] { onClickUi(cell, record); });
  }
}

void PataChipDlg::onClickUi(PataChipUint& cell, int record) {
  chosenCell_.select(cell);
  chosen_ = record;
}

}  // namespace app
