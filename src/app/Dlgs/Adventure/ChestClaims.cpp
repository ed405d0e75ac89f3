/*
 * Sends gate and lesson chest claims as one message, with the ids placed according to its form.
 */
#include "app/Dlgs/Adventure/ChestClaims.h"

#include "app/Base/Ask.h"

namespace app {

bool claimGateChest(int mapID, int place) {
  return ask(ClaimChest{kGateChest, mapID, place});
}

bool claimLessonChest(int trainId, int place) {
  return ask(ClaimChest{kLessonChest, place, trainId});
}

}  // namespace app
