#pragma once
#include "app/Base/Screen.h"
#include "platform/widgets/Widget.h"

namespace app {

/// The mall's two month cards with their daily claims.
class MallMonthCards : public Screen<Node> {
 public:
  /// The rewards pop up over `mall`.
  MallMonthCards(Node& mall, Widget& body, Node& tabBadge);

  void UpdateMonthCardPage();

 private:
  void showCard(int card, int daysUsed, bool claimable);

  Widget& body_;
  Node& tabBadge_;
};

}  // namespace app
