/*
 * Carries one choice from the tap to the answer. A subclass opens the dialog through offer and
 * calls awaitAnswer once it has sent the choice; the Play methods then pass the server's answer on
 * to the dialog, if it is still there.
 */
#include "app/Battle/Terrain/Elements/ChoiceElement.h"

#include "app/Dlgs/Events/TreeAndXixueDlg.h"

namespace app {

void ChoiceElement::addCurEffect() {
  addLook();
  rearm();
}

void ChoiceElement::offer(EventChoice choice) {
  choice.onGiveUp = [this] { giveUp(); };
  choiceDlg_ = curDlg_.open<TreeAndXixueDlg>(Shade::None, std::move(choice));
}

void ChoiceElement::giveUp() {
  if (!chosen_) resetLock();
}

void ChoiceElement::awaitAnswer() {
  chosen_ = true;
  armed_ = false;
  removeWarningNow();
}

void ChoiceElement::reopenChoice() {
  // Acts once for each sent choice, as exchange clears the flag; a second call returns here.
  if (!std::exchange(chosen_, false)) return;
  if (choiceDlg_)
    choiceDlg_->setNoClick(true);
  else
    resetLock();
}

void ChoiceElement::PlayHungrEff() {
  if (choiceDlg_) choiceDlg_->PlayHungrEff();
  reopenChoice();
}

Task ChoiceElement::PlayEatEffect() {
  return choiceDlg_ ? choiceDlg_->PlayEatEffect() : Task();
}

Task ChoiceElement::PlayMonkeyEffect(FeedingGain getType, int getValue) {
  return choiceDlg_ ? choiceDlg_->PlayMonkeyEffect(getType, getValue) : Task();
}

Task ChoiceElement::PlayGouhuoEffect(int getNum) {
  return choiceDlg_ ? choiceDlg_->PlayGouhuoEffect(getNum) : Task();
}

}  // namespace app
