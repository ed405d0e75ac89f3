#pragma once
#include "app/Base/Screen.h"
#include "app/Network/messages/Mall.h"
#include "platform/widgets/Widget.h"

namespace app {

class ShopMallDlg;

/// The privileges that the mall sells, one purchase at a time.
class MallPrivileges : public Screen<Node> {
 public:
  MallPrivileges(ShopMallDlg& mall, Widget& body);

 private:
  void onBought(int tequanID, const BuyPrivilegeResult& reply);

  ShopMallDlg& mall_;
};

}  // namespace app
