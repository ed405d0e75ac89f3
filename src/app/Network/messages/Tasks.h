#pragma once
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// Tasks, tracks, achievements and the sign-in of seven days.
namespace app {

/// One task.
struct TaskInfo {
  int taskid = 0;
  int targeteCurNum = 0;  ///< progress
  int isGotAward = 0;
};

/// The trial track: points, and by level the rewards claimed, 0 to 2.
/// Or a fund: the last day claimed, and under 1 the last day reached.
struct TrackInfo {
  int gradeRecode = 0;
  OrderedMap<int, int> capterRewards;
};

struct TaskRecord {
  static constexpr int id = 1400;
  OrderedMap<int, TaskInfo> tasklist;  ///< by task
  std::vector<int> getAwardFlags;      ///< five chests
  int weekGrade = 0;                   ///< points of the week
  TrackInfo lilianInfo;                ///< trial track
  TrackInfo jiazuInfo;                 ///< fund of the family
  TrackInfo yongzheInfo;               ///< fund of the heroes
};

struct TasksUpdated {
  static constexpr int id = 1401;
  OrderedMap<int, TaskInfo> updateList;  ///< by task
};

struct TasksAdded {
  static constexpr int id = 1405;
  OrderedMap<int, TaskInfo> addTasks;  ///< by task
};

struct TasksRemoved {
  static constexpr int id = 1404;
  std::vector<int> taskIDs;
};

/// As in TaskRecord.
struct TaskPointsChanged {
  static constexpr int id = 1406;
  std::vector<int> getAwardFlags;
  int grade = 0;  ///< points of the week
  TrackInfo lilianInfo;
  TrackInfo jiazuInfo;
  TrackInfo yongzheInfo;
};

struct ClaimTask {
  static constexpr int id = 1402;
  using Reply = struct ClaimTaskResult;
  int taskid = 0;
};

struct ClaimTaskResult {
  static constexpr int id = 1403;
  ClaimOutcome result{kAbsent};
  int questid = 0;
  std::vector<RewardItem> retAwardItems;
};

struct OpenPointsChest {
  static constexpr int id = 1407;
  using Reply = struct OpenPointsChestResult;
  int points = 0;  ///< what the chest asks for
};

struct OpenPointsChestResult {
  static constexpr int id = 1408;
  ClaimOutcome result{kAbsent};
  std::vector<RewardItem> items;
};

struct ClaimTrialTrack {
  static constexpr int id = 1410;
  using Reply = struct ClaimTrialTrackResult;
  int level = 0;  ///< 0: everything
};

struct ClaimTrialTrackResult {
  static constexpr int id = 1411;
  ClaimOutcome result{kAbsent};
  int grade = 0;  ///< the level claimed, 0 after claiming everything
  std::vector<RewardItem> items;
};

/// One achievement.
struct AchievementInfo {
  int id = 0;
  int curLev = 0;  ///< steps taken, 0 to 5
  int curNum = 0;  ///< progress

  bool operator==(const AchievementInfo&) const = default;
};

struct AchievementList {
  static constexpr int id = 2801;
  OrderedMap<int, AchievementInfo> achievementMap;  ///< by achievement
};

struct ClaimAchievement {
  static constexpr int id = 2802;
  using Reply = struct ClaimAchievementResult;
  int achievementID = 0;
  Local<RewardItem> reward;  ///< of the tier that is claimed
};

/// AchievementList came before.
struct ClaimAchievementResult {
  static constexpr int id = 2803;
  ClaimOutcome result{kAbsent};
};

struct ClaimSignInDay {
  static constexpr int id = 2403;
  using Reply = struct ClaimSignInDayResult;
  int day = 0;
};

/// GiftAndSignInRecord and SignInRewards came before.
struct ClaimSignInDayResult {
  static constexpr int id = 2404;
  ClaimOutcome result{kAbsent};
  int curday = 0;
};

struct SignInRewards {
  static constexpr int id = 2407;
  std::vector<RewardItem> items;
};

}  // namespace app
