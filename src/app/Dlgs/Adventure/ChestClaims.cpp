#include "app/Dlgs/Adventure/ChestClaims.h"

#include "app/Network/Client.h"

namespace app {

namespace {

enum Form { kChapter = 1, kTrainingCamp = 2 };

}  // namespace

void ChestClaims::claimGate(int mapID, int place, Opened opened) {
  // The client adds these gems itself, so a repeated reply must not pass for that of a later tap.
  claim({kChapter, mapID, place}, [=, this](const ClaimChestResult& reply) {
    if (reply.capterIndex == place && openedGates_.insert(mapID).second) opened(reply);
  });
}

void ChestClaims::claimLesson(int trainId, int place, Opened opened) {
  claim({kTrainingCamp, place, trainId}, std::move(opened));
}

void ChestClaims::claim(const ClaimChest& request, Opened opened) {
  expect([opened = std::move(opened)](const ClaimChestResult& reply) {
    if (reply.result == 0) opened(reply);
  });
  client.sendMsg(request);
}

}  // namespace app
