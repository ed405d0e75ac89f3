/*
 * Checks the figures and texts that a hero's data produce for a skill. The fixture lends
 * attributes to a hero through his record and builds skill rows by hand, so the expected numbers
 * can be worked out from attack 100, magic 50 and shield 40 of 80. Some skills also read the
 * energy of the run, which is global state set by energy().
 */
#include "app/Common/Config/SkillTables.h"
#include "tests/Data/DataTest.h"

using namespace app;
using enum eEffect_Attribute;

/// A hero whose numbers are those of the camp: attack 100, magic 50, shield 40 of 80.
class SkillTextTest : public DataTest {
 protected:
  // Declared before hero_, which is built from it. The two share the record, so lend() still takes
  // effect after the hero has been made.
  const std::shared_ptr<HeroInfo> record_ =
      std::make_shared<HeroInfo>(HeroInfo{.isTrainHero = 1, .huDun = 40});
  const HeroData hero_{1, record_};

  SkillTextTest() {
    lend(EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, 100);
    lend(EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, 50);
    lend(EFFECT_ATTRIBUTE_MAX_HUJIA, 80);
  }
  void lend(eEffect_Attribute attribute, int value) {
    record_->jichengAttrs.jichengAttrs.set(attribute, value);
  }
  static void energy(int left) { playerdata.countInfo.roomCountInfo.energyNum = left; }

  static SkillRow skill(int id, const std::string& keyword, Numbers links, Numbers links2 = {}) {
    SkillRow row;
    row.id = id;
    row.explainUT = {keyword};
    row.links = std::move(links);
    row.links2 = std::move(links2);
    return row;
  }
  // All five levels get the same link, so a differing result for another level comes from the
  // skill's rule and not from the list.
  std::string damage(int id, double link, int level = 4) const {
    return hero_.creatExpainHurt(skill(id, "伤害", {link, link, link, link, link}, {60}), level);
  }
};

TEST_F(SkillTextTest, Damage) {
  EXPECT_EQ(damage(201, 133), "133");
  EXPECT_EQ(damage(341, 10), "60") << "by its second list";
  EXPECT_EQ(damage(215, 30), "30-60");
  EXPECT_EQ(damage(215, 0), "0") << "no range up to 0";
  // 10 percent of 50 + 25 is 7.5, and the fraction is cut off, not rounded.
  EXPECT_EQ(damage(217, 10), "7") << "half attack, half magic: 7.5";
  // 20 percent of the attack gives 20, and the lost half of the shield, 40 of 80, adds 50.
  EXPECT_EQ(damage(204, 20), "70") << "half of the shield is gone";
  // Reckoned from the present shield: 50 percent of 40.
  EXPECT_EQ(damage(206, 50), "20");
  EXPECT_EQ(damage(9999, 10), "100") << "a skill without a rule: the attack";
  EXPECT_EQ(damage(310, 1, 2), "2") << "0.5, but at least its level";
  EXPECT_EQ(damage(310, 1, 5), "0");
  lend(EFFECT_ATTRIBUTE_MAX_HUJIA, 0);
  EXPECT_EQ(damage(204, 20), "20") << "no shield, none lost";
}

TEST_F(SkillTextTest, EnergyChangesTheFigure) {
  const std::vector<std::string> less = {"15", "10", "5", "5"};  // 316: three, two, then one time
  for (int left = 0; left < 4; ++left) {
    energy(left);
    EXPECT_EQ(damage(316, 10), less[size_t(left)]) << left;
  }
  energy(0);
  EXPECT_EQ(damage(347, 10), "0");
  // With no energy this gives 60; two energy add 15 each, which makes the 90 below.
  EXPECT_EQ(damage(203, 15), "60");
  energy(2);
  EXPECT_EQ(damage(347, 10), "15");
  EXPECT_EQ(damage(203, 15), "90");
}

TEST_F(SkillTextTest, ShieldAndOtherKeywords) {
  // 25 percent of the full shield, 80, not of the 40 that are left. Skill 201 has no shield rule
  // and gives 0.
  EXPECT_EQ(hero_.creatExpainHurt(skill(368, "回盾", {25}), 1), "20");
  EXPECT_EQ(hero_.creatExpainHurt(skill(201, "回盾", {25}), 1), "0");
  EXPECT_EQ(hero_.creatExpainHurt(skill(308, "附加伤害", {25}), 1), "25");
  EXPECT_EQ(hero_.creatExpainHurt(skill(308, "被动", {25}), 1), "被动");
}

TEST_F(SkillTextTest, DescriptionAndNextLevel) {
  // The links are read by level, counted from 1: level 2 gives 15 and level 3 gives 20.5. Level 4
  // lies above lvmax and becomes "MAX".
  SkillRow row = skill(1, "伤害", {10, 15, 20.5});
  row.lvmax = 3;
  row.yanse = 1;
  row.baifenbi = 1;
  row.explainT = {"A", "B"};
  row.explainUIT = {"next ", "C"};
  EXPECT_EQ(HeroData::creatExplain(row, 2), "A<div fontcolor=#9b4242>15%</div>B");
  EXPECT_EQ(HeroData::creatExplain(row, 0), "AB") << "not learnt yet: no value, and no lone % either";
  EXPECT_EQ(HeroData::creatExpainNextLv(row, 3), "next 20.5% C");
  EXPECT_EQ(HeroData::creatExpainNextLv(row, 4), "MAX");
  EXPECT_EQ(HeroData::creatExplain_nextLv(row, 3), "next <div fontcolor=#9b4242>20.5%</div>C");
  row.baifenbi = 2;
  EXPECT_EQ(HeroData::creatExplain(row, 2), "A");
  EXPECT_EQ(HeroData::creatExpainNextLv(row, 3), "next 20.5 C")
      << "the next level shows its value all the same";
}

/// Without a level it is the one at which the hero has the skill, wherever he keeps the card.
TEST_F(SkillTextTest, TheHerosOwnLevel) {
  // The card is held at level 2, so asking with level 0 has to give the same text as asking with
  // 2.
  record_->zhuanJingInfo = {std::make_shared<SkillCardInfo>(SkillCardInfo{.skillID = 350, .skillLev = 2})};
  const auto own = hero_.getTheSkExplain(350, 0);
  EXPECT_EQ(own.nowLvString, hero_.getTheSkExplain(350, 2).nowLvString);
  EXPECT_NE(own.nowLvString, hero_.getTheSkExplain(350, 1).nowLvString);
  EXPECT_EQ(hero_.getTheSkExplain(350, 3).nowNextLv, "MAX");
  // The line break parts the present level from the next one. At 3, the highest level, there is no
  // next one and so no break.
  EXPECT_NE(hero_.getTheSkExplain_nowAndNextLv(350, 2).find('\n'), std::string::npos);
  EXPECT_EQ(hero_.getTheSkExplain_nowAndNextLv(350, 3).find('\n'), std::string::npos);
}
