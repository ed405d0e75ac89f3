/*
 * Generates the codecs for tasks, their points and chests, the trial track, achievements and
 * sign-in days.
 */
#include "app/Network/messages/Tasks.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::TaskRecord>;
// Updates, additions and removals are three types rather than one with a kind field, so each needs
// a codec of its own.
template struct platform::Codec<app::TasksUpdated>;
template struct platform::Codec<app::TasksAdded>;
template struct platform::Codec<app::TasksRemoved>;
template struct platform::Codec<app::TaskPointsChanged>;
template struct platform::Codec<app::ClaimTask>;
template struct platform::Codec<app::ClaimTaskResult>;
// The chest's request and result are separate from ClaimTask and its result, so a change to one
// pair leaves the other's codec alone.
template struct platform::Codec<app::OpenPointsChest>;
template struct platform::Codec<app::OpenPointsChestResult>;
template struct platform::Codec<app::ClaimTrialTrack>;
template struct platform::Codec<app::ClaimTrialTrackResult>;
template struct platform::Codec<app::AchievementList>;
template struct platform::Codec<app::ClaimAchievement>;
template struct platform::Codec<app::ClaimAchievementResult>;
template struct platform::Codec<app::ClaimSignInDay>;
template struct platform::Codec<app::ClaimSignInDayResult>;
template struct platform::Codec<app::SignInRewards>;
