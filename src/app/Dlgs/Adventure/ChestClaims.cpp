#include "app/Dlgs/Adventure/ChestClaims.h"

#include "app/Base/Ask.h"

namespace app {

bool claimGateChest(int mapID, int place) {
  return ask(ClaimChest{kGateChest, mapID, place});
}

bool claimLessonChest(int trainId, int place) {
  return ask(ClaimChest{kLessonChest, place, trainId});
}

const ClaimChest* grantedClaim(const ClaimChestResult& reply, int form) {
  const auto* claim = pendingRequests.answered<ClaimChest>();
  return reply.result == 0 && claim && claim->form == form ? claim : nullptr;
}

}  // namespace app
