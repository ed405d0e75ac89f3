/*
 * Plays the rooms and dialogs of a run in which the hero wins, gives away or swaps cards, or
 * resets their cooldowns. Tests built on playRun arrange the situation with orders and let the
 * game be answered; those built on startRun hand in offers and replies with server(), which lets
 * them act between a request and its answer. The waits between taps are part of the scenario, as
 * cards are shuffled, turned and cleared away over time. That a scene has ended is mostly read
 * from openDialogs() falling to 0.
 */
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CardRooms/SkillResetCDDlg.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SetBonus.h"
#include "app/Network/messages/RunEvents.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"

using namespace app;

namespace {

constexpr int kSlash = 301, kFireball = 309, kMeteor = 315, kWall = 251;
constexpr int kNoticeGrid = 22;
constexpr int kShuffledCards = 119, kPairs = 120, kFixedCards = 131;

class CardRoomsTest : public RunTest {
 protected:
  // Needs a room whose notice still lies at kNoticeGrid. It returns 2.5 seconds after the start
  // button, so callers can tap the places at once.
  void readNotice() {
    wait(2);
    tapCell(kNoticeGrid);
    wait(0.5);
    EXPECT_THAT(driver.texts(), testing::HasSubstr("带走")) << "the notice explains the room";
    tap("kaishi");
    wait(2.5);
  }
  void startPairs(ElementState game) {
    RoomSketch room{.room = kPairs};
    // Number 1 is also the element that game() reads back, so both must stay the same.
    room.elements.set(1, std::move(game));
    startRun(room);
  }
  void turn(int slot) {
    tap(concat("weizhi", slot));
    wait(2);
  }
  void openReward() {
    startRun();
    // The offers are in place before the signal opens the reward; ka1 is then kSlash and ka2
    // kFireball.
    server(CardOffers{0, {kSlash, kFireball, kWall, kMeteor}});
    run().signals->AddSelectSkillReward();
  }
  static ElementState& game() { return playerdata.pveMapInfo.elements[1]; }
};

}  // namespace

TEST_F(CardRoomsTest, EveryShuffledRoomGivesOneOffer) {
  playRun();
  for (const int room : {119, 126, 127, 128, 129}) {
    SCOPED_TRACE(room);
    order(concat("room ", room));
    // The sum below must count the requests of this room alone.
    forgetHistory();
    readNotice();
    tap("weizhi3");
    tap("weizhi1");
    waitFor("dianji");
    tap("dianji");
    wait(6);
    // Some of these rooms ask with TakeCard and others with PickOffer, hence the sum. Its being 1
    // also shows that the second tap, on weizhi1, asked for nothing.
    EXPECT_EQ(sent<TakeCard>().size() + sent<PickOffer>().size(), 1);
    EXPECT_EQ(openDialogs(), 0);
  }
}

TEST_F(CardRoomsTest, EveryFixedRoomGivesTheChosenOffer) {
  playRun();
  for (const int room : {130, 131, 132, 133, 134}) {
    SCOPED_TRACE(room);
    order(concat("room ", room));
    readNotice();
    tap("weizhi9");
    tap("huode");
    wait(4);
    // The number in a place's name is not the one sent: weizhi9 goes out as index 2. Room 131
    // alone among these sends TakeCard.
    EXPECT_EQ(room == kFixedCards ? int(lastSent<TakeCard>().index) : lastSent<PickOffer>().index, 2);
    EXPECT_EQ(openDialogs(), 0);
  }
}

TEST_F(CardRoomsTest, TheHeroHasTheSetBonusesOfHisDeck) {
  // The six cards go to places 1 to 6, and they are ordered before the run begins.
  for (int place = 1; const int card : {301, 302, 308, 349, 307, 346})
    order(concat("card ", card, " ", place++));
  playRun({"room 131"});
  EXPECT_EQ(tierOfHero(setOfKind(1)), 2);
}

TEST_F(CardRoomsTest, ARefusedBlindPickCanOnlyBeAskedForAgain) {
  server(CardOffers{0, {kSlash, kFireball}});
  startRun({.room = kShuffledCards});
  run().signals->StartXipai();
  wait(2.5);
  turn(1);
  EXPECT_EQ(lastSent<TakeCard>().skillID, kFireball) << "two cards always swap";
  wait(LateReplies::kPastTheShield);
  // The first request is still open, so this turn must send nothing; the count of 1 below covers
  // it too.
  turn(1);
  server(TakeCardResult{TakeOutcome::LacksCrystals});
  EXPECT_EQ(shownTip(), "金币不足");
  // A blind pick stays bound to its place after the refusal: place 2 is ignored, while place 1
  // sends the same card again.
  turn(2);
  EXPECT_EQ(sent<TakeCard>().size(), 1);
  turn(1);
  EXPECT_EQ(sent<TakeCard>().size(), 2);
  EXPECT_EQ(lastSent<TakeCard>().skillID, kFireball);
}

TEST_F(CardRoomsTest, AnEmptyPlaceCannotBePicked) {
  server(CardOffers{0, {kSlash, 0}});
  startRun({.room = kShuffledCards});
  run().signals->StartXipai();
  wait(2.5);
  // The two offers have swapped, so the 0 now lies at place 1 and kSlash at place 2.
  tapAnyway("weizhi1");
  wait(2);
  EXPECT_TRUE(sent<TakeCard>().empty());
  turn(2);
  EXPECT_EQ(lastSent<TakeCard>().skillID, kSlash);
}

TEST_F(CardRoomsTest, AFullPackPromptsAndKeepsTheBlindPick) {
  server(BlackMarketList{{{std::make_shared<ItemInfo>(ItemInfo{.itemID = 80, .itemNum = 1})}}});
  startRun({.room = 127});
  run().signals->StartXipai();
  wait(2.5);
  turn(1);
  server(PickOfferResult{PickOutcome::NoRoom});
  wait(0.5);
  tap("fangqi");
  // Declining the prompt does not use up the pick; the same place asks a second time.
  turn(1);
  EXPECT_EQ(sent<PickOffer>().size(), 2);
}

TEST_F(CardRoomsTest, AFixedRoomTakesNothingElseUntilTheReplyAndThenClosesItself) {
  server(CardOffers{0, {kSlash, kFireball, kWall, kMeteor}});
  // Counted from 0 in rows of five, 748 stands in row 4, column 2: 4 * 5 + 2 = 22, which is
  // kNoticeGrid.
  startRun({.cells = ". . . . .  . . . . .  . . . . .  . . . . .  . . 748 . .", .room = kFixedCards});
  wait(1);
  tap("weizhi1");
  tap("huode");
  wait(LateReplies::kPastTheShield);
  // While the reply is outstanding, another place must not bring the button back.
  tap("weizhi4");
  EXPECT_FALSE(sees("huode"));
  server(TakeCardResult{TakeOutcome::NewCard, 1, kSlash});
  // Neither the reply nor this signal closes the room at once: one dialog is still open right
  // after them, and it goes by itself during the wait.
  run().signals->CloseUiRoom();
  EXPECT_EQ(openDialogs(), 1);
  wait(4);
  tapCell(kNoticeGrid);
  EXPECT_EQ(openDialogs(), 0) << "the notice invites no more";
}

TEST_F(CardRoomsTest, ARewardIsRefreshedAndTaken) {
  playRun({"item 80 1", "room 131"});
  run().signals->AddSelectSkillReward();
  const size_t owned = learnedCards().size();
  tap("shauxin");
  wait(0.2);
  EXPECT_EQ(textOf("xuanzejinengUI/cishu"), "0/1");
  // Read after the refresh, so that it names the card ka3 now holds; index 2 belongs to ka3.
  const int offered = playerdata.pveMapInfo.skillIds.at(2);
  tap("xuanzejinengUI/ka3");
  tap("huode");
  wait(1);
  ASSERT_EQ(learnedCards().size(), owned + 1);
  EXPECT_EQ(learnedCards().back().skillID, offered);
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(CardRoomsTest, ARewardWaitsForItsReplyAndGoesOnAfterARefusal) {
  openReward();
  tap("xuanzejinengUI/ka1");
  tap("huode");
  wait(LateReplies::kPastTheShield);
  // With a request open, neither the refresh nor another choice may send anything, so the history
  // holds a single TakeCard.
  tap("shauxin");
  tap("xuanzejinengUI/ka2");
  EXPECT_EQ(sentIds(), std::vector{TakeCard::id});
  EXPECT_FALSE(sees("huode"));
  server(TakeCardResult{TakeOutcome::Gone, 1, kSlash});
  tap("xuanzejinengUI/ka2");
  tap("huode");
  EXPECT_EQ(lastSent<TakeCard>().skillID, kFireball);
}

TEST_F(CardRoomsTest, ARewardEndsAlsoIfItsReplyNamesNoOffer) {
  openReward();
  tap("xuanzejinengUI/ka1");
  tap("huode");
  server(TakeCardResult{TakeOutcome::PackChanged});
  wait(1);
  EXPECT_EQ(openDialogs(), 0) << "it has no other way out";
}

TEST_F(CardRoomsTest, TheGameOfPairsGivesAPairAndEndsAfterTwoAttempts) {
  playRun({"room 120"});
  const size_t owned = learnedCards().size();
  const std::vector<int> cards = game().elemParams;
  // Slots count from 1 and the vector from 0. If cards[0] turns up again at index 2, its twin is
  // slot 3.
  const int twin = int(std::find(cards.begin() + 1, cards.end(), cards[0]) - cards.begin()) + 1;
  wait(1);
  turn(1);
  EXPECT_TRUE(sent<TurnPairCard>().empty()) << "the notice comes first";
  readNotice();
  // Five turns but four messages: slot 1 is turned, its second tap is ignored as it already lies
  // open, a different card makes the first attempt fail, then slot 1 and its twin make the pair.
  // The odd card is slot 3 if the twin is at 2.
  for (const int slot : {1, 1, twin == 2 ? 3 : 2, 1, twin}) turn(slot);
  EXPECT_EQ(sent<TurnPairCard>().size(), 4);
  tap("dianji");
  wait(6);
  EXPECT_EQ(learnedCards().size(), owned + 1);
  EXPECT_EQ(game().elemParams[twin - 1], 0);
  EXPECT_EQ(openDialogs(), 0);
  EXPECT_FALSE(sees("countPanel"));
}

TEST_F(CardRoomsTest, AGameWithoutFlipsTakesNoTapAndEnds) {
  // One flip is left. Once slot 2 is answered, slot 4 must stay untouched although a card lies
  // there, and the game closes.
  startPairs({.nCount = 1, .elemParams = {kSlash, kWall, 0, kWall}, .gridNO = 1});
  wait(1);
  turn(2);
  server(TurnPairCardResult{PairOutcome::NoPair});
  wait(0.35);
  tap("weizhi4");
  wait(3);
  EXPECT_EQ(sent<TurnPairCard>().size(), 1);
  EXPECT_EQ(openDialogs(), 0);

  // With no flip left from the start, the game closes without any tap.
  startPairs({.nCount = 0, .elemParams = {0, 0}});
  wait(0.5);
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(CardRoomsTest, ACooldownIsResetForTheLastChosenOfTheCardsThatFit) {
  // All nine entries point to one shared object, so entry 7 is replaced below; changing it in
  // place would change them all.
  std::vector<std::shared_ptr<SkillCardInfo>> cooling(
      9, std::make_shared<SkillCardInfo>(SkillCardInfo{kSlash, 1}));
  cooling[7] = std::make_shared<SkillCardInfo>(SkillCardInfo{kWall, 1});
  openDlg<SkillResetCDDlg>(Shade::None, cooling);
  tap("queding");
  EXPECT_TRUE(sentIds().empty());

  openDlg<SkillResetCDDlg>(Shade::None, cooling);
  // ka8 is entry 7, the only kWall; choosing it after ka1 replaces the first choice.
  for (const auto widget : {"ka1", "ka8", "queding"}) tap(widget);
  EXPECT_EQ(lastSent<LearnSkill>().target, kWall);
}

TEST_F(CardRoomsTest, TheLibraryOpensOneDetailAndGivesTheCardOfASortedGrid) {
  order("card 315 5");
  startRun();
  uint32_t given = 0;
  run().ui->openSkillKu(LibraryKind::GiveAway, [&](uint32_t onlyID) { given = onlyID; });
  tap("paixu");
  tap("paixu1");
  wait(1);
  // Both cells are tapped without a pause. The 2 dialogs counted below are the library and a
  // single detail, so the second tap must not open another.
  tap("kabao/1/1");
  tap("kabao/1/2");
  wait(1);
  EXPECT_EQ(openDialogs(), 2);
  tap("xuanze");
  EXPECT_EQ(given, hero().getZjInfoById(kMeteor)->onlyID);
  EXPECT_EQ(openDialogs(), 0);
  EXPECT_FALSE(run().dialogs->isBoardCovered());
}

TEST_F(CardRoomsTest, ACardIsLeftAndAnotherTakenFromTheSameParcel) {
  playRun({"floor"});
  const std::vector<Card> before = learnedCards();
  order("parcel");
  wait(0.5);
  tap("kuizeng");
  wait(1);
  // Confirming before a card is chosen sends nothing and leaves the dialog usable.
  tap("quedin");
  EXPECT_TRUE(sent<LeaveCard>().empty());
  tap("kabao/1/1");
  tap("quedin");
  wait(0.5);
  EXPECT_FALSE(findBy(hero().base->zhuanJingInfo, &SkillCardInfo::onlyID, before[0].onlyID));
  tap("piaoliubaoguoUI/ka4");
  tap("quedin");
  wait(0.5);
  EXPECT_EQ(lastSent<TakeParcelCard>().slot, 4);
  EXPECT_EQ(learnedCards().size(), before.size());
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(CardRoomsTest, AShortParcelIsShownAndADeselectedTakeSendsSlotZero) {
  startRun();
  server(DriftingParcel{{{std::make_shared<SkillCardInfo>(SkillCardInfo{kSlash, 1}), "白河"}}});
  wait(0.5);
  tap("piaoliubaoguoUI/ka1");
  wait(0.5);
  // This second tap takes the choice back, so the confirmation goes out with slot 0 in place of 1.
  tap("kapai");
  tap("quedin");
  EXPECT_EQ(lastSent<TakeParcelCard>().slot, 0);
}
