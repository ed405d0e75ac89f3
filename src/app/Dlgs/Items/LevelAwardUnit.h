#pragma once
#include "app/Dlgs/Items/ItemIcon.h"

namespace app {

/// The cell of a reward that is yet to be earned or claimed: in tasks, funds, privileges and the sign-in. A
/// tap describes it in a pop-up over the dialog that the cell stands in.
class LevelAwardUnit : public ItemIcon {
 public:
  static constexpr IconStyle kStyle{
      .layout = "ui/tubiao03.json", .level = IconStyle::Level::None, .tier = false};

  explicit LevelAwardUnit(const RewardItem& reward);

  void setHasGet();  ///< claimed: a tick
  void setCanGet();  ///< can be claimed: a frame
  /// Shows a caption below the cell.
  void setMingZi(std::string_view text);
};

}  // namespace app
