#pragma once
#include <string>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/CardCell.h"

namespace app {

/// One of the messages that go with a card. It is only shown, never sent.
std::string drawFarewell();

/// Lets the player leave one of the hero's cards for other families.
class PresentSendDlg : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit PresentSendDlg(Shade) : BaseDlg(Shade::Dark) {}

  void show(int mapID);

 private:
  void CreateItemList();
  void OpenSkillCard(CardCell& cell);
  void send(int mapID);

  Handle<Layout> view_;
  CardSelection selected_;
};

}  // namespace app
