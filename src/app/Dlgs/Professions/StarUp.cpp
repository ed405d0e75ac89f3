#include "app/Dlgs/Professions/StarUp.h"

#include "app/Network/messages/Profession.h"
#include "app/Toast/Toast.h"

namespace app {

constexpr std::string_view kTooLittleGoldTip = "j109";
constexpr std::string_view kTooFewShardsTip = "j144";

bool checkStarUp(const StarUpProfessionResult& reply) {
  enum Result { Done, LacksGold, LacksShards };
  if (reply.result == LacksGold) toast.tip(kTooLittleGoldTip);
  if (reply.result == LacksShards) toast.tip(kTooFewShardsTip);
  return reply.result == Done;
}

}  // namespace app
