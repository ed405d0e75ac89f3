#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/RunHost.h"

namespace app {

/// The cards of a run: those that the hero has learned, or a pile.
class SkKuDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// When a card is to be given away, `chosen` gets its unique id.
  void show(LibraryKind kind, std::function<void(uint32_t onlyID)> chosen);
};

}  // namespace app
