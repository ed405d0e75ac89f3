/*
 * Hooks the back key to a question whether to quit, asked either by the host or by the game's own
 * box.
 */
#include "app/Dlgs/QuitGame.h"

#include "app/Dlgs/CommonDlg.h"
#include "app/Jni/JniUtil.h"

namespace app {

namespace {

constexpr int kQuitText = 538;
constexpr int kQuitShadeOrder = 20;

void askToQuit(Node& screen) {
  // Shared by all screens, so pressing the key again while the box is open does not stack a second
  // one.
  static Handle<CommonDlg> box;
  if (box) return;
  Handle<Layout> shade = screen.adopt(make<Layout>("ui/heidi.json"), kQuitShadeOrder);
  shade->opacity("diban", 1);
  const auto quit = [] {
    jniutil.callJavaCallbackLoginOut();
    stage.quit();
  };
  // The shade belongs to the screen, not to the box, so declining has to remove it separately.
  box = openDlg<CommonDlg>(
      Shade::Dark, kQuitText, quit, [shade]() mutable { shade.remove(); }, Buttons::QuitGame);
  box->setOrder(CommonDlg::kNoticeOrder + 1);
}

}  // namespace

void quitOnBackKey(Node& screen) {
  stage.onBackKey(screen, [&screen] {
    jniutil.IsHasExitGameDlg() ? jniutil.callJavaCallbackLoginOut() : askToQuit(screen);
    return true;
  });
}

}  // namespace app
