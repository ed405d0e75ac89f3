#pragma once

namespace app {

/// The `type` of a row of the task sheet: the list in which the task stands.
struct TaskType {
  enum Value : int { Main = 1, Daily = 3, DailyRealm = 4 };
};

/// How many of the two rewards of a level are claimed, on the family road and the trial track.
struct LevelClaim {
  enum Value : int { None = 0, First = 1, Both = 2 };
};

}  // namespace app
