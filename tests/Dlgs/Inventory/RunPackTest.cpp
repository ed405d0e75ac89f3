/*
 * Tests the pack as it is used during a run: choosing items to discard, wearing pieces, the
 * numbers shown beside them and the prompt that asks for room. hold() makes the server send a new
 * warehouse list, and a separate reply then ends the request, so a test controls what has changed
 * when the answer arrives. Choices must follow the items and not their places, which shift
 * whenever a list comes in.
 */
#include <gmock/gmock.h>

#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/UI/BuffRows.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Inventory/ClearPacketDlg.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;

namespace {

constexpr int kSword = 21113;
constexpr int kNotForSale = 2;

class RunPackTest : public RunTest {
 protected:
  RunPackTest() { startRun(); }

  /// The warehouse holds swords with these unique ids, in this order.
  void hold(const std::vector<uint32_t>& ids) {
    WarehouseChanged all;
    // Places count from 1 in the order of ids, so after hold({11, 12}) choose(1) means item 11.
    for (int place = 1; const uint32_t id : ids)
      all.props.set(place++, std::make_shared<ItemInfo>(ItemInfo{id, kSword, 1, 1, 0, 1}));
    server(all);
  }
  void openPack(const std::vector<uint32_t>& ids, int size = 10) {
    // Set before the pack opens. The list arrives only after the tap, so for a moment the pack is
    // open without one.
    bagdata.bagSize = size;
    tap("beibaoBtn");
    hold(ids);
  }
  void choose(int place) { tap(concat("zhuangbeidiban_rongqi/", place)); }
  bool isMarked(int place) { return sees(concat("zhuangbeidiban_rongqi/", place, "/zhezhao")); }
};

TEST_F(RunPackTest, DiscardsInTheOrderChosenAndNothingThatIsNotForSale) {
  openPack({11, 12, 13, 14});
  // Items are keyed by place, so this is item 12 at the second place and not the third in the row.
  bagdata.items[2]->itemID = kNotForSale;
  tap("shanchu");
  EXPECT_FALSE(sees("biaoqian2_0"));
  // 13 is chosen, 12 is refused, 14 is chosen, then 11, and the second tap on 4 takes 14 back.
  // What remains is 13, 11, in the order of the taps.
  for (const int place : {3, 2, 4, 1, 4}) choose(place);
  EXPECT_FALSE(sees("zhuangbeiUI"));
  tap("queren");
  EXPECT_THAT(lastSent<DiscardItems>().onlyIDs, ElementsAre(13, 11));
  EXPECT_TRUE(sees("biaoqian2_0"));
}

TEST_F(RunPackTest, AChoiceStaysWithItsItemWhenThePageIsRebuilt) {
  openPack({11, 12, 13});
  tap("shanchu");
  choose(1);
  choose(2);
  tap("chuanzhuang");
  // Item 99 takes the place of the chosen 11. That choice is dropped, not handed on to the
  // newcomer, while 12 keeps its mark.
  hold({99, 12, 13});
  server(EquipBestResult{0});
  EXPECT_FALSE(isMarked(1));
  EXPECT_TRUE(isMarked(2));
  tap("queren");
  EXPECT_THAT(lastSent<DiscardItems>().onlyIDs, ElementsAre(12));
}

// The answer comes so late that the player is choosing anew.
TEST_F(RunPackTest, ALateAnswerLeavesTheMarksOfTheNextChoice) {
  openPack({11, 12, 13});
  tap("shanchu");
  choose(1);
  tap("queren");
  wait(LateReplies::kPastTheShield);
  tap("shanchu");
  choose(3);
  // Without 11 the rest moves up, so the newly chosen 13 goes from the third place to the second
  // and its mark must go along.
  hold({12, 13});
  server(DiscardItemsResult{});
  EXPECT_FALSE(isMarked(1));
  EXPECT_TRUE(isMarked(2));
}

TEST_F(RunPackTest, ADescriptionGoesWithItsDiscardedItem) {
  openPack({11, 12});
  tap("shanchu");
  choose(1);
  tap("queren");
  wait(LateReplies::kPastTheShield);
  // Discarding ended with "queren", so this tap opens a description instead of marking the item.
  choose(1);
  ASSERT_TRUE(sees("zhuangbeiUI"));
  hold({12});
  server(DiscardItemsResult{});
  EXPECT_FALSE(sees("zhuangbeiUI"));
}

TEST_F(RunPackTest, LootThatArrivesLeavesTheMarksOfAnOpenDescription) {
  constexpr auto kMark = "zhuangbeidiban_rongqi/2/xuankuang";
  openPack({11, 12});
  // The frame on the second cell can come from the cell itself or from a slot that it fits, and
  // both have to survive a new list.
  for (const auto described : {"zhuangbeidiban_rongqi/2", "xiezi"}) {
    tap(described);
    hold({11, 12, 13});
    ASSERT_TRUE(sees("zhuangbeiUI"));
    EXPECT_TRUE(sees(kMark)) << described;
    tap("quxiao");
    EXPECT_FALSE(sees(kMark)) << described;
    // Takes the loot away again, so the next round also begins with two items.
    hold({11, 12});
  }
}

TEST_F(RunPackTest, UndoAndTheFirstListEndDiscardingWithoutARequest) {
  tap("beibaoBtn");
  tap("shanchu");
  // The first list ends a discarding that was begun before there was anything to choose from.
  hold({11});
  EXPECT_FALSE(sees("queren"));

  tap("shanchu");
  choose(1);
  tap("chexiao");
  EXPECT_FALSE(isMarked(1));
  choose(1);
  EXPECT_TRUE(sees("zhuangbeiUI"));
  EXPECT_TRUE(sent<DiscardItems>().empty());
}

TEST_F(RunPackTest, AnOverloadedPackStaysOpenUntilSomethingIsDiscarded) {
  // Three items in a pack for two. Two of two, as held below, is full but no longer overloaded.
  openPack({11, 12, 13}, 2);
  EXPECT_TRUE(sees("tishiman"));
  tap("fanhui");
  EXPECT_EQ(shownTip(), "背包超载，不能关闭，请先清理背包");

  hold({11, 12});
  server(DiscardItemsResult{});
  EXPECT_FALSE(sees("tishiman"));
  tap("fanhui");
  EXPECT_EQ(openDialogs(), 0);
  EXPECT_FALSE(run().dialogs->isBoardCovered());
}

TEST_F(RunPackTest, ShowsTheHitPointsLeftAndEquipsFromThePack) {
  openPack({11});
  // The 7 is held back for the moment named with it, so the update below has to name the same one.
  server(HeroHpHeld{7, eHP_When_Update::HP_Update_Pick_Goods});
  wait(0.1);
  run().heroVitals->updateCurHPByWhen(eHP_When_Update::HP_Update_Pick_Goods);
  wait(0.1);
  EXPECT_EQ(textOf("beibao2UI/hpTxt"), concat("7/", hero().getMaxHp()));

  choose(1);
  // The workshop is not offered during a run.
  EXPECT_FALSE(sees("qianghua"));
  tap("tihuan");
  EXPECT_EQ(lastSent<EquipItem>().source, 1);
  answer(UnequipItem{}, {UnequipOutcome::WarehouseFull});
  EXPECT_EQ(shownTip(), "仓库空间不足");
  EXPECT_TRUE(sees("beibao2UI"));
}

TEST_F(RunPackTest, ItsNumbersFollowABuffThatAReplayEnds) {
  herodatamgr.HeroBuffs = {{BuffId::Weakness, 1, 40}};
  openPack({});
  const std::string weak = textOf("beibao2UI/zhiTxt_4");
  run().buffRows->removeBuffs({BuffId::Weakness});
  wait(0.1);
  EXPECT_NE(textOf("beibao2UI/zhiTxt_4"), weak);
  // A changed number is not enough; it must equal the one in shuzhi1.
  EXPECT_EQ(textOf("beibao2UI/zhiTxt_4"), textOf("shuzhi1"));
}

TEST_F(RunPackTest, TheTutorialPointsAtTheOneKeyButton) {
  // The fixture counts the step as done, so it has to be reset before the pack opens.
  playerdata.setYindaoFlag(31, 0);
  openPack({11});
  wait(0.5);
  while (sees("queding")) tap("queding");
  wait(0.2);
  tap("zhiyinXiangying");
  // The tap on the spotlight acts as the one-key button, so a request goes out without touching
  // the button itself.
  EXPECT_EQ(sent<EquipBest>().size(), 1u);
  EXPECT_EQ(playerdata.getYindaoFlag(31), 1);
}

TEST_F(RunPackTest, ThePromptEndsByItsKindAndTheRoomThatWasMade) {
  using enum ClearPacketDlg::Ends;
  const struct {
    ClearPacketDlg::Ends kind;
    std::vector<uint32_t> held;  ///< none: the pack is closed before its list has come
    bool ends;
  } kCases[] = {{OnceThereIsRoom, {11}, true},
                {OnceThereIsRoom, {11, 12}, false},
                {OnceThereIsRoom, {}, false},
                {WhenThePackCloses, {11, 12}, true}};
  // With two places one item leaves room and two do not. The pack that is closed before its list
  // came must not pass for an empty one.
  bagdata.bagSize = 2;
  for (const auto& [kind, held, ends] : kCases) {
    // Clears what the round before left, so the prompt starts from an empty warehouse.
    hold({});
    std::string answers;
    openDlg<ClearPacketDlg>(
        Shade::Dark, BagData::Items{}, [&] { answers += "gave up"; }, [&] { answers += "cleared"; }, kind);
    tap("qingli");
    if (!held.empty()) hold(held);
    tap("fanhui");
    if (sees("fangqi")) tap("fangqi");
    // Both callbacks append to one string, so an answer given twice, or both of them, fails as
    // well.
    EXPECT_EQ(answers, ends ? "cleared" : "gave up");
    EXPECT_EQ(openDialogs(), 0);
  }
}

}  // namespace
