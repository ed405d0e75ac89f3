#pragma once
#include "practice/Account.h"
#include "practice/Player.h"

namespace practice {

/// Sends the task points with their chests, the trial track and both funds, which share one push.
inline void tellTaskPoints(Player& player) {
  const TaskRecord& tasks = player.account->tasks;
  player.tell(TaskPointsChanged{.getAwardFlags = tasks.getAwardFlags,
                                .grade = tasks.weekGrade,
                                .lilianInfo = tasks.lilianInfo,
                                .jiazuInfo = tasks.jiazuInfo,
                                .yongzheInfo = tasks.yongzheInfo});
}

/// The points count for today's chests and, for good, on the trial track.
inline void addTaskPoints(Player& player, int points) {
  player.account->tasks.weekGrade += points;
  player.account->tasks.lilianInfo.gradeRecode += points;
  tellTaskPoints(player);
}

}  // namespace practice
