/*
 * Swaps rooms under the adventure screen. The first room is built and entered in two separate
 * calls, while a later one is built and entered in one go when the server answers Entered. The
 * tapped exit's cell is kept here and not in the room, so it outlives the swap.
 */
#include "app/Battle/map/PveAdventureMap.h"

#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomPassage.h"
#include "app/Battle/map/Room.h"
#include "app/Battle/map/RoomTutorial.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Deck/SkillLearn.h"

namespace app {
namespace {

constexpr double kEventEffectDelay = 1;
constexpr RoomClass kEventRoomClasses[] = {RoomClass::Normal, RoomClass::Elite, RoomClass::Hard};

}  // namespace

PveAdventureMap::PveAdventureMap(RunParts& run) : RunPart(run, "map") {
  setPosition({0, boardOffsetY()});
  listen<EnterRoomResult>([this](const EnterRoomResult& reply) {
    if (reply.result == EnterRoomOutcome::Entered) EnterNewRoom();
  });
}

void PveAdventureMap::buildFirstRoom() {
  // A negative curPos leaves room_ empty, which enterFirstRoom tests for.
  if (playerdata.pveMapInfo.curPos >= 0) buildRoom();
}

void PveAdventureMap::enterFirstRoom() {
  if (room_) return room_->EnterNewRoomLater();
  // Some steps of the tutorial need no room.
  add<RoomTutorial>(run_).enter();
}

void PveAdventureMap::EnterNewRoom() {
  // The old room has to go before buildRoom adds the new one, since this drops all children alike.
  removeChildren();
  run_.heroCounters->enterRoom();
  run_.input->forgetRequests();

  buildRoom();
  run_.ui->EnterNewRoomUI();
  run_.heroEffects->CheckXueMaiByType(Passive_Skill_Type::Skill_Condition_Enter_NewMap_Type);
  room_->EnterNewRoomLater();
  // The timer belongs to the room, so it ends with it if the next room comes sooner.
  room_->after(kEventEffectDelay, [this] { PlayerEventEffect(); });
  if (run_.isBossRoom()) run_.heroPopups->PlayBossEnterEffect();

  run_.passage->PickMubei();
}

void PveAdventureMap::OpenSkillLearn() {
  openDlg<SkillLearn>(Shade::Dark, run_.ui->CurHero(), /*ifShowUp=*/true, /*isExitRoom=*/true);
}

void PveAdventureMap::buildRoom() {
  room_ = add<Room>(run_);
  room_->build();
}

void PveAdventureMap::PlayerEventEffect() {
  // In a room of another class the cell is kept for a later room; the exchange clears it once it
  // is used.
  if (eventGrid_ == kNoGrid || !std::ranges::count(kEventRoomClasses, run_.roomClass())) return;
  run_.boardEffects->removeItemEffect(std::exchange(eventGrid_, kNoGrid));
}

}  // namespace app
