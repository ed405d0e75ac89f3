/*
 * Takes the hero from a tap on the door to the request to leave. The tap starts leaveRoom directly
 * or through a dialog, and the passage gets askToLeave as the step that sends the request. A
 * refusal may arrive in between, so refused_ is checked both when the dialog is confirmed and just
 * before sending.
 */
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/UI/RoomPassage.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Constants/ElementIds.h"
#include "app/Dlgs/CommonDoorDlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Run.h"

namespace app {

namespace {

constexpr int kDoorSound = 147;
constexpr int kEnterByExit = 1;

constexpr double kRewardScale = 0.55;
constexpr int kRewardOrder = 1;
constexpr int kBarEffect = dbEID::ID_411;
constexpr int kBarOrder = 3;
constexpr double kBarImpact = 0.2;  ///< seconds until the falling bar shakes the board

}  // namespace

void TerrainExitRecord::custom() {
  soundhelper.simplePlayEffect(kDoorSound);
  // A refusal of an earlier tap must not stop this one.
  refused_ = false;
  const Callback leaveRoom = [this] {
    // Refused while he read the dialog: he tries again, as the request to leave may get no answer.
    if (std::exchange(refused_, false)) client.sendMsg(DigCell{grid()});
    run_.passage->leaveRoom(whileAlive([this] { askToLeave(); }));
  };
  if (run_.roomClass() == RoomClass::Passage || id() == ElementId::Exit)
    leaveRoom();
  else
    curDlg_.open<CommonDoorDlg>(Shade::None, id(), rewardId_, leaveRoom, Callback{});
}

void TerrainExitRecord::askToLeave() {
  // Catches a refusal that came after leaveRoom had already handed this step to the passage.
  if (refused_) return;
  if (run_.roomClass() == RoomClass::Passage) {
    run_.input->await(Awaited::NextRoom);
    client.sendMsg(EnterRoom{kEnterByExit});
  } else {
    run_.input->await(Awaited::Exit);
    client.sendMsg(LeaveRoom{grid()});
  }
}

Task TerrainExitRecord::PlayChuxianEffect() {
  changeAnimation();
  return playThen("men1", idleClip());
}

void TerrainExitRecord::AddRewardEffect(int elementId) {
  if (doorDisplay_) return;
  // Kept even if no effect can be shown, as the dialog in custom needs it. The effect itself needs
  // a row with at least two effect names.
  rewardId_ = elementId;
  if (const auto reward = config.find<MazeElementRow>(elementId); reward && reward->eEffNames.size() >= 2)
    doorDisplay_ = addEffect(*this, reward->eEff, {.order = kRewardOrder, .scale = kRewardScale});
}

void TerrainExitRecord::AddLockDoorEffect() {
  // A bar that is on its way out still fills the handle, but unlocking_ is true then, so a new bar
  // replaces it.
  if (lockDoorEff_ && !unlocking_) return;
  unlocking_ = false;
  lockDoorEff_.remove();
  lockDoorEff_ = addEffect(*this, kBarEffect, {.clip = "jinzhi02", .order = kBarOrder});
  lockDoorEff_->playThen("jinzhi01", "jinzhi02");
  after(kBarImpact, [this] { run_.boardEffects->shake(0.04, {5, 10}, {1, 2}); });
}

void TerrainExitRecord::RemoveLockDoorEffect() {
  changeAnimation();
  // exchange starts the closing clip once for each bar; a repeated call leaves the running clip
  // alone.
  if (lockDoorEff_ && !std::exchange(unlocking_, true)) lockDoorEff_->playOnce("jinzhi03");
}

}  // namespace app
