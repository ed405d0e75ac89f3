#pragma once
#include "app/Dlgs/Tasks/TaskBar.h"

namespace app {

/// The row of a main task, with up to three rewards.
class TaskMainUnit : public TaskBar {
 public:
  TaskMainUnit(int taskid, std::function<void()> claimed);
};

}  // namespace app
