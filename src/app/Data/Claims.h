#pragma once
#include <optional>
#include <vector>

#include "app/app.h"

// What the player can claim or afford right now, by his record and the sheets. The hub's badges and the
// dialogs behind them ask the same functions. A record that has not arrived, or a missing row, gives nothing.
// Whether a feature is open is not asked here.

namespace app {

struct ArmInfo;
struct FamilyGuard;
struct MailInfo;
struct TaskInfo;
struct XuemaiInfo;

namespace claims {

// ---- Tasks

/// Finished and not claimed yet.
bool task(const TaskInfo& task);
bool anyTaskOfType(int type);

enum class Standing { Claimable, InProgress, Claimed };
Standing standingOf(const TaskInfo& task);
/// The ids of the tasks of a type, in the order in which lists show them.
std::vector<int> tasksByStanding(int type);

inline constexpr int kPointsChests = 5;
bool pointsChest(int chest);  ///< from 1
bool anyPointsChest();
/// The first reward of a level of the trial track.
bool trialLevel(int level);
bool anyTrialLevel();
/// Anything on the task screen: a task that is not the daily challenge's, a chest or a level.
bool anyOnTaskScreen();
/// A task of the daily challenge is unclaimed, finished or not.
bool dailyRealmTaskOpen();
bool anyAchievement();

// ---- Mail, gifts and offers

/// Unread, or with attachments that are still there.
bool mail(const MailInfo& mail);
bool anyMail();
/// The day of the sign-in that can be claimed today, from 1.
std::optional<int> signInDay();
bool anyFreeGift();
bool monthCard();
bool premiumCard();
bool anyGiftOrCard();
bool firstGift();
/// One draw, with gems or with tokens.
bool draw();

// ---- The family

/// A reward of a level of the family road: the first, or with the privilege the second.
bool familyRoadLevel(int level);
bool anyFamilyRoadLevel();
/// A profession with this many stars gets no badge.
inline constexpr int kMostStars = 50;
/// Shards and gold suffice for the profession's next star.
bool isAbleUnlock(const ArmInfo& profession);
bool anyProfessionBelow(int stars);
/// Fragments and gold suffice for the bloodline's next level.
bool bloodlineLevel(const XuemaiInfo& bloodline);
/// Fragments suffice for the guardian's next level.
bool guardianLevel(const FamilyGuard& guard);
/// A bloodline or a guardian can be raised, or there is a stone to draw with.
bool anyInFamilyHall();

// ---- The side modes

/// A lesson is still to be cleared, or its chest to be opened.
bool anyTraining();
bool templeTry();
bool untriedTower();
bool arenaTries();

}  // namespace claims
}  // namespace app
