#include "app/Battle/Terrain/Elements/ChoiceElement.h"

#include "app/Dlgs/Events/TreeAndXixueDlg.h"

namespace app {

void ChoiceElement::addCurEffect() {
  addLook();
  rearm();
}

void ChoiceElement::offer(EventChoice choice) {
  choice.onGiveUp = [this] { resetLock(); };
  choiceDlg_ = curDlg_.open<TreeAndXixueDlg>(Shade::None, std::move(choice));
}

void ChoiceElement::PlayHungrEff() {
  if (!choiceDlg_) return;
  choiceDlg_->PlayHungrEff();
  choiceDlg_->setNoClick(true);
}

Task ChoiceElement::PlayEatEffect() {
  return choiceDlg_ ? choiceDlg_->PlayEatEffect() : Task();
}

Task ChoiceElement::PlayMonkeyEffect(int getType, int getValue) {
  return choiceDlg_ ? choiceDlg_->PlayMonkeyEffect(getType, getValue) : Task();
}

Task ChoiceElement::PlayGouhuoEffect(int getNum) {
  return choiceDlg_ ? choiceDlg_->PlayGouhuoEffect(getNum) : Task();
}

}  // namespace app
