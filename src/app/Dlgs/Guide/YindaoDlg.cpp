/*
 * Pages through a list of texts with a single button, which turns the page until the last one and
 * then answers.
 */
#include "app/Dlgs/Guide/YindaoDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

void YindaoDlg::show(Wholes textIDs, Callback callfuncOK) {
  BaseDlg::show();
  textIDs_ = std::move(textIDs);
  addLightBackdrop();
  Layout& view = addLayout("ui/yindaoduihua.json");
  showPage(view, 1);
  view.button("queding").onClick([this, &view, callfuncOK = std::move(callfuncOK)] {
    // index_ counts from 1: with three texts, presses on pages 1 and 2 turn the page and the third
    // answers. An empty list answers at the first press.
    index_ < textIDs_.size() ? showPage(view, index_ + 1) : answer(callfuncOK);
  });
}

void YindaoDlg::showPage(Layout& view, int page) {
  index_ = page;
  const auto row = config.find<NetLanguageRow>(textIDs_.nth(page));
  view.text("neirouTxt").set(row ? std::string_view(row->chinese) : "");
}

}  // namespace app
