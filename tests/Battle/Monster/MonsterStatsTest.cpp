/*
 * Checks the numbers worked out from a monster's row, its record and the factor of the layer: hit
 * points, attack, counter and the damage of a skill. Most cases build a row with a single filled
 * column, so that the expected value can be followed by hand. The last one reads the real sheets
 * through the player's current map and layer.
 */
#include "app/Battle/Monster/MonsterStats.h"

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

using MonsterStatsTest = GameTest;
using Buffs = std::vector<tagBuff>;

// Takes the column as a pointer to a member, so one helper serves every statistic; the other
// columns keep their defaults.
MonsterRow rowWith(Numbers MonsterRow::* column, double base, double growth) {
  MonsterRow row;
  row.*column = {base, growth};
  return row;
}

}  // namespace

TEST_F(MonsterStatsTest, MaximumGrowsWithLevelLayerAndBuffs) {
  // At level 3 growth counts twice: (100 + 2 * 10) * 1.5 = 180. Buff 401 with 10 adds a tenth,
  // giving 198, and 68 with 50 then halves that to 99. With an amount of 0, buff 401 still adds 1.
  const struct {
    Buffs buffs;
    int maximum;
  } kCases[] = {{{}, 180}, {{{401, 0, 10}}, 198}, {{{401, 0, 10}, {68, 0, 50}}, 99}, {{{401, 0, 0}}, 181}};
  const MonsterRow row = rowWith(&MonsterRow::life, 100, 10);
  for (const auto& [buffs, maximum] : kCases)
    EXPECT_EQ(MonsterStats(row, {.monsterLv = 3, .mBuffs = buffs}, 1.5).getTotal_hp(), maximum);
}

TEST_F(MonsterStatsTest, IsLowOnlyBelowThirtyPercent) {
  const MonsterRow row = rowWith(&MonsterRow::life, 1000, 0);
  EXPECT_FALSE(MonsterStats(row, {.monsterLv = 1, .curHP = 300}, 1).isLowOnHp());
  EXPECT_TRUE(MonsterStats(row, {.monsterLv = 1, .curHP = 299}, 1).isLowOnHp());
  // A layer factor of 0 brings the maximum's product to 0, and the share must still come out as
  // 100.
  EXPECT_EQ(MonsterStats(row, {.monsterLv = 1, .curHP = 5}, 0).GetPerHP(), 100);
}

TEST_F(MonsterStatsTest, BuffsChangeTheAttackByAtLeastOneAndLeaveAtLeastOne) {
  // The plain attack is 5 * 0.8 = 4. Ten percent of that is less than 1, so buff 402 adds a whole
  // 1. In the fifth case 402 adds 20 to 100 and 203 takes 20 off again, although its own amount is
  // 0.
  const struct {
    double base;
    Buffs buffs;
    int attack;
  } kCases[] = {
      {5, {}, 4},
      {5, {{402, 0, 10}}, 5},
      {5, {{203, 0, 0}}, 3},
      {125, {{257, 0, 5}}, 115},  // its amount by its type, and its row's 10 by its id
      {125, {{402, 0, 20}, {203, 0, 0}}, 100},
      {0, {{203, 0, 50}}, 1},
  };
  for (const auto& [base, buffs, attack] : kCases) {
    const MonsterRow row = rowWith(&MonsterRow::attack, base, 2);
    EXPECT_EQ(MonsterStats(row, {.monsterLv = 1, .mBuffs = buffs}, 0.8).getTotal_maxAtt(), attack) << base;
  }
}

TEST_F(MonsterStatsTest, CounterIsRoundedAndIgnoresTheLayer) {
  // 3 + 0.5 is rounded up to 4. The factor of 9 would show at once if it were applied.
  EXPECT_EQ(MonsterStats(rowWith(&MonsterRow::fanji, 3, 0.5), {.monsterLv = 2}, 9).getTotal_Refun(), 4);
  EXPECT_EQ(MonsterStats(rowWith(&MonsterRow::fanji, 3, 1), {.monsterLv = 2}, 9).getTotal_Refun(), 4);
}

TEST_F(MonsterStatsTest, OnlyAttacksHaveADamage) {
  const MonsterRow row = rowWith(&MonsterRow::attack, 9, 0);
  const MonsterInfo info{.monsterLv = 1};
  for (const auto [skillID, damage] : {std::pair{701, 9}, {820, 13}, {706, 0}, {-5, 0}})
    EXPECT_EQ(MonsterStats(row, info, 1).getMonsterSkillHurt(skillID), damage) << skillID;
}

TEST_F(MonsterStatsTest, PastTheLastLayerTheLastOneHolds) {
  PveMapInfo& run = playerdata.pveMapInfo;
  run.mapID = 4;
  const Wholes layers = config.find<MapRow>(run.mapID)->cengIDs;
  // Three past the end. `nth` counts from 1, so `nth(layers.size())` is the last layer.
  run.curLayer = layers.size() + 3;
  EXPECT_EQ(layerDifficulty(), config.find<LayerRow>(layers.nth(layers.size()))->nanduxishu.valueOr(0));
}
