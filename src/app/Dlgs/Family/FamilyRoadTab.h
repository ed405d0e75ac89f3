#pragma once
#include <optional>
#include <vector>

#include "app/Base/Screen.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Items.h"

namespace app {

class FamilyAwardBar;

/// The first tab of the family page: the rewards of each family level, five to a page. It lies in the page,
/// and its pop-ups and spotlight lie over that.
class FamilyRoadTab : public Screen<Node> {
 public:
  explicit FamilyRoadTab(Widget& view);

 private:
  void createAwardItemList();
  void onClaimed(const ClaimFamilyRoadResult& reply);
  void pointAtFirstRow();

  Widget& view_;
  Pager pager_;
  std::vector<Handle<FamilyAwardBar>> allExpGrids_;
  std::optional<std::vector<RewardItem>> GetItemList_;
};

}  // namespace app
