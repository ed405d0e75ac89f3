#include "app/Main/MainLayer.h"

#include "app/Common/SoundHelper.h"
#include "platform/widgets/Button.h"

namespace app {

constexpr int kHubMusic = 2;

MainLayer::MainLayer() : view_(add<Layout>("ui/hubUI.json")) {
  view_.center();
  view_.button("shezhi").onClick(
      [this] { curDlg_.open<SettingDlg>(Shade::None, *this, [this] { curDlg_.close(); }); });
  showFamily();
  showHero();
}

void MainLayer::addCommand() {}

void MainLayer::showFamily() {}

void MainLayer::showHero() {}

void MainLayer::ResumeMusic() {
  soundhelper.simplePlaySound(kHubMusic, true);
}

}  // namespace app
