/*
 * Drives the stretch between two rooms of a run, from the door's reply over the room card to the
 * next room, and the ways a run ends. The tests feed replies in with server(), tap widgets by name
 * and then read what was sent, shown or recorded. A request blocks further ones until its answer
 * arrives, and a refusal opens the way again, so the order of taps and replies is what is being
 * tested. Player, hero and user data are globals that the tests set up before the step that reads
 * them.
 */
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/RunTest.h"

using namespace app;

namespace {

constexpr int kTowerGate = 301;

class RoomPassageTest : public RunTest {
 protected:
  RoomPassageTest() { playerdata.roleInfo.basicInfo.bs = 0; }
};

TEST_F(RoomPassageTest, TheRoomCardAsksOnceAndAgainAfterARefusal) {
  // Nothing to buy or to equip, so the card pack stays shut.
  playerdata.pveMapInfo.skillIds.clear();
  // The card is tapped twice before any answer. The second tap must be swallowed, or the server
  // would get two requests for one room.
  startRunBetweenRooms();
  tap("zhuanchangUI");
  tap("zhuanchangUI");
  EXPECT_EQ(sent<EnterRoom>().size(), 1u);

  // Both refusals free the card for one more request, but result 7 stays silent while result 1
  // shows a tip. The history is cleared in each round, so the count of 1 belongs to the tap after
  // the refusal.
  for (const auto& [result, tip] : {std::pair{7, ""}, {1, "不能进入这个房间"}}) {
    forgetHistory();
    server(EnterRoomResult{EnterRoomOutcome{result}});
    EXPECT_EQ(shownTip(), tip) << "the card hides the hero's bubble";
    tap("zhuanchangUI");
    EXPECT_EQ(sent<EnterRoom>().size(), 1u);
  }
  enterRoom({});
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(RoomPassageTest, WhoFleesAtTheRoomCardEntersNoRoomUnlessThatIsRefused) {
  playerdata.pveMapInfo.skillIds.clear();
  startRunBetweenRooms();
  tap("zhuanchangUI/likai");
  tap("queding");
  // The confirmed flight is still unanswered here, so the card must not ask for a room. The
  // MonstersPresent refusal below cancels the flight, and the same tap then sends EnterRoom.
  tap("zhuanchangUI");
  EXPECT_EQ(sent<EnterRoom>().size(), 0u);
  server(LeaveMazeResult{LeaveMazeOutcome::MonstersPresent});
  tap("zhuanchangUI");
  EXPECT_EQ(sent<EnterRoom>().size(), 1u);
}

TEST_F(RoomPassageTest, WhoHasFledOnTheWayOutOfARoomEntersNoOtherUnlessThatIsRefused) {
  playerdata.pveMapInfo.skillIds.clear();
  startRun({". . 127 . ."});
  tapCell(kDoorGrid);
  tap("likai");
  tap("queding");
  // The door was tapped before the flight was confirmed, so its reply still brings up the room
  // card. The ASSERT below makes sure that a flight is really pending, as otherwise the silent
  // card would prove nothing.
  server(LeaveRoomResult{kNoGrid, 0});
  waitFor("zhuanchangUI");
  wait(0.1);
  ASSERT_EQ(sent<LeaveMaze>().size(), 1u);
  tap("zhuanchangUI");
  EXPECT_EQ(sent<EnterRoom>().size(), 0u);
  server(LeaveMazeResult{LeaveMazeOutcome::MonstersPresent});
  wait(0.1);
  tap("zhuanchangUI");
  wait(0.1);
  EXPECT_EQ(sent<EnterRoom>().size(), 1u);
}

TEST_F(RoomPassageTest, ATouchThatTheDoorwayCoversIsNoTapOnTheRoomBehindIt) {
  startRun({". . 41 . ."});
  server(LeaveRoomResult{kNoGrid, 0});
  const Vec2 door = getTouchPointByGrid(kDoorGrid);
  // A drag from a point to the same point is a press without movement. It is repeated while the
  // passage goes on, so that presses fall into different moments of it.
  for (int touches = 0; touches < 5; ++touches) driver.drag(door, door, 0.2);
  EXPECT_EQ(sent<DigCell>().size(), 0u);
}

TEST_F(RoomPassageTest, OnlyTheFurthestGateRecordsItsDeepestLayer) {
  const struct {
    // The reply names layer index 2. On the furthest gate the record becomes the larger value, so
    // 1 turns into 2 and 3 stays 3. When a later gate has been reached, the record of 1 is left
    // alone.
    int furthestGate, recorded, expected;
  } cases[] = {{kMap, 1, 2}, {kMap, 3, 3}, {kMap + 1, 1, 1}};
  for (const auto& [furthestGate, recorded, expected] : cases) {
    startRun();
    playerdata.pveMapInfo.toMapID = furthestGate;
    userdefault.saveCurLayer(recorded);
    server(LeaveRoomResult{kNoGrid, 2});
    wait(2);
    EXPECT_EQ(userdefault.getCurLayer(), expected);
    EXPECT_EQ(textOf("cengtxt"), furthestGate == kMap ? "3/4" : "1/4");
  }
}

TEST_F(RoomPassageTest, AFullPackIsAskedAboutThoughNoRoomStands) {
  startRunBetweenRooms();
  server(LootDrop{.dropGrid = kHeroGrid, .isPacketFull = 1, .items = {std::make_shared<ItemInfo>()}});
  waitFor("qinglibeibao");
}

TEST_F(RoomPassageTest, TheTombstoneIsMentionedOnItsLayerOnly) {
  startRun();
  // Both places are sent in the same run. Layer index 1 is not the layer of the room entered, so
  // no dialog opens, while index 0 opens one.
  for (const auto& [layerIndex, dialogs] : {std::pair{1, 0}, {0, 1}}) {
    server(TombstonePlace{kMap, layerIndex});
    enterRoom({});
    EXPECT_EQ(openDialogs(), dialogs);
  }
}

TEST_F(RoomPassageTest, AtACheckpointOfTheTowerThePlayerGoesOnOrStops) {
  for (const std::string_view choice : {"jixu", "fanhui"}) {
    startRun({}, kTowerGate);
    // The raised record has to arrive before the door's reply, since it turns this passage into a
    // checkpoint with a choice instead of a plain room card.
    server(TowerRecordChanged{{.curGate = kTowerGate + 1}});
    server(LeaveRoomResult{kNoGrid, 0});
    wait(0.5);
    EXPECT_EQ(input(), "wait") << "the room behind the rewards is over";
    tap("heidi");
    wait(0.3);
    tap(choice);
    if (choice == "jixu") {
      waitFor("zhuanchangUI");
      EXPECT_EQ(textOf("cengtxt"), "第11层");
    } else {
      EXPECT_EQ(lastSent<LeaveMaze>().kind, 1);
      EXPECT_TRUE(herodatamgr.currentHero()) << "the family's own hero stays";
    }
  }
}

TEST_F(RoomPassageTest, BelowTheTowersRecordARunCountsItsOwnFloors) {
  server(TowerRecordChanged{{.curGate = kTowerGate + 2}});  // the end of an earlier run
  server(EnterMapReply{EnterNewMapResult::Success, kTowerGate});
  // Index 8 is shown as floor 9, one more than the index. Index 0 after a left room is shown as
  // floor 11 and not as floor 1, because it belongs to the next ten floors.
  for (const auto& [layerIndex, floor] : {std::pair{8, "第9层"}, {0, "第11层"}}) {
    startRun({}, kTowerGate);
    server(LeaveRoomResult{kNoGrid, layerIndex});
    waitFor("zhuanchangUI");
    EXPECT_EQ(textOf("cengtxt"), floor);
  }
}

TEST_F(RoomPassageTest, ARefusedStopAtTheCheckpointKeepsTheLentHeroAndAsksAgain) {
  startRun({}, kTowerGate);
  // The flag makes the current hero a lent one. Choosing to stop puts him away at once, before the
  // server agrees, so the refusal has to bring him back and offer the choice again.
  herodatamgr.currentHero()->base->isTrainHero = 1;
  server(TowerRecordChanged{{.curGate = kTowerGate + 1}});
  server(LeaveRoomResult{kNoGrid, 0});
  wait(0.5);
  tap("heidi");
  wait(0.3);
  tap("fanhui");
  EXPECT_FALSE(herodatamgr.isTrainHeroInFront());

  server(LeaveMazeResult{LeaveMazeOutcome::Refused});
  EXPECT_TRUE(herodatamgr.isTrainHeroInFront());
  waitFor("jixu");
}

TEST_F(RoomPassageTest, LeavingLeadsThroughTheSettlementToTheHub) {
  startRun();
  server(LeaveMazeResult{LeaveMazeOutcome::MonstersPresent});
  EXPECT_EQ(bubble(), "有怪物在时，不能逃跑");

  // The 30 coins of the reply must reach the settlement's counter. The refusal before it left the
  // run going, so this second reply is the one that ends it.
  server(LeaveMazeResult{LeaveMazeOutcome::Left, {.getMoneyNum = 30}});
  waitFor("jixu_0");
  EXPECT_EQ(textOf("goldCounter"), "30");
  tap("jixu_0");
  waitFor("hubUI");
}

TEST_F(RoomPassageTest, ATrainingEndsWithoutASettlement) {
  startRun({.room = 201});
  server(LeaveMazeResult{LeaveMazeOutcome::Left});
  waitFor("hubUI");
}

}  // namespace
