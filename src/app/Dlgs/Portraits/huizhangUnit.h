#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"

namespace app {

/// The badge of a family. An id without a row, such as 0, shows no picture. An owner that wants taps calls
/// `onClick`.
class huizhangUnit : public BaseSprite {
 public:
  explicit huizhangUnit(int id);

  /// Shows a family's level on the badge.
  huizhangUnit& setLev(int level);

 private:
  Layout& view_;
};

/// Fills a holder with a scrolling grid of all badges, six to a row.
void fillBadgePicker(Node& holder, std::function<void(int id)> selectAHuizhang);

}  // namespace app
