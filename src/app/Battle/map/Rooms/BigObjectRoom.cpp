/*
 * Shared rules for a room around one large object. A tap on a covered cell goes through `takesTap`
 * to the virtual `use`, and `spend` later ends this by writing 0 to the puzzle entry that
 * `isUnused` reads.
 */
#include "app/Battle/map/Rooms/BigObjectRoom.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/BoardTaps.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Run.h"

namespace app {

BigObjectRoom::BigObjectRoom(RunParts& run, const RoomKind& kind, int objectGrid)
    : RoomRules(run, kind), objectGrid_(objectGrid) {
  listen<DigResult>([this](const DigResult& reply) {
    // The object may have gone by the time the reply comes, so it is looked up now.
    if (reply.result != 0 && object()) object()->reopenChoice();
  });
}

bool BigObjectRoom::takesTap(int grid) {
  constexpr GridStep kCovered[] = {{-1, 0}, {0, 0}, {1, 0}, {-1, -1}, {0, -1}, {1, -1}};
  // Once the room is used, taps on these cells are no longer claimed here.
  if (!isUnused() || !std::ranges::count(neighbours(objectGrid_, kCovered), grid)) return false;
  if (object()) use(*object());
  return true;
}

void BigObjectRoom::SetElementResult(int grid) {
  run_.taps->ask(grid);
}

void BigObjectRoom::use(TerrainElement& object) {
  object.custom();
  run_.signals->AddTipEffect(RoomHint::Leave);
}

bool BigObjectRoom::isUnused() {
  return puzzleState().isOpened == 1;
}

// Here 0 means used, so `isUnused` fails from now on.
void BigObjectRoom::spend() {
  OpenElementsByGridNO(kPuzzleKey, 0);
}

TerrainElement* BigObjectRoom::object() const {
  return run_.terrain->top<TerrainElement>(objectGrid_);
}

}  // namespace app
