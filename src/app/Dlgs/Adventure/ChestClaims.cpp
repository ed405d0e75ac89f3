#include "app/Dlgs/Adventure/ChestClaims.h"

#include "app/Network/Client.h"

namespace app {

namespace {

enum Form { kChapter = 1, kTrainingCamp = 2 };

}  // namespace

ChestClaims::ChestClaims() {
  listen<ClaimChestResult>([this](const ClaimChestResult& reply) {
    if (waiting_.empty()) return;
    const Opened opened = std::move(waiting_.front());
    waiting_.pop_front();
    if (reply.result == 0) opened(reply);
  });
}

void ChestClaims::claimGate(int mapID, int place, Opened opened) {
  waiting_.push_back(std::move(opened));
  client.sendMsg(ClaimChest{kChapter, mapID, place});
}

void ChestClaims::claimLesson(int trainId, int place, Opened opened) {
  waiting_.push_back(std::move(opened));
  client.sendMsg(ClaimChest{kTrainingCamp, place, trainId});
}

}  // namespace app
