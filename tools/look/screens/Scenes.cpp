/*
 * Shows whole scenes and the changes between them, from the first frame to a loaded run. The steps
 * wait for named controls where loading takes an uncertain time.
 */
#include "platform/scene/Stage.h"
#include "tools/gallery/Gallery.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

void fadeFromHubToGallery() {
  constexpr double kSeconds = 2;
  // Opened first, so that the fade has a scene to start from.
  openHub();
  stage.replaceScene(make<Gallery>(), Stage::Transition::Fade, kSeconds);
}

// The entries from the first frame have an empty account name.
const Screens kScreens{
    {.name = "game", .open = showFirstFrame, .account = ""},
    {.name = "consent", .open = showFirstFrame, .account = "", .steps = {"waitfor tongyi"}},
    {.name = "update-check",
     .open = showFirstFrame,
     .account = "",
     .steps = {"waitfor tongyi", "wait 0.3", "tap tongyi", "waitfor gengxinUI"}},
    {.name = "run",
     .open = loadRun,
     .account = "yunqi",
     .scene = SceneKind::Battle,
     .steps = {"waitfor adventureScreen"}},
    {"gallery", [] { stage.replaceScene<Gallery>(); }},
    {"fade", fadeFromHubToGallery},
    {"empty", [] { stage.replaceScene<Scene>(); }},
};

}  // namespace

}  // namespace look
