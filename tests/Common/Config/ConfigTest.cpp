/*
 * Loads configuration sheets and checks what the rows, lookups and lists make of their cells. The
 * fixture writes small sheets into a folder of its own that is searched before the shipped ones,
 * so a test replaces just the sheets it names. Loading has two stages: startParse reads the first
 * sheets at once, startParseConfig then reads one sheet per timer tick, and both report through a
 * callback that the fixture logs as text. The config object is global and is reset after each test
 * of the fixture.
 */
#include "app/Common/Config/Config.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "app/Common/Config/Conversions.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Config/UnreadTables.h"
#include "platform/base/Timers.h"
#include "platform/files/Files.h"
#include "tools/OwnFolder.h"

using namespace app;
using testing::ElementsAre;

/// The shipped sheets, some of them replaced by a test's own.
class ConfigTest : public testing::Test {
 protected:
  ConfigTest() {
    // The order matters: the test's folder is searched first, so a sheet written there hides the
    // shipped one of the same name.
    files.searchLast(own_.path());
    files.searchLast("res/");
    std::filesystem::create_directory(own_ / "configs");
  }
  // Without this the tables of one test would still be there for the next.
  ~ConfigTest() override { config = Config(); }

  void write(const std::string& file, const std::string& rows) {
    // The stream is a temporary, so the file is closed and complete before the refresh lets the
    // search find it.
    std::ofstream(own_ / ("configs/" + file)) << rows;
    files.refresh();
  }

  // Logs each step as "+1" next to the reports of the sheets. The load lives as long as full_
  // does.
  void startFullLoad() {
    full_ = config.startParseConfig([this](int steps) { told_.push_back("+" + std::to_string(steps)); },
                                    listener());
  }
  Config::Report listener() {
    return [this](Config::Load result, const std::string& file) {
      // Indexed by the Load value, so the order must follow that enum. "complete" has no trailing
      // space because it comes without a file name.
      constexpr const char* kResults[] = {"success ", "complete", "failed "};
      told_.push_back(kResults[int(result)] + file);
    };
  }
  void ticks(int count) {
    while (count-- > 0) timers.advance(0.01);
  }
  // Takes one tick for each sheet. The last sheet logs "complete" and then its step, so "complete"
  // is the entry before the last.
  void loadAll() {
    startFullLoad();
    ticks(Config::maxIndex);
    ASSERT_EQ(told_[told_.size() - 2], "complete");
  }

  // Grows through the whole test unless cleared; a second loadAll just adds to its end.
  std::vector<std::string> told_;
  // Ending or replacing this subscription stops the full load.
  Subscription full_;

 private:
  OwnFolder own_;
};

TEST_F(ConfigTest, LoadsTheFirstSheetsAtOnceAndAllOfThemTickByTick) {
  config.startParse([&](Config::Load result, const std::string& file) {
    listener()(result, file);
    // Starting the second stage from inside the report of the first must work.
    startFullLoad();  // as the loading screen does
  });
  EXPECT_THAT(told_, ElementsAre("complete"));
  EXPECT_TRUE(config.find<ArmRow>(1));
  EXPECT_FALSE(config.find<ItemRow>(1001)) << "not yet";

  ticks(Config::maxIndex - 1);
  // One entry from the first stage, then two for each tick: the sheet and its step.
  EXPECT_EQ(told_.size(), 1u + 2 * (Config::maxIndex - 1));
  EXPECT_EQ(told_[1], "success image_Sheet1.json");
  EXPECT_EQ(told_[2], "+1");
  // One sheet is left, so the two ticks beyond it must add nothing.
  ticks(3);
  EXPECT_EQ(told_.size(), 1u + 2 * Config::maxIndex);
  EXPECT_EQ(told_[told_.size() - 2], "complete") << "the last step of the bar follows it";
  EXPECT_TRUE(config.find<ItemRow>(1001));
}

TEST_F(ConfigTest, StopsAtTheSheetThatFails) {
  // An empty file, no array, an array without objects, a good row followed by a bad entry, and an
  // array that is never closed.
  for (const char* broken : {"", "{}", "[1, 2]", "[{\"ID\": 1}, 2]", "[{\"ID\": 1}"}) {
    write("duihua_Sheet1.json", broken);
    told_.clear();
    startFullLoad();
    ticks(20);
    // Four sheets come before this one with two entries each, and the failure adds the ninth
    // without a step: 4 * 2 + 1. The remaining ticks log nothing more.
    EXPECT_EQ(told_.size(), 9u) << broken;
    EXPECT_EQ(told_.back(), "failed duihua_Sheet1.json") << broken;
    // The two cases that begin with a good row 1 must not leave it behind either.
    EXPECT_FALSE(config.find<DuihuaRow>(1));
  }
  // This sheet belongs to the first stage, so its failure is reported at once, without a tick.
  write("netlanguage_Sheet1.json", "no JSON");
  told_.clear();
  config.startParse(listener());
  EXPECT_THAT(told_, ElementsAre("failed netlanguage_Sheet1.json"));
}

TEST_F(ConfigTest, ANewLoginOrALeftLoadingScreenEndsTheLoad) {
  startFullLoad();
  ticks(10);
  // A new first stage drops the full load that is still under way, so the ticks that follow stay
  // silent.
  config.startParse(listener());
  told_.clear();
  ticks(10);
  EXPECT_THAT(told_, ElementsAre());

  startFullLoad();
  ticks(1);
  full_.end();
  ticks(10);
  EXPECT_THAT(told_, ElementsAre("success image_Sheet1.json", "+1"));
}

TEST_F(ConfigTest, RowsLiveOnWhenTheirTableIsLoadedAnew) {
  loadAll();
  // The row handle shares ownership, so the row stays readable after the reload has swapped its
  // table for an empty one.
  Row<MazeElementRow> held = config.find<MazeElementRow>(501);
  const std::string name = held->name;
  ASSERT_NE(name, "");
  write("mazeelement_Sheet1.json", "[]");
  loadAll();
  EXPECT_FALSE(config.find<MazeElementRow>(501));
  EXPECT_EQ(held->name, name);

  const MazeElementRow copy = *held;
  held = nullptr;
  EXPECT_EQ(copy.name, name) << "and a copy needs no table at all";
}

TEST(SheetCells, ReadAsTheirColumnSays) {
  const auto number = [](const char* text) { return conversion::as<Number>({text}).text(); };
  EXPECT_EQ(number("2.5"), "2.5");
  EXPECT_EQ(number(" -12 "), "-12");
  EXPECT_EQ(number("+.5"), "0.5");
  EXPECT_EQ(number("12345678901"), "12345678901");
  // A cell must be a number from end to end: "12a" is not read as 12, and nan or infinity count as
  // none.
  for (const char* none : {"", " ", "12a", "--1", "-", ".", "nan", "-inf"})
    EXPECT_EQ(number(none), "") << none;
  // A value too large for an int is cut to the largest int instead of overflowing.
  EXPECT_EQ(conversion::as<Whole>({"1e300"}), std::numeric_limits<int>::max());

  const auto numbers = [](const char* cell) {
    std::string text;
    for (const Number entry : conversion::as<Numbers>({cell})) text += entry.text() + ";";
    return text;
  };
  EXPECT_EQ(numbers("3|x||-7.5"), "3;-7.5;") << "what is no number leaves no gap";
  EXPECT_EQ(numbers("12"), "12;");
  // An empty list cell is still a present list, unlike an empty number cell, which is absent.
  EXPECT_TRUE(conversion::as<Numbers>({""}).present());

  // An empty piece at the end is kept, yet an empty text has no pieces at all.
  EXPECT_THAT(splitString("1|2|", "|"), ElementsAre("1", "2", ""));
  EXPECT_THAT(splitString("", "|"), ElementsAre());
  const auto pieces = conversion::as<Pieces>({"伤害|点|"});
  EXPECT_THAT(Texts(pieces), ElementsAre("伤害", "点", ""));
  EXPECT_EQ(pieces.size(), 3);
  // Places count from 1. Places 0 and 4 lie outside the three pieces and give an empty text, so
  // the sum is just the second piece.
  EXPECT_EQ(pieces.nth(2) + pieces.nth(0) + pieces.nth(4), "点");
  EXPECT_EQ(conversion::as<Reward>({"11|3"}), Reward(11, 3));
  // Id 0 stands for no reward, whatever the amount.
  EXPECT_FALSE(conversion::as<Reward>({"0|3"}));
  EXPECT_THAT(conversion::as<List<Reward>>({"3|5,7|9"}), ElementsAre(Reward(3, 5), Reward(7, 9)));
  // The separators trade roles here: "|" divides the lists and "," their entries, so the second
  // list is 7, 9. In the list of rewards above, "," divides the rewards.
  EXPECT_EQ(conversion::as<List<Wholes>>({"3,5|7,9"}).nth(2).nth(1), 7);
  EXPECT_EQ(conversion::as<EffectRef>({"55|daiji|x"}).name, "daiji");
  EXPECT_EQ(conversion::as<EffectRef>({"55"}).id, 55);
}

/// A choice between a cell and a plain 0 is a fraction, not a whole number.
TEST(SheetCells, KeepTheirFractionInAChoice) {
  const auto level = std::make_shared<const Numbers>(Numbers{2.5});
  // If the two branches met as int, 2.5 would arrive as 2.
  const double value = level ? level->nth(1) : 0;
  EXPECT_DOUBLE_EQ(value, 2.5);
}

TEST_F(ConfigTest, TellsAbsentCellsFromZeroAndKeepsTheFirstOfTwoRows) {
  // The second row repeats level 1 and is ignored, or jinbi would be 9. The last two rows have no
  // usable level.
  write("main_Sheet1.json", R"([{"level": 1, "jinbi": "", "itemID": "11|3", "shengming": 5, "moli": 7},
                                {"level": 1, "jinbi": 9}, {"jinbi": 8}, {"level": "x"}])");
  write("jiesuo_Sheet1.json", R"([{"ID": "3", "mapID": 5}])");
  loadAll();
  const auto level = config.find<MainRow>(1);
  EXPECT_TRUE(level->jinbi.absent()) << "an empty cell";
  // Whether a missing column gives 0 or absent depends on the column: baoshi has a default,
  // mainexp has none.
  EXPECT_EQ(level->baoshi, 0) << "no cell: the default";
  EXPECT_FALSE(level->mainexp == 0) << "absent is not 0";
  EXPECT_EQ(level->mainexp * 2 + 1, 1) << "but counts as 0 in a formula";
  EXPECT_EQ(level->items, Reward(11, 3));
  EXPECT_FALSE(level->item1s);
  EXPECT_TRUE(level->attrNeeds.nth(2).absent());
  // The third need is read from moli; the second has no cell in this row and stays absent instead
  // of closing the gap.
  EXPECT_EQ(level->attrNeeds.nth(3), 7);
  EXPECT_TRUE(level->attrNeeds.nth(0).absent());
  EXPECT_TRUE(level->attrNeeds.nth(99).absent());
  EXPECT_EQ(getFamilyMaxLev(config), 4);
  EXPECT_FALSE(config.find<MainRow>(0)) << "a row without an id is found by none";
  // The id is written as text in the sheet and is still found by number.
  EXPECT_EQ(config.find<JieSuoRow>(3)->mapID, 5);
}

TEST_F(ConfigTest, PutsTextsAndPicturesInTheirPlaces) {
  // Text 8 has a row but no Chinese cell, and text 9 has no row; both fall back to showing the id.
  write("netlanguage_Sheet1.json", R"([{"id": 7, "chinese": "铁剑"}, {"id": 8}])");
  write("image_Sheet1.json", R"([{"id": 5, "path": "jian.png"}])");
  write("item_Sheet1.json",
        R"([{"itemID": 1, "netlanguageID1": 7, "netlanguageID2": 9, "imageID": 5, "imageID2": 6},
                                {"itemID": 2, "netlanguageID1": "", "exp": 4}])");
  loadAll();
  const auto sword = config.find<ItemRow>(1);
  EXPECT_EQ(sword->name, "铁剑");
  EXPECT_EQ(sword->description, "9") << "a text that is missing shows its id";
  EXPECT_EQ(sword->image->path, "jian.png");
  // Picture 6 has no row, so the handle is empty and must be tested before use.
  EXPECT_FALSE(sword->image2);
  EXPECT_EQ(sword->provExp, 0);
  // An empty text id gives an empty name, not an id shown as text.
  EXPECT_EQ(config.find<ItemRow>(2)->name, "");
  EXPECT_EQ(config.localize(8), "8");
  config = Config();
  EXPECT_EQ(config.localize(7), "7") << "before any load";
}

TEST_F(ConfigTest, TakesPiecesByTheirPlaceInTheCell) {
  // The picture id is the second piece of Devour: "tun|7" gives 7, while a bare 7 has no second
  // piece and leaves it absent.
  write("mazeelement_Sheet1.json", R"([{"ID": 1, "Devour": "tun|7", "effectID": "55|daiji|shouji"},
                                       {"ID": 2, "Devour": 7, "type": "5|2"}])");
  write("zhangjie_Sheet1.json", R"([{"id": 1, "itemID1": "3|120"}])");
  write("mazetaskstep_Sheet1.json", R"([{"ID": 1}, {"ID": 3}])");
  write("mazetask_Sheet1.json", R"([{"ID": 1, "stepID": "1|2|3"}])");
  loadAll();
  const auto swallowed = config.find<MazeElementRow>(1);
  EXPECT_EQ(swallowed->DevourImgId, 7);
  EXPECT_EQ(swallowed->eEff.id, 55);
  // The id is piece 1, so the names begin at place 2 and "shouji" is at 3.
  EXPECT_EQ(swallowed->eEffNames.nth(3), "shouji");
  EXPECT_TRUE(config.find<MazeElementRow>(2)->DevourImgId.absent());
  EXPECT_EQ(config.find<MazeElementRow>(2)->types.nth(2), 2);
  EXPECT_EQ(config.find<CapterRow>(1)->money, 120);
  EXPECT_TRUE(config.find<CapterRow>(1)->matnum.absent());
  const auto& steps = config.rows<MazeTaskRow>().begin()->steps;
  ASSERT_EQ(steps.size(), 3);
  EXPECT_EQ(steps.nth(3)->ID, 3) << "a step without a row leaves its place empty";
  // Unlike a list of numbers, which drops bad entries, the steps keep a null in the middle, so
  // callers must check each one.
  EXPECT_FALSE(steps.nth(2));
}

TEST_F(ConfigTest, FindsRanksGradesAndPowerByTheirRanges) {
  // Row 9 has no range and must match no rank instead of every rank.
  write("jiangli2_Sheet1.json", R"([{"ID": 9}, {"ID": 1, "qujian": "1|10"}, {"ID": 2, "qujian": "11|50"}])");
  write("chengzhang_Sheet1.json",
        R"([{"ID": 1, "qujian": "1|10", "dianshu": "0|1"}, {"ID": 2, "qujian": "11|20"},
                                      {"ID": 3, "qujian": "15|30"}])");
  write("equipment_Sheet1.json",
        R"([{"ID": 1, "pinzhi": 3, "cengji1": 2}, {"ID": 2, "pinzhi": 3, "cengji1": 9},
                                     {"ID": 3}])");
  write("equpower_Sheet1.json", R"([{"ID": 3, "CJIE": "100|12"}])");
  loadAll();
  const auto bracketOf = [](int rank) {
    const auto bracket = getArenaAward(config, rank);
    return bracket ? int(bracket->ID) : 0;
  };
  EXPECT_EQ(bracketOf(10), 1);
  EXPECT_EQ(bracketOf(11), 2);
  EXPECT_EQ(bracketOf(51), 0);
  // Both ends of a range belong to it. 20 lies in 11 to 20 and also in 15 to 30, and the earlier
  // row wins. Values outside the ranges, such as 0, 31 or 10.5 in the gap, get grade 7.
  const std::pair<double, int> grades[] = {{10, 1}, {10.5, 7}, {11, 2}, {20, 2}, {21, 3}, {0, 7}, {31, 7}};
  for (const auto& [value, grade] : grades) EXPECT_EQ(getChengZhangIDByPoint(config, value), grade) << value;
  EXPECT_EQ(getChengZhangIDByAddPoint(config, 1), 1);
  // 100 is the base and 12 is added for each of the four levels above the first: 100 + 4 * 12 =
  // 148.
  EXPECT_EQ(getEquipZhanli(config, 1, 5), 148);
  EXPECT_EQ(getEquipZhanli(config, 1, INT_MAX), INT_MAX) << "the level comes from the server";
  // Equipment 2 has a cengji1 without a power value, 3 has no pinzhi, and 4 has no row.
  for (const int poor : {2, 3, 4}) EXPECT_EQ(getEquipZhanli(config, poor, 5), 0) << poor;
}

TEST_F(ConfigTest, ARankGetsItsOwnBracketWhateverItsId) {
  // Two brackets share id 1 and the third has none, so a search by id would miss two of them. The
  // range must decide: rank 11 gets 50, not the 500 of the first row.
  write("jiangli2_Sheet1.json",
        R"([{"ID": 1, "qujian": "1|10", "baoshi": 500}, {"ID": 1, "qujian": "11|50", "baoshi": 50},
                                    {"qujian": "51|99", "baoshi": 5}])");
  loadAll();
  EXPECT_EQ(getArenaAward(config, 11)->baoshi, 50);
  const auto last = getArenaAward(config, 51);
  config = Config();
  EXPECT_EQ(last->baoshi, 5) << "the row outlives its sheet";
}

TEST_F(ConfigTest, ListsWhatBelongsTogetherInTheOrderOfTheSheet) {
  // The result is grouped by isboss and keeps the order of the sheet inside a group: 4 and 1, then
  // 3, then 5. Monster 2 is left out for its ID2 of 0, while 4 has no ID2 and stays.
  write("monster_Sheet1.json",
        R"([{"ID": 5, "isboss": 3, "ID2": 1}, {"ID": 4, "isboss": 1}, {"ID": 3, "isboss": 2,
                                   "ID2": 5}, {"ID": 2, "isboss": 1, "ID2": 0}, {"ID": 1, "isboss": 1, "ID2": 9}])");
  write("skill_Sheet1.json", R"([{"id": 302, "jinengleixing": 1}, {"id": 300, "jinengleixing": 1},
                                 {"id": 301, "jinengleixing": 1}, {"id": 303, "jinengleixing": 2}])");
  write("huizhang_Sheet1.json", R"([{"id": 5}, {"id": 1}, {"id": 3}])");
  write("username_Sheet1.json", R"([{"ID": 1, "netlanguageID": 7}, {"ID": 2, "surname": "陈"}, {"ID": 3,
                                    "netlanguageID": 4}])");
  write("heroname_Sheet1.json", R"([{"ID": 1, "name2": "月"}])");
  write("xingxiang_Sheet1.json", R"([{"id": 7, "type": 2}])");
  loadAll();
  EXPECT_THAT(getAllMonsterID(config), ElementsAre(4, 1, 3, 5))
      << "without a bestiary id only 0 hides a monster";
  // Skill 300 has the right type but is left out of the list, and 303 is of another type.
  EXPECT_THAT(getSkillIDsByType(config, 1), ElementsAre(302, 301));
  // The medals are the exception to sheet order: 5, 1, 3 comes back sorted.
  EXPECT_THAT(getAllHuizhang(config), ElementsAre(1, 3, 5));
  EXPECT_THAT(getAllTipsID(config), ElementsAre(7, 4));
  // A single row has a surname, so the random choice has one possible result; the hero name and
  // the avatar of type 2 are pinned in the same way.
  EXPECT_EQ(randomSurname(config), "陈");
  EXPECT_EQ(randomHeroName(config, 2), "月");
  EXPECT_EQ(randomHeroName(config, 1), "") << "no man has a name";
  EXPECT_EQ(randomAvatarIDsByType(config, 2), 7);
  // A type without a row gives 0 instead of a choice from an empty list.
  EXPECT_EQ(randomAvatarIDsByType(config, 3), 0);
}
