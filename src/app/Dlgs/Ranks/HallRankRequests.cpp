#include "app/Dlgs/Ranks/HallRankRequests.h"

#include "app/Base/ReplyQueue.h"
#include "app/Network/Client.h"
#include "platform/scene/Stage.h"

namespace app {

namespace {

using Askers = ReplyQueue<HallRanks>;

/// They live on the scene, because the request of a dialog that has closed is still answered.
Askers& askers() {
  for (Node* child : stage.scene().children())
    if (auto* queue = dynamic_cast<Askers*>(child)) return *queue;
  return stage.scene().add<Askers>();
}

}  // namespace

void askHallRanks(Node& asker, HallBoard board, std::function<void(const HallRanks&)> answered) {
  askers().expect(asker.whileAlive(std::move(answered)));
  client.sendMsg(AskHallRanks{int(board)});
}

}  // namespace app
