/*
 * Checks the bestiary's three parts, monsters, cards and effects, by opening the dialog and
 * tapping through its cells and tabs. Expected names are partly written out and partly read from
 * the config tables, so those follow a change of the data. The last test opens a monster's page
 * directly.
 */
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Bestiary/MonsterNoteDlg.h"
#include "app/Dlgs/Bestiary/MonsterTipsDlg.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

class BestiaryTest : public GameTest {
 protected:
  BestiaryTest() {
    openAndWait<MonsterNoteDlg>();
    // Drops what opening the dialog has recorded, so that sounds are counted from the test's own
    // first tap.
    forgetHistory();
  }
};

}  // namespace

TEST_F(BestiaryTest, OnlyASeenMonsterHasANameAndAPage) {
  // Makes monster 1 unseen. Its cell still answers with a sound, but no second dialog opens.
  playerdata.monsterNotes.set(1, 0);
  tap("guai");
  EXPECT_EQ(textOf("rongqi/1/mingzi"), "????");
  tap("rongqi/1");
  EXPECT_EQ(openDialogs(), 1);
  EXPECT_EQ(timesPlayed(SoundId::TapCell), 1);

  // The repeated cell shows that a page can be opened again after it was closed. The frame ends up
  // on the last cell tapped and on no other.
  for (const auto cell : {"rongqi/3", "rongqi/2", "rongqi/2"}) {
    tap(cell);
    EXPECT_EQ(openDialogs(), 2);
    tap("fanhui");
  }
  EXPECT_TRUE(sees("rongqi/2/xuankuang"));
  EXPECT_FALSE(sees("rongqi/3/xuankuang") || sees("rongqi/1/xuankuang"));
}

TEST_F(BestiaryTest, BackLeadsToTheFirstPageAndAPageStartsOver) {
  tap("guai");
  tap("boss");
  EXPECT_EQ(textOf("rongqi/1/mingzi"), "千年树人");  // seen under its `ID2`, not its row's id
  EXPECT_TRUE(sees("rongqi/1/diban3"));
  // From a list this leads back to the first page, without the Back sound. Opening the monsters
  // again starts with the ordinary ones, not with the bosses left behind, and from the first page
  // a further "fanhui" closes the dialog.
  tap("fanhui");
  EXPECT_EQ(timesPlayed(SoundId::Back), 0);
  tap("guai");
  EXPECT_EQ(textOf("rongqi/1/mingzi"), "青苔史莱姆");
  tap("fanhui");
  tap("fanhui");
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(BestiaryTest, EachCardFilterListsTheKindOfItsName) {
  tap("kapai");
  const std::pair<const char*, int> kinds[] = {{"fangyu", 2}, {"shengcun", 3},  {"yingmi", 4},
                                               {"moneng", 5}, {"qiancheng", 6}, {"zhandou", 1}};
  for (const auto& [button, kind] : kinds) {
    tap(button);
    // The list must begin with the first skill of the kind in the tables, so each kind needs at
    // least one.
    const auto first = config.find<SkillRow>(getSkillIDsByType(config, kind).front());
    EXPECT_EQ(textOf("rongqi2/1/mingtxt"), std::string(first->name));
  }
  tap("rongqi2/1");
  wait(0.1);
  EXPECT_EQ(openDialogs(), 2);
}

TEST_F(BestiaryTest, AnEffectsNoteTellsHeroFromMonster) {
  tap("xiaoguo");
  tap("rongqi3/3");
  EXPECT_EQ(textOf("z1"), "你的攻击与魔力降低。");
  EXPECT_EQ(textOf("z2"), "怪物的攻击降低。");
  tap("guanbi");
  EXPECT_FALSE(sees("z1"));
  EXPECT_TRUE(sees("rongqi3/3/kuanze"));
}

TEST_F(BestiaryTest, AMonstersSkillsReadFromTheLastToTheFirst) {
  const auto boss = config.find<MonsterRow>(101);
  openDlg<MonsterTipsDlg>(Shade::None, boss->ID);
  const auto nameOf = [](int skill) { return std::string(config.find<SkillRow>(skill)->name); };
  const std::string order[] = {"主动技能", nameOf(boss->activeSkills.nth(2)),
                               nameOf(boss->activeSkills.nth(1)), "被动技能",
                               nameOf(boss->passiveSkills.nth(1))};
  const std::string page = driver.texts();
  size_t from = 0;
  // Each search starts where the last one found its line, so the order is checked and not just the
  // presence.
  for (const std::string& line : order) ASSERT_NE(from = page.find(line, from), page.npos) << line << page;
  // Of the ten marks just the one whose number equals the monster's gongqiang may be visible.
  for (int mark = 1; mark <= 10; ++mark) EXPECT_EQ(sees(concat("g", mark)), mark == boss->gongqiang);
}
