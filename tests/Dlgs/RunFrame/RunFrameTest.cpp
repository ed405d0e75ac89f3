/*
 * Checks the windows that frame a run: the settlement with its rolling numbers, the revive offer
 * and the card of the next room. Each is opened in the fixture's slot, and opening another there
 * takes the place of the one before. Settlements write experience into the shared player data
 * while they roll, so they are sampled until the button jixu_0 appears. The revive tests send no
 * automatic replies, so that taps can be made while a request is open.
 */
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunFrame/JieSuanDeadedDlg.h"
#include "app/Dlgs/RunFrame/JieSuanDlg.h"
#include "app/Dlgs/RunFrame/RoomJieshao.h"
#include "app/Dlgs/RunFrame/fuhuoDlg.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::ElementsAre;

namespace {

class RunFrameTest : public GameTest {
 protected:
  // The bag starts empty, so that only what a test puts in counts as held.
  RunFrameTest() : GameTest({.scene = SceneKind::Battle}) { bagdata.items.clear(); }

  void putIntoWarehouse(int itemID, uint32_t onlyID, int count) {
    auto item = std::make_shared<ItemInfo>();
    item->itemID = itemID;
    item->onlyID = onlyID;
    item->itemNum = count;
    bagdata.addItem(int(onlyID), item);
  }
  /// The different values that something takes until the settlement can be left.
  template <class Read>
  auto watch(Read read) {
    std::vector<decltype(read())> values;
    driver.waitFor([&] {
      // Reads before looking for the button, so the final value is not missed. Repeats are
      // dropped, as a value may last for several frames.
      if (values.empty() || values.back() != read()) values.push_back(read());
      return sees("jixu_0");
    });
    return values;
  }

  // Refers to the live player data, so that what a test sets here is what the dialogs read and
  // raise.
  decltype(playerdata.roleInfo.basicInfo)& family = playerdata.roleInfo.basicInfo;
  DlgSlot slot;
};

TEST_F(RunFrameTest, TheGoldRollsUpInSteps) {
  int counted = 0;
  slot.open<JieSuanDeadedDlg>(Shade::Dark, tagAdventrueCountInfo{.getMoneyNum = 30}, [&] { ++counted; });
  // The counter goes up by 9, and the last step is cut to 3 so that it ends on exactly 30.
  EXPECT_THAT(watch([this] { return textOf("goldCounter"); }), ElementsAre("0", "9", "18", "27", "30"));
  EXPECT_EQ(counted, 1);
  EXPECT_EQ(playerdata.pveMapInfo.mapID, -1);

  slot.open<JieSuanDeadedDlg>(Shade::Dark, tagAdventrueCountInfo{.getMoneyNum = 123'456}, Callback{});
  waitFor("jixu_0");
  EXPECT_EQ(textOf("goldCounter"), "123456");
}

TEST_F(RunFrameTest, ExperienceIsAddedInStepsAndRaisesTheFamily) {
  const tagAdventrueCountInfo won{.getRoleExpNum = 23};
  const auto experience = [this] { return int(family.curExp); };
  family.level = 1;  // needs 106
  family.curExp = 90;
  slot.open<JieSuanDlg>(Shade::Dark, won, Callback{});
  // This dialog adds 4 at a time. The fourth step reaches 106, which raises the level and leaves
  // 0; 7 of the 23 remain and come as 4 and 3.
  EXPECT_THAT(watch(experience), ElementsAre(90, 94, 98, 102, 0, 4, 7));
  EXPECT_EQ(textOf("dengji"), "2");

  // No further level is known here, so the experience just grows, by 9 at a time in this dialog: 7
  // and 23 make 30.
  family.level = 9999;
  slot.open<JieSuanDeadedDlg>(Shade::Dark, won, Callback{});
  EXPECT_THAT(watch(experience), ElementsAre(7, 16, 25, 30));
  EXPECT_EQ(family.level, 9999);

  constexpr int kHighestLevel = 80;
  family.level = kHighestLevel;
  // At the highest level the experience is kept and still added to, but must not raise the level.
  family.curExp = 50'000;  // more than a further level would need
  slot.open<JieSuanDeadedDlg>(Shade::Dark, won, Callback{});
  EXPECT_THAT(watch(experience), ElementsAre(50'000, 50'009, 50'018, 50'023));
  EXPECT_EQ(family.level, kHighestLevel);
}

TEST_F(RunFrameTest, WonItemsFillWholeRowsAndLeaveTheWarehouseAlone) {
  tagAdventrueCountInfo won;
  for (uint32_t onlyID = 1; onlyID <= 26; ++onlyID) {
    // Only 21 of the 26 won items can be found in the bag. The cells are filled up to 25, so a
    // cell 26 would mean that unknown items were counted too.
    if (onlyID <= 21) putIntoWarehouse(1201, onlyID, 9);
    won.getItemInfo.push_back({onlyID, 2});
  }
  slot.open<JieSuanDlg>(Shade::Dark, won, Callback{});
  waitFor("jixu_0");
  EXPECT_TRUE(sees("zhuangbeidiban_rongqi/25"));
  EXPECT_FALSE(sees("zhuangbeidiban_rongqi/26"));
  // The card of a won item shows the number won, which must not be written into the stack it was
  // found in.
  EXPECT_EQ(bagdata.getItemByOnlyID(1)->itemNum, 9);
}

TEST_F(RunFrameTest, WithoutAnItemTheReviveOffersToBuyOne) {
  slot.open<fuhuoDlg>(Shade::Dark);
  EXPECT_EQ(textOf("jiaqian"), "0/1");
  EXPECT_TRUE(sees("goumai"));
  tap("fuhuo/fuhuo");
  EXPECT_TRUE(sent<ReviveHero>().empty());
  EXPECT_TRUE(sees("goumai1")) << "the quick purchase";
}

TEST_F(RunFrameTest, AReviveIsAskedForOnceAndAgainAfterARefusal) {
  putIntoWarehouse(ItemId::Revive, 1, 1);
  int revived = 0;
  slot.open<fuhuoDlg>(Shade::Dark).onClosed([&] { ++revived; });
  const auto tapAll = [this] {
    // Whichever button is tapped first, the other two must stay without effect while its request
    // is open.
    for (const char* button : {"fuhuo/fuhuo", "mianfei", "fangqi"}) tapAnyway(button);
  };
  tapAll();
  EXPECT_THAT(sentIds(), ElementsAre(ReviveHero::id));
  server(ReviveHeroResult{ReviveOutcome::RevivedBefore});
  EXPECT_EQ(shownTip(), "已经复活过一次了");

  tap("mianfei");
  tap("guanggaoUI");
  EXPECT_EQ(lastSent<ReviveHero>().kind, ReviveKind::ForFree);
  server(ReviveHeroResult{ReviveOutcome::Revived});
  tapAll();
  wait(3);
  // Two requests in all: one before the refusal and the free one. The taps after the success add
  // none, and the window closes just once.
  EXPECT_THAT(sentIds(), ElementsAre(ReviveHero::id, ReviveHero::id));
  EXPECT_EQ(revived, 1);
}

TEST_F(RunFrameTest, ARefusedSurrenderBringsTheButtonsBack) {
  putIntoWarehouse(ItemId::Revive, 1, 1);
  slot.open<fuhuoDlg>(Shade::Dark);
  tap("fangqi");
  wait(3);
  // The surrender is still unanswered, so this tap must send nothing. After the refusal the same
  // tap must work, and the success then empties the slot by itself.
  tap("fuhuo/fuhuo");
  EXPECT_THAT(sentIds(), ElementsAre(LeaveMaze::id));

  server(LeaveMazeResult{LeaveMazeOutcome::MonstersPresent});
  tap("fuhuo/fuhuo");
  server(ReviveHeroResult{ReviveOutcome::Revived});
  wait(3);
  EXPECT_FALSE(slot);
}

TEST_F(RunFrameTest, TheRoomCardShowsTheRoomAndItsReward) {
  const struct {
    int room, reward;
    std::vector<std::string_view> shown;
  } cases[] = {
      {32, 801, {"putong", "maoxian", "beijing3", "hp"}},
      {34, 812, {"kunnan", "zhandhou", "beijing1", "fangyukapai"}},
      {301, 811, {"boss", "beijing5", "zhandoukapai"}},
      {9999, 0, {}},
  };
  for (const auto& [room, reward, shown] : cases) {
    playerdata.pveMapInfo.roomMapInfos = {{.roomID = room}};
    playerdata.countInfo.advCountInfo[RunCounterId::ComingReward] = reward;
    slot.open<RoomJieshao>(Shade::None, [] {});
    for (std::string_view name : shown) EXPECT_TRUE(sees(name)) << name;
    // The normal room's mark and the battle reward card must appear for their own case alone, and
    // the unknown room 9999 shows neither.
    EXPECT_EQ(sees("putong"), room == 32);
    EXPECT_EQ(sees("zhandoukapai"), reward == 811);
  }
}

TEST_F(RunFrameTest, TheRoomCardLetsHimFleeExceptInTheTutorialAndInTraining) {
  bool entered = false;
  slot.open<RoomJieshao>(Shade::None, [&] { entered = true; });
  tapAndWait("likai");
  tap("queding");
  EXPECT_EQ(lastSent<LeaveMaze>().kind, 0);
  EXPECT_FALSE(entered);

  // Either reason alone must hide the way out: the tutorial map with an own hero, or an ordinary
  // map with a lent one.
  for (const auto& [mapID, lent] : {std::pair{STUDY_GATE_ID, 0}, {1, 1}}) {
    playerdata.pveMapInfo.mapID = mapID;
    herodatamgr.currentHero()->base->isTrainHero = lent;
    slot.open<RoomJieshao>(Shade::None, [] {});
    EXPECT_FALSE(sees("likai"));
  }
}

}  // namespace
