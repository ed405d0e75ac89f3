// The parts of a run that the adventure screen does not show.
#include "app/Battle/UI/ItemShortcutBar.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/MiniMap.h"
#include "tools/look/Openers.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

// The bar goes onto the run that openRun returns. Its supplies come later, through the screen's
// step "order supplies", so it also shows how the bar takes in new items.
void openItemBar() {
  ItemShortcutBar::addTo(openRun());
}

void openMiniMaps() {
  constexpr int kPlain = 31, kHard = 34, kBoss = 301;
  PveMapInfo& run = playerdata.pveMapInfo;
  // A link is stored in both of its rooms with opposite signs: room 1 leads to 3 by 2, and room 3
  // back to 1 by -2. Keep the pairs matched when adding rooms.
  run.roomMapInfos = {{1, kPlain, 1, {{-1, 2}, {2, 3}}}, {2, kPlain, 1, {{1, 1}, {2, 4}, {-1, 5}}},
                      {3, kHard, 0, {{-2, 1}, {-1, 4}}}, {4, kPlain, 0, {{1, 3}, {-2, 2}, {2, 6}}},
                      {5, kPlain, 0, {{1, 2}}},          {6, kBoss, 0, {{-2, 4}}}};
  run.curRoomID = 1;
  run.mubeiRoomID = 5;
  Page& page = Page::open();
  page.heading("MiniMap");
  page.place("as built", {240, 230}).add<MiniMap>();
  MiniMap& moved = page.place("in the next room", {240, 230}).add<MiniMap>();
  // The second map was built in room 1 and is now told of the move to its neighbour, room 3. The
  // ID must change before ChangeCurRoom; the first map gets no such call.
  run.curRoomID = 3;
  moved.ChangeCurRoom();
}

const Screens kScreens{
    {.name = "run-item-bar",
     .open = openItemBar,
     .account = "yunqi",
     .scene = SceneKind::Battle,
     .steps = {"order supplies", "wait 2"}},
    {"run-mini-map", openMiniMaps},
};

}  // namespace

}  // namespace look
