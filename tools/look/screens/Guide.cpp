/*
 * Shows the tutorial's steps, the stories told on panels, and the help dialogs. A step needs
 * something to point at, so a sample layout with two buttons is put on a page and the step is
 * started on those. The remaining dialogs are opened directly, without a hub or a run behind them.
 */
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "platform/widgets/Button.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

constexpr int kStepWithPicture = 2;

/// A step that points at the buttons of a sample layout.
void playStep(int step) {
  Page& page = Page::open();
  Layout& view = page.add<Layout>("ui/tishi2UI.json").show("quxiao").show("queding");
  view.center();
  // The step is made pending before it is started. Its targets are given in order, "queding" first
  // and "quxiao" second.
  leavePending({step});
  tutorial::start(page, step, {{view.button("queding"), {}}, {view.button("quxiao"), {}}});
}

void showStories() {
  Page& page = Page::open();
  page.heading("story panels: tap one");
  // Both ends are included, and the numbers between must all be valid stories. One added after
  // Mall would not be shown until the end is moved.
  for (int story = int(Story::Game); story <= int(Story::Mall); ++story) {
    Node& place = page.place(concat("story", story), {100, 70});
    // The panel gives the place a visible area to tap.
    place.add<Panel>(place.size(), ShapeStyle{.fill = Color{147, 104, 63}}).center();
    tellStoryOn(place, Story(story));
  }
  page.heading("help button");
  followHelpHints(page.place("shaking", {70, 70}));
}

// The spotlight screens start a step in the same way and then tap the button in its dialogue, to
// show what follows the text.
const Screens kScreens{
    {"tutorial-text", [] { playStep(StepId::Enhance); }},
    {"tutorial-picture", [] { playStep(kStepWithPicture); }},
    {.name = "spotlight", .open = [] { playStep(StepId::Enhance); }, .steps = {"tap yindaoduihua/queding"}},
    {.name = "spotlight-below",
     .open = [] { playStep(StepId::FamilyRoad); },
     .steps = {"tap yindaoduihua/queding"}},
    {"stories", showStories},
    {"story", [] { openDlg<TishiCommandDlg>(Shade::None, Story::Deck); }},
    {"help", [] { openDlg<StudyDlg>(Shade::None); }},
    {"help-page", [] { openDlg<StudyDlg>(Shade::None, 25); }},
    {"locked", [] { openDlg<JiesuoDlg>(Shade::Dark, *config.find<JieSuoRow>(2)); }},
};

}  // namespace

}  // namespace look
