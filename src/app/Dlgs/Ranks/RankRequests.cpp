#include "app/Dlgs/Ranks/RankRequests.h"

#include "app/Base/ReplyQueue.h"
#include "app/Network/Client.h"
#include "platform/scene/Stage.h"

namespace app {

namespace {

/// They live on the scene, because the request of a dialog that has closed is still answered.
template <class Reply>
ReplyQueue<Reply>& askers() {
  for (Node* child : stage.scene().children())
    if (auto* queue = dynamic_cast<ReplyQueue<Reply>*>(child)) return *queue;
  return stage.scene().add<ReplyQueue<Reply>>();
}

}  // namespace

void askHallRanks(Node& asker, HallBoard board, std::function<void(const HallRanks&)> answered) {
  askers<HallRanks>().expect(asker.whileAlive(std::move(answered)));
  client.sendMsg(AskHallRanks{board});
}

void askFamilyRanks(Node& asker, FamilyBoard board, std::function<void(const FamilyRanks&)> answered) {
  askers<FamilyRanks>().expect(asker.whileAlive(std::move(answered)));
  client.sendMsg(AskFamilyRanks{board});
}

}  // namespace app
