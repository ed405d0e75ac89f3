/*
 * Plays a chest that can be opened once: entry shows the chest tip until the puzzle's `isOpened`
 * is 0, then the exit tip, and the tap that opens it also spends the room.
 */
#include "app/Battle/map/Rooms/BigChestRoom.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Elements/TerrainBaoxiang.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/BoardTaps.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/Run.h"

namespace app {

void BigChestRoom::enter() {
  if (const ElementState* chest = GetElementsByGridNO(kPuzzleKey))
    run_.signals->AddTipEffect(chest->isOpened == 0 ? RoomHint::Leave : RoomHint::Chest);
}

void BigChestRoom::use(TerrainElement& object) {
  run_.taps->ask(objectGrid());
  if (auto* chest = dynamic_cast<TerrainBaoxiang*>(&object)) chest->openBigBaoxiang();
  run_.signals->AddTipEffect(RoomHint::Leave);
  spend();
}

}  // namespace app
