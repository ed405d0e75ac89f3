/*
 * Lists the rooms of a run as battle screens on one account. The room function sends an order for
 * a room ID and then opens the run, while chamber adds an order before it to choose the gate.
 */
#include "platform/base/Concat.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;
using platform::concat;

namespace {

/// A run in a new room of the practice server, which plays along.
Screen room(std::string_view name, int roomID) {
  // The ID becomes an order such as "room 101", which must be carried out before openRun reads the
  // run's data. The closing wait lets the room settle.
  return {.name = name,
          .open = openRun,
          .account = "yunqi",
          .orders = {concat("room ", roomID)},
          .scene = SceneKind::Battle,
          .steps = {"wait 2"}};
}

/// A plain room in the style of a gate.
Screen chamber(std::string_view name, int gateID) {
  Screen screen = room(name, 101);
  // The run has to exist before a room is put into it, so this order goes first: gate 21 gives
  // "run 21 1 1", then "room 101".
  screen.orders.insert(screen.orders.begin(), concat("run ", gateID, " 1 1"));
  return screen;
}

// The IDs are not consecutive: 121 is followed by 123.
const Screens kScreens{
    // clang-format off
    room("room-plain", 101),
    room("room-event", 102),
    room("room-elite", 103),
    room("room-barred", 104),
    room("room-ordered-kill", 105),
    room("room-lamps", 106),
    room("room-wheel", 107),
    room("room-gallery", 108),
    room("room-camp", 109),
    room("room-big-chest", 110),
    room("room-guarded-slabs", 111),
    room("room-slabs", 112),
    room("room-three-chests", 113),
    room("room-ten-chests", 114),
    room("room-minesweeper", 115),
    room("room-lake", 116),
    room("room-guarded-lamps", 117),
    room("room-guarded-wheel", 118),
    room("room-cards", 119),
    room("room-card-pairs", 120),
    room("room-question", 121),
    room("room-mushrooms", 123),
    room("room-potion", 124),
    room("room-cage", 125),
    room("room-training", 201),
    room("room-boss", 301),
    chamber("room-sunken", 11),
    chamber("room-embers", 21),
    chamber("room-temple", 101),
    chamber("room-tower", 301),
    // clang-format on
};

}  // namespace

}  // namespace look
