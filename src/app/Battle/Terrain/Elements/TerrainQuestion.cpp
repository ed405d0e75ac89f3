/*
 * Serves several kinds of object with one class: custom takes the tap and branches on the kind.
 * The result of a question comes back to endQuestion, which ClearTile uses too, so both ways end
 * in the same steps. A switch instead passes its grid to the room when the player starts it.
 */
#include "app/Battle/Terrain/Elements/TerrainQuestion.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommandDlg.h"
#include "app/Dlgs/Events/QuestionDlg.h"

namespace app {

namespace {

/// The second of a switch's `types`.
enum class SwitchKind { ForCrystals = 1, Free = 2 };

}  // namespace

void TerrainQuestion::addCurEffect() {
  addLook();
  // In this room, a state other than 1 puts the spent clip in place of the first look.
  if (run_.roomKind() == RoomDetailType::Room_HuShui && puzzleState().isOpened != 1) addOpenEffect();
}

void TerrainQuestion::addLockWarning() {
  // Must come before the base call: once the marker is there, a new one can't be told from an old
  // one.
  if (!hasWarning()) armed_ = true;
  TerrainElement::addLockWarning();
}

void TerrainQuestion::custom() {
  if (!takeTap()) return;
  TerrainElement::custom();
  switch (kind()) {
    case MazeElementType::QUESTION:
      curDlg_.open<QuestionDlg>(Shade::None, roomTextID(),
                                std::bind_front(&TerrainQuestion::endQuestion, this));
      break;
    case MazeElementType::SHOP_NOTICE:
    case MazeElementType::CAMP:
      curDlg_.open<CommandDlg>(Shade::None, CommandDlg::Type::Confirm, roomTextID(), Callback{}, Callback{});
      break;
    case MazeElementType::LAKE:
      offerBigObject();
      break;
    case MazeElementType::SWITCH:
      offerSwitch();
      break;
    default:
      break;
  }
}

void TerrainQuestion::ClearTile() {
  // Without an hp change no number is shown, and Taken makes the object leave.
  endQuestion(std::nullopt, AnswerState::Taken);
}

void TerrainQuestion::offerSwitch() {
  const auto switchKind = SwitchKind(conf().types.nth(2));
  if (switchKind != SwitchKind::ForCrystals && switchKind != SwitchKind::Free) return;
  const auto type = switchKind == SwitchKind::Free ? CommandDlg::Type::Start : CommandDlg::Type::GivenCost;
  // The first link id is the price and bs is what the player has. A free switch passes the same
  // cost, but with type Start.
  const Cost cost{conf().linkIds.nth(1), playerdata.roleInfo.basicInfo.bs};
  const Callback start = [this] { run_.room->SetElementResult(grid()); };
  curDlg_.open<CommandDlg>(Shade::None, type, roomTextID(), start, [this] { resetLock(); }, cost);
}

void TerrainQuestion::endQuestion(std::optional<int> hpChange, AnswerState answer) {
  run_.pace->ResumeMusic();
  // None arms the object for another tap. An answer that is neither None nor Taken has only
  // resumed the music when it returns below.
  if (answer == AnswerState::None) resetLock();
  if (answer != AnswerState::Taken) return;
  // Tests whether a value is present, not its size: a change of 0 is still passed on.
  if (hpChange) run_.floaters->hpNumShow(*hpChange, eHP_When_Update::HP_Update_Answer_Question);
  run_.topBar->updateMoney();
  makeDelayDestory();
}

}  // namespace app
