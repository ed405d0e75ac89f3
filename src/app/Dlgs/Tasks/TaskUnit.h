#pragma once
#include "app/Dlgs/Tasks/TaskBar.h"

namespace app {

/// The row of a daily task: its points and experience, and a button to where it is done.
class TaskUnit : public TaskBar {
 public:
  /// `goTo` gets the `type1` of the task's row.
  TaskUnit(int taskid, std::function<void()> claimed, std::function<void(int kind)> goTo);

  /// The middle of its points icon in the coordinates of another node.
  Vec2 getPicPos(const Node& in);
};

}  // namespace app
