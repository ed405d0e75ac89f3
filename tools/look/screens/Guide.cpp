#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "platform/widgets/Button.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

using namespace app;

namespace {

/// A step that points at the buttons of a sample layout.
void playStep(int step) {
  look::Page& page = look::Page::open();
  Layout& view = page.add<Layout>("ui/tishi2UI.json").show("quxiao").show("queding");
  view.center();
  playerdata.setYindaoFlag(step, 0);
  tutorial::start(page, step, {{view.button("queding"), {}}, {view.button("quxiao"), {}}});
}

void showStories() {
  look::Page& page = look::Page::open();
  page.heading("story panels: tap one");
  for (int story = int(Story::Game); story <= int(Story::Mall); ++story) {
    Node& place = page.place(concat("story", story), {100, 70});
    place.add<Panel>(place.size(), ShapeStyle{.fill = Color{147, 104, 63}}).center();
    tellStoryOn(place, Story(story));
  }
  page.heading("help button");
  IsHasHelpTipInfo(page.place("shaking", {70, 70}));
}

const look::Screens kScreens{
    {"tutorial-text", [] { playStep(38); }},
    {"tutorial-picture", [] { playStep(2); }},
    {.name = "spotlight", .open = [] { playStep(38); }, .steps = {"tap yindaoduihua/queding"}},
    {.name = "spotlight-below", .open = [] { playStep(14); }, .steps = {"tap yindaoduihua/queding"}},
    {"stories", showStories},
    {"story", [] { openDlg<TishiCommandDlg>(Shade::None, Story::Deck); }},
    {"help", [] { openDlg<StudyDlg>(Shade::None); }},
    {"help-page", [] { openDlg<StudyDlg>(Shade::None, 25); }},
    {"locked", [] { openDlg<JiesuoDlg>(Shade::Dark, *config.find<JieSuoRow>(2)); }},
};

}  // namespace
