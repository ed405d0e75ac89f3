/*
 * Taps the objects of a room and checks what they send, which dialogs they open and when they
 * leave their cell. The replies are scripted, so an object that vanishes without one was removed
 * by the client itself. The waits between the steps matter: they let a dialog open or an animation
 * run out, and several cases tap again before that has happened.
 */
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/RunTest.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Ten bare cells, so the third word after them is cell 12.
const std::string kTwoRows = ". . . . .  . . . . .  ";

class ElementsTest : public RunTest {
 protected:
  template <class Class = TerrainElement>
  Class& object(int grid) {
    // The cell must have an object of this class on top, as the result is dereferenced at once.
    return *run().terrain->top<Class>(grid);
  }
  void tapAndWait(int grid) {
    tapCell(grid);
    wait(0.3);
  }
};

/// A clip that the art lacks, or a hook that throws, fails the test.
TEST_F(ElementsTest, EveryObjectCanBeShownTappedAndCleared) {
  for (const MazeElementRow& row : config.rows<MazeElementRow>()) {
    SCOPED_TRACE(int(row.ID));
    startRun({concat(int(row.ID), " . . . .")});
    // A handle, since the object may be gone after any of the calls below; it then reads as false.
    const Handle<TerrainElement> element = object(0);
    element->resetLock();
    element->addLockWarning();
    element->custom();
    if (element) element->ClearTile();
    wait(1.5);
    // These two kinds stay on the board even when they are cleared.
    const bool stays = row.sorttype == MazeElementCustomType::Sprite_Round ||
                       row.sorttype == MazeElementCustomType::Mail_Box;
    EXPECT_EQ(bool(element), stays);
  }
}

TEST_F(ElementsTest, ATapTakesAPickUpAtOnceAndAChestAfterItsOpening) {
  startRun({"14 501 72 . ."});
  for (const int grid : {0, 1, 2}) tapCell(grid);
  // The pick-up 14 is gone in the same step, while the chest 501 still has to play its opening.
  EXPECT_EQ(board(), RoomSketch::tidy(". 501 72 . ."));
  wait(1.5);
  EXPECT_EQ(board(), RoomSketch::tidy(". . 72 . .")) << "only the server removes a plain item";
}

TEST_F(ElementsTest, ADoorAsksUnlessItIsTheLastOrInAPassage) {
  startRun({"41 127 . . ."});
  tapAndWait(0);
  EXPECT_THAT(sent<LeaveRoom>(), IsEmpty());
  tap("queding");
  EXPECT_EQ(lastSent<LeaveRoom>().gridNO, 0);

  startRun({"41 127 . . ."});
  tapCell(1);
  EXPECT_EQ(lastSent<LeaveRoom>().gridNO, 1);

  // In room 141 the door digs and enters at once, without a dialog. The second tap must send
  // nothing.
  startRun({.cells = "127 . . . .", .room = 141});
  tapCell(0);
  tapCell(0);
  EXPECT_THAT(sentIds(), ElementsAre(DigCell::id, EnterRoom::id))
      << "a second tap would act in the next room";
  // A refusal has to release the input again, or the player would be stuck at the door.
  server(EnterRoomResult{EnterRoomOutcome::Refused});
  EXPECT_EQ(input(), "idle");
}

TEST_F(ElementsTest, ADoorThatIsBarredWhileItOpensStaysBarred) {
  startRun({"41 . . . ."});
  auto& door = object<TerrainExitRecord>(0);
  door.AddLockDoorEffect();
  // The door is barred again while it is still opening. The end of that opening must not lift the
  // newer bar.
  door.RemoveLockDoorEffect();
  door.AddLockDoorEffect();
  wait(2);
  EXPECT_TRUE(door.getLockDoor());
  door.RemoveLockDoorEffect();
  wait(2);
  EXPECT_FALSE(door.getLockDoor());
}

TEST_F(ElementsTest, TheKeyBlocksTouchesUntilItsEffectOrTheRoomEnds) {
  for (const bool roomEnds : {false, true}) {
    startRun({"500 # . . ."});
    tapCell(0);
    // Drops what the key's own tap sent, so that only the tap on the wall is counted.
    forgetHistory();
    tapCell(1);
    EXPECT_THAT(sentIds(), IsEmpty());
    if (roomEnds) enterRoom({". # . . ."});
    wait(2);
    tapCell(1);
    EXPECT_THAT(sentIds(), ElementsAre(DigCell::id));
  }
}

TEST_F(ElementsTest, TheLampLockIsFreeOnceAndArmsAgainWhenThePlayerLeaves) {
  // A count of 0 means that the first try is free, so the dialog shows no `tilitxt`. Opening it
  // takes the warning off the lamp, and leaving puts it back.
  startRun({.cells = kTwoRows + ". . 600 . .", .room = 106, .elements = {{1, {.nCount = 0}}}});
  tapAndWait(12);
  EXPECT_FALSE(sees("tilitxt"));
  EXPECT_FALSE(object(12).hasWarning());
  tap("likai");
  EXPECT_TRUE(object(12).hasWarning());

  playerdata.pveMapInfo.elements[1].nCount = 2;
  playerdata.roleInfo.basicInfo.money = 100'000;
  tapAndWait(12);
  EXPECT_TRUE(sees("tilitxt"));
  tap("kaishi");
  // A tap after the start must neither open the dialog again nor send a second request.
  tapAndWait(12);
  EXPECT_THAT(sentIds(), ElementsAre(StartLampRiddle::id));
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(ElementsTest, ASpentPotionCannotBeArmedAgain) {
  startRun({.cells = ". . . . .  . . 764 . .", .room = 124, .elements = {{1, {.isOpened = 0}}}});
  // `resetLock` would normally arm an object; the state `isOpened = 0` has to prevent that.
  object(7).resetLock();
  EXPECT_FALSE(object(7).isArmed());
}

TEST_F(ElementsTest, TheTombstoneLeavesOnlyWhenItIsPickedUp) {
  startRun({"130 . . . ."});
  playerdata.pveMapInfo.mubeiRoomID = 5;
  tapAndWait(0);
  // Closing the dialog this way leaves the stone in place. Only the other button clears the cell
  // and the remembered room, and it does so without a reply.
  tap("quxiao");
  wait(1);
  EXPECT_EQ(cell(0), "130");
  tapAndWait(0);
  tap("shiqu");
  wait(0.4);
  EXPECT_EQ(cell(0), ".");
  EXPECT_EQ(playerdata.pveMapInfo.mubeiRoomID, 0u);
}

TEST_F(ElementsTest, AnObjectsDialogEndsWithItsRoom) {
  startRun({"8006 . . . ."});
  tapAndWait(0);
  ASSERT_EQ(openDialogs(), 1);
  // The dialog belongs to an object of the old room, so it must close along with that room.
  enterRoom({});
  wait(0.1);
  EXPECT_EQ(openDialogs(), 0);
}

}  // namespace
