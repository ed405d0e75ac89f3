/*
 * Covers the way of a buff on a monster: the server's message is held under its cell and moment, a
 * check for that moment gives it to the monster, and the icon row and the attack text follow.
 * Removal works in the same two steps. Some tests read the icons with their positions, others the
 * values behind them.
 */
#include "app/Battle/Monster/MonsterBuffs.h"

#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/PlayerData.h"
#include "tests/Battle/Monster/MonsterTest.h"

using namespace app;
using enum eBuff_How_Add;

namespace {

class MonsterBuffsTest : public MonsterTest {
 protected:
  static constexpr int kRage = 402;

  void give(std::vector<tagBuff> buffs) {
    // The message alone changes nothing on the monster; the check in the next line takes it.
    server(BuffsAdded{0, Round_Update_Added, 0, std::move(buffs)});
    monster(0).buffs().CheckBuffByType(Round_Update_Added);
  }
  /// The icons of the monster on cell 0, each with its distance from the row's left edge.
  std::string icons() {
    std::string text;
    for (const Node* icon : monster(0).head().buffRow().children())
      text += concat(icon->name(), "@", icon->position().x, " ");
    return text;
  }
};

}  // namespace

TEST_F(MonsterBuffsTest, MomentTakesOnlyItsOwnBuffsAndASkillOnlyThoseOfItsCaster) {
  startRun({"m1 . . . ."});
  // The third value names the caster. A check without one takes the two burnings sent with -1,
  // merged into one icon with the later value 5, and leaves the poison of caster 4. For a round
  // update the caster makes no difference.
  server(BuffsAdded{0, Hero_Active_Skill_Added, -1, {{BuffId::Burning, 2, 3}}});
  server(BuffsAdded{0, Hero_Active_Skill_Added, 4, {{BuffId::Poisoned, 2, 3}}});
  server(BuffsAdded{0, Round_Update_Added, 4, {{kRage, 2, 3}}});
  server(BuffsAdded{0, Hero_Active_Skill_Added, -1, {{BuffId::Burning, 2, 5}}});
  monster(0).buffs().CheckBuffByType(Hero_Active_Skill_Added);
  EXPECT_EQ(icons(), "buff201@0 ");
  wait(0.4);
  EXPECT_EQ(textOf("buff201/shuju"), "5");

  monster(0).buffs().CheckBuffByType(Round_Update_Added);
  monster(0).buffs().CheckBuffByType(Hero_Active_Skill_Added, 4);
  EXPECT_EQ(icons(), "buff201@0 buff402@30 buff205@60 ");
}

TEST_F(MonsterBuffsTest, ACheckCallsBackAtOnceUnlessItHasBuffsToShow) {
  startRun({"m1 . . . ."});
  int calls = 0;
  // With nothing held the callback runs inside the call. With a buff to show it comes between 0.3
  // and 0.5 seconds later, so whatever waits for it sees the icon first.
  const auto check = [&] { monster(0).buffs().CheckBuffByType(Round_Update_Added, 0, [&] { ++calls; }); };
  check();
  EXPECT_EQ(calls, 1);

  server(BuffsAdded{0, Round_Update_Added, 0, {{kRage, 2, 3}}});
  check();
  wait(0.3);
  EXPECT_EQ(calls, 1);
  wait(0.2);
  EXPECT_EQ(calls, 2);
}

TEST_F(MonsterBuffsTest, RemovalClosesTheGapAndRewritesTheAttack) {
  startRun({"m1 . . . ."});
  const int plain = std::stoi(textOf("monsterUI_0/gongjitxt"));
  // 257 and 9999 get no icon and leave no gap, so the poison stands at 30, right behind the first.
  give({{kRage, 2, 100}, {257, 2, 0}, {9999, 2, 1}, {BuffId::Poisoned, 2, 3}});
  EXPECT_EQ(icons(), "buff402@0 buff205@30 ");
  EXPECT_GE(std::stoi(textOf("monsterUI_0/gongjitxt")), 2 * plain);

  // Burning is not on the monster, and the removal has to pass over it. After the check the poison
  // moves from 30 to 0 and the attack is back to its plain value.
  server(BuffsRemoved{0, eBuff_How_End::CD_TIME_OUT_END, {kRage, 257, BuffId::Burning}});
  monster(0).buffs().checkRemoveBuff(eBuff_How_End::CD_TIME_OUT_END);
  EXPECT_EQ(icons(), "buff205@0 ");
  EXPECT_EQ(std::stoi(textOf("monsterUI_0/gongjitxt")), plain);
}

TEST_F(MonsterBuffsTest, BuffsForAnEmptyCellWaitForItsMonsterAlsoInTheNextRoom) {
  startRun();
  // Cell 0 has no monster yet. The poison waits through the change of room, and also while the new
  // monster is under its wall, until it is inserted.
  server(BuffsAdded{0, Init_Added, -1, {{BuffId::Poisoned, 2, 3}}});
  enterRoom({"#m1 . . . ."});
  EXPECT_FALSE(monster(0).buffs().isHasTheBuff(BuffId::Poisoned));
  run().room->insertOneMonster(0);
  EXPECT_TRUE(monster(0).buffs().isHasTheBuff(BuffId::Poisoned));
}

TEST_F(MonsterBuffsTest, AContinuedBuffChangesOnlyTheIconOfItsMonster) {
  constexpr int kEmber = 26;
  startRun({"m1 . . . ."});
  give({{kEmber, 2, 3}});
  // Cell 4 has no monster and the one on cell 0 has no rage, so both entries are passed over.
  // Ember shows 5 on its icon while the record keeps 3.
  run().team->addContinueBuffToMonster({{4, {kEmber, 2, 9}}, {0, {kRage, 2, 1}}, {0, {kEmber, 2, 5}}});
  wait(0.4);
  EXPECT_EQ(icons(), "buff26@0 ");
  EXPECT_EQ(textOf("buff26/shuju"), "5");
  EXPECT_EQ(monster(0).getMonsterInfo().mBuffs.at(0).effectVal, 3);
}

TEST_F(MonsterBuffsTest, ThiefTakesOnlyWhatHisLootHasGrownBy) {
  constexpr int kLoot = 66;
  startRun({"m6 . . . ."});
  const auto gold = [] { return playerdata.roleInfo.basicInfo.money; };
  const auto before = gold();
  give({{kLoot, 0, 20}});
  EXPECT_FALSE(monster(0).buffs().isHasTheBuff(kLoot));
  wait(0.5);
  // The loot grows from 20 to 35, so this time 15 are taken. Taking each value in full would cost
  // 55 instead of 35.
  give({{kLoot, 0, 35}});
  EXPECT_EQ(gold(), before - 35);
}
