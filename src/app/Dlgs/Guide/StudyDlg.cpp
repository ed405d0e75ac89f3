/*
 * Shows the help book either as a single page or as a catalogue in tabs of two columns. In the
 * catalogue the tabs call listEntries(), whose entries lead through selectAMulu() to showPage(),
 * and a shown page is raised to read.
 */
#include "app/Dlgs/Guide/StudyDlg.h"

#include <algorithm>
#include <ranges>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/HelpMuluUnit.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ListView.h"

namespace app {

namespace {

constexpr int kFirstLesson = 25;
constexpr int kLastLesson = 29;
constexpr int kPerColumn = 10;
constexpr int kPerTab = 2 * kPerColumn;
constexpr int kMostTabs = 9;

int tabCount() {
  // Rounds up: 41 rows give 60 / 20 = 3 tabs. The count stops at kMostTabs.
  return std::min((int(config.rows<JiaoxueRow>().size()) + kPerTab - 1) / kPerTab, kMostTabs);
}

int tabOfFirstNewPage() {
  const auto rows = config.rows<JiaoxueRow>();
  const auto row =
      std::ranges::find(rows, HelpState::New, [](const JiaoxueRow& it) { return helpState(it.ID); });
  // The row at index 19 is on tab 1 and that at index 20 on tab 2. With no new page the book opens
  // at tab 1.
  return row == rows.end() ? 1 : std::min(int(row - rows.begin()) / kPerTab + 1, kMostTabs);
}

}  // namespace

void StudyDlg::show(int page) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/yongzhemijiUI.json");
  popIn(*view_);
  backOn(view_->button("fanhui"));
  // A lesson returns before the tabs and the way back to the catalogue are wired.
  if (page >= kFirstLesson && page <= kLastLesson) return showPage(page);

  view_->button("fanhuimulu").onClick([this] { showCatalogue(); });
  wireTabs();
  showCatalogue();
}

void StudyDlg::wireTabs() {
  std::vector<Tabs::Tab> tabs;
  for (int tab = 1; tab <= tabCount(); ++tab) {
    tabs.push_back({concat("ye", tab)});
    view_->show(tabs.back().button);
  }
  tabs_.wire(*view_, std::move(tabs), [this](int tab) { listEntries(tab); });
}

void StudyDlg::showCatalogue() {
  view_->show("mulu").hide("tupian").hide("fanhuimulu");
  // The tab is worked out anew on each return, so after the first new page has been read the
  // catalogue moves on to the next one.
  tabs_.reselect(tabOfFirstNewPage());
}

void StudyDlg::listEntries(int tab) {
  const auto rows = config.rows<JiaoxueRow>();
  // Tab 2 starts at index 20: the left column takes 20 to 29 and the right one 30 to 39. Past the
  // last row a column stays empty.
  int first = (tab - 1) * kPerTab;
  for (auto name : {"mulu1", "mulu2"}) {
    ListView& column = view_->list(name);
    column.clear();
    for (const JiaoxueRow& row : rows | std::views::drop(first) | std::views::take(kPerColumn))
      column.addCell<HelpMuluUnit>(row, [this, page = int(row.ID)] { selectAMulu(page); });
    first += kPerColumn;
  }
}

void StudyDlg::selectAMulu(int page) {
  view_->show("fanhuimulu");
  showPage(page);
}

void StudyDlg::showPage(int page) {
  view_->hide("mulu").show("tupian");
  const auto row = config.find<JiaoxueRow>(page);
  showPicture(view_->panel("tupian"), row ? row->image : nullptr);
  // A lesson shown directly may still be locked; it then goes straight to read without having been
  // new.
  raiseHelpState(page, HelpState::Read);
}

void openHelpOn(Node& button) {
  button.onClick([] { openDlg<StudyDlg>(Shade::None); });
}

}  // namespace app
