/*
 * Starts the guided steps of a run and flies the help button into place. targetsOf turns a step
 * number into a list of targets, each pairing something to point at with the action to carry out,
 * and FirstViewFlag passes that list to the tutorial. The actions go through the skill bar or the
 * room, as the player's own taps would.
 */
#include "app/Battle/UI/RunTutorial.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/RunCells/ComOperateGrid.h"
#include "app/Dlgs/RunCells/SkGrid.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

using tutorial::Target;

constexpr int kWelcomeStep = 1;
constexpr int kAttackStep = 2;
constexpr int kDigStep = 3;
constexpr int kCardStep = 20;
constexpr int kDigStepGrid = 17;

Target cellTarget(RunParts& run, int grid) {
  const Rect cell{getTouchPointByGrid(grid, {0, 0}), {Battle::CELL_SIZE, Battle::CELL_SIZE}};
  return {cell, [&run, grid] {
            // The room is tested when the action runs, since it may have gone by then.
            if (run.room) run.room->autoOperate(grid);
          }};
}

Target attackTarget(RunParts& run) {
  return {run.skillBar->operateCom(), [&run] { run.skillBar->pressAttack(); }};
}

Target firstCardTarget(RunParts& run) {
  // The card is looked up by a function instead of being stored, so an empty or replaced cell is
  // noticed. Null stands for no card.
  const auto find = [&run]() -> Node* {
    SkGrid* card = run.skillBar->cell(1);
    return card && !card->isEmpty() ? card : nullptr;
  };
  return {find, [&run] { run.skillBar->pressCard(1); }};
}

// Steps 2 and 3 ignore `grid`: step 2 points at the attack button and the centre cell, step 3 at
// cell 17. For step 20 a valid grid gives the first card and then that cell, while an invalid one
// gives an empty list, as for other steps.
std::vector<Target> targetsOf(RunParts& run, int step, int grid) {
  if (step == kAttackStep) return {attackTarget(run), cellTarget(run, kCentreGrid)};
  if (step == kDigStep) return {cellTarget(run, kDigStepGrid)};
  if (!isValidGrid(grid)) return {};
  if (step == kCardStep) return {firstCardTarget(run), cellTarget(run, grid)};
  return {cellTarget(run, grid)};
}

}  // namespace

RunTutorial::RunTutorial(RunParts& run) : RunPart(run, "tutorial") {
  followHelpHints(helpButton());
}

void RunTutorial::startFirstSteps(double delay) {
  // The steps belong to the study gate and aren't started again once the welcome step is done.
  if (playerdata.pveMapInfo.mapID != STUDY_GATE_ID || tutorial::isDone(kWelcomeStep)) return;
  after(delay, [this] {
    FirstViewFlag(kWelcomeStep);
    // This call returns while its task waits for free input, so the attack step may start well
    // after the welcome.
    FirstViewFlag(kAttackStep);
  });
}

Task RunTutorial::FirstViewFlag(int step, int grid) {
  // An attack that is refused would spoil the lesson.
  if (step == kAttackStep) co_await run_.input->free();
  tutorial::start(*run_.ui, step, targetsOf(run_, step, grid));
}

void RunTutorial::ClearYindao() {
  tutorial::cancel(*run_.ui);
}

void RunTutorial::FlyHelpIcon() {
  if (helpFlight_.active()) return;  // it would come to rest where it is now
  Node& button = helpButton();
  const Vec2 home = button.position();
  // The flight starts half a stage away from home: on a stage of 720 by 1280 that is 360 less in x
  // and 640 less in y.
  button.setPosition(home - stage.size() / 2).setVisible(true);
  // The parts take 0.3, 0.1, 0.3 and 0.3 seconds, about one second in all, as the last two actions
  // run together. The final moveTo uses the saved home, so the button ends exactly there.
  helpFlight_ = perform(button, sequence(scaleTo(0.3, 0.8), delay(0.1), moveBy(0.3, {0, 80}),
                                         together(moveTo(0.3, home), scaleTo(0.1, 1))));
}

Node& RunTutorial::helpButton() const {
  return run_.ui->top().button("tishi");
}

}  // namespace app
