#pragma once
#include "app/Dlgs/Controls/Tabs.h"
#include "platform/scene/Node.h"

namespace app {

/// The mall's free gifts of the day, the week and the month.
class MallGifts : public Node {
 public:
  MallGifts(Widget& body, Node& tabBadge);

 private:
  void UpdateMianfeiBotton();

  Widget& body_;
  Node& tabBadge_;
  Tabs tabs_;
};

}  // namespace app
