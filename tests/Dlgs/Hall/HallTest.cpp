/*
 * Tests the hall roster, the sheet that opens from one of its cards, and the cards that record
 * finished lives. With the practice server a change makes the whole round trip, and the hero data
 * are compared with what is shown. Without it, requests stay open until a test feeds the reply,
 * which is how waiting and refusals are checked. Cards are addressed by their place, so most tests
 * go through cardOf to find a hero.
 */
#include <gmock/gmock.h>

#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Hall/VahallaListDlg.h"
#include "app/Dlgs/Portraits/ylUnit.h"
#include "app/Network/messages/Board.h"
#include "platform/widgets/Text.h"
#include "tests/support/GameTest.h"
#include "tools/session/TutorialFlags.h"

using namespace app;
using testing::ElementsAre;

namespace {

constexpr uint32_t kTiexin = 80031;   // defends, and guards the first slot
constexpr uint32_t kXiaoman = 80037;  // wears nothing

class HallTest : public GameTest {
 protected:
  HallTest() { passTutorial(); }

  // Without a pick this is the ordinary roster. With one it becomes a picker that answers through
  // the callback inside the pick.
  void openRoster(std::optional<HallPick> pick = {}) { openAndWait<VahallaListDlg>(std::move(pick)); }

  /// The card of a hero while the roster is ordered by power.
  static std::string cardOf(uint32_t onlyID) {
    const auto& heroes = herodatamgr.vahallaHeros;
    // Cards count from 1, so the hero at index 0 is "yuanlao/1". An ID that is not in the hall
    // gives the place after the last card, which matches no hero.
    return concat("yuanlao/", std::ranges::find(heroes, onlyID, &HallHero::onlyID) - heroes.begin() + 1);
  }

  void openHero(uint32_t onlyID) {
    openRoster();
    tap(cardOf(onlyID));
    wait(0.5);
  }

  // The hero must still be in the hall, as the pointer is not checked. Tests that expect him gone
  // ask herodatamgr directly.
  static HallHero& hero(uint32_t onlyID) { return *herodatamgr.getVahallaHeroData(onlyID); }
};

TEST_F(HallTest, TheMenuOrdersTheCards) {
  openRoster();
  EXPECT_EQ(textOf("cishu"), "8/20");
  // The number on a card is the value that the cards are ordered by, so the same widget shows 46,
  // 48 or 1760 depending on the entry. Going back to power last proves that the order can be
  // restored.
  const struct {
    std::string_view entry, label, first, number;
  } kOrders[] = {
      {"a3", "魔力值", "林望舒", "46"}, {"a6", "护盾值", "林守拙", "48"}, {"a1", "战斗力", "林望舒", "1760"}};
  for (const auto& order : kOrders) {
    tap("jiao1");
    tap(order.entry);
    EXPECT_FALSE(sees("paixu2"));
    EXPECT_EQ(textOf("paixu1"), order.label);
    EXPECT_EQ(textOf("yuanlao/1/mingzitxt"), order.first);
    EXPECT_EQ(textOf("yuanlao/1/zhanli3"), order.number);
  }
}

TEST_F(HallTest, TheDefenceMarksFollowTheEditor) {
  usePracticeServer();
  openRoster();
  // Looks the card up anew on each call, so a changed order cannot mislead it.
  const auto defends = [&](uint32_t onlyID) { return sees(cardOf(onlyID) + "/fangshou"); };
  EXPECT_TRUE(defends(kTiexin) && !defends(kXiaoman));
  // Named with its parent, because the marks on the cards are called "fangshou" too.
  tapAndWait("yuanlaohui2UI/fangshou");
  tapAndWait("xia");
  tapAndWait("roster/8");
  tap("fanhui");
  EXPECT_TRUE(!defends(kTiexin) && defends(kXiaoman));
}

TEST_F(HallTest, ThePickerAnswersWithItsOneMark) {
  const struct {
    // The mark that the picker starts with. Tapping the marked card 1 clears it and answers 0,
    // tapping card 2 moves it to 80035, and an unknown hero such as 999 counts as no mark.
    uint32_t marked;
    std::vector<int> taps;
    uint32_t answer;
  } kCases[] = {
      {kTiexin, {}, kTiexin}, {kTiexin, {1}, 0}, {kTiexin, {2}, 80035}, {999, {}, 0}, {0, {2, 1}, kTiexin}};
  for (const auto& pick : kCases) {
    std::vector<uint32_t> answers;
    openRoster(HallPick{1, pick.marked, {80033}, [&](uint32_t onlyID) { answers.push_back(onlyID); }});
    // The hall has eight heroes, and the excluded 80033 is neither listed nor counted.
    EXPECT_EQ(textOf("cishu"), "7/20");
    EXPECT_FALSE(sees("paixu") || sees("paihang"));
    for (const int card : pick.taps) tap(concat("yuanlao/", card));
    tap("fanhui");
    // One element: the callback runs once, on closing, and not for every tap.
    EXPECT_THAT(answers, ElementsAre(pick.answer));
    EXPECT_EQ(openDialogs(), 0);
  }
}

TEST_F(HallTest, APieceIsPutOnReplacedAndTakenOff) {
  usePracticeServer();
  // A copy, because the hero's values change below and must return to these at the end.
  const HallHero bare = hero(kXiaoman);
  const auto weapons = bagdata.getAllEquipByPos(1);
  openHero(kXiaoman);

  tap("xiezi");
  EXPECT_TRUE(sees("wuzhuangbei"));
  tapAndWait("Panel_48/1/zhuangbei");
  ASSERT_EQ(hero(kXiaoman).equips.size(), 1u);
  EXPECT_GT(hero(kXiaoman).zhanli, bare.zhanli);
  EXPECT_EQ(textOf("s5"), concat(hero(kXiaoman).zhanli));
  // The roster under the sheet has to be updated along with it.
  EXPECT_EQ(textOf(cardOf(kXiaoman) + "/zhanli3"), textOf("s5"));

  tap("xiezi");
  tap("tihuan");
  // Closes the list without a choice. The tooltip must remain, so that the replacement can be
  // asked for again.
  tap("guanbi");
  tap("tihuan");
  tapAndWait("Panel_48/1/tihuan");
  // The list of weapons dates from before the first was put on. That one has left the warehouse,
  // so the first place now offers weapons[1].
  EXPECT_EQ(hero(kXiaoman).equips.at(0)->onlyID, weapons[1]->onlyID);

  tap("xiezi");
  tapAndWait("xiexia");
  EXPECT_EQ(textOf("s5"), concat(bare.zhanli));
  EXPECT_EQ(textOf("zhiTxt_4"), concat(bare.attr8.attack));
  // Both pieces are back: the one that was replaced and the one that was taken off.
  EXPECT_EQ(bagdata.getAllEquipByPos(1).size(), weapons.size());
}

TEST_F(HallTest, OneKeyDressesAndUndresses) {
  usePracticeServer();
  openHero(kXiaoman);
  tapAndWait("chuanzhuang");
  EXPECT_EQ(hero(kXiaoman).equips.size(), 6u);
  tapAndWait("tuozhuang");
  EXPECT_TRUE(hero(kXiaoman).equips.empty());
}

TEST_F(HallTest, OneKeyWaitsForItsReply) {
  openHero(kTiexin);
  tap("tuozhuang");
  // No server answers here, so the first request is still open. It blocks both buttons, not just
  // the one that was tapped.
  tapAnyway("chuanzhuang");
  EXPECT_EQ(sent<EquipHallHeroAll>().size(), 1u);
  server(EquipHallHeroAllResult{EquipHallHeroOutcome::NoRoom});
  EXPECT_EQ(shownTip(), "仓库空间不足");
  tap("chuanzhuang");
  EXPECT_EQ(lastSent<EquipHallHeroAll>().flag, EquipChange::PutOn);
}

TEST_F(HallTest, TheTooltipKeepsTouchesAndLeadsToTheWorkshop) {
  openHero(kTiexin);
  tap("xiezi");
  // A raw touch at a point, since the button lies under the tooltip. If it came through, a request
  // would go out.
  driver.tap(Vec2{490, 372});  // on "chuanzhuang"
  EXPECT_TRUE(sentIds().empty());
  tapAndWait("qianghua");
  // Roster, sheet and workshop; the tooltip has closed by itself.
  EXPECT_EQ(openDialogs(), 3);
  EXPECT_FALSE(sees("guanbi2"));
}

TEST_F(HallTest, AHeroWhoHasGoneMeanwhileStaysAsShown) {
  openHero(kTiexin);
  // Empties the hall under the open sheet, so the equipment reply that follows finds no hero to
  // redraw from.
  server(HallRecord{});
  server(EquipHallHeroSlotResult{EquipHallSlotOutcome::Done});
  EXPECT_EQ(textOf("s5"), "1460");
}

TEST_F(HallTest, AWornPieceWithTheLevelOfShardsLeavesItsSlotEmpty) {
  herodatamgr.getVahallaHeroData(kTiexin)->equips = {
      std::make_shared<WornEquip>(WornEquip{.equipID = 21142, .level = -1})};
  openHero(kTiexin);
  // Shows that the sheet did open, so the icon is not missing merely because nothing was drawn.
  EXPECT_TRUE(sees("kaichu"));
  EXPECT_FALSE(sees("tubiao02"));
}

TEST_F(HallTest, DismissalsEndAtSixHeroes) {
  usePracticeServer();
  for (const uint32_t onlyID : {kTiexin, kXiaoman}) {
    // Removes the roster of the round before, whose widgets have the same names.
    stage.scene().removeChildren();
    openHero(onlyID);
    tap("kaichu");
    tapAndWait("queding");
    EXPECT_TRUE(sees("puxieUI"));
    EXPECT_FALSE(herodatamgr.getVahallaHeroData(onlyID));
  }
  EXPECT_EQ(textOf("cishu"), "6/20");
  // The first hero dismissed was defending and guarding the first slot; both places must be
  // cleared with him.
  EXPECT_EQ(herodatamgr.vahallaGroup.get(1), 0u);
  EXPECT_EQ(playerdata.familyGuards.get(1).vahallaID, 0u);

  stage.scene().removeChildren();
  openHero(80032);
  tap("kaichu");
  // At six heroes a notice with its own button takes the place of the question, and the count of
  // requests stays at 2.
  tap("queding2");
  EXPECT_EQ(sent<DismissHallHero>().size(), 2u);
}

TEST_F(HallTest, OnlyAFullWarehouseAllowsAnotherDismissal) {
  openHero(kTiexin);
  // The order matters: after NoRoom the second request can go out, but after Refused the question
  // no longer opens.
  for (const auto result : {DismissalOutcome::NoRoom, DismissalOutcome::Refused}) {
    tap("kaichu");
    tap("queding");
    server(DismissalOrTombstone{.result = result});
  }
  tap("kaichu");
  EXPECT_FALSE(sees("queding"));
  EXPECT_EQ(sent<DismissHallHero>().size(), 2u);
}

TEST_F(HallTest, ARecordCardTellsHowALifeEnded) {
  const struct {
    std::optional<int> isDeaded, killer;
    int mapID;
    std::string_view begins;
  } kLives[] = {{{}, {}, 5, "事件：从迷宫第5层胜利归来"},
                {0, 0, 5, "事件：被怪物"},
                {0, 12, 1001, "事件：第一次"},
                {0, 99999, 5, ""},
                {0, {}, 5, ""}};
  for (const auto& life : kLives) {
    ylUnit& card = showCell<ylUnit>(LifeRecord{.name = "铁心",
                                               .heroID = 1,
                                               .isDeaded = life.isDeaded,
                                               .killerMonsterID = life.killer,
                                               .mapID = life.mapID});
    const std::string& line = static_cast<Widget*>(card.children().front())->text("shijian").get();
    EXPECT_TRUE(life.begins.empty() ? line.empty() : line.starts_with(life.begins)) << line;
  }
}

}  // namespace
