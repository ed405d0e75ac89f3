#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "practice/Elders.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "tests/practice/ServerTest.h"

using namespace app;
using testing::Contains;
using testing::Field;
using testing::Pointee;

class HubRulesTest : public ServerTest {
 protected:
  BarePlayer player{server, "linhai"};
};

TEST_F(HubRulesTest, ALimitedPrivilegeEndsAfterItsDays) {
  given({"privilege 1", "privilege 4"});
  for (int day = 1; day < 30; ++day) given({"nextday"});
  EXPECT_TRUE(player.account().hasPrivilege(PrivilegeId::ExtraordinarySpouse));
  given({"nextday"});
  EXPECT_FALSE(player.account().hasPrivilege(PrivilegeId::ExtraordinarySpouse));
  EXPECT_TRUE(player.account().hasPrivilege(PrivilegeId::DrawDiscount));
}

TEST_F(HubRulesTest, WhatASweepFindsNoRoomForComesByMail) {
  player.account().warehouse = {.bagSize = 0};
  const int64_t gold = player.account().role.basicInfo.money;
  player.send(SweepGate{.mapID = 1, .count = 1});
  EXPECT_EQ(player.got<SweepGateResult>().result, 0);
  EXPECT_GT(player.account().role.basicInfo.money, gold);
  EXPECT_TRUE(player.account().warehouse.itemProps.empty());
  EXPECT_THAT(player.got<MailList>().mailList.back()->fujians,
              testing::ElementsAre(Field(&RewardItem::itemID, ItemId::Iron)));
}

TEST_F(HubRulesTest, AStarRaisesTheSkillOfTheProfessionAndOpensItsPassive) {
  player.hero().zhuanJingInfo.clear();
  given({"profession 1 2 500", "gold 100000"});
  player.send(StarUpProfession{1});
  const auto skill = [](int id, int level) {
    return Contains(
        Pointee(AllOf(Field(&SkillCardInfo::skillID, id), Field(&SkillCardInfo::skillLev, level))));
  };
  EXPECT_THAT(player.hero().zhuanJingInfo, AllOf(skill(201, 3), skill(49, 1), Not(skill(47, 1))));
}

TEST_F(HubRulesTest, AHeroWhoEntersTheHallCanGiveBackAllThatHisEquipmentAdds) {
  const auto elder = practice::offerFor(player.hero(), player.account(), server.sheets).newVahalla;
  EXPECT_GT(elder->addAttr8.attack, 0);
  player.account().hall.valhallaHeroInfo = {elder};
  player.send(EquipHallHeroAll{.onlyID = elder->onlyID, .flag = 1});
  EXPECT_TRUE(elder->equips.empty());
  EXPECT_EQ(practice::powerOf(elder->addAttr8), 0);
}

TEST_F(HubRulesTest, APieceOfAHigherTierGivesMore) {
  const auto attack = [&](int id) {
    return practice::makeItem(id, 1, server.sheets)->equipBaseEntrys.at(0).attriVal;
  };
  EXPECT_GT(attack(22112), attack(21112));
}
