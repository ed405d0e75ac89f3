#pragma once
#include "app/Base/Screen.h"
#include "platform/widgets/Widget.h"

namespace app {

class ShopMallDlg;

/// The mall's two month cards with their daily claims.
class MallMonthCards : public Screen<Node> {
 public:
  MallMonthCards(ShopMallDlg& mall, Widget& body, Node& tabBadge);

 private:
  void UpdateMonthCardPage();
  void showCard(int card, int daysUsed, bool claimable);

  Widget& body_;
  Node& tabBadge_;
};

}  // namespace app
