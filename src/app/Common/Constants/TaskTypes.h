#pragma once

namespace app {

/// The `type` of a row of the task sheet: the list in which the task stands.
struct TaskType {
  enum Value : int { Main = 1, Daily = 3, DailyRealm = 4 };
};

}  // namespace app
