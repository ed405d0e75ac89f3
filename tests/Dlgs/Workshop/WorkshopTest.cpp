/*
 * Drives the workshop dialogs for enhancing, merging, awakening and rerolling equipment by tapping
 * widgets by name. Checks read the client's own globals (bagdata, herodatamgr, playerdata), the
 * texts on screen and the requests that were sent. Replies come in one of two ways: a test passes
 * them to server() by hand, or it calls usePracticeServer() first and lets that server answer. The
 * bag has to be filled before a dialog is opened on it, and after a request the button stays
 * silent until a reply arrives.
 */
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Workshop/EquipHechengDlg.h"
#include "app/Dlgs/Workshop/EquipJuexingDlg.h"
#include "app/Dlgs/Workshop/EquipOpDlg.h"
#include "app/Dlgs/Workshop/EquipXilianDlg.h"
#include "app/Network/Client.h"
#include "platform/animation/Effect.h"
#include "tests/support/GameTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;
using testing::FieldsAre;

namespace {

constexpr int kOre = 1001;    // 20 experience
constexpr int kSteel = 1002;  // 60
constexpr int kRerollStone = 1102;
constexpr int kAwakeningStone = 1103;
constexpr int kBlueHammer = 21131;
constexpr int kBlueBow = 21136;
constexpr int kPurpleSword = 21142;

// Walks the tree depth first and adds a node's name once for each Effect directly below it, so a
// node with two effects appears twice and an empty result means that no effect is in the tree.
std::vector<std::string> holdersOfEffects(const Node& within) {
  std::vector<std::string> names;
  for (const Node* child : within.children()) {
    if (dynamic_cast<const Effect*>(child)) names.push_back(within.name());
    std::ranges::copy(holdersOfEffects(*child), std::back_inserter(names));
  }
  return names;
}

class WorkshopTest : public GameTest {
 protected:
  WorkshopTest() {
    // With flag 38 at 1 the enhancing dialog opens without its tutorial. The tutorial test sets it
    // back to 0 before it opens the dialog.
    playerdata.setYindaoFlag(38, 1);
    order("progress 10");
  }

  ItemInfo gain(int itemID, int level = 1) {
    order(concat("piece ", itemID, " ", level));
    // Relies on the new piece being the last one in the grid list. The result is a copy, so it
    // stays valid when stock() empties the bag afterwards.
    return *bagdata.getAllEquipGrid().back();
  }
  template <class Dlg>
  ItemInfo openOn(int itemID, int level = 1) {
    const ItemInfo piece = gain(itemID, level);
    openDlg<Dlg>(Shade::None, piece);
    return piece;
  }
  /// Replaces the client's warehouse by stacks with the unique ids 1, 2, ...
  static void stock(const std::vector<std::pair<int, int>>& stacks) {
    bagdata.items.clear();
    for (const auto& [itemID, count] : stacks) {
      // The id is taken from the size before the insertion, so it counts up from 1 in the order of
      // the list. Tests use this to match the place they pick with the id they expect in a
      // request.
      const int place = int(bagdata.items.size()) + 1;
      bagdata.addItem(place,
                      std::make_shared<ItemInfo>(ItemInfo{
                          .onlyID = uint32_t(place), .itemID = itemID, .itemNum = count, .equipLevel = 1}));
    }
  }
  void enhanceWith(const std::vector<std::pair<int, int>>& stacks, int level = 1) {
    // The piece has to be gained before stock(), which clears the bag. The other way round it
    // would lie among the stacks and shift what the tests count on.
    target = gain(kPurpleSword, level);
    stock(stacks);
    openDlg<EquipOpDlg>(Shade::None, target);
  }
  void pick(int place) { tap(concat("zhuangbeidiban_rongqi/", place)); }
  void takeOff(int place) { tap(concat("zhuangbeidiban_rongqi/", place, "/jian")); }
  /// A tap that the button may ignore.
  template <class Request>
  bool sends(std::string_view button) {
    // Compares the number of requests before and after the tap, so requests sent earlier in the
    // same test do not matter.
    const size_t before = sent<Request>().size();
    tapAnyway(button);
    return sent<Request>().size() > before;
  }
  void leaveResult() {
    waitFor("continue");
    // Taps a fixed point of the screen and not a widget, which is why the wait for "continue" has
    // to come first.
    driver.tap(Vec2{360, 60});
  }
  void spendAllGold() { order(concat("gold -", gold())); }
  static std::shared_ptr<ItemInfo> copyOf(const ItemInfo& piece) { return std::make_shared<ItemInfo>(piece); }

  // The piece being worked on. Tests change it and send a copy back as the server's reply.
  ItemInfo target;
};

using EnhanceTest = WorkshopTest;
using MergeTest = WorkshopTest;
using AwakenTest = WorkshopTest;
using RerollTest = WorkshopTest;

}  // namespace

TEST_F(EnhanceTest, MaterialsGoOutInTheOrderOfTheirFirstUnit) {
  enhanceWith({{kOre, 2}, {kSteel, 1}, {21111, 1}});
  // Place 1 holds two units and place 2 holds one, so the third tap on 1 and the second on 2 add
  // nothing. The choice is then 3, 2, 1 in order of first units. Taking 3 off and picking it again
  // moves it to the end, which gives 2, 1, 3 with counts 1, 2, 1.
  for (const int place : {3, 2, 1, 1, 1, 2}) pick(place);
  takeOff(3);
  pick(3);
  tap("qianghuab");
  EXPECT_THAT(lastSent<EnhanceEquip>().materials,
              ElementsAre(FieldsAre(2, 1), FieldsAre(1, 2), FieldsAre(3, 1)));
}

TEST_F(EnhanceTest, TheButtonIsLiveWithAChoiceAndNoRequestPending) {
  enhanceWith({{kOre, 9}});
  EXPECT_FALSE(sends<EnhanceEquip>("qianghuab"));
  pick(1);
  EXPECT_TRUE(sends<EnhanceEquip>("qianghuab"));
  // After this wait the list can be tapped again although no reply has come, so the silence of the
  // button below comes from the pending request and not from a missing choice.
  wait(LateReplies::kPastTheShield);
  pick(1);
  EXPECT_FALSE(sends<EnhanceEquip>("qianghuab"));

  // Each refusal has to keep the choice and free the button. The tap at the end of a round sends
  // the request that the next round's reply answers, and the last one is still pending after the
  // loop.
  for (const auto& [result, tip] :
       {std::pair{5, ""}, {2, "强化材料不足"}, {3, "金币不足"}, {4, "装备强化等级已达到上限"}}) {
    server(EnhanceEquipResult{EnhanceOutcome{result}});
    EXPECT_EQ(shownTip(), tip);
    EXPECT_TRUE(sends<EnhanceEquip>("qianghuab")) << result;
  }
  wait(LateReplies::kPastTheShield);
  // Two units were picked in all, so two taps empty the choice. The refusal then ends the pending
  // request, and what keeps the button silent is the empty choice.
  takeOff(1);
  takeOff(1);
  server(EnhanceEquipResult{EnhanceOutcome::LacksGold});
  EXPECT_FALSE(sends<EnhanceEquip>("qianghuab"));
}

TEST_F(EnhanceTest, AChoiceThatReachesTheCapTakesNoMoreAndCanBeSent) {
  enhanceWith({{1004, 5}}, 12);
  pick(1);
  // The first unit already reaches the cap, so this one is turned down with a tip and the request
  // below carries one unit of the five.
  pick(1);
  EXPECT_EQ(shownTip(), "装备强化等级已达到上限");
  EXPECT_EQ(textOf("jiaqian_0"), "180/420");
  tap("qianghuab");
  EXPECT_THAT(lastSent<EnhanceEquip>().materials, ElementsAre(FieldsAre(1, 1)));

  // The reply brings the piece at the cap of 13. The dialog then has nothing more to offer and
  // swaps its controls for a notice.
  target.equipLevel = 13;
  server(EnhanceEquipResult{EnhanceOutcome::Done, copyOf(target)});
  leaveResult();
  EXPECT_TRUE(sees("qianghuatishi"));
  for (const auto name : {"qianghuab", "tubiao1", "qianghuahou1", "jiantou3"})
    EXPECT_FALSE(sees(name)) << name;
}

TEST_F(EnhanceTest, TheFillAimsAtTheNextLevelAndSparesGoodPiecesOnRequest) {
  enhanceWith({{kOre, 2}, {21121, 1}, {kBlueHammer, 1}});
  tap("kaiguan");
  for (const auto bar : {"20/20", "10/30"}) {
    tap("tianchong");
    EXPECT_EQ(textOf("jiaqian_0"), bar);
  }
  tap("tianchong");
  // While the switch is on, the third fill and this pick leave the number at 3. With the switch
  // off one more fill brings it to 4, so the fill had been holding material back.
  pick(3);
  EXPECT_EQ(textOf("gongjileixing_1_0_1_0_1"), "3");
  tap("kaiguan");
  tap("tianchong");
  EXPECT_EQ(textOf("gongjileixing_1_0_1_0_1"), "4");
}

TEST_F(EnhanceTest, TheFillPassesOverWhatIsWorthNothing) {
  target = gain(kPurpleSword);
  stock({{21111, 1}, {21121, 1}});
  // A level of 0 makes the first stack worth nothing. It is set before the dialog opens, and the
  // fill then takes id 2 alone.
  bagdata.items[1]->equipLevel = 0;
  openDlg<EquipOpDlg>(Shade::None, target);
  tap("tianchong");
  tap("qianghuab");
  EXPECT_THAT(lastSent<EnhanceEquip>().materials, ElementsAre(FieldsAre(2, 1)));
}

TEST_F(EnhanceTest, UsingUpTheLastPageLeadsToTheOneBeforeWithNothingChosen) {
  // A page holds 15 stacks, so the sixteenth stands alone on the second page, where it is place 1.
  enhanceWith(std::vector(16, std::pair{21111, 1}));
  tap("you");
  pick(1);
  EXPECT_FALSE(sees("zuo"));
  tap("qianghuab");
  // The reply carries the enhanced piece and says nothing of the material, so the test removes the
  // used stack itself, before the reply makes the dialog refresh.
  bagdata.items.erase(16);
  server(EnhanceEquipResult{EnhanceOutcome::Done, copyOf(target)});
  tap("Panel_15");
  EXPECT_TRUE(sees("diban_ZBMS"));
  leaveResult();

  EXPECT_FALSE(sees("zenjiazhi") || sees("zuo") || sees("you"));
  // The 15 remaining stacks fit on one page without arrows. Place 15 being sent as id 15 shows
  // both that this page is displayed and that the earlier choice is gone.
  pick(15);
  tap("qianghuab");
  EXPECT_THAT(lastSent<EnhanceEquip>().materials, ElementsAre(FieldsAre(15, 1)));
}

TEST_F(EnhanceTest, BoughtGoldShowsAtOnceAndTheTipIsLeftToTheHub) {
  usePracticeServer();
  spendAllGold();
  openOn<EquipOpDlg>(kPurpleSword);
  tap("tianchong");
  tap("jia");
  tap("queding");
  wait(0.1);
  // Has to stop the test on failure: with no gold on either side the text comparisons below would
  // agree even if nothing had been bought.
  ASSERT_GT(gold(), 0);
  EXPECT_EQ(textOf("goldTxt"), playerdata.getMoneyString());
  EXPECT_THAT(textOf("jiaqian"), testing::StartsWith(playerdata.getMoneyString()));
  EXPECT_EQ(shownTip(), "");
}

TEST_F(EnhanceTest, TheTutorialLeadsThroughAFillAndAnEnhancement) {
  // Undoes the constructor's setting and has to come before the dialog opens.
  playerdata.setYindaoFlag(38, 0);
  openOn<EquipOpDlg>(kPurpleSword);
  waitFor("queding");
  tap("queding");
  for (int spotlight = 1; spotlight <= 2; ++spotlight) {
    wait(0.3);
    tap("zhiyinXiangying");
  }
  // The first spotlight leads to the fill, which sends nothing, and the second to the enhancement.
  // The finished step is reported before the enhancement goes out.
  EXPECT_THAT(sentIds(), ElementsAre(FinishTutorialStep::id, EnhanceEquip::id));
}

TEST_F(EnhanceTest, APieceOfAHallHeroChangesOnHim) {
  usePracticeServer();
  const auto hero = herodatamgr.vahallaHeros.front();
  // A copy, because the reply changes the hero's own piece and the comparison at the end needs the
  // old level.
  const WornEquip worn = *hero->equips.front();
  openDlg<EquipOpDlg>(Shade::None,
                      ItemInfo{.onlyID = worn.onlyID, .itemID = worn.equipID, .equipLevel = worn.level},
                      hero->onlyID);
  tap("tianchong");
  tap("qianghuab");
  leaveResult();
  EXPECT_EQ(herodatamgr.getVahallaHeroData(hero->onlyID)->equips.front()->level, worn.level + 1);
}

TEST_F(MergeTest, AChoiceNarrowsTheListAndAGapIsFilledFirst) {
  // Without heroes the list consists of the stock alone, so the places below are predictable. Worn
  // pieces would otherwise be listed too.
  herodatamgr.heros.clear();
  stock({{21211, 1}, {21111, 1}, {21121, 1}, {21112, 1}, {22111, 1}, {21113, 1}, {21114, 1}});
  openDlg<EquipHechengDlg>(Shade::None);
  EXPECT_FALSE(sees("jinbi1"));
  // The first pick narrows the list to ids 2, 4, 6 and 7. The next two picks choose 4 and 6, and
  // with three chosen the pick of 7 is not taken.
  for (const int place : {2, 2, 3, 4}) pick(place);
  // Place 2 is id 4, which is chosen already, so the tap takes it out and leaves a gap in the
  // middle. Picking place 4 puts id 7 into that gap, hence the order 2, 7, 6 in the request.
  pick(2);
  EXPECT_FALSE(sees("hechengbt"));
  pick(4);

  tap("tubiao1_2");
  leaveResult();
  tap("hechengbt");
  EXPECT_THAT(lastSent<MergeEquip>().onlyIDs, ElementsAre(2, 7, 6));
  EXPECT_FALSE(sends<MergeEquip>("hechengbt"));
  server(MergeEquipResult{MergeOutcome::LacksGold});
  EXPECT_EQ(shownTip(), "金币不足");
  EXPECT_TRUE(sends<MergeEquip>("hechengbt"));

  server(MergeEquipResult{MergeOutcome::Done, bagdata.items[3], std::vector(6, RewardItem{kOre, 2})});
  leaveResult();
  EXPECT_EQ(textOf("tubiao4/shuliangTxt"), "2");
  tap("guanbi_0");
  EXPECT_TRUE(sees("qhtishi2"));
}

TEST_F(MergeTest, AWornPieceIsTakenOffTheHero) {
  usePracticeServer();
  const size_t worn = herodatamgr.currentHero()->base->equips.size();
  openDlg<EquipHechengDlg>(Shade::None);
  pick(5);
  EXPECT_TRUE(sees("zhuangbeidiban_rongqi/1/zhanyong"));
  // Places 2 and 3 count in the list as narrowed by the first pick, not in the one that was shown
  // at the start.
  pick(2);
  pick(3);
  tap("hechengbt");
  leaveResult();
  EXPECT_EQ(herodatamgr.currentHero()->base->equips.size(), worn - 1);
  EXPECT_EQ(bagdata.getItemNum(kBlueBow), 0);
}

TEST_F(MergeTest, ThreeOfTheBestQualityAlwaysGiveABetterPiece) {
  usePracticeServer();
  order("progress 24");
  constexpr int kBestOfTierC = 22152, kBestOfTierB = 23152;
  for (const auto& [itemID, level] : {std::pair{kBestOfTierC, 1}, {kBestOfTierB, 20}}) {
    // Sent straight through the client, without the dialog, because the subject is the server's
    // rule and not the choice of pieces.
    client.sendMsg(MergeEquip{{gain(itemID).onlyID, gain(itemID).onlyID, gain(itemID).onlyID}});
    wait(0.1);
    const auto isMerged = [&](const auto& piece) {
      // The level tells the result from its ingredients. In the second round the three pieces put
      // in have the same item id as the piece that comes out, but level 1 where the result has 20.
      return piece->itemID == kBestOfTierB && piece->equipLevel == level;
    };
    EXPECT_EQ(std::ranges::count_if(bagdata.getAllEquipGrid(), isMerged), 1) << itemID;
  }
}

TEST_F(WorkshopTest, MissingStonesAreBoughtOnTheSpotAndThenUsed) {
  usePracticeServer();
  constexpr int kPurpleSwordOfTierC = 22142;
  openOn<EquipJuexingDlg>(kPurpleSwordOfTierC);
  order("gems 2000");
  ASSERT_EQ(textOf("suipianTxt"), "1/3");
  EXPECT_FALSE(sends<AwakenEquip>("xilian"));
  tap("goumai2");
  wait(0.1);
  // One stone was held and the purchase adds ten, against a need of three.
  EXPECT_EQ(textOf("suipianTxt"), "11/3");
  tap("xilian");
  leaveResult();
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(AwakenTest, APieceWithoutAnAwakenedFormCannotBeSent) {
  openOn<EquipJuexingDlg>(kBlueHammer);
  EXPECT_FALSE(sends<AwakenEquip>("xilian"));
}

TEST_F(AwakenTest, MissingStonesSendNothingAndARefusalFreesTheButton) {
  target = gain(kPurpleSword);
  stock({{kAwakeningStone, 2}});
  openDlg<EquipJuexingDlg>(Shade::None, target);
  EXPECT_FALSE(sends<AwakenEquip>("xilian"));

  // Clears away the first dialog, so that the name "xilian" leads to the new one.
  stage.scene().removeChildren();
  // Two stacks of the same stone, 2 and 1, have to be added up to reach the three that are needed;
  // the 2 alone were too few above.
  stock({{kAwakeningStone, 2}, {kAwakeningStone, 1}});
  // The last argument is the hero's id, which has to come back as the first field of the request.
  openDlg<EquipJuexingDlg>(Shade::None, target, 77u);
  EXPECT_TRUE(sends<AwakenEquip>("xilian"));
  EXPECT_FALSE(sends<AwakenEquip>("xilian"));
  server(AwakenEquipResult{AwakenOutcome::LacksMaterials});
  EXPECT_EQ(shownTip(), "觉醒材料不足");
  EXPECT_TRUE(sends<AwakenEquip>("xilian"));
  EXPECT_THAT(lastSent<AwakenEquip>(), FieldsAre(77, target.onlyID));
}

TEST_F(RerollTest, LocksSetThePriceAndOutlastAReroll) {
  target = openOn<EquipXilianDlg>(kPurpleSword);
  EXPECT_FALSE(sees("suo4"));
  for (const auto lock : {"suo1", "suo2", "suo3"}) tap(lock);
  EXPECT_FALSE(sends<RerollEquip>("xilian"));
  EXPECT_EQ(shownTip(), "全部锁定，无法洗练");
  // With all three entries locked nothing is left to reroll. Opening the second leaves two locks
  // and a price of 4 stones out of the 6 held.
  tap("jiesuo2");
  EXPECT_EQ(textOf("suipianTxt"), "6/4");
  EXPECT_TRUE(sends<RerollEquip>("xilian"));
  EXPECT_FALSE(sends<RerollEquip>("xilian"));

  // The reply differs in id and has one entry less, so the next request shows that the dialog
  // works with the piece from the reply. The locks 1, 0, 1 shrink to 1, 0 and the price falls to
  // 2.
  target.onlyID = 9;
  target.equipPinzhiEntrys.pop_back();
  server(RerollEquipResult{RerollOutcome::Done, copyOf(target)});
  EXPECT_THAT(holdersOfEffects(stage.scene()), ElementsAre("shanghai_0"));
  EXPECT_FALSE(sees("jiesuo3"));
  EXPECT_EQ(textOf("suipianTxt"), "6/2");
  tap("xilian");
  EXPECT_THAT(lastSent<RerollEquip>(), FieldsAre(0, 9, ElementsAre(1, 0)));
}

TEST_F(WorkshopTest, WithoutGoldEachRequestGoesOutAndIsRefusedAtNoCost) {
  usePracticeServer();
  spendAllGold();
  target = gain(kPurpleSword);
  gain(kBlueHammer);
  // A snapshot of the materials and the number of stacks. It is taken after both pieces are
  // gained, and every refusal has to leave it unchanged.
  const auto held = [] {
    return std::vector{bagdata.getItemNum(kOre), bagdata.getItemNum(kRerollStone),
                       bagdata.getItemNum(kAwakeningStone), int(bagdata.items.size())};
  };
  const auto before = held();
  const auto expectRefusal = [&](std::string_view button) {
    tap(button);
    wait(0.1);
    EXPECT_EQ(shownTip(), "金币不足") << button;
    EXPECT_EQ(held(), before) << button;
    // Gives the tip time to go, so that it can't satisfy the check for the next dialog. The scene
    // is then emptied because two of the dialogs name their button "xilian".
    wait(5);
    stage.scene().removeChildren();
  };
  openDlg<EquipOpDlg>(Shade::None, target);
  tap("tianchong");
  expectRefusal("qianghuab");
  openDlg<EquipXilianDlg>(Shade::None, target);
  expectRefusal("xilian");
  openDlg<EquipJuexingDlg>(Shade::None, target);
  expectRefusal("xilian");
  openDlg<EquipHechengDlg>(Shade::None);
  for (const int place : {5, 2, 3}) pick(place);
  expectRefusal("hechengbt");
}
