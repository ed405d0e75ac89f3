/*
 * Shows portrait cells and hero panels one at a time and checks which named widgets are visible
 * and what they read. A test fills plain data or the shared playerdata and herodatamgr first, then
 * calls showCell, and asks sees and textOf about the result. Data changed afterwards reaches a
 * cell only through its update method. Several tests show another cell or hero after the first, so
 * nothing of the earlier one may still be found.
 */
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/ArmData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/Quantities.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/ChildUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/SpouseInfoUnit.h"
#include "app/Dlgs/Portraits/VahallaUnit.h"
#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "platform/files/Files.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::EndsWith;

namespace {

class PortraitsTest : public GameTest {
 protected:
  PortraitsTest() { files.searchLast("tools/look/"); }
};

TEST_F(PortraitsTest, AProfessionShowsWhetherItsNextStarCanBeAfforded) {
  const auto row = config.find<ArmRow>(1);
  struct Case {
    int stars, lackingShards, lackingGold;
    std::string_view mark;
    bool badge;
  };
  // With nothing lacking, 0 stars gives the mark suo2 and 49 stars gives lv, both with a badge. At
  // 50 stars the badge is gone although nothing is lacking, so being able to pay is not enough
  // there.
  const Case kCases[] = {
      {0, 0, 0, "suo2", true}, {0, 0, 1, "suo", false}, {0, 1, 0, "suo", false},
      {3, 1, 0, "lv", false},  {49, 0, 0, "lv", true},  {50, 0, 0, "lv", false},
  };
  for (const Case& it : kCases) {
    SCOPED_TRACE(testing::Message() << it.stars << " stars, lacking " << it.lackingShards << " "
                                    << it.lackingGold);
    // The first star is paid from place 1 of the price lists and later ones from place 2, so what
    // is held must be built from the same place.
    const int cost = it.stars == 0 ? 1 : 2;
    playerdata.roleInfo.basicInfo.money = row->needMoneys.nth(cost) - it.lackingGold;
    const auto profession = std::make_shared<ArmData>(
        std::make_shared<ArmInfo>(ArmInfo{1, it.stars, row->needPieces.nth(cost) - it.lackingShards}));
    showCell<ArmUnit>(profession);
    for (const std::string_view mark : {"suo", "suo2", "lv"}) EXPECT_EQ(sees(mark), mark == it.mark) << mark;
    EXPECT_EQ(sees("tanhao/1"), it.badge);
    showCell<ArmUnit>(profession, ArmUnit::Attention::Never);
    EXPECT_FALSE(sees("tanhao/1"));
  }
}

TEST_F(PortraitsTest, CardsShowOneQualityAndOnlyAKnownProfession) {
  showCell<ChildUnit>(HeroInfo{.heroID = 1, .heroName = "阿岩", .heroArm = 1, .pinzhi = 3});
  EXPECT_TRUE(sees("kuang3") && sees("mzlan") && sees("zhiyetubiaoUI"));
  EXPECT_FALSE(sees("kuang1") || sees("mzbai") || sees("mingtxt") || sees("xuankuang1"));

  // Both spouse IDs must end in the same frame and name colour, and the unknown armID must leave
  // out the profession icon instead of failing.
  constexpr int kOfQuality11 = 20;
  for (const int spouseID : {kOfQuality11, 987654}) {
    showCell<SpouseInfoUnit>(SpouseInfo{.armID = 987654, .spouseID = spouseID});
    EXPECT_TRUE(sees("kuang1_1") && sees("mzbai"));
    EXPECT_FALSE(sees("zhiyetubiaoUI") || sees("xuankuang"));
  }
}

TEST_F(PortraitsTest, AHallCardKeepsItsAttributeAndShowsDuties) {
  const auto hero =
      std::make_shared<HallHero>(HallHero{.onlyID = 900, .heroID = 1, .attr8 = {.attack = 7}, .zhanli = 50});
  // The hero's ID is entered in the group and at guard place 8 before the first card is built, so
  // both duties are already there to be shown.
  herodatamgr.vahallaGroup[2] = playerdata.familyGuards[8].vahallaID = hero->onlyID;
  showCell<VahallaUnit>(hero);
  EXPECT_EQ(textOf("zhanli3"), "50");

  auto& card = showCell<VahallaUnit>(hero, 8);
  EXPECT_EQ(textOf("zhanli2_0"), concat(eEffect_Attribute_Shou(8), "守护"));
  // The card shares the hero with the test, so updateVahalla sees the change: 7 plus the added 2
  // reads as 9.
  hero->addAttr8.attack = 2;
  card.updateVahalla();
  EXPECT_EQ(textOf("zhanli2") + textOf("zhanli3"), "攻击：9");
  card.setVahalla();
  // An update after the card was emptied must cope with having no hero.
  card.updateVahalla();
  EXPECT_FALSE(sees("fangshou") || sees("zhanwei"));
}

TEST_F(PortraitsTest, ThePickerReportsABadgeAndBadgeZeroShowsNone) {
  showCell<huizhangUnit>(0);
  EXPECT_FALSE(sees("huizhang/1") || sees("lv"));

  int picked = 0;
  fillBadgePicker(showCell<Node>().setSize({650, 300}).center(), [&](int id) { picked = id; });
  // Holding a badge for half a second must not count as choosing it; only the tap that follows
  // reports an ID.
  driver.hold("huizhangList/8", 0.5);
  EXPECT_EQ(picked, 0);
  tap("huizhangList/8");
  // The list names its cells from 1 and the vector counts from 0, so cell 8 is element 7.
  EXPECT_EQ(picked, getAllHuizhang(config).at(7));
}

TEST_F(PortraitsTest, NumbersReachTheirWidgetsThoughTheOrdersDiffer) {
  Layout& view = showCell<Layout>("heroPanelsUI.json");
  const std::vector<int> points = {1, 9, 3, 8, 5, 7};
  showAptitudes(view, points);
  flagStrongest(view, points);
  // The points are all different, so a swapped widget is noticed: the second widget shows the
  // fifth value, 5, and the fourth shows the second value, 9.
  for (int widget = 1; const int value : {1, 5, 7, 9, 3, 8})
    EXPECT_THAT(textOf(concat("ziTxt_", widget++)), EndsWith(concat("（", value, "）")));
  for (const int flag : {1, 2, 3, 4, 5, 8})
    EXPECT_EQ(sees(concat("you", flag)), flag == 1 || flag == 5 || flag == 8) << flag;

  // Each base value gets 10 added, so the eight texts run from 11 to 18 in the order of the
  // attributes, the last two as percentages.
  showAttributes(
      view, CalcFinaAttr8({.attr8 = {1, 2, 3, 4, 5, 6, 7, 8}, .addAttr8 = {10, 10, 10, 10, 10, 10, 10, 10}}),
      5);
  std::string shown;
  for (const auto name :
       {"hpTxt", "zhiTxt_4", "yuansuTxt", "fanjiTxt", "hdmaxTxt", "hujiaTxt", "shanbiTxt", "baojiTxt"})
    shown += textOf(name) + " ";
  EXPECT_EQ(shown, "11 12 13 14 15 16 17% 18% ");

  const auto hero = herodatamgr.currentHero();
  hero->base->curHP = 3;
  showAttributes(view, *hero, HitPoints::Current);
  EXPECT_EQ(textOf("hpTxt"), concat("3/", hero->getMaxHp()));
}

TEST_F(PortraitsTest, TheTalentStripFollowsTheLastHeroShown) {
  Layout& view = showCell<Layout>("heroPanelsUI.json");
  showTalents(view, {1, 2, 3, 4, 5, 6});
  // The second hero has fewer talents, one of them unknown. Slot 2 must hide for the unknown one
  // and slot 5 must not keep the earlier hero's talent, while tapping slot 1 must name talent 3
  // and no longer talent 1.
  showTalents(view, {3, 987654});
  EXPECT_FALSE(sees("tianfu2") || sees("tianfu5"));
  tapAndWait("tianfu1");
  EXPECT_EQ(textOf("jinengming"), config.find<TianfuRow>(3)->name);
}

}  // namespace
