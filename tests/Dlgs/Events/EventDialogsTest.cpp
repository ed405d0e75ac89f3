/*
 * Opens the dialogs of the things on the board and follows each from the tap on its cell to the
 * moment the board is free again. Some tests play a room of the practice server, which answers by
 * itself. Others lay out a board and push the replies by hand, to hold a request open or refuse
 * it. The recurring rule is that a choice is sent once, stays locked until its reply and becomes
 * available again after a refusal.
 */
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Events/AnswerOutcome.h"
#include "app/Dlgs/Events/MosterInfoDlg.h"
#include "app/Dlgs/Events/ShopBuyDlg.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/RunEvents.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"

using namespace app;

namespace {

// Cells are counted from 0 in rows of five, so 12 is the third cell of the third row. The layouts
// below put their element there.
constexpr int kCentre = 12;

class EventDialogsTest : public RunTest {
 protected:
  /// Plays a room of the practice server and taps one of its cells.
  void visit(const std::vector<std::string>& orders, int grid = kCentre) {
    playRun(orders);
    // The room needs time to settle before the tap, and the dialog needs time to open after it.
    wait(3);
    tapCell(grid);
    wait(1.2);
  }
  void meet(int elementID) { visit({"floor", concat("element ", elementID, " ", kCentre)}); }
  /// The same with replies that the test scripts.
  void meetScripted(int elementID) {
    startRun({concat(". . . . .  . . . . .  . . ", elementID, " . .")});
    wait(0.1);
    tapCell(kCentre);
    // No server answers here, so the test must reply to the tap itself before the dialog can open.
    server(DigResult{0, kCentre, PickGood::Nothing});
    wait(0.5);
  }
  void tapBackdrop() { driver.tap(Vec2{360, 1400}); }
  void expectBoardFree() {
    // A dialog can close while the board is still locked or covered, so all three are checked once
    // the closing has had time to finish.
    wait(2);
    EXPECT_EQ(openDialogs(), 0);
    EXPECT_EQ(input(), "idle");
    EXPECT_FALSE(run().dialogs->isBoardCovered());
  }
};

TEST_F(EventDialogsTest, TheResultLinePutsTheValuesIntoTheTemplate) {
  const auto gain = [](std::string_view words) {
    return concat("<div fontcolor=#FF00FF00>", words, "</div>");
  };
  const auto loss = [](std::string_view words) {
    return concat("<div fontcolor=#FFFF0000>", words, "</div>");
  };
  const struct {
    // The bars split the text, and the values go between the pieces. In the first row 10 follows A
    // and -3 follows B, C closes the line and D is left over.
    const char* jieguo;
    // A type of 0 takes no piece of the text. A type whose value is 0 adds nothing either, so the
    // second row ends after A.
    Wholes effects;
    // A negative value loses its sign and turns red, as -3 becomes 3. Type 10 is a loss by itself
    // and prints the item's name. A fifth value has no type and is still printed, like the 6 in
    // the last row.
    std::vector<int> values;
    std::string markup;
    // Types 1 and 17 report their value as a change of health. In the second row type 1 has the
    // value 0 and reports none.
    std::optional<int> hpChange = {};
  } kCases[] = {
      {"A|B|C|D", {2, 0, 1, 0}, {10, 0, -3, 0}, "A" + gain("10") + "B" + loss("3") + "C", -3},
      {"A|B", {1, 0, 0, 0}, {0, 0, 0, 0}, "A"},
      {"", {17, 2, 0, 0}, {4, 5}, "什么也没有影响!" + gain("4") + gain("5"), 4},
      {"A|B", {0, 0, 0, 10}, {0, 0, 0, 1201}, "A" + loss(config.find<ItemRow>(1201)->name) + "B"},
      {"A|B", {4, 0, 0, 0}, {987654, 0, 0, 0, 6}, "A" + gain("987654") + "B" + gain("6")},
  };
  for (const auto& [jieguo, effects, values, markup, hpChange] : kCases) {
    AnswerRow answer;
    answer.jieguo = jieguo;
    answer.effectTypes = effects;
    EXPECT_EQ(outcomeOf(answer, values).markup, markup);
    EXPECT_EQ(outcomeOf(answer, values).hpChange, hpChange);
  }
}

TEST_F(EventDialogsTest, AQuestionIsAnsweredAndItsStatueLeaves) {
  visit({"room 141"});
  tap("curAnswer|2");
  waitFor("zhizhen_0");
  // The buttons are numbered from 1 but the answers in the message from 0, so the second button
  // sends 1.
  EXPECT_EQ(lastSent<AnswerQuestion>().answerIndex, 1);

  tap("zhizhen_0");
  waitFor("queren");
  EXPECT_TRUE(textOf("222/1").starts_with("你捡到60枚金币"));
  tap("queren");
  expectBoardFree();
  EXPECT_EQ(cell(kCentre), ".");
}

TEST_F(EventDialogsTest, AQuestionTakesOneAnswerAndEndsWhenItsItemIsGivenUp) {
  playRun({"room 142"});
  wait(3);
  // Fills the pack first, so that the item won by the answer finds no room and has to be given up.
  order("item 21113 80");
  tapCell(kCentre);
  wait(1.2);
  tap("curAnswer|1");
  tapAnyway("curAnswer|2");
  wait(0.2);
  EXPECT_EQ(sent<AnswerQuestion>().size(), 1u);
  EXPECT_TRUE(sees("diban3"));
  tap("fangqi");
  expectBoardFree();
  EXPECT_EQ(cell(kCentre), ".");
}

TEST_F(EventDialogsTest, AnAnswersGiftComesOnceThePackIsCleared) {
  playRun({"room 142"});
  wait(3);
  // Fills exactly the places that are still free, so that throwing away one item makes room for
  // one gift.
  order(concat("item 21113 ", bagdata.bagSize - std::ssize(bagdata.items)));
  tapCell(kCentre);
  wait(1.2);
  uint32_t gift = 0;
  // The gift's id is known only from the message that drops it, so it is caught here and looked up
  // in the pack before and after the clearing.
  const Subscription dropped =
      command.add<AnswerDrop>([&](const AnswerDrop& push) { gift = push.dropItem->onlyID; });
  tapAndWait("curAnswer|1");
  EXPECT_FALSE(bagdata.getItemByOnlyID(gift));

  for (const auto widget :
       {"qingli", "shanchu", "zhuangbeidiban_rongqi/1", "beibao2UI/queren", "beibao2UI/fanhui"})
    tapAndWait(widget);
  EXPECT_TRUE(bagdata.getItemByOnlyID(gift));
  // One item went out and the gift came in, so the pack is exactly full again.
  EXPECT_EQ(std::ssize(bagdata.items), bagdata.bagSize);
  tap("fanhui");
  expectBoardFree();
}

TEST_F(EventDialogsTest, AQuestionOpensAgainOnlyIfNoAnswerWasSent) {
  for (const bool answers : {false, true}) {
    startRun({.cells = ". . . . .  . . . . .  . . 400 . .", .room = 141});
    tapCell(kCentre);
    wait(1.2);
    if (answers) tap("curAnswer|1");
    // The answer never gets a reply in this test. Having sent it is enough to keep the question
    // from opening again.
    wait(LateReplies::kPastTheShield);
    tap("fanhui");
    tapCell(kCentre);
    wait(1.2);
    EXPECT_EQ(sees("wengda"), !answers);
  }
}

TEST_F(EventDialogsTest, AShrineOfSevenCannotBeLeftBeforeTheChoice) {
  meet(354);
  const int64_t goldBefore = gold();
  tap("jisi1");
  waitFor("duoxuan");
  EXPECT_FALSE(sees("fanhui"));
  // No blessing is chosen yet, so this tap sends nothing and the count stays at one.
  tap("jisi2");
  EXPECT_EQ(sent<MakeOffering>().size(), 1u);

  tap("buff_4");
  tap("jisi2");
  waitFor("huode");
  // The first offering has already been paid for. The choice goes out at price 0, and the gold
  // falls by 120 in all.
  EXPECT_EQ(lastSent<MakeOffering>().price, 0);
  EXPECT_NE(herodatamgr.getBuffById(257), nullptr);
  EXPECT_EQ(gold(), goldBefore - 120);
  tap("fanhui");
  expectBoardFree();
  EXPECT_EQ(cell(kCentre), ".");
}

TEST_F(EventDialogsTest, AShrineTakesOneOfferingAtATime) {
  meetScripted(352);
  tap("jisi1");
  wait(LateReplies::kPastTheShield);
  // Neither button may act while the offering is unanswered. After the refusal the way back works,
  // and the shrine stays on its cell.
  for (const auto button : {"jisi1", "fanhui"}) tap(button);
  EXPECT_EQ(sent<MakeOffering>().size(), 1u);

  server(MakeOfferingResult{OfferingOutcome::Refused});
  tap("fanhui");
  expectBoardFree();
  EXPECT_EQ(cell(kCentre), "352");

  playerdata.roleInfo.basicInfo.money = 59;
  tapCell(kCentre);
  EXPECT_EQ(textOf("neirong1"), "金币不足");
}

TEST_F(EventDialogsTest, OnlyTheMushroomCanBeAskedTwiceBeforeTheReply) {
  const struct {
    int element;
    const char* button;
    size_t requests;
  } kCases[] = {{755, "weita", 1}, {765, "fang", 1}, {766, "chita", 2}};
  for (const auto& [element, button, requests] : kCases) {
    meetScripted(element);
    tap(button);
    tapAnyway(button);
    // An element uses one of the two kinds of request, so their sum counts the taps that got
    // through.
    EXPECT_EQ(sent<ChooseEncounter>().size() + sent<FeedCreature>().size(), requests) << button;
  }
}

TEST_F(EventDialogsTest, AnObjectOffersNoSecondChoiceUntilTheFirstIsRefused) {
  const std::pair<int, const char*> kCases[] = {
      {754, "geixue"}, {754, "ganta"}, {755, "weita"}, {765, "fang"}, {766, "chita"}};
  // Taps the object again and answers that tap, so a dialog that stays away is held back by the
  // pending choice and not by a missing reply.
  const auto reopens = [this] {
    tapCell(kCentre);
    server(DigResult{0, kCentre, PickGood::Nothing});
    wait(0.5);
    return sees("shijianUI");
  };
  // A refusal may name the right cell, no cell or a wrong one. Each of them has to release the
  // object, or it could not be used again.
  for (const auto& [element, button] : kCases)
    for (const int namedCell : {kCentre, kNoGrid, 0}) {
      SCOPED_TRACE(concat(button, ", refused for cell ", namedCell));
      meetScripted(element);
      tap(button);
      tapBackdrop();
      EXPECT_FALSE(reopens());
      // What was sent decides which refusal fits, as some of these objects are fed and the others
      // are given a choice.
      if (sent<FeedCreature>().empty())
        server(EncounterResult{EncounterOutcome::LacksFunds, namedCell});
      else
        server(FeedCreatureResult{1, namedCell});
      EXPECT_TRUE(reopens());
    }
}

TEST_F(EventDialogsTest, AGuestWhoGetsNoCardWaitsForATapAgain) {
  for (const auto& [guest, button] : {std::pair{757, "geishuijin"}, {758, "geika"}}) {
    meetScripted(guest);
    // Looks the element up on each call, so it reads the board as it is at that moment.
    const auto hasMarker = [this] { return run().terrain->top<TerrainElement>(kCentre)->hasWarning(); };
    tap(button);
    wait(0.5);
    EXPECT_FALSE(hasMarker());
    tap("fanhui");
    wait(0.5);
    EXPECT_TRUE(hasMarker());
  }
}

TEST_F(EventDialogsTest, TheCampAndThePotionCanBeUsedAgainAfterARefusal) {
  const struct {
    const char* cells;
    int room, grid;
    const char* button;
  } kObjects[] = {{". . . . .  . . . . .  . . 401 . .", 109, kCentre, "shuijiao"},
                  {". . . . .  . . 764 . .", 124, 7, "queding"}};
  // A refusal can come as the result of a dig with or without the cell, or as the result of an
  // encounter. Both objects must accept all three.
  const std::function<void(int)> kRefusals[] = {[](int grid) { ::server(DigResult{1, grid}); },
                                                [](int) { ::server(DigResult{1}); },
                                                [](int) { ::server(EncounterResult{EncounterOutcome{2}}); }};
  for (const auto& [cells, room, grid, button] : kObjects) {
    startRun({.cells = cells, .room = room, .elements = {{1, {.isOpened = 1}}}});
    const auto opens = [&] {
      tapCell(grid);
      wait(0.5);
      return sees(button);
    };
    ASSERT_TRUE(opens());
    for (const auto& refuse : kRefusals) {
      tap(button);
      // One object may leave its dialog open after the tap. It has to go first, or the next check
      // would see the old button.
      if (openDialogs() > 0) tapBackdrop();
      EXPECT_FALSE(opens()) << button;
      refuse(grid);
      // Besides checking the release, this opens the dialog for the next kind of refusal.
      ASSERT_TRUE(opens()) << button;
    }
  }
}

TEST_F(EventDialogsTest, AGuestLeavesOnceTheServerHasAnsweredTheChoice) {
  const std::pair<int, const char*> kCases[] = {{754, "geixue"}, {754, "ganta"},  {757, "ganta2"},
                                                {758, "ganta3"}, {759, "lingqu"}, {765, "fang"}};
  for (const auto& [element, button] : kCases) {
    meet(element);
    tap(button);
    // Three rounds are enough for the rewards that follow a choice, which may differ from guest to
    // guest.
    for (int reward = 0; reward < 3; ++reward) {
      wait(2);
      tapBackdrop();
    }
    expectBoardFree();
    // The cell need not be empty, it only must not hold the guest any more.
    EXPECT_NE(cell(kCentre), concat(element)) << button;
  }
}

TEST_F(EventDialogsTest, AHungrySlimeShowsWhatItAteAndCanBeFedAgain) {
  meetScripted(755);
  tap("weita");
  server(EncounterResult{EncounterOutcome::Done, kCentre, EncounterGain::Nothing});
  wait(0.2);
  EXPECT_EQ(textOf("Label_3"), "-3");
  tap("weita");
  // The reply has released the button, so the second feeding is sent from the same dialog.
  EXPECT_EQ(sent<ChooseEncounter>().size(), 2u);
}

TEST_F(EventDialogsTest, AMushroomsOutcomeComesWithOrWithoutItsDialog) {
  for (const bool leaves : {false, true}) {
    meetScripted(766);
    tap("chita");
    // When the player has already left, the reply finds no dialog and must still clear the cell.
    if (leaves) tapBackdrop();
    server(FeedCreatureResult{0, kCentre, FeedingGain::Magic, 2});
    EXPECT_FALSE(sees("chita"));
    wait(3);
    expectBoardFree();
    EXPECT_EQ(cell(kCentre), ".");
  }
}

TEST_F(EventDialogsTest, TheCampsDreamLastsUntilItIsTappedAway) {
  visit({"run 4 1", "room 109"});
  EXPECT_NE(textOf("txt5"), "");
  tap("shuijiao");
  // Five seconds without a tap show that the dream does not end by itself.
  wait(5);
  EXPECT_EQ(openDialogs(), 1);
  tapBackdrop();
  tapBackdrop();
  expectBoardFree();
  EXPECT_FALSE(sees("txt5"));
}

TEST_F(EventDialogsTest, TheMarketSellsWhatThePlayerCanPay) {
  visit({"room 102"}, 10);
  tap("goumai");
  wait(0.2);
  EXPECT_EQ(playerdata.pveMapInfo.heiShopItems[0].equipInfo->itemNum, 2);

  const auto sword = std::make_shared<ItemInfo>(ItemInfo{.itemID = 21113, .equipLevel = 4});
  bool bought = false;
  // One gem short of the price of 20. The purchase is refused with 19 and accepted with exactly
  // 20.
  playerdata.roleInfo.basicInfo.yb = 19;
  openDlg<ShopBuyDlg>(Shade::None, HeiShopItem{sword, 20, Currency::Gems}, [&] { bought = true; });
  // The name shows one less than the level, so level 4 reads +3.
  EXPECT_TRUE(textOf("wupinmingcheng").ends_with("+3"));
  tap("goumai");
  EXPECT_EQ(shownTip(), "宝石不足");
  EXPECT_FALSE(bought);
  playerdata.roleInfo.basicInfo.yb = 20;
  tap("goumai");
  EXPECT_TRUE(bought);
}

TEST_F(EventDialogsTest, TheMarketSellsNothingMoreBeforeItsReply) {
  visit({"room 102"}, 10);
  LateReplies late;
  tap("goumai");
  wait(6);  // the touches are back
  tapCell(10);
  wait(0.5);
  tap("goumai");
  // The stall can be opened again while the first purchase is unanswered, but a second one is not
  // sent.
  EXPECT_EQ(sent<BuyMazeGoods>().size(), 1u);
}

TEST_F(EventDialogsTest, AMonsterIsExplainedSkillBySkill) {
  // 180 and 240 become the health line and 18 the damage of the first skill shown. 74 is the buff
  // whose note appears further down.
  const MonsterSummary ogre{102, 102, 180, 240, 14, 726, {{74, 2, 5}}, {{727, 18}}};
  openDlg<MosterInfoDlg>(Shade::None, ogre);
  EXPECT_EQ(textOf("HPTxt"), "180/240");
  EXPECT_TRUE(sees("boss") && sees("diban2") && sees("jineng2_2/jiantou"));
  EXPECT_EQ(textOf("shanghaitxt"), "18");
  EXPECT_FALSE(sees("pugongxuanz"));

  tap("jineng2_5");
  EXPECT_EQ(textOf("mingzi_1"), config.find<SkillRow>(759)->name);
  EXPECT_TRUE(sees("pugongxuanz2"));
  EXPECT_FALSE(sees("shanghai"));

  tap("buff/1");
  EXPECT_EQ(textOf("mingzi_1"), config.find<SkBuffRow>(74)->note);
  // Choosing the buff removes the mark from the skill, so one entry at a time is marked.
  EXPECT_FALSE(sees("pugongxuanz2"));
}

TEST_F(EventDialogsTest, TheBoardComesBackWhenAMonstersInformationIsTappedAway) {
  // The monster is placed on cell 12, the one that visit() taps by default.
  visit({"floor", "monster 4 12"});
  EXPECT_EQ(textOf("zhonglei1_2"), "不死");
  tapBackdrop();
  expectBoardFree();
}

}  // namespace
