/*
 * Checks the descriptions of items: how entries of two pieces are compared, which section, dots
 * and price row the tips show, and which buttons the frame around them offers. Each helper clears
 * the scene before it builds the next tips or frame, so the names looked up belong to the latest
 * one alone. The buttons follow from the callbacks passed in the options, and the callbacks made
 * by `note` write into `done`, which records what ran and in which order.
 */
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Dlgs/Items/EquipEntries.h"
#include "app/Dlgs/Items/ItemGridTips.h"
#include "app/Dlgs/Items/ItemTipsFrame.h"
#include "app/Dlgs/Items/Rewards.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::ElementsAre;

namespace {

constexpr int kWhiteSword = 21112, kBlueSword = 21132, kPurpleSword = 21142, kDust = 1101, kPotion = 1201;

/// With the attribute entries in configs beside this file.
class ItemTipsTest : public GameTest {
 protected:
  // The literals below depend on these sheets: entries 1 and 2 are the same attribute, though 1
  // has no value in its text, 3 is that attribute in percent, and 5 is life.
  ItemTipsTest() : GameTest({.account = "", .sheets = "tests/Dlgs/Items/"}) {}

  void describe(const ItemInfo& item, std::optional<Price> price = {}) {
    stage.scene().removeChildren();
    stage.scene().add<ItemGridTips>(item, price).center();
  }
  void open(const ItemInfo& item, const TipsOptions& options) {
    stage.scene().removeChildren();
    stage.scene().add<ItemTipsFrame>(item, options);
  }
  // The names come back in the order asked for, not in the order on the stage, so expected strings
  // must follow the list in the call.
  std::string seenOf(std::initializer_list<std::string_view> names) {
    std::string seen;
    for (const auto name : names)
      if (sees(name)) seen += concat(seen.empty() ? "" : " ", name);
    return seen;
  }
  Callback note(std::string what) {
    return [this, what] { done.push_back(what); };
  }
  WorkshopActions workshop() { return {note("enhance"), note("reroll"), note("awaken")}; }

  std::vector<std::string> done;
};

TEST_F(ItemTipsTest, EntriesAreComparedOneByOneByAttributeAndPercentFlag) {
  struct Case {
    std::string_view what;
    // An entry is its id and value. A difference holds the id, the change, the text and whether it
    // is in percent.
    std::vector<EquipEntry> candidate, worn;
    std::vector<EntryDiff> diffs;
  };
  // Each candidate entry takes the first worn one of its attribute and percent flag that is not
  // yet taken. In "front to back", 4 meets 4 and yields nothing; 9 passes over life, meets 7 and
  // yields +2, though its text keeps the full 9. Worn entries left without a partner follow as
  // losses, here life with -2. Entries without a row are dropped on both sides.
  const Case kCases[] = {
      {"equal", {{1, 5}}, {{2, 5}}, {}},
      {"nothing worn", {{2, 5}}, {}, {{2, 5, "attack up 5.", false}}},
      {"own value in the text", {{2, 5}}, {{1, 8}}, {{2, -3, "attack up 5.", false}}},
      {"percent differs", {{3, 5}}, {{1, 5}}, {{3, 5, "attack up 5%.", true}, {1, -5, "attack", false}}},
      {"front to back",
       {{1, 4}, {2, 9}},
       {{2, 4}, {5, 2}, {2, 7}},
       {{2, 2, "attack up 9.", false}, {5, -2, "life up 2.", false}}},
      {"no row", {{99, 1}}, {{98, 1}}, {}},
  };
  for (const Case& it : kCases) EXPECT_EQ(CalcDiffEntry(it.candidate, it.worn), it.diffs) << it.what;
}

TEST_F(ItemTipsTest, DotsCountLevelsInThreesUpToTheCap) {
  const int cap = config.find<EquipmentRow>(kBlueSword)->jieceng;
  // The dots start again after every third level: none at 1, one at 2, two at 3 and none at 4. At
  // the cap a text replaces them, and the white sword shows neither.
  const std::tuple<int, int, std::string> kCases[] = {
      {kBlueSword, 1, "duanzao"}, {kBlueSword, 2, "duanzao dian1"}, {kBlueSword, 3, "duanzao dian1 dian2"},
      {kBlueSword, 4, "duanzao"}, {kBlueSword, cap, "tishitxt"},    {kWhiteSword, 2, ""},
  };
  for (const auto& [id, level, seen] : kCases) {
    describe({.itemID = id, .equipLevel = level});
    EXPECT_EQ(seenOf({"tishitxt", "duanzao", "dian1", "dian2", "dian3"}), seen) << id << " at " << level;
  }
}

TEST_F(ItemTipsTest, EquipmentShowsItsFirstBaseEntryAndFourQualityEntries) {
  describe({.itemID = kBlueSword,
            .equipLevel = 1,
            .equipBaseEntrys = {{4, 5}, {1, 77}},
            .equipPinzhiEntrys = {{3, 6}, {1, 7}, {2, 8}, {2, 9}, {2, 10}}});
  // Only the first base entry, {4, 5}, gets a line; {1, 77} is passed over. The minus sign comes
  // from the sheet, since the value itself is 5.
  EXPECT_EQ(textOf("jichushuxing1"), "crits taken");
  EXPECT_EQ(textOf("jichushuzhi1"), "-5%");
  // Four of the five quality entries are listed in their given order. The second is the bare
  // "attack", as row 1 has no place for its 7.
  EXPECT_THAT(driver.texts(), testing::HasSubstr("attack up 6%.\nattack\nattack up 8.\nattack up 9.\n"));
  EXPECT_THAT(driver.texts(), testing::Not(testing::HasSubstr("attack up 10")));
}

TEST_F(ItemTipsTest, EachKindHasItsSectionAndPriceRow) {
  const auto seen = [&] {
    return seenOf({"diban_ZBMS", "diban_DJMS", "diban_CLMS", "miaoshu/miaoshu", "jinbi", "jinbi1", "baoshi2",
                   "jinbi2", "duihuan3"});
  };
  describe({.itemID = kBlueSword});
  EXPECT_EQ(seen(), "diban_ZBMS miaoshu/miaoshu");
  // With a price, the price row takes the place of the sword's description text.
  describe({.itemID = kBlueSword}, Price{10});
  EXPECT_EQ(seen(), "diban_ZBMS jinbi");
  describe({.itemID = kPotion}, Price{10, Currency::Gems});
  EXPECT_EQ(seen(), "diban_DJMS baoshi2");
  describe({.itemID = kDust});
  EXPECT_EQ(textOf("cailiao"), "材料");
  describe({.itemID = 987654}, Price{10});
  EXPECT_EQ(seen(), "");

  const std::string profession = config.find<ArmRow>(3)->name;
  describe(asItem(shardsOf(3, 1)));
  EXPECT_EQ(textOf("daojumingcheng"), profession + "碎片");
  // The same shards move to another section when they have a price, with another name widget and a
  // name worded with "的".
  describe(asItem(shardsOf(3, 1)), Price{12.8, Currency::TempleCoins});
  EXPECT_EQ(seen(), "diban_CLMS duihuan3");
  EXPECT_EQ(textOf("cailiaomingcheng"), profession + "的碎片");
  EXPECT_EQ(textOf("jiage_2"), "12.8");
}

TEST_F(ItemTipsTest, TheButtonsFollowTheSituation) {
  const auto worn = std::make_shared<WornEquip>();
  // A worn piece turns "zhuangbei" into "tihuan". The workshop adds two buttons, and a third for
  // the purple sword. The potion ignores both callbacks and keeps only the button that closes.
  const std::tuple<int, TipsOptions, std::string> kCases[] = {
      {kBlueSword, {.equip = [] {}, .workshop = workshop()}, "diban2 zhuangbei quxiao qianghua xilian"},
      {kPurpleSword, {.equip = [] {}, .worn = worn}, "diban2 tihuan quxiao"},
      {kPurpleSword, {.unequip = [] {}, .workshop = workshop()}, "xiexia quxiao qianghua xilian juexing"},
      {kBlueSword, {.workshop = workshop(), .sellPrice = true}, "guanbi qianghua xilian diban_ZBJG"},
      {kPotion, {.equip = [] {}, .workshop = workshop()}, "guanbi"},
  };
  for (const auto& [id, options, seen] : kCases) {
    open({.itemID = id, .equipLevel = 1}, options);
    EXPECT_EQ(seenOf({"diban2", "zhuangbei", "tihuan", "xiexia", "quxiao", "guanbi", "qianghua", "xilian",
                      "juexing", "diban_ZBJG"}),
              seen);
  }
}

TEST_F(ItemTipsTest, AButtonClosesTheFrameUnlessThePieceForbidsIt) {
  const TipsOptions options{.equip = note("equip"), .workshop = workshop(), .closed = note("closed")};
  open({.itemID = kWhiteSword, .equipLevel = config.find<EquipmentRow>(kWhiteSword)->jieceng}, options);
  // For this piece the first two buttons neither run their action nor close the frame, so the
  // frame is still there for "quxiao", which reports "closed".
  for (const auto button : {"qianghua", "xilian", "quxiao"}) tap(button);
  for (const auto button : {"qianghua", "xilian", "juexing", "zhuangbei"}) {
    open({.itemID = kPurpleSword, .equipLevel = 1}, options);
    tap(button);
    EXPECT_FALSE(sees("zhuangbeiUI"));
  }
  // "closed" stands here once: the frames left through an action button run that action and do not
  // report closing as well.
  EXPECT_THAT(done, ElementsAre("closed", "enhance", "reroll", "awaken", "equip"));
}

TEST_F(ItemTipsTest, TheComparisonShowsRisesAndFallsAsFarAsTheyFit) {
  // Thirty worn entries without a partner give thirty falls of 2 after the one rise, more than the
  // list has room for; it ends before row 12.
  const auto worn =
      std::make_shared<WornEquip>(WornEquip{.equipPinzhiEntrys = std::vector<EquipEntry>(30, {5, 2})});
  open({.itemID = kBlueSword, .equipBaseEntrys = {{3, 4}}}, {.equip = [] {}, .worn = worn});
  EXPECT_EQ(textOf("neirong/1/zhang"), "+4%");
  EXPECT_EQ(textOf("neirong/2/die"), "-2");
  EXPECT_FALSE(sees("neirong/2/zhang") || sees("neirong/12"));
}

}  // namespace
