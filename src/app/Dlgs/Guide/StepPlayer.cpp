/*
 * Runs one queued step as a coroutine: the box first, then a spotlight for each target, each
 * awaited until it is tapped or goes. The step's marks decide at which of these moments it is
 * finished. An unanswered box or a lost target sets brokenOff_, by which play() stops.
 */
#include "app/Dlgs/Guide/StepPlayer.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Dlgs/Guide/Spotlight.h"
#include "app/Dlgs/Guide/YindaoDlg.h"
#include "app/Dlgs/Guide/YindaoImgDlg.h"

namespace app::tutorial {

namespace {

constexpr int kSpotlightOrder = 19;
constexpr double kAfterTap = 0.1;

}  // namespace

StepPlayer::StepPlayer(StepRequest request, std::function<void(int)> tapped)
    : request_(std::move(request)),
      tapped_(std::move(tapped)),
      step_(findStep(request_.step)),
      texts_(config.find<YindaoRow>(request_.step)) {}

bool StepPlayer::plays(const StepRequest& other) const {
  // A resume matches only a player with the same first stage, so a later part can be queued while
  // an earlier one still runs.
  return other.step == request_.step && (!other.resumes || other.firstStage == request_.firstStage);
}

Task StepPlayer::play() {
  // The step may have been finished while it waited in the queue, so this is asked again.
  if (!step_ || !texts_ || isDone(step_->id)) co_return;
  setOrder(kSpotlightOrder);
  if (!request_.resumes && step_->box != Box::None) co_await showBox();

  // With firstStage 2 and two targets, the targets go to spotlights 2 and 3.
  int number = request_.firstStage;
  for (const Target& target : request_.targets) {
    if (brokenOff_ || number < 1 || number > std::ssize(step_->stages)) break;
    co_await showStage(number++, target);
  }
}

Task StepPlayer::showBox() {
  Task answered;
  if (step_->box == Box::Text) {
    box_.open<YindaoDlg>(Shade::None, texts_->textIDs, answered.done());
  } else {
    box_.open<YindaoImgDlg>(Shade::None, texts_->imageID, answered.done());
  }
  mark(AtBoxOpen);
  co_await answered;
  brokenOff_ = !answered.whole();
  if (!brokenOff_) mark(AtBoxOk);
}

Task StepPlayer::showStage(int number, Target target) {
  const Stage& stage = step_->stages[number - 1];
  const bool last = number == std::ssize(step_->stages);
  // Set in advance, so that each early return counts as broken off; only the last line clears it.
  brokenOff_ = true;
  if (!target.where()) co_return;

  Task tap;
  Handle<Spotlight> spotlight = add<Spotlight>(stage, captionOf(stage), target, tap.done());
  if (last) mark(AtLastShown);
  co_await tap;
  if (!tap.whole()) co_return;

  tapped_(number);
  if (last) mark(AtLastTap);
  // Shortly runs the action, waits 0.1 seconds and then clears; AtOnce clears and acts without a
  // wait; BeforeAction clears, waits and then acts.
  if (stage.clears != Clears::Shortly) spotlight.remove();
  if (stage.clears == Clears::BeforeAction) co_await seconds(kAfterTap);
  if (target.tap) target.tap();
  if (last) mark(AfterLastTap);
  if (stage.clears == Clears::Shortly) co_await seconds(kAfterTap);
  spotlight.remove();
  brokenOff_ = false;
}

std::string StepPlayer::captionOf(const Stage& stage) const {
  const Whole text = texts_->textID2s.nth(stage.caption);
  return text.present() ? config.localize(text) : std::string();
}

void StepPlayer::mark(Mark moment) const {
  if (!(step_->marks & moment)) return;
  // The earlier step goes first: step 2 finishes step 1 and then itself.
  if (step_->finishesToo) finish(step_->finishesToo);
  finish(step_->id);
}

}  // namespace app::tutorial
