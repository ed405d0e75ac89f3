/*
 * Checks the server's rules outside battle through a player without a client. A test shapes the
 * account directly or by orders, sends a request, and then reads the reply with got or looks at
 * the account itself. Where chance plays a part the dice get a fixed seed, so results repeat.
 */
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/HeroRecord.h"
#include "app/Network/messages/Login.h"
#include "practice/Elders.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "practice/Offspring.h"
#include "practice/Rivals.h"
#include "practice/run/rules/Modes.h"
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
  // This makes 29 days, after which the privilege must still hold; the thirtieth, below, ends it.
  for (int day = 1; day < 30; ++day) given({"nextday"});
  EXPECT_TRUE(player.account().hasPrivilege(PrivilegeId::ExtraordinarySpouse));
  given({"nextday"});
  EXPECT_FALSE(player.account().hasPrivilege(PrivilegeId::ExtraordinarySpouse));
  EXPECT_TRUE(player.account().hasPrivilege(PrivilegeId::DrawDiscount));
}

TEST_F(HubRulesTest, WhatASweepFindsNoRoomForComesByMail) {
  // With no places at all, the item has to go by mail, while the gold is added to the role and
  // needs no room.
  player.account().warehouse = {.bagSize = 0};
  const int64_t gold = player.account().role.basicInfo.money;
  player.send(SweepGate{.mapID = 1, .count = 1});
  EXPECT_EQ(player.got<SweepGateResult>().result, SweepOutcome::Done);
  EXPECT_GT(player.account().role.basicInfo.money, gold);
  EXPECT_TRUE(player.account().warehouse.itemProps.empty());
  EXPECT_THAT(player.got<MailList>().mailList.back()->fujians,
              testing::ElementsAre(Field(&RewardItem::itemID, ItemId::Iron)));
}

TEST_F(HubRulesTest, GuardiansAddWhatTheirSlotsShow) {
  HallHero& elder = *player.account().hall.valhallaHeroInfo.front();
  elder.attr8 = {.maxHP = 250, .refun = 10};
  // Clearing what equipment adds leaves attr8 as the elder's only contribution, so the expected
  // numbers can be worked out by hand.
  elder.addAttr8 = {};
  auto& slots = player.account().guardians.familyGuards;
  slots.clear();
  // The same elder sits in both slots, and each slot draws on a different one of his attributes.
  for (const int slot : {1, 7}) slots[slot] = {.lev = 1, .vahallaID = elder.onlyID};

  given({"idle 100"});
  player.send(ClaimIdleRewards{});
  // 10 / 3 + 5 is 8.33 and has to be rounded up: 9 % of 900 is 81, whereas 8 % would be 72.
  const auto gold = AllOf(Field(&RewardItem::itemID, ItemId::Gold), Field(&RewardItem::itemNum, 81));
  EXPECT_THAT(player.got<ClaimIdleRewardsResult>().guardAddDropInfo, testing::ElementsAre(gold))
      << "10 / 3 + 5 makes 9 % of 900";

  // Level and experience start from zero, so that the 16 points below lead to a known gain.
  player.hero().curLevel = player.hero().curExp = 0;
  player.hero().liveupPoints = {1, 8, 9, 0, 0, 0};
  given({"profession 1 1 0", "heroexp 16"});
  EXPECT_THAT(player.got<LevelUpGains>().addAttris, testing::ElementsAre(6, 1, 1, 0, 0, 0))
      << "the guardian's 25, the warrior's 4 and his own 1 bring 3 more hit points";
}

TEST_F(HubRulesTest, TheLevelsOfAHallAttributeRaiseTheAptitudeOfChildren) {
  const auto aptitudes = [&] {
    // New dice with the same seed on each call make both children roll alike, so that only the
    // hall attribute can tell them apart.
    practice::run::Dice dice(1);
    return practice::makeChild(player.account(), server.sheets, dice, nullptr)->liveupPoints;
  };
  std::vector<int> expected = aptitudes();
  player.account().guardians.feiwuMap[3].lev += 2;
  // Two levels give four points. The map counts attributes from 1 and the vector from 0, so
  // attribute 3 is found at index 2.
  expected[2] += 4;
  EXPECT_EQ(aptitudes(), expected);
}

TEST_F(HubRulesTest, NoRivalStandsAboveTheTopOfTheTower) {
  given({"tower 1000"});
  const int top = practice::run::clearedFloors(player.account().map.pataGateInfo, server.sheets);
  EXPECT_THAT(practice::rivalsOf(player.account()),
              Each(Field(&practice::Rival::towerFloor, testing::Le(top))));
}

TEST_F(HubRulesTest, AStarRaisesTheSkillOfTheProfessionAndOpensItsPassive) {
  // With no cards to begin with, whatever is found afterwards was put there by the steps below.
  player.hero().zhuanJingInfo.clear();
  given({"profession 1 2 500", "gold 100000"});
  player.send(StarUpProfession{1});
  // One and the same card must have both the id and the level.
  const auto skill = [](int id, int level) {
    return Contains(
        Pointee(AllOf(Field(&SkillCardInfo::skillID, id), Field(&SkillCardInfo::skillLev, level))));
  };
  EXPECT_THAT(player.hero().zhuanJingInfo, AllOf(skill(201, 3), skill(49, 1), Not(skill(47, 1))));
}

TEST_F(HubRulesTest, AHeroWhoEntersTheHallCanGiveBackAllThatHisEquipmentAdds) {
  const auto elder = practice::offerFor(player.hero(), player.account(), server.sheets).newVahalla;
  // Without this the zero at the end would prove nothing, since there might have been nothing to
  // give back.
  EXPECT_GT(elder->addAttr8.attack, 0);
  // The hall shares this record with the test, so what the request changes can be read through
  // elder.
  player.account().hall.valhallaHeroInfo = {elder};
  player.send(EquipHallHeroAll{.onlyID = elder->onlyID, .flag = EquipChange::TakeOff});
  EXPECT_TRUE(elder->equips.empty());
  EXPECT_EQ(practice::powerOf(elder->addAttr8), 0);
}

TEST_F(HubRulesTest, TheHallCountsTheStarsOfCardsButNotTheSkillOfTheProfession) {
  const auto card = [](int level, int place) {
    return std::make_shared<SkillCardInfo>(
        SkillCardInfo{.skillID = 301, .skillLev = level, .skillPos = place});
  };
  // Levels 2 and 1 add up to 3, wherever the cards are placed; the level 3 card in the
  // profession's slot would make it 6.
  player.hero().zhuanJingInfo = {card(2, 1), card(1, 0), card(3, kProfessionSlot)};
  EXPECT_EQ(practice::offerFor(player.hero(), player.account(), server.sheets).zhanliAdder, 3);
}

TEST_F(HubRulesTest, ALoginWritesTheLegendOfWhoeverHasNoSeatInTheHall) {
  FeiwuInfo& attack = player.account().guardians.feiwuMap[2];
  const auto expectWritten = [&] {
    attack = {1, 0};
    player.send(EnterGame{});
    // Experience may have been turned wholly into a level, leaving curExp at 0, so either one
    // counts as written.
    EXPECT_TRUE(attack.lev > 1 || attack.curExp > 0);
  };
  // Two cases follow: an elder dismissed from the hall, and then a hero with heroArm 0 who has a
  // child waiting.
  player.send(DismissHallHero{player.account().hall.valhallaHeroInfo.front()->onlyID});
  expectWritten();
  player.hero().heroArm = 0;
  given({"children 1"});
  expectWritten();
}

TEST_F(HubRulesTest, AChildsQualityFollowsTheOddsOfItsProfessionWhoeverTheSpouseIs) {
  // The spouse's profession is 6, yet the odds below are read from row 1, so a result that
  // followed the spouse would show.
  const SpouseInfo spouse{.armID = 6, .pinzhi = 5};
  practice::run::Dice dice(1);
  std::map<int, int> born;
  for (int child = 0; child < 1000; ++child)
    ++born[practice::makeChild(player.account(), server.sheets, dice, &spouse)->pinzhi];
  // A thousand births divided by 10 give percent: 250 children count as 25.0, which may lie up to
  // 5 points from the sheet.
  for (int quality = 1; quality <= 5; ++quality)
    EXPECT_NEAR(born[quality] / 10.0, server.sheets.find<ArmLiveupRow>(1)->spoujvs.nth(quality), 5)
        << quality;
}

TEST_F(HubRulesTest, AnHeirOfAnyProfessionIsArmedAndWearsOnlyWhatSuitsHim) {
  const Config& sheets = server.sheets;
  auto& heroes = player.account().heroes;
  const auto parent = heroes.heros;
  for (const ArmRow& profession : sheets.rows<ArmRow>()) {
    SCOPED_TRACE(profession.name);
    // Choosing an heir replaces the hero, so the parent is put back before each profession.
    heroes.heros = parent;
    const auto handedDown = player.hero().equips;
    // Emptied so that a piece found in store later can only have come from this handover.
    player.account().warehouse.itemProps.clear();
    given({"children 1"});
    // Holding the pointer keeps the heir within reach after the choice takes him out of the
    // unselected children.
    const auto heir = heroes.unSelectHeros.begin()->second;
    // Set by hand, because a birth would not be sure to bring every profession in the sheet.
    heir->heroArm = profession.ID;
    player.send(ChooseHeir{.onlyID = heir->onlyID});

    EXPECT_TRUE(practice::wornIn(kWeaponSlot, heir->equips, sheets));
    for (const auto& piece : heir->equips)
      EXPECT_TRUE(practice::mayWear(*heir, *sheets.find<EquipmentRow>(piece->equipID), sheets))
          << piece->equipID;
    // The two conditions must differ, so a piece that is both worn and stored fails, as does one
    // that is lost.
    for (const auto& piece : handedDown)
      EXPECT_NE(std::ranges::count(heir->equips, piece) > 0,
                bool(practice::findStack(player.account(), piece->onlyID)))
          << piece->equipID << " is either worn or stored";
  }
}

TEST_F(HubRulesTest, ARefreshedChildInheritsOtherCards) {
  given({"item 80 20", "children 1"});
  HeroInfo& child = *player.account().heroes.unSelectHeros.begin()->second;
  for (int refresh = 0; refresh < 20; ++refresh) {
    // A copy, because the refresh overwrites the child's list.
    const std::vector<int> old = child.jichengSkill;
    player.send(RefreshOffer{.type = OfferOf::Heir, .onlyID = child.onlyID});
    ASSERT_EQ(player.got<RefreshOfferResult>().result, RefreshOutcome::Done);
    // The comparison ignores order, so the same cards merely shuffled do not pass as other ones.
    EXPECT_THAT(child.jichengSkill, testing::Not(testing::UnorderedElementsAreArray(old)));
  }
}

TEST_F(HubRulesTest, APieceOfAHigherTierGivesMore) {
  const auto attack = [&](int id) {
    return practice::makeItem(id, 1, server.sheets)->equipBaseEntrys.at(0).attriVal;
  };
  EXPECT_GT(attack(22112), attack(21112));
}
