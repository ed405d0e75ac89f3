/*
 * Fills a list with one cell for each day of a fund and keeps the marks on them current.
 */
#include "app/Dlgs/Mall/JiJinInfoDlg.h"

#include "app/Base/Follow.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"

namespace app {

void JiJinInfoDlg::show(Fund fund) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/jijinUI2.json");
  popIn(view);

  FundTrack track(fund);
  for (int day = 1; day <= FundTrack::kDays; ++day) {
    Widget& place = view.list("jiangli1").addCell(view.widget("day").copy());
    place.setVisible(true);
    track.addDay(day, place.widget("reward"));
  }
  // The lambda takes its own copy of the track, filled by then, because the local one ends with
  // this method.
  follow(*this, [track, fund] { track.markDays(progressOf(fund)); });

  backOn(view.button("fanhui"));
}

}  // namespace app
