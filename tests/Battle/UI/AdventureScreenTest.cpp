/*
 * Checks what the adventure screen shows and sends during a run: labels, gold, drops, awards, turn
 * banners, the countdown and the tutorial. A test sets up a room with startRun, or with playRun
 * and a list of orders, then plays the server through server() or the player through taps. Results
 * are read from widget texts, sounds and sent messages. Many waits end just before or just after
 * an animation does, so their lengths are part of what is tested.
 */
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/Drops.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Battle/UI/RunTutorial.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/RunCells/ComOperateGrid.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "platform/widgets/Layout.h"
#include "tests/Battle/RunTest.h"
#include "tools/session/TutorialFlags.h"

using namespace app;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr int kTowerMap = 301;

class AdventureScreenTest : public RunTest {
 protected:
  static std::vector<std::shared_ptr<ItemInfo>> items(const std::vector<int>& itemIDs) {
    std::vector<std::shared_ptr<ItemInfo>> list;
    for (const int id : itemIDs)
      list.push_back(std::make_shared<ItemInfo>(ItemInfo{.itemID = id, .itemNum = 1}));
    return list;
  }
  /// Taps until the boxes of the tutorial are gone.
  void readBoxes() {
    // The comma expression waits a second before each look, so a box that follows the last one is
    // still found. The limit of 20 keeps a box that will not close from hanging the test.
    for (int taps = 0; taps < 20 && (wait(1), openDialogs() > 0); ++taps)
      tap(sees("queding") ? "queding" : "guanbi");
  }
  // Keeps the order of sending, so a test can check the sequence of the steps as well as their
  // presence.
  std::vector<int> finishedSteps() {
    std::vector<int> steps;
    for (const auto& [step, value] : sent<FinishTutorialStep>()) steps.push_back(step);
    return steps;
  }
};

}  // namespace

TEST_F(AdventureScreenTest, TheTowerNamesItsFloorAndEveryRoomCountsRoundsFromZero) {
  startRun();
  EXPECT_EQ(textOf("guanqiacenshu"), concat("1/", int(config.find<MapRow>(kMap)->cengshu)));
  // Raises the round to 1 first; without that, the 0 in the next room would not prove a reset.
  run().topBar->tmUpRoundTxt();
  EXPECT_EQ(textOf("ditumingchengTxt"), "1");
  enterRoom({});
  EXPECT_EQ(textOf("ditumingchengTxt"), "0");

  // The tower counts its floors from zero in cengshu1, so a row holding 0 reads 第1层. Its name
  // takes the place of the "1/n" label.
  startRun({}, kTowerMap + 1);
  EXPECT_EQ(textOf("guanqiaming"), concat("第", config.find<MapRow>(kTowerMap + 1)->cengshu1 + 1, "层"));
  EXPECT_FALSE(sees("guanqiacenshu"));
}

// With step 38 unfinished an ordinary run offers no way out, while the tower keeps its button and
// the confirmed exit is sent.
TEST_F(AdventureScreenTest, ABeginnerCanLeaveOnlyTheTowerAndTheChallenge) {
  leavePending({38});
  startRun();
  EXPECT_FALSE(sees("likai"));
  startRun({}, kTowerMap);
  tap("likai");
  wait(0.3);
  tap("queding");
  EXPECT_EQ(lastSent<LeaveMaze>().kind, 0);
}

// The button appears from toMapID 10 on. The player's choice outlives the reset between rooms, but
// the speed belongs to the stage, which goes on after the run, so leaving the scene has to put it
// back to 1.
TEST_F(AdventureScreenTest, DoubleSpeedRestsBetweenRoomsAndEndsWithTheRun) {
  playerdata.pveMapInfo.toMapID = 9;
  startRun();
  EXPECT_FALSE(sees("beisu"));

  playerdata.pveMapInfo.toMapID = 10;
  startRun();
  tap("beisu");
  EXPECT_EQ(stage.speed(), 1.5);
  run().pace->ResetTimeScale(false);
  EXPECT_EQ(stage.speed(), 1);
  enterRoom({});
  EXPECT_EQ(stage.speed(), 1.5);
  stage.replaceScene<Scene>();
  EXPECT_EQ(stage.speed(), 1);
}

// Code that awaits a banner would hang if a second banner simply dropped the first. The replaced
// task must therefore end soon, and the new one must still run to its end.
TEST_F(AdventureScreenTest, AReplacedTurnBannerStillLetsItsWaiterGoOn) {
  startRun();
  const Task monsters = run().signals->PlayUpdateRoundEffect(TurnSide::Monsters);
  EXPECT_TRUE(sees("huihezhezhao"));
  const Task hero = run().signals->PlayUpdateRoundEffect(TurnSide::Hero);
  wait(0.1);
  EXPECT_FALSE(monsters.active() || sees("huihezhezhao"));
  wait(2);
  EXPECT_TRUE(hero.whole());
}

TEST_F(AdventureScreenTest, TheCountdownFailsOnceASecondAfterZeroUnlessItIsRemoved) {
  startRun();
  int failures = 0;
  RoomSignals& signals = *run().signals;
  signals.AddTishiEffect([&] { ++failures; });
  wait(3);
  // Starts the count again and drops the first callback. The first would have fired about 9
  // seconds after its start, inside the next wait, so a failure count of 0 after 8.5 seconds shows
  // that it is gone.
  signals.AddTishiEffect([&] { ++failures; });
  wait(8.5);
  EXPECT_EQ(textOf("seconds"), "0");
  EXPECT_EQ(failures, 0);
  wait(0.6);
  EXPECT_EQ(failures, 1);
  EXPECT_FALSE(sees("lampPanel"));

  signals.AddTishiEffect([&] { ++failures; });
  signals.RemoveTishiTxt();
  // Longer than a full countdown, so a callback that survived the removal would have raised the
  // count to 2.
  wait(10);
  EXPECT_EQ(failures, 1);
}

TEST_F(AdventureScreenTest, TheGoldCounterFollowsItsCoins) {
  // A reference to the live player data, so changes made by the run, such as the theft below, are
  // visible through it.
  auto& gold = playerdata.roleInfo.basicInfo.money;
  gold = 100;
  startRun();
  gold = 130;
  // The data already holds 130; the flight only lets the label catch up. At 1.2 seconds the coins
  // are still on their way and it reads 100, and by 2.7 seconds it reads 130.
  run().flights->jinBi_fly(12, 30);
  wait(1.2);
  EXPECT_THAT(driver.texts(), HasSubstr("+30"));
  EXPECT_EQ(textOf("jinbi"), "100");
  wait(1.5);
  EXPECT_EQ(textOf("jinbi"), "130");

  // A theft takes the money from the data at once, 130 - 50 = 80, and the label follows a little
  // later.
  run().flights->stealMoney(50, 12);
  EXPECT_EQ(gold, 80);
  EXPECT_EQ(textOf("jinbi"), "130");
  wait(0.6);
  EXPECT_EQ(textOf("jinbi"), "80");
}

// The room changes 0.2 seconds after the drop, before its coins have been counted. The 30 gold
// must not vanish with the old room's effects.
TEST_F(AdventureScreenTest, GoldWhoseBurstEndsWithItsRoomIsCountedInTheNext) {
  auto& gold = playerdata.roleInfo.basicInfo.money;
  gold = 100;
  startRun();
  gold = 130;
  server(LootDrop{.dropGrid = 12, .addMoney = 30});
  wait(0.2);
  enterRoom({});
  wait(5);
  EXPECT_EQ(textOf("jinbi"), "130");
}

// The lost gold arrives as a positive 30 and gets its sign on screen, while the attribute arrives
// as -7 with its own. Neither may get a plus in front. The wait is short enough for both texts to
// be up together.
TEST_F(AdventureScreenTest, ALossRisesWithAMinusAlone) {
  startRun();
  server(BoxOpened{BoxContent::GoldLost, 12, 30});
  wait(0.9);
  server(InheritedAttrsChanged{.attrID = eEffect_Attribute(1), .addVal = -7});
  EXPECT_THAT(driver.texts(), AllOf(HasSubstr("-30"), HasSubstr("-7"), Not(HasSubstr("+-"))));
}

TEST_F(AdventureScreenTest, APaymentShowsOnTheGoldCounter) {
  playRun({"gold -999999", "gold 900", "floor", "element 352 12"});
  tapCell(12);
  wait(1);
  tap("jisi1");
  wait(1);
  // Makes sure that something was paid; otherwise the label would match the data even if it never
  // refreshed.
  EXPECT_LT(playerdata.roleInfo.basicInfo.money, 900);
  EXPECT_EQ(textOf("exploerUI1/jinbi"), playerdata.getMoneyString());
}

TEST_F(AdventureScreenTest, GoldThatTheMallGivesDuringACardRewardShowsAfterIt) {
  // The large negative order empties the purse, so the 500 at the end is exactly what is granted
  // while the card choice is open.
  playRun({"gold -999999", "floor", "element 811 12"});
  tapCell(12);
  wait(1);
  order("gold 500");
  tap("xuanzejinengUI/ka1");
  wait(1);
  tap("heidi2/huode");
  wait(3);
  EXPECT_EQ(textOf("exploerUI1/jinbi"), "500");
}

TEST_F(AdventureScreenTest, TheGoldOfTheNextMonsterWaitsForItsOwnCoins) {
  playRun({"gold -999999", "floor", "monster 4 11 1", "monster 4 12 1", "intent 12 699", "monster 4 3 900"});
  wait(1);
  attack(11);
  waitForIdle();
  wait(2);
  // Read after the first monster's gold has settled, so a later change can only come from the
  // second one.
  const std::string before = textOf("exploerUI1/jinbi");
  attack(12);
  wait(2);
  EXPECT_EQ(textOf("exploerUI1/jinbi"), before);
  waitForIdle();
  EXPECT_EQ(textOf("exploerUI1/jinbi"), playerdata.getMoneyString());
  // Without this the test would also pass if the second monster gave no gold.
  EXPECT_NE(textOf("exploerUI1/jinbi"), before);
}

// One flight has sounded after 0.7 seconds and the second by 1.7, so the items leave in turn. The
// new-item flag is saved along the way and cleared by opening the pack.
TEST_F(AdventureScreenTest, DroppedItemsFlyOneByOneAndMarkThePackUntilItIsOpened) {
  startRun();
  run().drops->dropItems({.dropGrid = 3, .items = items({ItemId::Iron, 987654})}, 0.6);
  wait(0.7);
  EXPECT_EQ(timesPlayed(SoundId::RewardFlight), 1);
  wait(1);
  EXPECT_EQ(timesPlayed(SoundId::RewardFlight), 2);
  EXPECT_THAT(driver.texts(), HasSubstr(std::string(config.find<ItemRow>(ItemId::Iron)->name)));
  EXPECT_EQ(userdefault.getBagNewFlag(), 1);
  tap("beibaoBtn");
  EXPECT_EQ(userdefault.getBagNewFlag(), 0);
}

TEST_F(AdventureScreenTest, OnlyABadgeThatComesOrGoesIsSaved) {
  for (const bool shown : {false, true}) {
    userdefault.saveBagNewFlag(shown);
    startRun();
    // Turns the saved flag around behind the icon's back. Showing the icon in the state it already
    // has must not write, so the turned value has to survive.
    userdefault.saveBagNewFlag(!shown);
    run().dialogs->DisplayBagIcon(shown);
    EXPECT_EQ(userdefault.getBagNewFlag(), int(!shown));
  }
}

// Two events that must not start a flight: a drop into a full pack, which opens one dialog between
// 1.5 and 1.7 seconds, and items still held by a tombstone.
TEST_F(AdventureScreenTest, NothingFliesIntoAFullPackOrFromAStandingTombstone) {
  startRun();
  run().drops->dropItems({.dropGrid = 3, .isPacketFull = 1, .items = items({ItemId::Iron})}, 0.6);
  server(DismissalOrTombstone{.isHasMubei = 1, .mubeiItems = items({ItemId::Iron})});
  wait(1.5);
  EXPECT_EQ(timesPlayed(SoundId::OpenDialog), 0);
  wait(0.2);
  EXPECT_EQ(timesPlayed(SoundId::OpenDialog), 1);
  EXPECT_EQ(timesPlayed(SoundId::RewardFlight), 0);
}

TEST_F(AdventureScreenTest, AnOverloadedPackOpensByItselfAfterATombstoneAndWhenTheRunResumes) {
  startRun();
  server(DismissalOrTombstone{.mubeiItems = items({ItemId::Iron}), .packIsFull = 1});
  wait(1.5);
  EXPECT_FALSE(sees("beibao2UI"));
  waitFor("beibao2UI");

  // One place fewer than there are items makes the pack overfull, so it must be open as soon as
  // the run starts.
  bagdata.bagSize = int(bagdata.items.size()) - 1;
  startRun();
  EXPECT_TRUE(sees("beibao2UI"));
}

TEST_F(AdventureScreenTest, LootForAFullPackIsGivenUpOrTakenOnceThereIsRoom) {
  bagdata.items.clear();
  startRun();
  const auto drop = [this](int grid) {
    run().drops->dropItems({.dropGrid = grid, .isPacketFull = 1, .items = items({ItemId::Iron})}, 0.6);
    wait(2);
  };
  drop(3);
  tap("fangqi");
  drop(4);
  // The pack holds one item. With bagSize 1 it is still full and nothing may be sent; with bagSize
  // 2 there is room and the drop is taken. The dialog has to survive the first round, because the
  // second taps it again.
  for (const int freePlaces : {0, 1}) {
    bagdata.bagSize = 1 + freePlaces;
    tap("qingli");
    WarehouseChanged held;
    held.props.set(1, std::make_shared<ItemInfo>(ItemInfo{11, ItemId::Iron, 1}));
    server(held);
    wait(0.5);
    tap("fanhui");
    wait(0.5);
    EXPECT_EQ(std::ssize(sent<TakeDropAfterClearing>()), freePlaces);
  }
  EXPECT_EQ(lastSent<GiveUpDrop>().gridNO, 3);
  EXPECT_EQ(lastSent<TakeDropAfterClearing>().gridNO, 4);
  // Only the drop that is taken flies; the one given up at cell 3 makes no sound.
  EXPECT_EQ(timesPlayed(SoundId::RewardFlight), 1);
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(AdventureScreenTest, OfTwoAwardsATapClosesOnlyTheUpperOne) {
  startRun();
  const Task lower = run().awards->AddHuodeDlg(AwardType::Gold, 200);
  const Task upper = run().awards->addDecLunpanAward(AwardType::ExtraSpin);
  wait(0.5);
  EXPECT_EQ(textOf("mingtxt"), config.find<ItemRow>(ItemId::ExtraSpin)->name);
  // Aims at a bare screen position, so the upper award must take the tap and keep it from the one
  // below.
  driver.tap(Vec2{20, 800});
  EXPECT_TRUE(upper.whole() && lower.active());
}

TEST_F(AdventureScreenTest, TheHelpButtonFliesHomeAlsoWhenItIsSentTwice) {
  startRun();
  const Node& button = run().ui->top().widget("tishi");
  const Vec2 home = button.position();
  run().tutorial->FlyHelpIcon();
  wait(0.35);
  EXPECT_EQ(button.position(), home - stage.size() / 2);
  // Sent again while the button is away from its place. If the second flight took the current
  // position as home, the button would never get back.
  run().tutorial->FlyHelpIcon();
  wait(1.2);
  EXPECT_EQ(button.position(), home);
  EXPECT_EQ(button.scale().x, 1);
}

// The boxes have to be read away first. Then a tap on the attack button and one on the monster at
// cell 12 finish steps 1 and 2 in that order and send a real attack.
TEST_F(AdventureScreenTest, TheFirstStepsLeadThroughAnAttack) {
  leavePending({1, 2});
  startRun({". . . . .  . . . . .  . . m2 . ."}, STUDY_GATE_ID);
  readBoxes();
  driver.tap(run().skillBar->operateCom().screenBox().center());
  wait(0.3);
  tapCell(12);
  EXPECT_THAT(finishedSteps(), ElementsAre(1, 2));
  EXPECT_EQ(lastSent<HeroAction>().targetGrid, 12);
}

TEST_F(AdventureScreenTest, TheCardStepEndsWithoutASpotlightWhenTheFirstPlaceIsEmpty) {
  leavePending({20});
  playerdata.pveMapInfo.skillBar.clear();
  startRun({"# . . . ."});
  run().tutorial->FirstViewFlag(20, 12);
  readBoxes();
  // A spotlight left over the board would swallow this tap. One dig message shows that the wall
  // can be reached.
  tapCell(0);
  EXPECT_EQ(sent<DigCell>().size(), 1u);
}
