#include "app/Common/Config/HubTables.h"
#include "practice/Server.h"

// Tasks and achievements.
namespace practice {

namespace {

constexpr size_t kChests = 5;

void complete(Account& account, const Config& sheets) {
  for (auto& [id, task] : account.tasks.tasklist) task.taskid = id;
  account.tasks.getAwardFlags.resize(kChests);
  for (const AchievementRow& row : sheets.rows<AchievementRow>())
    account.achievements.achievementMap[row.ID].id = row.ID;
}

void enter(Player& player) {
  player.tell(player.account->tasks);
  player.tell(player.account->achievements);
}

std::string advance(Player& player, Words& words) {
  const int id = number(words, 0);
  const auto row = player.server.sheets.getTheTask(id);
  if (!row) return "there is no task " + std::to_string(id) + "; res/configs/task_Sheet1.json lists them";
  auto& tasks = player.account->tasks.tasklist;
  const bool isNew = !tasks.contains(id);
  TaskInfo& task = tasks[id];
  task.taskid = id;
  task.targeteCurNum += number(words, 1);
  if (isNew) {
    player.tell(TasksAdded{{{id, task}}});
  } else {
    player.tell(TasksUpdated{{{id, task}}});
  }
  return row->introduce + ": " + std::to_string(task.targeteCurNum) + " / " + row->shuliang.text();
}

const Registration subject({
    .name = "tasks",
    .rank = 70,
    .complete = complete,
    .enter = enter,
    .orders = {{"task 3003 5", "a task makes progress; a new one is given", toPlayer(advance)}},
});

}  // namespace

}  // namespace practice
