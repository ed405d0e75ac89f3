/*
 * Checks that the lineup dialog and the formation dialogs behind it show what the server reports
 * and not what was tapped last. Some tests let the practice server answer the taps, others push
 * lineups, formation records and results by hand to reach odd data and refusals. The fixture
 * numbers cards and formations from 1, as the widgets do.
 */
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Lineups/VahallaGroupDlg.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

class LineupDlgsTest : public GameTest {
 protected:
  void openDefence() { openAndWait<VahallaGroupDlg>(); }
  void openFormation(int id) {
    openDefence();
    tapAndWait("xuanz");
    tapAndWait(concat("xuankuang", id));
  }
  bool isMarked(int card) { return sees(concat("roster/", card, "/ok")); }
  // Cards count from 1 and the list from 0, so card 1 is the hero at index 0.
  static const HallHero& heroOn(int card) { return *herodatamgr.vahallaHeros.at(card - 1); }
};

TEST_F(LineupDlgsTest, TheMarksShowTheLineupOfTheServerNotTheCardTappedLast) {
  constexpr uint32_t kUnknownHero = 12345;
  openDefence();
  tap("roster/2");
  server(LineupsChanged{.valhallaGroup = {{4, heroOn(1).onlyID}}});
  EXPECT_TRUE(isMarked(1) && !isMarked(2));
  // The new lineup replaces the old one, so place 4 is empty again. The unknown hero leaves place
  // 1 blank, and hero 1 on place 7, beyond the six places, gets no mark.
  server(LineupsChanged{.valhallaGroup = {{1, kUnknownHero}, {5, heroOn(2).onlyID}, {7, heroOn(1).onlyID}}});
  EXPECT_TRUE(!isMarked(1) && isMarked(2));
  EXPECT_EQ(textOf("shuju1") + textOf("shuju4"), "");
}

TEST_F(LineupDlgsTest, TheServerTakesSixHeroesAndNoSeventh) {
  usePracticeServer();
  order("fullhall");
  openDefence();
  tapAndWait("xia");
  EXPECT_EQ(textOf("s1_0"), "0");
  for (int card = 1; card <= 7; ++card) tapAndWait(concat("roster/", card));
  EXPECT_TRUE(isMarked(6) && !isMarked(7));

  // Taking out card 2 frees place 2, and card 7 moves into it. The power is then the sum without
  // hero 2.
  tapAndWait("roster/2");
  tapAndWait("roster/7");
  EXPECT_EQ(herodatamgr.vahallaGroup.get(2), heroOn(7).onlyID);
  int power = 0;
  for (const int card : {1, 3, 4, 5, 6, 7}) power += heroOn(card).zhanli;
  EXPECT_EQ(textOf("s1_0"), concat(power));
}

TEST_F(LineupDlgsTest, AFormationIsUnlockedAndChosenForItsLineup) {
  usePracticeServer();
  order("item 1403 5");
  openFormation(3);
  tap("xuanze");
  EXPECT_TRUE(sent<ChooseFormation>().empty());
  tapAndWait("jiesuo");
  EXPECT_EQ(textOf("zhenxing2UI/dengji"), "1/10");
  // The unlock has used up all 5 items, and the next level asks for 10.
  EXPECT_EQ(textOf("suipianTxt"), "0/10");
  EXPECT_EQ(textOf("xiayiji_2"), "8%");

  tapAndWait("xuanze");
  EXPECT_TRUE(!sees("suo3") && sees("suo4"));
  EXPECT_EQ(textOf("zengyan_0_1"), "雄狮阵");
  EXPECT_TRUE(sees("shizi") && !sees("xionglu"));
  EXPECT_EQ(herodatamgr.vahallaInfo.zhenxing2, 2);
}

TEST_F(LineupDlgsTest, OneStepIsAskedForAtATimeAndOnlyTheUnlockComesBackAfterARefusal) {
  order("item 1403 50");
  openFormation(3);
  tap("jiesuo");
  tapAnyway("jiesuo");
  // The second tap comes before the reply and sends nothing. A refused unlock can be tried again
  // (2 requests), while after a refused level-up the button stays dead, so the count ends at 3.
  EXPECT_EQ(sent<LevelUpFormation>().size(), 1u);
  server(LevelUpFormationResult{1});
  tap("jiesuo");
  EXPECT_EQ(sent<LevelUpFormation>().size(), 2u);

  server(FormationChanged{{3, 1}});
  server(LevelUpFormationResult{0});
  tap("shengji");
  server(LevelUpFormationResult{1});
  tap("shengji");
  EXPECT_EQ(sent<LevelUpFormation>().size(), 3u);
}

TEST_F(LineupDlgsTest, FramesGoByTheIdOfARecordNotByItsPlace) {
  server(FormationList{{{4, 7}, {2, 0}, {99, 1}}});
  openFormation(1);
  // The lineup and the chooser are open. Tapping formation 1 must not open a third dialog.
  EXPECT_EQ(openDialogs(), 2) << "formation 1 has no record";
  EXPECT_EQ(textOf("dengji_4"), "7");
  EXPECT_TRUE(sees("suo2") && !sees("suo4"));
}

}  // namespace
