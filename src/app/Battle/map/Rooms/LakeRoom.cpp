/*
 * Arms the lake itself as the lock while its wish is open.
 */
#include "app/Battle/map/Rooms/LakeRoom.h"

#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Dlgs/Hosts/RoomHint.h"

namespace app {

void LakeRoom::enter() {
  if (isUnused()) ResetLockStatus();
  run_.signals->AddTipEffect(isUnused() ? RoomHint::Lake : RoomHint::Leave);
}

void LakeRoom::SetElementResult(int grid) {
  // The wish is asked for once, since `spend` below makes a further call stop here.
  if (!isUnused()) return;
  BigObjectRoom::SetElementResult(grid);
  spend();
}

void LakeRoom::ResetLockStatus() {
  if (object()) object()->resetLock();
}

}  // namespace app
