/*
 * A tap asks a yes-or-no question, and a yes sends the trap's grid and a target grid, which is 0
 * unless `confirm` is overridden. The clip waits for `OnTriggerTrap`.
 */
#include "app/Battle/Terrain/Elements/TerrainTrap.h"

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"
#include "platform/animation/Effect.h"

namespace app {

constexpr double kScale = 0.8;

void TerrainTrap::addCurEffect() {
  addLook().setScale(kScale);
}

void TerrainTrap::custom() {
  TerrainElement::custom();
  const int textID = conf().eventShuomings.nth(1);
  curDlg_.open<CommonDlg>(Shade::None, textID, [this] { confirm(); }, Callback{}, Buttons::ConfirmCancel);
}

void TerrainTrap::trigger(int targetGrid) {
  run_.input->await(Awaited::Trap);
  client.sendMsg(TriggerTrap{grid(), targetGrid});
}

// The delay is in seconds, and the spent clip follows "chufa".
Task TerrainTrap::OnTriggerTrap(double delay) {
  co_await seconds(delay);
  co_await playThen("chufa", kSpentClip);
}

}  // namespace app
