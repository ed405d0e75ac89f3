/*
 * Turns the player's deeds into task progress and hands out the rewards. The progress lives in the
 * account's task list: `complete` gives each row of the sheet an entry, `count` raises the entries
 * through `kGoals`, and `onClaim` reads them to decide on a reward. A deed sends only the tasks
 * that moved, while entering and a new day send the whole list.
 */
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/TaskTypes.h"
#include "practice/Deeds.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Server.h"
#include "practice/TaskPoints.h"
#include "practice/run/Run.h"

// Main tasks, daily tasks and those of the daily challenge. An account has all tasks of the sheet from the
// start.
namespace practice {

namespace {

using enum Deed::Kind;

// clang-format off
constexpr Goal kGoals[] = {
    {1001, ClearGate, 1},       {1002, ClearGate, 2},    {1003, ClearGate, 3},
    {1004, Enhance},            {1005, EquipmentLevel},  {1006, Kill},
    {1007, ClearGate, 5},       {1008, RaiseProfession},
    {1009, OpenChest},          {1010, ClearGate, 8},    {1011, WinRun, int(RunMode::Training)},
    {1012, Kill, 101},          {1013, WinSpouse},       {1014, EnterHall},
    {1015, FamilyLevel},        {1016, ClearGate, 15},   {1017, WinInArena},
    {1018, TowerFloor},         {1019, Kill, 103},       {1020, Kill, 104},

    {3001, LogIn},              {3002, WinRun},          {3003, Kill},
    {3004, Enhance},            {3005, StartRun, int(RunMode::Temple)},
    {3006, StartRun, int(RunMode::Tower)},                  {3007, FightInArena},
    {3008, ClaimFreeGift},      {3009, Buy},             {3010, Draw},
    {3011, ReadGuide},

    {4001, Kill},               {4002, OpenChest},       {4003, SweepRoom},
    {4004, WeaknessStreak},     {4005, WinRun},
};
// clang-format on

/// Answers the tasks that have moved. Progress stops at the target.
OrderedMap<int, TaskInfo> count(Player& player, const Deed& deed) {
  // Tasks of the daily realm move only while the account's run is in that mode; the others move in
  // any mode.
  const bool inDailyRealm = player.account->own<run::Run>().mode == RunMode::Daily;
  OrderedMap<int, TaskInfo> moved;
  for (const Goal& goal : kGoals) {
    const auto row = player.sheets().find<TaskRow>(goal.id);
    if (!row || (row->type == TaskType::DailyRealm && !inDailyRealm)) continue;
    TaskInfo& task = player.account->tasks.tasklist[goal.id];
    // The goal gets the progress so far and answers the new one. With a target of 5, an answer of
    // 7 is stored as 5.
    const int progress = std::min<int>(goal.after(deed, task.targeteCurNum), row->shuliang);
    // Progress never falls here, and a task already at its target is not reported again.
    if (progress <= task.targeteCurNum) continue;
    task.targeteCurNum = progress;
    moved[goal.id] = task;
  }
  return moved;
}

void onDeed(Player& player, const Deed& deed) {
  if (auto moved = count(player, deed); !moved.empty()) player.tell(TasksUpdated{std::move(moved)});
}

// The index creates a missing entry and keeps the progress of an existing one.
void complete(Account& account, const Config& sheets) {
  for (const TaskRow& row : sheets.rows<TaskRow>()) account.tasks.tasklist[row.taskID].taskid = row.taskID;
}

void enter(Player& player) {
  // What `count` answers is dropped, as the whole list goes out right after.
  for (const Deed& deed : deedsOnEntering(player)) count(player, deed);
  player.tell(player.account->tasks);
}

void onDayPassed(Player& player, const DayPassed&) {
  // All but the main tasks start afresh, which clears both the progress and the mark of a claimed
  // reward. This comes before `enter`, so that the deeds counted there are not wiped.
  for (auto& [id, task] : player.account->tasks.tasklist)
    if (player.sheets().find<TaskRow>(id)->type != TaskType::Main) task = {.taskid = id};
  enter(player);
}

Prizes prizesOf(const TaskRow& row) {
  Prizes prizes;
  prizes.gold(row.money).gems(row.IB).item(row.items).item(row.item1s).shards(row.pieces);
  return prizes.add({.itemID = row.equips.nth(1), .itemNum = 1, .equipLevel = 1});
}

void onClaim(Player& player, const ClaimTask& request) {
  const int id = request.taskid;
  const auto row = player.sheets().find<TaskRow>(id);
  TaskInfo* task = player.account->tasks.tasklist.find(id);
  if (!row || !task || task->isGotAward != 0 || task->targeteCurNum < row->shuliang)
    return player.tell(ClaimTaskResult{ClaimOutcome::Refused, id});
  const Prizes prizes = prizesOf(*row);
  // The prizes come before the mark. If there is no room for them, the task stays unclaimed and
  // can be claimed later.
  if (!give(player, prizes)) return player.tell(ClaimTaskResult{ClaimOutcome::NoRoom, id});

  task->isGotAward = 1;
  player.tell(TasksUpdated{{{id, *task}}});
  // Family experience and task points are granted apart from the prizes, so the list in the reply
  // does not contain them.
  grant(player, {familyExp(row->exp)});
  if (row->jifen > 0) addTaskPoints(player, row->jifen);
  player.tell(ClaimTaskResult{ClaimOutcome::Claimed, id, prizes.list()});
}

std::string advance(Player& player, Words& words) {
  const int id = number(words, 0);
  const auto row = player.sheets().find<TaskRow>(id);
  if (!row) return "there is no task " + std::to_string(id) + "; res/configs/task_Sheet1.json lists them";
  TaskInfo& task = player.account->tasks.tasklist[id];
  // Unlike `count`, this does not stop at the target: with a target of 5, a task at 2 that gets 5
  // more shows 7 / 5. It can still be claimed, as a claim only needs the target to be reached.
  task.targeteCurNum += number(words, 1);
  player.tell(TasksUpdated{{{id, task}}});
  return row->introduce + ": " + std::to_string(task.targeteCurNum) + " / " + row->shuliang.text();
}

const Registration subject({
    .name = "tasks",
    .rank = 70,
    .complete = complete,
    .enter = enter,
    .answers = {answer(onClaim)},
    .hears = {hear(onDeed), hear(onDayPassed)},
    .orders = {{"task 3003 5", "a task makes progress", toPlayer(advance)}},
});

}  // namespace

}  // namespace practice
