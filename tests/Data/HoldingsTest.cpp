/*
 * Tests the questions that can be put to the player's data: what lies in the warehouse, what a
 * hero wears and has learnt, and which hints, talents and buffs are set. The tests fill the global
 * data objects by hand or through server messages and then read them back. DataTest clears the
 * account data before and after each test, so nothing carries over. The numbers expected of
 * skills, professions and talents come from the sheets under tests/Data.
 */
#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/UnlockTianfuMgr.h"
#include "tests/Data/DataTest.h"

using namespace app;
using testing::ElementsAre;

/// What screens ask the data: the warehouse by kind, a hero's pieces and cards, hints, claims.
class HoldingsTest : public DataTest {
 protected:
  // The place doubles as the onlyID, so the lists of ids expected below can be read as places.
  static void put(int place, int itemID, int num = 1) {
    bagdata.addItem(place, std::make_shared<ItemInfo>(
                               ItemInfo{.onlyID = uint32_t(place), .itemID = itemID, .itemNum = num}));
  }
  static int itemOfType(int type) {
    for (const ItemRow& row : config.rows<ItemRow>())
      if (row.type == type) return row.itemID;
    // This marks the test as failed but doesn't stop it, so the caller goes on with item 0.
    ADD_FAILURE() << "no item of type " << type;
    return 0;
  }
  // Each piece gets its equipID as its onlyID too, so a test can tell the pieces apart by the
  // numbers it passed in.
  static std::shared_ptr<HeroInfo> wearing(const std::vector<int>& equips) {
    auto hero = std::make_shared<HeroInfo>(HeroInfo{.xingzuoXues = {1, 101}});
    for (const int id : equips)
      hero->equips.push_back(std::make_shared<WornEquip>(WornEquip{.onlyID = uint32_t(id), .equipID = id}));
    return hero;
  }
};

TEST_F(HoldingsTest, WarehouseByKind) {
  const int iron = itemOfType(4), stone = itemOfType(14), potion = itemOfType(17);
  // The places are filled out of order on purpose, to show that the lists come back sorted by
  // place.
  put(7, 21231);  // blue hat
  put(2, iron, 5);
  put(9, iron, 3);
  put(1, 21142);  // purple sword
  put(3, stone);
  put(4, potion);
  EXPECT_THAT(bagdata.getAllItemOnlyIDs(), ElementsAre(1, 2, 3, 4, 7, 9)) << "by place, however they came";
  EXPECT_THAT(bagdata.getAllEquipOnlyID(), ElementsAre(1, 7));
  EXPECT_THAT(bagdata.getAllMaterOnlyID(), ElementsAre(2, 3, 9));
  EXPECT_THAT(bagdata.getAllDaojuOnlyID(), ElementsAre(4));
  // Stacks of the same item are added up: 5 + 3.
  EXPECT_EQ(bagdata.getItemNum(iron), 8);

  std::vector<uint32_t> fodder;
  for (const auto& item : bagdata.getAllMatCanQianghua(*bagdata.getItemByOnlyID(1)))
    fodder.push_back(item->onlyID);
  EXPECT_THAT(fodder, ElementsAre(2, 7, 9)) << "never the sword itself, and no stones";
}

TEST_F(HoldingsTest, WornPiecesComeFirstAmongThoseToMerge) {
  const HeroData hero(1, wearing({21142, 21231, 21331}));
  // The list already holds an item, which shows that the worn pieces are put in front of what is
  // there and do not replace it. They end up in the reverse of the order in which they are worn.
  std::vector<std::shared_ptr<ItemInfo>> list = {std::make_shared<ItemInfo>(ItemInfo{.onlyID = 5})};
  hero.getAllEquipsCanHecheng(list, 1);
  std::vector<uint32_t> ids;
  for (const auto& item : list) ids.push_back(item->onlyID);
  EXPECT_THAT(ids, ElementsAre(21331, 21231, 21142, 5));
}

TEST_F(HoldingsTest, WeaponInHand) {
  // The hat comes first but is no weapon, so it is passed over. The staff then wins because it
  // stands before the sword.
  const HeroData armed(1, wearing({21231, 21144, 21142}));
  EXPECT_EQ(armed.getCurWuQiLeiXing(), EquipKind::Staff) << "the first of two";
  EXPECT_EQ(armed.getDefaultWeapon(), 0);
  const HeroData bare(1, wearing({21231}));
  EXPECT_EQ(bare.getCurWuQiLeiXing(), EquipKind::None);
  EXPECT_EQ(bare.getMorenWuQiLeiXing(), EquipKind::Sword);
  EXPECT_EQ(bare.getDefaultWeapon(), 21112) << "what his constellation gives him";
}

TEST_F(HoldingsTest, ASkillCountsOnceItHasAPlace) {
  auto record = wearing({});
  const auto give = [&](uint32_t onlyID, int skill, int level, int place) {
    record->zhuanJingInfo.push_back(std::make_shared<SkillCardInfo>(
        SkillCardInfo{.skillID = skill, .skillLev = level, .skillPos = place, .onlyID = onlyID}));
  };
  // Place 0 means that the card is owned but not in use, so its level counts as 0.
  give(1, 350, 1, 0);
  const HeroData hero(1, record);
  EXPECT_EQ(hero.getZjSkillLv(350), 0);
  // The hero shares the record with the test, so cards added after he was built count at once.
  give(2, 350, 3, 4);
  give(3, 201, 2, 100);
  EXPECT_EQ(hero.getZjSkillLv(350), 3);
  EXPECT_EQ(hero.getZjSkillLv(201), 2);
  // The search by skill returns the first card of that skill, here the one without a place,
  // although the level above came from the second. To reach a particular card, ask by its onlyID.
  EXPECT_EQ(hero.getZjInfoById(350)->onlyID, 1u);
  EXPECT_EQ(hero.getZjInfoByOnlyId(2)->skillLev, 3);
}

TEST_F(HoldingsTest, SkillSharesAreAtLeastTheirLevel) {
  auto record = wearing({});
  record->zhuanJingInfo = {std::make_shared<SkillCardInfo>(SkillCardInfo{.skillID = 350, .skillPos = 1})};
  const HeroData hero(1, record);
  // The shares are 0.8, 1.2 and 1.8, and each is below its level, so the level itself is given: 1,
  // 2 and 3. Level 0 gives nothing.
  const double shares[] = {0, 1, 2, 3};  // 8, 12 and 18 percent of 10
  for (int level = 0; level <= 3; ++level) {
    record->zhuanJingInfo[0]->skillLev = level;
    EXPECT_DOUBLE_EQ(hero.GetSkillAtt(350, 10), shares[level]) << level;
  }
}

TEST_F(HoldingsTest, ProfessionsGrowByStar) {
  const auto arm = [](int stars, int level, std::vector<ArmZjAttr> entries) {
    return ArmData(std::make_shared<ArmInfo>(ArmInfo{1, stars, 0, {level, std::move(entries)}}));
  };
  using enum eEffect_Attribute;
  EXPECT_EQ(arm(0, 3, {{301, 0}}).GetZJItemAddVal(EFFECT_ATTRIBUTE_HP), 0) << "locked";
  // Two stars open two of the three entries, at 8 each.
  EXPECT_EQ(arm(2, 1, {{301, 0}, {301, 0}, {301, 0}}).GetZJItemAddVal(EFFECT_ATTRIBUTE_HP), 16);
  // Level 3 adds 2 x 2 to the 8, and the entry's 50 percent makes 12 into 18.
  EXPECT_EQ(arm(1, 3, {{301, 50}}).GetZJItemAddVal(EFFECT_ATTRIBUTE_HP), 18);
  EXPECT_EQ(arm(2, 1, {{4, -40}, {4, -40}}).GetZJItemAddVal(EFFECT_ATTRIBUTE_HUJIA_ZENGFU), 1)
      << "0.6 twice, rounded down once";
  EXPECT_DOUBLE_EQ(arm(0, 1, {}).getBaseHpUp(), 0);
  EXPECT_DOUBLE_EQ(arm(1, 1, {}).getBaseHpUp(), 4);
  // The bonus is not in proportion to the stars: one star gives 4, but ten give 22 and not 40.
  EXPECT_DOUBLE_EQ(arm(10, 1, {}).getBaseHpUp(), 22);
}

TEST_F(HoldingsTest, GoldAndGemsAsMoneyText) {
  playerdata.roleInfo.basicInfo.money = 1234;
  playerdata.roleInfo.basicInfo.yb = 50;
  EXPECT_EQ(playerdata.getMoneyString(), "1.23K");
  EXPECT_EQ(playerdata.getGoldString(), "50") << "gems, whatever the name says";
}

TEST_F(HoldingsTest, HintsAndPrivileges) {
  playerdata.roleInfo.bootInfo = {1, 0, 0, 0};
  EXPECT_EQ(playerdata.getTipInfo(0), 1);
  playerdata.setTipInfo(2, 2);
  EXPECT_THAT(playerdata.roleInfo.bootInfo, ElementsAre(1, 0, 2, 0));
  playerdata.setAllTips(1);
  // Setting all tips passes over the second slot, which keeps its 0.
  EXPECT_THAT(playerdata.roleInfo.bootInfo, ElementsAre(1, 0, 1, 1));
  playerdata.setYindaoFlag(3, 1);
  EXPECT_EQ(playerdata.getYindaoFlag(3), 1) << "also when the server's list is shorter";
  // Flags outside the list read as 0, below its start as well as past its end.
  EXPECT_EQ(playerdata.getYindaoFlag(-1) + playerdata.getYindaoFlag(900), 0);
  playerdata.roleInfo.payFlags.teuqans = {{1, 0}};
  // Privileges are numbered from one, so this asks for the first entry. A number past the list
  // counts as not owned.
  EXPECT_TRUE(playerdata.IsHasTheTequan(1));
  EXPECT_FALSE(playerdata.IsHasTheTequan(9));
}

TEST_F(HoldingsTest, AchievementsEndWithTheFifthStep) {
  const int last = config.find<AchievementRow>(1)->maxNums.nth(5);
  // With four steps taken, the fifth target decides. Once five are taken, no count brings a
  // further reward.
  EXPECT_TRUE(PlayerTasks::IsHasJiangli({1, 4, last}));
  EXPECT_FALSE(PlayerTasks::IsHasJiangli({1, 4, last - 1}));
  EXPECT_FALSE(PlayerTasks::IsHasJiangli({1, 5, last}));
}

TEST_F(HoldingsTest, ChatKeepsTheNewestHundred) {
  for (int i = 1; i <= 130; ++i) server(ChatMessage{std::to_string(i)});
  // Of 130 messages the first 30 are dropped, so 31 is the oldest left. Each call hands out the
  // next one.
  EXPECT_EQ(playerdata.getAChatMsg()->text, "31");
  EXPECT_EQ(playerdata.getAChatMsg()->text, "32");
  playerdata.chatMsgCache.clear();
  EXPECT_FALSE(playerdata.getAChatMsg());
}

TEST_F(HoldingsTest, TheTrainingHeroStaysInFront) {
  const auto names = [] {
    std::string text;
    for (const auto& hero : herodatamgr.heros) text += hero->base->heroName + " ";
    return text;
  };
  HeroList list;
  list.heros = {{1, std::make_shared<HeroInfo>(HeroInfo{.heroName = "own"})},
                {2, std::make_shared<HeroInfo>(HeroInfo{.heroName = "trainee", .isTrainHero = 1})}};
  server(list);
  EXPECT_FALSE(herodatamgr.isTrainHeroInFront());
  herodatamgr.changeHeroPos();
  // The second call shows that a trainee already in front is not swapped back.
  herodatamgr.changeHeroPos();
  EXPECT_EQ(names(), "trainee own ");
  EXPECT_TRUE(herodatamgr.isTrainHeroInFront());
  herodatamgr.removeTrainHero();
  EXPECT_EQ(names(), "own ");
}

TEST_F(HoldingsTest, BuffsArePlacedFromOne) {
  herodatamgr.HeroBuffs = {{.buffId = 7}, {.buffId = 5}, {.buffId = 5}};
  // The first of two equal buffs is the one found. Places start at one, so that 0 can mean that
  // there is none; take one off before using the result as an index.
  EXPECT_EQ(herodatamgr.getBuffIndexById(5), 2);
  EXPECT_EQ(herodatamgr.getBuffIndexById(6), 0);
}

TEST_F(HoldingsTest, TheRunsPackAndMarksAreAskedByValueNotByPlace) {
  const int iron = itemOfType(4);
  playerdata.pveMapInfo.bag.set(3, std::make_shared<ItemInfo>(ItemInfo{.itemID = iron}));
  EXPECT_TRUE(playerdata.isHasTheItem(iron));
  EXPECT_FALSE(playerdata.isHasTheItem(21231));
  EXPECT_FALSE(playerdata.isHasEquip());
  playerdata.pveMapInfo.bag.set(4, std::make_shared<ItemInfo>(ItemInfo{.itemID = 21231}));
  EXPECT_TRUE(playerdata.isHasEquip());

  // The mark 1 is stored at place 12. The question is about the mark, so 1 is found and 12 is not.
  playerdata.pveMapInfo.monsterFlag.set(12, 1);
  EXPECT_TRUE(playerdata.ifHasMongsterFlag(1));
  EXPECT_FALSE(playerdata.ifHasMongsterFlag(12));
}

TEST_F(HoldingsTest, OnlyKnownSpousesAndOwnedBloodlinesCount) {
  const auto spouse = [](uint32_t onlyID, const char* name) {
    return std::make_shared<SpouseInfo>(SpouseInfo{.onlyID = onlyID, .heroName = name});
  };
  playerdata.spouseInfos = {spouse(1, "first"), spouse(2, "second")};
  playerdata.updateSpouseInfo(spouse(2, "renamed"));
  // An update only replaces a spouse with the same onlyID. One who is not in the list is not
  // added.
  playerdata.updateSpouseInfo(spouse(3, "stranger"));
  EXPECT_EQ(playerdata.getSpouseInfoByOnlyID(2)->heroName, "renamed");
  EXPECT_FALSE(playerdata.getSpouseInfoByOnlyID(3));

  // Level 0 marks a bloodline that is not owned yet.
  playerdata.allXuemais = {{.id = 1, .lev = 0}, {.id = 2, .lev = 1}};
  EXPECT_THAT(playerdata.getSelectXuemais(), ElementsAre(testing::Field(&XuemaiInfo::id, 2)));
}

TEST_F(HoldingsTest, TalentSlotsOpenInOrder) {
  EXPECT_TRUE(unlockTianfuMgr.isCanUnlock(1));
  EXPECT_FALSE(unlockTianfuMgr.isCanUnlock(2));
  EXPECT_EQ(unlockTianfuMgr.getSkillIDByLan(1), -1);

  // Filling a slot makes the next one available but doesn't open it, and the slot after that has
  // to wait.
  unlockTianfuMgr.addTianfuLan(1, 555);
  EXPECT_EQ(unlockTianfuMgr.getSkillIDByLan(1), 555);
  EXPECT_TRUE(unlockTianfuMgr.isCanUnlock(2));
  EXPECT_FALSE(unlockTianfuMgr.IsUnlock(2));
  EXPECT_FALSE(unlockTianfuMgr.isCanUnlock(3));
}

TEST_F(HoldingsTest, ATalentGivesItsFirstValueAndItsSecondForEachFurtherLevel) {
  EXPECT_DOUBLE_EQ(TianfuData(555).getEffectVal(), 5);
  unlockTianfuMgr.addTianfuData(555, {.skillLev = 2});
  // Adding the same talent again replaces its level. At level 4 there are three further levels,
  // hence 5 + 8 x 3 = 29.
  unlockTianfuMgr.addTianfuData(555, {.skillLev = 4});
  const auto talent = unlockTianfuMgr.getTianfuData(555);
  EXPECT_DOUBLE_EQ(talent->getEffectVal(), 5 + 8 * 3);
  talent->setInfo({.skillID = 987654, .skillLev = 2});
  EXPECT_EQ(talent->getLev(), 2);
  EXPECT_DOUBLE_EQ(talent->getEffectVal(), 0) << "a skill without a row";
}
