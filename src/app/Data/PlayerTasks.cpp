/*
 * Keeps the player's tasks, tracks and achievements as the server reports them. `TaskRecord` lays
 * down the whole list, and later messages update, add or remove single tasks by their ID. The task
 * getters return copies, filtered by the configuration, so changing their result does not change
 * the stored tasks.
 */
#include "app/Data/PlayerTasks.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/Lists.h"

namespace app {

namespace {

constexpr int kLastStep = 5;  // of an achievement

}  // namespace

std::vector<TaskInfo> PlayerTasks::getAllTask() const {
  std::vector<TaskInfo> tasks;
  for (const auto& [id, task] : taskInfos)
    if (config.find<TaskRow>(task.taskid)) tasks.push_back(task);
  return tasks;
}

std::vector<TaskInfo> PlayerTasks::getTaskByType(int type) const {
  std::vector<TaskInfo> tasks = getAllTask();
  // The row is read without a check, which holds only because `getAllTask` has already dropped
  // tasks without one.
  std::erase_if(tasks,
                [type](const TaskInfo& task) { return config.find<TaskRow>(task.taskid)->type != type; });
  return tasks;
}

AchievementInfo* PlayerTasks::getAchievementInfoByID(int id) {
  return findBy(achievementInfos, &AchievementInfo::id, id);
}

bool PlayerTasks::IsHasJiangli(const AchievementInfo& achievement) {
  if (achievement.curLev >= kLastStep) return false;
  const auto row = config.find<AchievementRow>(achievement.id);
  if (!row) return false;
  // `curLev` is the step already reached, so at 2 the number for step 3 counts: if that is 50,
  // `curNum` 50 is enough and 49 is not. The table may end before the last step, hence the check
  // for a present value.
  const auto& target = row->maxNums.nth(achievement.curLev + 1);
  return target.present() && achievement.curNum >= target;
}

void PlayerTasks::apply(const TaskRecord& push) {
  taskInfos = push.tasklist;
  getAwardFlags = push.getAwardFlags;
  weekGrade = push.weekGrade;
  hasTrackRecord = true;
  lilianInfo = push.lilianInfo;
  jiazuInfo = push.jiazuInfo;
  yongzheInfo = push.yongzheInfo;
}

void PlayerTasks::apply(const TasksUpdated& push) {
  for (const auto& [id, task] : push.updateList) taskInfos.set(id, task);
}

void PlayerTasks::apply(const TasksAdded& push) {
  for (const auto& [id, task] : push.addTasks) taskInfos.set(id, task);
}

void PlayerTasks::apply(const TasksRemoved& push) {
  for (const int id : push.taskIDs) taskInfos.erase(id);
}

void PlayerTasks::apply(const TaskPointsChanged& push) {
  // The tasks themselves stay as they are; only chests, points and tracks change.
  getAwardFlags = push.getAwardFlags;
  weekGrade = push.grade;
  hasTrackRecord = true;
  lilianInfo = push.lilianInfo;
  jiazuInfo = push.jiazuInfo;
  yongzheInfo = push.yongzheInfo;
}

void PlayerTasks::apply(const AchievementList& push) {
  achievementInfos.clear();
  for (const auto& [id, achievement] : push.achievementMap) {
    achievementInfos.push_back(achievement);
    // The ID is taken from the map's key, because `getAchievementInfoByID` searches the list by
    // this field.
    achievementInfos.back().id = id;
  }
}

}  // namespace app
