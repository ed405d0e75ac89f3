#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"

namespace app {

/// The help book: a catalogue of pictures, each locked, new or read.
class StudyDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  /// The page of a training lesson is shown alone; any other number opens the catalogue.
  void show(int page = 0);

 private:
  void wireTabs();
  void showCatalogue();
  void listEntries(int tab);
  void selectAMulu(int page);
  void showPage(int page);

  Handle<Layout> view_;
  Tabs tabs_;
};

/// Makes a button open the help book.
void openHelpOn(Node& button);

}  // namespace app
