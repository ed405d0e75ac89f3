/*
 * Decides which tutorial steps the hub owes the player and plays them one at a time. The public
 * methods test what is done or open, then open a place or hand a step to ask, which drops finished
 * steps and queues the others in due_ after a delay. playDue empties that queue, waiting while the
 * hub is covered or another step plays. start turns the step number into spotlights with the help
 * of the two tables.
 */
#include "app/Main/HubTutorial.h"

#include <algorithm>

#include "app/Common/Constants/FeatureIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Main/HubButtons.h"

namespace app {

namespace {

using enum HubArea;
using tutorial::isDone;

enum OwnStep {
  TaskButtonStep = 12,
  AfterHallStep = 28,
  ProfessionsStep = 41,
  ChallengesStep = 43,
  BackToMazeStep = 63,
};

constexpr double kUsualDelay = 0.1;
constexpr Vec2 kProfessionsTabHole{320, 540};

/// The steps with one spotlight. A step that is in neither table shows only its box.
constexpr struct Pointer {
  int step;
  HubWidget target;
} kPointers[] = {
    {TaskButtonStep, {TopBar, "renwu"}},
    {StepId::FamilyRoad, {TopBar, "jiazuhuizhang"}},
    {StepId::HeroSheet, {Hero, "juese"}},
    {BackToMazeStep, {TabBar, "maoxian"}},
};

/// The steps that present a feature, in the order in which they play: first its tab, unless that is shown,
/// then its button.
constexpr struct Unlock {
  int feature;
  int step;
  std::string_view tab = {};
  HubWidget button = {};
} kUnlocks[] = {
    {FeatureId::FamilyHall, 34, "lingdi", {Territory, "xuemai"}},
    {FeatureId::Professions, ProfessionsStep, "lingdi", {Territory, "zhiye"}},
    {FeatureId::Shop, 49, "lingdi", {Territory, "shangdan"}},
    {FeatureId::TrialTemple, 44, "nijing", {Challenge, "weizhi1"}},
    {FeatureId::Arena, 45, "nijing", {Challenge, "weizhi4"}},
    {FeatureId::HallOfHeroes, 26, "lingdi", {Territory, "yuanlao"}},
    {FeatureId::Tower, 46, "nijing", {Challenge, "weizhi3"}},
    {FeatureId::DailyRealm, 47, "nijing", {Challenge, "moku"}},
    {FeatureId::HeroTab, 57},
};

}  // namespace

HubTutorial::HubTutorial(Handle<HubHost> hub, HubView& view, std::function<bool()> isCovered)
    : hub_(std::move(hub)), view_(view), isCovered_(std::move(isCovered)) {}

// One call takes at most one action, the first that is outstanding in the chain, so it can be
// called again after each stage. With the first run and the first gift done but step 12 not, it
// asks for step 12 and leaves the hall to a later call.
void HubTutorial::EnterYindao() {
  if (!isDone(StepId::FirstRun))
    hub_->open(HubPlace::AdventureTab);
  else if (!isDone(StepId::FirstGift))
    hub_->open(HubPlace::FirstGift);
  else if (!isDone(TaskButtonStep))
    ask(TaskButtonStep, 0.02);
  else if (isDone(StepId::HallRoster))
    ask(AfterHallStep, 0.2);
}

bool HubTutorial::checkFamilyRoad() {
  const bool due = isDone(StepId::TaskClaim) && !isDone(StepId::FamilyRoad);
  if (due) ask(StepId::FamilyRoad, kUsualDelay);
  return due;
}

void HubTutorial::CheckYindaoQianghuaEquip() {
  if (isDone(StepId::FamilyRoad)) ask(BackToMazeStep, 0.3);
}

void HubTutorial::presentUnlocks() {
  for (const Unlock& unlock : kUnlocks)
    if (Is2OpenLevel(unlock.feature)) ask(unlock.step, kUsualDelay);
}

void HubTutorial::onPageBuilt(HubArea page) {
  if (page == Hero && herodatamgr.currentHero()) ask(StepId::HeroSheet, kUsualDelay);
  if (page == Challenge) ask(ChallengesStep, kUsualDelay);
}

void HubTutorial::ask(int step, double delay) {
  if (isDone(step)) return;
  after(delay, [this, step] {
    // The step that is playing still stands at the front, so asking for it again is dropped here
    // too.
    if (std::ranges::count(due_, step) > 0) return;
    due_.push_back(step);
    // A size of 1 means that the queue was empty and no loop is running. With 2 or more the
    // running loop gets to the new step by itself, and a second loop would pop steps that the
    // first still plays.
    if (due_.size() == 1) playDue();
  });
}

/// A step stays in the queue until it is over.
Task HubTutorial::playDue() {
  for (; !due_.empty(); due_.pop_front()) {
    while (isCovered_() || tutorial::isPlaying()) co_await seconds(kUsualDelay);
    start(due_.front());
    while (tutorial::isPlaying()) co_await seconds(kUsualDelay);
  }
}

void HubTutorial::start(int step) {
  const auto tapOn = [this](HubWidget button) { return [this, button] { hub_->open(placeBehind(button)); }; };
  // The button is handed over as a lookup and not as a node: the page of a second target is built
  // only by the tap on its tab, and until then find gives null.
  const auto pointAt = [&](HubWidget button) {
    return tutorial::Target([this, button]() -> Node* { return view_.find(button); }, tapOn(button));
  };

  if (const Pointer* row = std::ranges::find(kPointers, step, &Pointer::step); row != std::end(kPointers))
    return tutorial::start(*this, step, {pointAt(row->target)});

  const Unlock* unlock = std::ranges::find(kUnlocks, step, &Unlock::step);
  if (unlock == std::end(kUnlocks) || unlock->tab.empty()) return tutorial::start(*this, step);
  // The stage of the tab is left out. With Territory shown, step 34 gets the single target
  // "xuemai" and begins at stage 2.
  if (view_.shows(unlock->button.area))
    return tutorial::start(*this, step, {pointAt(unlock->button)}, {.firstStage = 2});

  const HubWidget tab{TabBar, unlock->tab};
  // A fixed rectangle, placed by where the tab lies when the step starts. The tab bar is shown on
  // all pages, so find cannot give null for its area.
  const Rect wideHole{view_.find(tab)->screenBox().origin, kProfessionsTabHole};
  const auto first = step == ProfessionsStep ? tutorial::Target(wideHole, tapOn(tab)) : pointAt(tab);
  tutorial::start(*this, step, {first, pointAt(unlock->button)});
}

}  // namespace app
