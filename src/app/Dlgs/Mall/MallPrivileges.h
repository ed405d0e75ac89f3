#pragma once
#include <vector>

#include "app/Base/Screen.h"
#include "app/Network/messages/Mall.h"
#include "platform/widgets/Widget.h"

namespace app {

class ShopMallDlg;
class TequanUnit;

/// The privileges that the mall sells, one purchase at a time.
class MallPrivileges : public Screen<Node> {
 public:
  MallPrivileges(ShopMallDlg& mall, Widget& body);

  /// Redraws the row of a privilege, if it has one.
  void UpdateState(int tequanID);

 private:
  void BuyTequan(TequanUnit& row);
  void onBought(const BuyPrivilegeResult& reply);

  ShopMallDlg& mall_;
  std::vector<Handle<TequanUnit>> rows_;
};

}  // namespace app
