/*
 * Plays the dialogs in which a hero gains, swaps, buys and learns cards, and checks both what they
 * show and what they send. Many tests of the pack set the offers and crystals themselves and push
 * each reply by hand, which allows late, repeated and unexpected replies. The tests of the dialog
 * before a run use the practice server instead. All of them work on the global player and hero
 * data, so a test that prepares such data does it before it opens the dialog that reads it.
 */
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SkCard.h"
#include "app/Dlgs/Deck/DeckRules.h"
#include "app/Dlgs/Deck/SkillLearn.h"
#include "app/Dlgs/Deck/TakeFromMainPackDlg2.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Network/messages/Run.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::Contains;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr int kSlash = 301, kSweep = 302, kFireball = 309, kWall = 251;
constexpr int kTempleGate = 201, kTutorialGate = 2;

// Reads the player's data on each call, so a loop over it follows the purchases.
int64_t crystals() {
  return playerdata.roleInfo.basicInfo.bs;
}

class CardPackTest : public RunTest {
 protected:
  /// Opens the pack with scripted replies.
  void openPack(std::vector<int> offers, int held = 2, int mapID = kMap) {
    // Layer, crystals and offers are in place before the run starts, because the pack opens from
    // them.
    playerdata.pveMapInfo.curLayer = 1;
    playerdata.roleInfo.basicInfo.bs = held;
    server(CardOffers{0, std::move(offers)});
    startRunBetweenRooms(mapID);
    waitFor("jinengxiedai1_new");
    wait(2);
    // Requests sent while the pack was opening are dropped, so a test counts only its own.
    forgetHistory();
  }
  void take(std::string_view slot) {
    tap(slot);
    tap("huode");
  }
  /// The server gives the hero a card.
  std::shared_ptr<SkillCardInfo> receive(int skillID, int slot = 0) {
    const auto hero = herodatamgr.currentHero();
    // The message carries the whole list, so the new card is added to a copy of it. The hero's own
    // list changes only when the message is handled.
    auto cards = hero->base->zhuanJingInfo;
    cards.push_back(std::make_shared<SkillCardInfo>(
        SkillCardInfo{.skillID = skillID, .skillLev = 1, .skillPos = slot, .onlyID = 999}));
    server(HeroCardsChanged{hero->getId(), 0, cards});
    // The caller gets the same card object that went into the message and can put it into a slot
    // of the skill bar.
    return cards.back();
  }
  /// Presses the back button, and tells whether the pack has gone.
  bool leaves() {
    // This really presses the button, so a pack that may be left is gone after the question.
    driver.tap(Vec2{360, 54});
    return !sees("jinengxiedai1_new");
  }
  bool shows(std::string_view words) { return driver.texts().find(words) != std::string::npos; }
};

class BeforeRunTest : public RunTest {
 protected:
  void open(const std::vector<std::string>& orders) {
    usePracticeServer();
    for (const std::string& line : orders) order(line);
    playerdata.setTipInfo(9, 2);
    openDlg<TakeFromMainPackDlg2>(Shade::None, false).onClosed([this] { closed = true; });
    wait(1);
  }
  void choose(std::string_view cell, std::string_view button) {
    tap(cell);
    waitFor(button);
    tap(button);
    wait(1);
  }

  // Set by the dialog's closing callback, so a test can tell closing from merely being hidden.
  bool closed = false;
};

using SkillLearnTest = RunTest;
using CardSpriteTest = RunTest;

}  // namespace

TEST_F(CardPackTest, ItHoldsThePlayerUntilHisCrystalsAreSpent) {
  playRun({"depart 4 1"});
  waitFor("weizhi1_1");
  const size_t owned = learnedCards().size(), takes = crystals();
  ASSERT_GT(takes, 0);
  // Each round has to spend a crystal for the loop to end. The check for failures stops it when
  // the pack has closed too early.
  while (crystals() > 0 && !HasFailure()) {
    wait(3);
    EXPECT_FALSE(leaves());
    take("weizhi1_2");
    wait(0.2);
  }
  wait(2);
  EXPECT_EQ(learnedCards().size(), owned + takes);
  EXPECT_EQ(textOf("jinengxiedai1_new/cishu"), "0");
  EXPECT_TRUE(leaves());
}

TEST_F(CardPackTest, APackThatTheServerChangesByItselfIsShownAnew) {
  openPack({kFireball}, 1);
  take("weizhi1_1");
  receive(kWall);
  // This answers the take without naming a card. The pack must then show the wall, which came only
  // through the hero's changed list.
  server(TakeCardResult{TakeOutcome::PackChanged});
  EXPECT_TRUE(shows(config.find<SkillRow>(kWall)->name));

  // A second reply to the same take arrives when no crystals and no offers are left. Nothing may
  // hold the player once that card has been shown.
  playerdata.roleInfo.basicInfo.bs = 0;
  server(CardOffers{});
  server(TakeCardResult{TakeOutcome::NewCard, 1, kFireball});
  wait(3);
  EXPECT_TRUE(leaves()) << "the card came after the change";
}

TEST_F(CardPackTest, ADeckThatTheServerChangesByItselfIsShownAnew) {
  openPack({kFireball}, 2, kTempleGate);
  // The same card goes into the hero's list and into slot 4 of the bar, and the deck must draw it
  // there although the player moved nothing.
  const auto card = receive(kWall, 4);
  server(SkillBarChanged{{{4, card}}});
  server(TakeCardResult{TakeOutcome::PackChanged});
  EXPECT_TRUE(sees("kacao4/jinengtubiaoUI"));
}

TEST_F(CardPackTest, CardsGoOutOfTheDeckAndBack) {
  order("card 301 1");
  order("depart 4 1");
  playerdata.roleInfo.basicInfo.bs = 0;
  playRun();
  waitFor("kazu");
  wait(1);
  tap("kacao1");
  tap("xiexia");
  wait(0.2);
  EXPECT_THAT(deckSkills(), Not(Contains(kSlash)));
  // Counted after the card has left the deck. Cells are numbered from 1, so this is also the
  // number of the last cell, where the card now lies.
  const int listed = int(learnedCards().size());
  tap(concat("kabao/1/", listed));
  tap("zhuangbei");
  wait(0.2);
  EXPECT_THAT(deckSkills(), Contains(kSlash));
}

TEST_F(CardPackTest, NoRefusalLocksThePlayerIn) {
  // After a refusal the next take must work again, whatever number the server gives. Only 4
  // removes the refused offer from the pack.
  for (const int result : {3, 4, 5, 77}) {
    SCOPED_TRACE(result);
    openPack({kFireball, kWall, 0});
    take("weizhi1_1");
    wait(LateReplies::kPastTheShield);
    take("weizhi1_2");
    // The first take is still unanswered, so the second sends nothing, even though the touches
    // work again by now.
    EXPECT_EQ(sent<TakeCard>().size(), 1);
    const bool namesNothing = result == 5;
    server(namesNothing ? TakeCardResult{TakeOutcome::PackChanged}
                        : TakeCardResult{TakeOutcome{result}, 1, kFireball});
    wait(3);
    EXPECT_EQ(shows("火球"), result != 4);
    take("weizhi1_2");
    EXPECT_EQ(lastSent<TakeCard>().skillID, kWall);
    // Answers the second take as well, so that no request is left open when the next round starts.
    server(TakeCardResult{TakeOutcome{result}, 2, kWall});
  }
}

TEST_F(CardPackTest, NothingElseIsPaidForWhileATakeOrARefreshIsUnanswered) {
  openPack({kFireball, kWall, 0});
  tap("shauxin");
  wait(LateReplies::kPastTheShield);
  tap("shauxin");
  take("weizhi1_1");
  // One refresh is unanswered, so neither the second refresh nor the take was sent. The second
  // half of the test swaps the roles.
  EXPECT_EQ(sentIds(), std::vector{RefreshOffer::id});

  server(RefreshOfferResult{.result = RefreshOutcome::Done});
  wait(3);
  forgetHistory();
  take("weizhi1_1");
  wait(LateReplies::kPastTheShield);
  tap("shauxin");
  EXPECT_EQ(sentIds(), std::vector{TakeCard::id});
}

TEST_F(CardPackTest, TheDetailOfADiscardedOfferTakesNothing) {
  for (const int next : {kSweep, 0}) {
    SCOPED_TRACE(next);
    openPack({kFireball, kWall, kSlash});
    take("weizhi1_1");
    // The new offers arrive before the reply to the take, so the third place is tapped while the
    // pack changes from the old offers to the new.
    server(CardOffers{0, {next, next, next}});
    server(TakeCardResult{TakeOutcome::NewCard, 1, kFireball});
    wait(0.35);
    tap("weizhi1_3");
    ASSERT_TRUE(sees("huode"));
    wait(3);
    // Only a deal with real cards has to close the detail. With empty places it may stay open, but
    // its button must still send nothing.
    EXPECT_FALSE(next != 0 && sees("huode")) << "a new deal closes it";
    tapAnyway("huode");
    EXPECT_EQ(sent<TakeCard>().size(), 1);
  }
}

TEST_F(CardPackTest, PlacesWithoutACardAreNoOffers) {
  // Two crystals are left, but a 0 is an empty place, so there is nothing to spend them on and the
  // player may go.
  openPack({0, 0, 0});
  EXPECT_TRUE(leaves());

  openPack({kFireball, 0, 0});
  take("weizhi1_1");
  server(TakeCardResult{TakeOutcome::Gone, 1, kFireball});
  EXPECT_TRUE(leaves());
}

TEST_F(CardPackTest, TheTempleOpensOnTheDeckAndARefreshLeadsToTheOffers) {
  // On the deck the player may leave despite an offer and two crystals. Once the refresh has
  // brought up the offers, the same crystals hold him.
  openPack({kFireball}, 2, kTempleGate);
  EXPECT_TRUE(sees("kazu"));
  EXPECT_TRUE(leaves());

  openPack({kFireball}, 2, kTempleGate);
  tap("shauxin");
  server(RefreshOfferResult{RefreshOutcome::Done});
  EXPECT_TRUE(sees("xuanka"));
  EXPECT_FALSE(leaves());
}

TEST_F(CardPackTest, ANewDealEndsTheOldOneAndItsBackgrounds) {
  for (int slot = 1; const int skill : {kSlash, kSweep, 307}) order(concat("card ", skill, " ", slot++));
  openPack({kWall, kWall, kWall, kFireball, kWall, kWall, kWall});
  EXPECT_TRUE(shows("魔能 1 阶"));
  answer(RefreshOffer{OfferOf::CardPack}, {RefreshOutcome::Done});
  wait(0.8);
  // The second deal begins 0.8 seconds after the first and has an empty fourth place. Neither the
  // fireball nor its tier label may survive from the old deal.
  server(CardOffers{1, {kWall, kWall, kWall, 0}});
  answer(RefreshOffer{OfferOf::CardPack}, {RefreshOutcome::Done});
  wait(5);
  EXPECT_FALSE(shows("火球"));
  EXPECT_FALSE(shows("1 阶"));
}

TEST_F(CardPackTest, ADoubleMergeIsShownLevelByLevelEvenFromAnUnknownPlace) {
  openPack({kFireball}, 1);
  take("weizhi1_1");
  // The scripted replies never take the crystal away, so it is the empty offers that let the
  // player leave at the end.
  server(CardOffers{0, {}});
  // Place 40 is far beyond the single offer. The merge must still play, with one tap for level 2
  // and another for level 3.
  server(TakeCardResult{TakeOutcome::MergedToLevel3, 40, kFireball});
  EXPECT_EQ(timesPlayed(SoundId::MergeCards), 1);
  for (const auto level : {"jinengkaUI/xing2", "jinengkaUI/xing3"}) {
    waitFor(level);
    tap("dianji");
  }
  wait(1);
  EXPECT_TRUE(leaves());
}

TEST_F(CardPackTest, AHeroWhoseDeckUnlocksAProfessionIsAskedBeforeHeLeaves) {
  for (int slot = 1; const int skill : {kSlash, kSweep, kWall}) order(concat("card ", skill, " ", slot++));
  // Without a profession, and with no crystals or offers to hold him, only the question can keep
  // the hero here. Confirming it keeps the pack open, and cancelling it leaves.
  herodatamgr.currentHero()->base->heroArm = -1;
  openPack({}, 0);
  EXPECT_FALSE(leaves());
  EXPECT_TRUE(shows("选择职业进行冒险"));
  tap("queding");
  EXPECT_FALSE(leaves());
  tap("quxiao");
  EXPECT_FALSE(sees("jinengxiedai1_new"));
}

TEST_F(CardPackTest, TheProfessionIsMarkedWhenAStarCanBeAfforded) {
  order(concat("profession ", herodatamgr.currentHero()->base->heroArm, " 3 400"));
  order("gold 100000");
  openPack({kSlash});
  EXPECT_TRUE(sees("zhiye_0/tanhao/1"));
}

TEST_F(CardPackTest, TheTutorialOpensTheFirstOffer) {
  // The guide has to be marked as not done before the pack opens, or it would not start.
  playerdata.setYindaoFlag(17, 0);
  openPack({kFireball, kWall}, 1, kTutorialGate);
  tap("xinshoujiaoxueUI/guanbi");
  wait(0.5);
  driver.tap(Vec2{142, 1180});
  wait(0.3);
  EXPECT_TRUE(tutorial::isDone(17));
  tap("huode");
  EXPECT_EQ(lastSent<TakeCard>().skillID, kFireball);
}

TEST_F(BeforeRunTest, CardsAreBoughtAndSoldAtTheirPrices) {
  open({"depart 4 1", "crystals 50", "priced"});
  const int64_t held = crystals();
  // A copy, so the two prices can still be looked up after the purchases.
  const std::vector<int> offers = playerdata.pveMapInfo.skillIds;
  choose("weizhi1", "duihuan");
  choose("weizhi2", "duihuan");
  EXPECT_EQ(textOf("tilitxt"), concat(held - *cardPrice(offers[0]) - *cardPrice(offers[1])));
  // The card bought last is the last in the list, and it sells for its full price. With prices of
  // 2 and 3, 50 crystals fall to 45 and rise to 48.
  choose(concat("kabao/1/", learnedCards().size()), "chushou");
  EXPECT_EQ(textOf("tilitxt"), concat(held - *cardPrice(offers[0])));
}

TEST_F(BeforeRunTest, EachRefreshCostsMoreAndNoneIsSentWhileLocked) {
  open({"depart 4 1", "crystals 50", "priced"});
  tap("shuaxin");
  wait(3);
  EXPECT_EQ(textOf("Label_71"), "4");
  tap("suo");
  waitFor("suoian");
  driver.tap(Vec2{360, 853});
  // The one request dates from before the lock, and the tap after it adds none.
  EXPECT_EQ(sent<RefreshOffer>().size(), 1);
}

TEST_F(BeforeRunTest, StartingWithAFreeSlotAsksFirst) {
  // Ordered here and not through open(), so that the layer can be set between the departure and
  // the dialog.
  order("depart 4 1");
  playerdata.pveMapInfo.curLayer = 9;
  open({});
  tap("xuanfangjian");
  EXPECT_TRUE(sent<StartRunFromDeck>().empty());
  tap("queding");
  wait(0.2);
  EXPECT_TRUE(closed);
}

TEST_F(SkillLearnTest, TheChosenSkillRisesByOneLevel) {
  usePracticeServer();
  const auto levels = [] {
    // The sum over all cards rises by one whichever skill the third row holds.
    int sum = 0;
    for (const auto& card : herodatamgr.currentHero()->base->zhuanJingInfo) sum += card->skillLev;
    return sum;
  };
  const int before = levels();
  openDlg<SkillLearn>(Shade::Dark, *herodatamgr.currentHero(), true, false);
  wait(4);
  tap("rows/3");
  tap("xuexi");
  wait(0.2);
  EXPECT_EQ(levels(), before + 1);
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(SkillLearnTest, TheFirstLearningIsConfirmedOnce) {
  HeroData& learner = *herodatamgr.currentHero();
  learner.base->zhuanJingInfo.resize(1);
  openDlg<SkillLearn>(Shade::Dark, learner, false, true);
  wait(1);
  tap("rows/1");
  forgetHistory();
  tap("xuexi");
  tap("xuexi");
  wait(1);
  // Two quick taps send the three requests once each and in this order.
  EXPECT_EQ(sentIds(), (std::vector{TakeCard::id, LearnSkill::id, LeaveRoom::id}));
}

TEST_F(SkillLearnTest, WithoutACandidateItClosesAtOnce) {
  HeroData& learner = *herodatamgr.currentHero();
  // The candidates are fetched once, before the loop adds cards. Holding each of them at level 99
  // leaves nothing to choose from.
  for (const int skill : CreatCur_selectSkillIds(learner))
    learner.base->zhuanJingInfo.push_back(std::make_shared<SkillCardInfo>(SkillCardInfo{skill, 99, 1}));
  openDlg<SkillLearn>(Shade::Dark, learner, false, false);
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(CardSpriteTest, ItCountsNineCardsAndItsMergeCannotBeSkipped) {
  showCell<SkCard>(CardDetail{.card = {kFireball}}, Handle<CardHost>(), SkCard::Call());
  wait(0.5);
  EXPECT_THAT(textOf("shuoming4_3"), HasSubstr("9 张"));

  bool closed = false;
  const CardDetail merged{
      .use = CardUse::Merged, .card = {kWall, 2}, .entrance = CardEntrance::MergeToLevel2};
  showCell<SkCard>(merged, Handle<CardHost>(), [&] { closed = true; });
  EXPECT_FALSE(sees("Panel_15"));
  // The merge has to play until the tap target appears, and only that tap reports the card as
  // closed.
  waitFor("dianji");
  EXPECT_FALSE(sees("z6"));
  tap("dianji");
  EXPECT_TRUE(closed);
}
