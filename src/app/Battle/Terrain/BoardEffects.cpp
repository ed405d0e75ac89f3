/*
 * Plays the effects that belong to the board itself. Those bound to a cell go through
 * `playOnCell`, which turns the grid and a `Placement` into a position and a draw order; those
 * over the whole screen call `playEffect` directly with fixed places and orders. Methods that
 * return a task let the caller wait for it, the others start the effect and go on. Some also act
 * beyond the board: they open fog, break a wall, start a flight or block touches.
 */
#include "app/Battle/Terrain/BoardEffects.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/ext/Tools.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Layout.h"

namespace app {

/// Where and how an effect plays on its cell.
struct BoardEffects::Placement {
  Vec2 anchor = kCellCentre;
  // Negative values draw behind the wall: -2 puts the effect two steps below it, 3 puts it three
  // above.
  int aboveWall = 0;  ///< added to the draw order of the cell's wall
  double lift = 0;
  double scale = 1;
  double speed = 1;
};

namespace {

constexpr int kKnock = dbEID::ID_74;
constexpr int kSuppression = dbEID::ID_3016;
constexpr int kShieldGain = dbEID::ID_412;
constexpr int kKeyFound = dbEID::ID_101;
constexpr double kBalanceSeconds = 0.2;
constexpr Vec2 kAlarmPlace{360, 640};

// Draw orders of what covers the whole screen.
constexpr int kAlarmOrder = 1000;
constexpr int kSkillOrder = 1005;
// Used among the children of `ui`, while the other three orders are used on the board.
constexpr int kTouchPanelOrder = 2900;
constexpr int kKeyOrder = 3000;

}  // namespace

Task BoardEffects::playOnCell(int grid, int effectId, std::string_view clip, const Placement& placement) {
  // The empty task ends at once, so a caller that waits for it is not held up.
  if (!run_.terrain->cell(grid)) return {};
  return playEffect(*run_.board, effectId,
                    {.clip = clip,
                     .at = getPositionByGrid(grid, placement.anchor) + Vec2{0, placement.lift},
                     .order = getTerrainSoilZOrder(grid) + placement.aboveWall,
                     .scale = placement.scale,
                     .speed = placement.speed});
}

Task BoardEffects::knock(int grid) {
  return playOnCell(grid, kKnock, "wadi_1", {.aboveWall = 3, .speed = 1.5});
}

void BoardEffects::removeSoilEffect(int grid) {
  // The task is let go: nobody waits, and the effect plays out on the board by itself.
  playOnCell(grid, kKnock, "wadi_2", {.aboveWall = 3});
}

void BoardEffects::removeItemEffect(int grid) {
  playOnCell(grid, EffectId::Puff, {}, {.anchor = kCellFoot, .aboveWall = -2});
}

Task BoardEffects::dropEffect(int grid, int effectId, std::string_view clip) {
  return playOnCell(grid, effectId, clip, {.anchor = kCellFoot, .aboveWall = -2});
}

void BoardEffects::skillRemoveSoil(int grid, int effectId, std::string_view clip) {
  playOnCell(grid, effectId, clip, {});
  run_.terrain->ClickOpenClouds(grid);
  run_.terrain->breakWall(grid);
}

Task BoardEffects::addEffectToPos(int grid, int effectId, std::string_view clip) {
  return playOnCell(grid, effectId, clip, {.anchor = effectId == kCoinBurst ? kCellFoot : kCellCentre});
}

Task BoardEffects::trapEffect(int grid, int effectId) {
  return playOnCell(grid, effectId, {}, {.aboveWall = 3});
}

Task BoardEffects::skillBombEffect(int grid, int effectId, std::string_view clip) {
  return playOnCell(grid, effectId, clip, {.anchor = kCellFoot});
}

Task BoardEffects::skillBalanceEffect(int grid, int effectId, std::string_view clip) {
  playOnCell(grid, effectId, clip, {.scale = 0.6});
  // The returned task is only the delay, not the effect's own, so the skill's next step can begin
  // while the effect still plays.
  return perform(*this, delay(kBalanceSeconds));
}

Task BoardEffects::skillBalanceFly(int fromGrid, int toGrid) {
  if (!run_.terrain->cell(fromGrid) || !run_.terrain->cell(toGrid)) return {};
  // Equal cells are passed on with `kNoGrid` as the target: from 7 to 7 becomes a flight from 7 to
  // `kNoGrid`.
  return run_.flights->snowFlyAim(fromGrid, fromGrid == toGrid ? kNoGrid : toGrid);
}

void BoardEffects::skillShowEffect(int skillId) {
  const auto skill = config.find<SkillRow>(skillId);
  // An unknown skill, a row without an effect and an effect without a name all end here with
  // nothing played.
  if (skill && skill->effectid3T && !skill->effectid3T.name.empty())
    playEffect(*run_.board, skill->effectid3T, {.at = stage.center(), .order = kSkillOrder});
}

void BoardEffects::suppressionEffect(int grid) {
  playOnCell(grid, kSuppression, {}, {.anchor = kCellFoot, .aboveWall = 18, .lift = 35});
}

void BoardEffects::removeItemEffectDun(int grid) {
  playOnCell(grid, kShieldGain, {}, {.anchor = kCellFoot, .aboveWall = -1, .lift = 55});
}

Task BoardEffects::playAlarm() {
  return playEffect(*run_.board, EffectId::ScreenAlarm, {.at = kAlarmPlace, .order = kAlarmOrder});
}

void BoardEffects::keyEffect() {
  Handle<Node> panel = run_.ui->adopt(make<Layout>("ui/touchHide.json"), kTouchPanelOrder);
  soundhelper.simplePlayEffectPath("sound/profession_lvup.mp3");
  Effect& effect = playEffect(*run_.board, kKeyFound, {.at = stage.center(), .order = kKeyOrder}, {});
  // The panel hangs on `ui`, not on the board, so it would not go with the room. Tying its removal
  // to the effect frees touches both when the effect ends and when the board takes the effect down
  // early.
  effect.hold(Subscription([panel]() mutable { panel.remove(); }));
}

void BoardEffects::shake(double dt, Vec2 strength, Vec2 ratio) {
  run_.board->run(tools::shake(dt, strength, ratio));
}

}  // namespace app
