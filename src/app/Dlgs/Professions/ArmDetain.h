#pragma once
#include <optional>

#include "app/Dlgs/BaseDlg.h"

namespace app {

/// A profession with its growth and its open skills. No screen opens it.
class ArmDetain : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// The current hero's profession unless one is named. Closes at once if the player has no record of it.
  void show(std::optional<int> armID = {});
};

}  // namespace app
