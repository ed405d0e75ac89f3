#include "app/Dlgs/Ranks/HallRankRequests.h"

#include <deque>

#include "app/Base/Screen.h"
#include "app/Network/Client.h"
#include "platform/scene/Stage.h"

namespace app {

namespace {

/// The requests that wait for their reply, oldest first. It lives on the scene, because the request of a
/// dialog that has closed is still answered.
class PendingRequests : public Screen<Node> {
 public:
  void push(std::function<void(const HallRanks&)> answered) { waiting_.push_back(std::move(answered)); }

 private:
  void addCommand() override {
    listen<HallRanks>([this](const HallRanks& reply) {
      if (waiting_.empty()) return;
      const auto answered = std::move(waiting_.front());
      waiting_.pop_front();
      answered(reply);
    });
  }

  std::deque<std::function<void(const HallRanks&)>> waiting_;
};

PendingRequests& pendingRequests() {
  for (Node* child : stage.scene().children())
    if (auto* pending = dynamic_cast<PendingRequests*>(child)) return *pending;
  return stage.scene().add<PendingRequests>();
}

}  // namespace

void askHallRanks(Node& asker, HallBoard board, std::function<void(const HallRanks&)> answered) {
  pendingRequests().push(asker.whileAlive(std::move(answered)));
  client.sendMsg(AskHallRanks{int(board)});
}

}  // namespace app
