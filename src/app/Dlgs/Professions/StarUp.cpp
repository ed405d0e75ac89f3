#include "app/Dlgs/Professions/StarUp.h"

#include "app/Network/messages/Profession.h"
#include "app/Toast/Toast.h"

namespace app {

bool checkStarUp(const StarUpProfessionResult& reply) {
  enum Result { Done, LacksGold, LacksShards };
  if (reply.result == LacksGold) toast.tip("j109");
  if (reply.result == LacksShards) toast.tip("j144");
  return reply.result == Done;
}

}  // namespace app
