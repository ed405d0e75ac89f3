/*
 * Takes a chest from its first look to its opening. addCurEffect arms it and picks the look by
 * room kind and puzzle state. An accepted tap opens it at once, except in the rooms named by
 * waitsForResult, where the opening is left to a later call.
 */
#include "app/Battle/Terrain/Elements/TerrainBaoxiang.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Media/Visuals.h"
#include "app/Network/messages/Run.h"

namespace app {

constexpr int kKillsLeftEffect = dbEID::ID_264;
constexpr int kPadlockEffect = dbEID::ID_266;

void TerrainBaoxiang::addCurEffect() {
  armed_ = true;
  if (run_.roomKind() == RoomDetailType::Room_BigChest) {
    // The big chest shows nothing without a puzzle state and the spent clip while isOpened is 0;
    // otherwise it goes on to the normal look.
    const ElementState* puzzle = GetElementsByGridNO(kPuzzleKey);
    if (!puzzle) return;
    if (puzzle->isOpened == 0) return addOpenEffect();
  }
  addLook();
  dimUnderFog();

  if (waitsForResult() && puzzleState().isOpened == 0) addLockSp();
  if (run_.roomKind() == RoomDetailType::Room_OrderedKill && grid() == kOrderedKillChestGrid) {
    const ElementState& kills = puzzleState(kOrderedKillChestGrid);
    if (kills.isOpened == 0) addNumberEffect(kills.nCount);
  }
}

void TerrainBaoxiang::custom() {
  if (!takeTap()) return;
  TerrainElement::custom();
  if (!waitsForResult()) openBaoxiang(Opening::Plain);
}

/// Among chests to choose from, the server says how each opens.
bool TerrainBaoxiang::waitsForResult() const {
  return run_.roomKind() == RoomDetailType::Room_SamXuanYi || run_.roomKind() == RoomDetailType::Room_TenBox;
}

void TerrainBaoxiang::addOpenEffect() {
  show(kSpentClip);
}

Task TerrainBaoxiang::openBaoxiang(Opening opening) {
  return playAndLeave(opening == Opening::Plain ? "dakai" : "dakai3");
}

void TerrainBaoxiang::openBigBaoxiang() {
  changeAnimation();
  playThen("dakai", kSpentClip);
}

Task TerrainBaoxiang::openEmptyBaoxiang() {
  // exchange returns the old flag, so a second call gets an empty task and plays nothing.
  return std::exchange(isEmpty_, true) ? Task() : playThen("dakai2", "chixu2");
}

void TerrainBaoxiang::addNumberEffect(int count) {
  // The old number goes first, so that two counts never overlap. A count of 3 then plays clip a3.
  removeNumberEffect();
  if (count > 0)
    numberDisplay_ =
        addEffect(*this, kKillsLeftEffect, {.clip = concat("a", count), .order = kLockOrder - 1});
}

void TerrainBaoxiang::flash(std::string_view clip) {
  errDisplay_.remove();
  errDisplay_ = playEffect(*this, kPadlockEffect, {.clip = clip, .order = kLockOrder}, {});
}

}  // namespace app
