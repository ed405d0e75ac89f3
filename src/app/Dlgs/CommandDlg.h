#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// What an action in the maze costs, and how much of it the player has.
struct Cost {
  int64_t price = 0;
  int64_t owned = 0;
};

/// Asks before an object of the maze is used, and says what that costs. Who can't pay can't start.
class CommandDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Type {
    Start = 1,       ///< start or leave, free
    RiddleCost = 2,  ///< start or leave, at the riddle's price
    GivenCost = 3,   ///< start or leave, at a given price
    Confirm = 4,     ///< yes or no, free
  };
  void show(Type type, int textID, Callback onOk, Callback onCancel, Cost cost = {});
};

/// What a riddle costs after some tries; 0 for an unknown one.
int riddleCost(int riddleID, int uses);

}  // namespace app
