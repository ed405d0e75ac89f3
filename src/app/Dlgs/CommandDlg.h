#pragma once
#include <optional>

#include "app/Dlgs/BaseDlg.h"

namespace app {

/// What an action in the maze costs, and how much of it the player has.
struct Cost {
  std::optional<int64_t> price;
  int64_t owned = 0;
};

/// Asks before an object of the maze is used, and says what that costs. Who can't pay can't start.
class CommandDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Type {
    Start = 1,       ///< start or leave, free
    RiddleCost = 2,  ///< start or leave, at the riddle's price in gold
    GivenCost = 3,   ///< start or leave, at a given price in gems
    Confirm = 4,     ///< yes or no, free
  };
  void show(Type type, int textID, Callback onOk, Callback onCancel, Cost cost = {});
};

/// What a riddle costs after some tries; nothing for an unknown one.
std::optional<int> riddleCost(int riddleID, int uses);

}  // namespace app
