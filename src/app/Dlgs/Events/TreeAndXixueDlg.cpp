#include "app/Dlgs/Events/TreeAndXixueDlg.h"

namespace app {

// Not built yet.
void TreeAndXixueDlg::show(EventChoice choice) {
  BaseDlg::show();
  answer(choice.onGiveUp);
}

void TreeAndXixueDlg::setNoClick(bool) {}

void TreeAndXixueDlg::PlayHungrEff() {}

Task TreeAndXixueDlg::PlayEatEffect() {
  co_return;
}

Task TreeAndXixueDlg::PlayMonkeyEffect(int, int) {
  co_return;
}

Task TreeAndXixueDlg::PlayGouhuoEffect(int) {
  co_return;
}

}  // namespace app
