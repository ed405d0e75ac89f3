/*
 * Shows the lesson of the current map shortly after entry and leads a won fight to the training's
 * result. The last monster's death starts the sweep, and the end of the sweep creates the result
 * where other rooms lay a reward.
 */
#include "app/Battle/map/Rooms/TrainingRoom.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Data/HeroData.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/Hero.h"
#include "app/Network/messages/Run.h"

namespace app {
namespace {

constexpr double kLessonDelay = 0.6;

/// By map. A lesson's hint has the number of its page in the help book.
constexpr std::pair<int, RoomHint> kLessons[] = {
    {1, RoomHint::TrainShield}, {2, RoomHint::TrainAlarm}, {3, RoomHint::TrainWeakness},
    {4, RoomHint::TrainCombo},  {5, RoomHint::TrainCrit},  {6, RoomHint::TrainingBasics},
};

}  // namespace

void TrainingRoom::enter() {
  if (run_.ui->CurHero().base->curHP <= 0)
    run_.runEnd->CreateTrainResult(false);
  else if (puzzleState().isOpened == 1)
    run_.runEnd->CreateTrainResult(true);
  // This is scheduled even when a result has just been created above.
  after(kLessonDelay, [this] { showLesson(); });
}

void TrainingRoom::showLesson() {
  for (const auto& [mapID, lesson] : kLessons) {
    if (mapID != run_.mapID) continue;
    openDlg<StudyDlg>(Shade::None, int(lesson));
    run_.signals->AddTipEffect(lesson);
  }
}

// Replaces the base method, which would unlock the doors of this room; here only the sweep begins.
void TrainingRoom::lastMonsterDied() {
  run_.sweep->startOpenGrid();
}

void TrainingRoom::AddPefectGateBox(const RoomCleared&) {
  run_.runEnd->CreateTrainResult(true);
}

}  // namespace app
