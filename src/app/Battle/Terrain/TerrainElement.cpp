/*
 * Carries an object on a cell from its first look through its marker and its tap to its leaving,
 * and gives other kinds their building blocks. `conf_` supplies the animation, the icon and the
 * amounts, while `armed_` and `warningDisplay_` hold the state between taps. A pick-up runs
 * straight through `custom`: a flight starts, then the tile leaves. For event objects there are
 * helpers that take a tap once, ask in a dialog, and report a yes to the room.
 */
#include "app/Battle/Terrain/TerrainElement.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/TerrainCell.h"
#include "app/Battle/UI/Flights.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Dlgs/CommandDlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kGoldSound = 128;
constexpr Vec2 kWarningPlace{38, 38};  ///< the upper right corner of its own cell

}  // namespace

TerrainElement::TerrainElement(TerrainCell& tc, Row<MazeElementRow> conf)
    : TerrainTile(tc, Floor::Element), conf_(std::move(conf)) {
  setName(concat("element", id()));
}

void TerrainElement::addCurEffect() {
  addLook();
}

// The flight starts before `leave`, because its icon and place are read from this tile. The amount
// is the first entry of `linkIds`, as `nth` counts from 1; kinds outside the cases stay where they
// are.
void TerrainElement::custom() {
  const int amount = conf_->linkIds.nth(1);
  switch (kind()) {
    case MazeElementType::GOLD:
      soundhelper.simplePlayEffect(kGoldSound);
      run_.flights->dropFlyAni({FlightKind::GoldBag, icon(), screenPoint(), concat(amount)});
      return leave();
    case MazeElementType::COIN_PILE:
      run_.flights->jinBi_fly(grid(), amount);
      return leave();
    case MazeElementType::ENERGY:
      run_.flights->flyEnergy(icon(), grid());
      return leave();
    case MazeElementType::HEALING:
    case MazeElementType::SHIELD:
    case MazeElementType::CLEANSING:
      // The cast holds only while these three kinds have the same numbers in `FlightKind`.
      run_.flights->dropFlyAni({FlightKind(kind()), icon(), screenPoint()});
      return leave();
    default:
      return;
  }
}

void TerrainElement::changeAnimation() {
  ifOpen_ = true;
  if (eDisplay_) eDisplay_->setTint({});
}

void TerrainElement::destroyTitle() {
  run_.boardEffects->removeItemEffect(grid());
  leave();
}

Task TerrainElement::OnTriggerTrap(double /*delay*/) {
  return {};
}

void TerrainElement::addLockWarning() {
  if (showsWarning() && !warningDisplay_)
    warningDisplay_ = addEffect(*this, EffectId::LockWarning, {.at = kWarningPlace, .order = kLockOrder - 1});
}

void TerrainElement::retire() {
  armed_ = false;
  removeWarningNow();
}

Effect& TerrainElement::addLook() {
  eDisplay_ = addEffect(*this, conf_->eEff, {.at = kFoot});
  return *eDisplay_;
}

// Needs a look, so `addLook` must have run before.
void TerrainElement::dimUnderFog() {
  if (!checkIfOpen()) eDisplay_->setTint(kDimmed);
}

void TerrainElement::show(std::string_view clip) {
  (eDisplay_ ? *eDisplay_ : addLook()).play(clip);
}

Task TerrainElement::playThen(std::string_view clip, std::string_view next) {
  Task over;
  if (eDisplay_) eDisplay_->playThen(clip, next, over.done());
  return over;
}

// The clip is taken by value, so the coroutine has its own copy while it waits. If another
// animation interrupts this one, the awaited result is false and the object stays.
Task TerrainElement::playAndLeave(std::string clip) {
  if (eDisplay_) {
    Task over;
    eDisplay_->playOnce(clip, over.done());
    if (!co_await over) co_return;
  }
  leave();
}

// Returns the old state and leaves the object disarmed, so a second tap before `rearm` gets false.
bool TerrainElement::takeTap() {
  return std::exchange(armed_, false);
}

void TerrainElement::rearm() {
  armed_ = true;
  addLockWarning();
}

void TerrainElement::offerBigObject() {
  const Callback use = [this] { run_.room->SetElementResult(kBigObjectGrid); };
  curDlg_.open<CommandDlg>(Shade::None, CommandDlg::Type::Confirm, roomTextID(), use,
                           [this] { resetLock(); });
}

int TerrainElement::roomTextID() const {
  return run_.conf->netlanguageID;
}

Vec2 TerrainElement::screenPoint() const {
  return getUIPosByGrid(grid());
}

std::string TerrainElement::icon() const {
  return pathOf(config.find<ImageRow>(conf_->functype));
}

void TerrainElement::makeDelayDestory() {
  after(kPauseAfterDialog, [this] { destroyTitle(); });
}

}  // namespace app
