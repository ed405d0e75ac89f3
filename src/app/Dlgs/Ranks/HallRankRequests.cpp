#include "app/Dlgs/Ranks/HallRankRequests.h"

#include "app/Base/ReplyQueue.h"
#include "app/Network/Client.h"
#include "platform/scene/Stage.h"

namespace app {

namespace {

using PendingRequests = ReplyQueue<HallRanks>;

/// They live on the scene, because the request of a dialog that has closed is still answered.
PendingRequests& pendingRequests() {
  for (Node* child : stage.scene().children())
    if (auto* pending = dynamic_cast<PendingRequests*>(child)) return *pending;
  return stage.scene().add<PendingRequests>();
}

}  // namespace

void askHallRanks(Node& asker, HallBoard board, std::function<void(const HallRanks&)> answered) {
  pendingRequests().expect(asker.whileAlive(std::move(answered)));
  client.sendMsg(AskHallRanks{int(board)});
}

}  // namespace app
