#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The trial temple: the cards that it lends, the tries left and the way in.
class Shendian2Dlg : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit Shendian2Dlg(Shade) : BaseDlg(Shade::Dark) {}

  void show(Handle<HubHost> hub);

 private:
  void showCards(Layout& view, const std::vector<Card>& cards);

  DlgSlot curDlg_{*this};  ///< the detail of a card
};

}  // namespace app
