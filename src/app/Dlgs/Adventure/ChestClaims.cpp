#include "app/Dlgs/Adventure/ChestClaims.h"

#include "app/Base/Ask.h"

namespace app {

/// The client adds a gate's gems itself, so a repeated reply must not pass for that of a later tap.
static bool isAnsweredBy(const ClaimChest& claim, const ClaimChestResult& reply) {
  return claim.form != kGateChest || reply.result != 0 || reply.capterIndex == claim.index;
}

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
