#include "app/Battle/Terrain/Elements/TerrainShenDian.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Dlgs/Events/ShendianDlg.h"
#include "platform/animation/Effect.h"

namespace app {

void TerrainShenDian::addCurEffect() {
  armed_ = true;
  addLook().play();
}

void TerrainShenDian::custom() {
  if (!armed_) return;
  TerrainElement::custom();
  curDlg_.open<ShendianDlg>(Shade::Dark, conf(), [this](bool offered) { endVisit(offered); });
}

void TerrainShenDian::endVisit(bool offered) {
  run_.pace->ResumeMusic();
  if (!offered) return;
  // A dialog opened during the pause would close with the shrine, and leave its music playing.
  armed_ = false;
  makeDelayDestory();
}

}  // namespace app
