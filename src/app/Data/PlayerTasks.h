#pragma once
#include <vector>

#include "app/Network/messages/Tasks.h"

namespace app {

/// Tasks, the tracks that they feed, and achievements. A part of `playerdata`.
class PlayerTasks {
 public:
  OrderedMap<int, TaskInfo> taskInfos;  ///< by task
  std::vector<int> getAwardFlags;       ///< the five chests, 0: not opened
  int weekGrade = 0;                    ///< points of the week
  bool hasTrackRecord = false;          ///< the three tracks below have arrived
  TrackInfo lilianInfo;                 ///< trial track
  TrackInfo yongzheInfo;                ///< fund of the heroes
  TrackInfo jiazuInfo;                  ///< fund of the family
  std::vector<AchievementInfo> achievementInfos;

  /// Only tasks that the client has a row for.
  std::vector<TaskInfo> getAllTask() const;
  std::vector<TaskInfo> getTaskByType(int type) const;

  /// Nothing for an unknown one. Valid until the next push.
  AchievementInfo* getAchievementInfoByID(int id);
  /// Whether the reward of the next step can be claimed.
  static bool IsHasJiangli(const AchievementInfo& achievement);

  void apply(const TaskRecord& push);
  void apply(const TasksUpdated& push);
  void apply(const TasksAdded& push);
  void apply(const TasksRemoved& push);
  void apply(const TaskPointsChanged& push);
  void apply(const AchievementList& push);
};

}  // namespace app
