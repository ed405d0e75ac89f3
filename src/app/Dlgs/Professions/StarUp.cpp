/*
 * Turns the reply to a star-up request into a tip and a yes or no.
 */
#include "app/Dlgs/Professions/StarUp.h"

#include "app/Network/messages/Profession.h"
#include "app/Toast/Toast.h"

namespace app {

constexpr std::string_view kTooFewShardsTip = "j144";

bool checkStarUp(const StarUpProfessionResult& reply) {
  using enum StarUpOutcome;
  toast.tipFor(reply.result, {{LacksGold, TipKey::LacksGold}, {LacksShards, kTooFewShardsTip}});
  // Anything but `Done` counts as failure, including results that have no tip listed above.
  return reply.result == Done;
}

}  // namespace app
