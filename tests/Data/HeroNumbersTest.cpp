#include <ostream>

#include "tests/Data/DataTest.h"

using namespace app;
using enum eEffect_Attribute;

namespace {

/// What the hero sheet shows, and the damage of the hero's own type.
struct Shown {
  int hp, attack, magic, counter, dodge, crit, shield, regained, energy, damage;
  bool operator==(const Shown&) const = default;
};
std::ostream& operator<<(std::ostream& out, const Shown& n) {
  return out << "hp " << n.hp << ", attack " << n.attack << ", magic " << n.magic << ", counter " << n.counter
             << ", dodge " << n.dodge << ", crit " << n.crit << ", shield " << n.shield << ", regained "
             << n.regained << ", energy " << n.energy << ", damage " << n.damage;
}

Shown shown(const HeroData& hero) {
  return {hero.getMaxHp(),
          hero.getToatl_att(),
          hero.getToatl_yuansuHurt(),
          hero.getToatl_fanjiHurt(),
          hero.get_dodge(),
          hero.get_crit(),
          hero.getMaxHudunNum(),
          hero.getAddHudun(),
          hero.getMaxNengLiang(),
          hero.getHurtValByType(hero.GetAttackType())};
}

constexpr int kProfessionPlace = 100;

std::shared_ptr<SkillCardInfo> card(int skill, int place, int level = 1) {
  return std::make_shared<SkillCardInfo>(
      SkillCardInfo{.skillID = skill, .skillLev = level, .skillPos = place});
}
std::shared_ptr<WornEquip> worn(int id, std::vector<EquipEntry> base, std::vector<EquipEntry> quality = {}) {
  return std::make_shared<WornEquip>(
      WornEquip{.equipID = id, .equipBaseEntrys = std::move(base), .equipPinzhiEntrys = std::move(quality)});
}

}  // namespace

class HeroNumbersTest : public DataTest {
 protected:
  HeroInfo hero;

  void profession(int id, int stars = 0, int level = 1, std::vector<ArmZjAttr> specialisation = {}) {
    hero.heroArm = id;
    armdatamgr.addArmData(id, std::make_shared<ArmInfo>(ArmInfo{id, stars, 0, {level, specialisation}}));
  }
  static void buff(int id, int value = -1) { herodatamgr.addABuff({id, 1, value}); }
  /// A guardian of the family hall at his place.
  static void guardian(int place, int level, uint32_t hallHero) {
    playerdata.familyGuards.set(place, {level, 0, hallHero});
  }
  HeroData built() const { return HeroData(1, std::make_shared<HeroInfo>(hero)); }
};

// The figures below were worked out by hand from the sheets in tests/Data/configs. The steps stand beside
// them, as "what is added up" x "percent", each with the rows that it comes from.

TEST_F(HeroNumbersTest, WarriorInHeavyArmour) {
  profession(1, 2, 3, {{301, 50}, {302, 0}, {303, 0}});  // two stars: the third entry sleeps
  hero.pinzhi = 2;
  hero.heroID = 1;
  hero.xingzuoXues = {1, 101};  // Aries, blood type A
  hero.equips = {worn(21142, {{2, 5}}, {{102, 2}, {123, 3}}), worn(21231, {{1, 12}}),
                 worn(21331, {{3, 6}}, {{204, 10}}), worn(21431, {{4, 1}}, {{201, 5}})};
  hero.zhuanJingInfo = {card(201, kProfessionPlace), card(49, 2), card(47, 3)};
  EXPECT_EQ(shown(built()),
            (Shown{
                // quality 35 + body 10 + warrior 12 + specialisation (8 + 2x2) x 1.5 = 18 + hat 12 = 87
                .hp = 91,  // 87 x 1.05 by the shoes = 91.35
                // quality 6 + warrior 5 + specialisation 3 + 1x2 = 5, sword 5 + 2 = 23
                .attack = 25,  // 23 + Aries 2
                .magic = 9,    // quality 6 + warrior 1 + sword 2
                // quality 3 + warrior 4 = 7; skill 49: three heavy pieces, 15% = 1.05, at least 2
                .counter = 9,
                .dodge = 6,  // warrior 4 x 100/121 = 3.31, + 1 + quality 2 = 6.31
                .crit = 9,   // warrior 6 x 100/121 = 4.96, + 2 + quality 3 = 9.96
                // (type A 4 + quality 8 + warrior 8 + clothes 6 = 26) x 1.1 = 28.6; skill 47: 15% = 4.29
                .shield = 32,
                .regained = 3,  // quality 1 + warrior 1 + shoes 1
                .energy = 3,
                .damage = 28,  // slash by Aries: 25 + sword 3
            }));
}

TEST_F(HeroNumbersTest, HunterWithBloodlines) {
  profession(2, 1, 1, {{306, 0}});
  playerdata.allXuemais = {{11, 2, 0}, {14, 0, 0}};  // the second is not owned yet
  hero.pinzhi = 3;
  hero.heroID = 4;
  hero.xingzuoXues = {9, 102};  // Sagittarius, blood type B
  hero.equips = {worn(21146, {{2, 6}}, {{108, 5}, {209, 2}}), worn(21232, {{1, 10}}, {{110, 5}}),
                 worn(21432, {{4, 1}}, {{211, 2}})};
  hero.zhuanJingInfo = {card(215, kProfessionPlace), card(52, 4), card(37, 5), card(374, 1, 2), card(355, 2)};
  hero.jichengAttrs = {{{EFFECT_ATTRIBUTE_DODGE_RATE, 1}}, {10, 11}};
  EXPECT_EQ(shown(built()),
            (Shown{
                .hp = 64,      // quality 41 + body 4 + hunter 9 + hat 10
                .attack = 19,  // quality 7 + hunter 6 + bow 6
                .magic = 8,    // quality 7 + hunter 1
                .counter = 6,  // quality 4 + hunter 2
                // hunter 8 + specialisation 6 + bloodline 6 + hat 5 = 25 points; skill 37 with two medium
                // pieces: x 1.04; 26 x 100/121 = 21.49. + hunter 2 + skill 374 5 + shoes 2 + inherited 1
                // + quality 3 + talent 3
                .dodge = 37,  // 37.49
                // hunter 8 + skill 355 6 + bow 5 = 19 points; skill 52: x 1.04; 19.76 x 100/121 = 16.33.
                // + hunter 2 + bow 2 + Sagittarius 1 + type B 2 + quality 3 + talent 3
                .crit = 29,     // 29.33
                .shield = 17,   // quality 10 + body 2 + hunter 5
                .regained = 4,  // quality 2 + body 1 + shoes 1
                .energy = 3,
                .damage = 19,  // pierce
            }));
}

TEST_F(HeroNumbersTest, ApprenticeWithAStaff) {
  profession(3, 3, 2, {{303, 0}, {308, 0}, {301, 0}});
  hero.pinzhi = 4;
  hero.heroID = 2;
  hero.xingzuoXues = {5, 104};  // Leo, blood type AB
  hero.equips = {worn(21144, {{5, 7}}, {{102, 3}, {206, 10}}), worn(21233, {{1, 9}}),
                 worn(21333, {{3, 5}}, {{106, 3}})};
  hero.zhuanJingInfo = {card(232, kProfessionPlace), card(42, 2), card(41, 3), card(362, 1, 3)};
  hero.jichengAttrs = {{{EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, 2}, {EFFECT_ATTRIBUTE_ALL_ATTACK, 1}}, {5}};
  EXPECT_EQ(shown(built()),
            (Shown{
                .hp = 80,  // quality 48 + body 6 + apprentice 7 + specialisation 8 + 2 + hat 9
                // quality 9 + apprentice 1 + specialisation 2 + 1 + staff 3 = 16; + inherited 1 + Leo 1
                .attack = 18,
                // quality 9 + apprentice 7 + specialisation (3 + 1) + (2 + 1) + staff 7 + 3 + clothes 3 = 36;
                // x 1.16 (staff 10, talent 6) = 41.76; + inherited 2 + 1 + type AB 1 = 45.76.
                // Skill 41: the staff's 3 again. Skill 42: two light pieces, 10% = 4.576. Together 53.336.
                .magic = 62,   // skill 362: + 18% = 62.94
                .counter = 6,  // quality 5 + apprentice 1
                .dodge = 9,    // 5 x 100/121 = 4.13, + 1 + quality 4
                .crit = 11,    // 5 x 100/121 = 4.13, + 1 + quality 4 + Leo 2
                .shield = 25,  // quality 13 + body 3 + apprentice 4 + clothes 5
                .regained = 2,
                .energy = 3,
                .damage = 21,  // fire by Leo: 18 + apprentice 3
            }));
}

TEST_F(HeroNumbersTest, GuardWithTheFamilyBehindHim) {
  profession(4);
  herodatamgr.vahallaHeros = {std::make_shared<HallHero>(HallHero{.onlyID = 50})};
  guardian(1, 2, 50);
  guardian(2, 3, 51);  // his guardian has left the hall
  guardian(5, 3, 50);
  guardian(6, 1, 50);
  hero.pinzhi = 5;
  hero.heroID = 3;
  hero.xingzuoXues = {4, 103};  // Cancer, blood type O
  hero.equips = {worn(21151, {{2, 4}}), worn(21251, {{3, 8}}), worn(21351, {{3, 10}}, {{204, 5}}),
                 worn(21451, {{4, 2}}, {{105, 1}})};
  hero.zhuanJingInfo = {card(245, kProfessionPlace), card(47, 1), card(57, 2), card(367, 3)};
  hero.jichengAttrs.tianfuIDs = {8, 9};
  EXPECT_EQ(shown(built()),
            (Shown{
                .hp = 107,     // quality 57 + body 14 + guard 14 + type O 10 + guardian 12
                .attack = 18,  // quality 11 + guard 3 + mace 4
                .magic = 12,   // quality 11 + guard 1
                .counter = 11,
                .dodge = 6,  // 2 x 100/121 = 1.65, + quality 5
                .crit = 8,   // 3 x 100/121 = 2.48, + 1 + quality 5
                // Cancer 6 + quality 16 + body 2 + guard 14 + worn 18 = 56; x 1.13 (clothes 5, talent 8)
                // = 63.28; skill 47 with three heavy pieces: + 9.492; + guardian 6
                .shield = 78,  // 78.77
                // quality 3 + guard 2 + shoes 2 + 1 = 8; x 1.1 by the talent = 8.8; skill 57: 15% = 1.32, at
                // least 2 = 10.8; skill 367: + 15% = 12.42; + guardian 1
                .regained = 13,  // 13.42, to the nearest
                .energy = 3,
                .damage = 18,  // earth, which a guard has no bonus for
            }));
}

TEST_F(HeroNumbersTest, WandererUnderCurses) {
  profession(5);
  buff(203);      // attack and magic - 20%
  buff(405, 10);  // attack - 10%
  buff(407, 50);  // shield regained - 50%
  hero.pinzhi = 2;
  hero.heroID = 1;
  hero.xingzuoXues = {7, 101};  // Libra, blood type A
  hero.equips = {worn(21125, {{2, 4}}), worn(21322, {{3, 4}})};
  hero.zhuanJingInfo = {card(210, kProfessionPlace), card(37, 1)};
  EXPECT_EQ(shown(built()),
            (Shown{
                .hp = 55,      // quality 35 + body 10 + wanderer 10
                .attack = 11,  // quality 6 + wanderer 5 + crossbow 4 + Libra 1 = 16; - 3.2 - 1.6
                .magic = 8,    // quality 6 + wanderer 3 + Libra 1 = 10; - 2
                .counter = 6,
                .dodge = 11,    // 9 x 1.02 (skill 37, one medium piece) x 100/121 = 7.59, + 2 + quality 2
                .crit = 9,      // 6 x 100/121 = 4.96, + 2 + quality 3
                .shield = 22,   // type A 4 + quality 8 + wanderer 6 + clothes 4
                .regained = 1,  // quality 1 + wanderer 1 = 2; - 1
                .energy = 3,
                .damage = 15,  // air by Libra: 11 + wanderer 4
            }));
}

TEST_F(HeroNumbersTest, MonkWhoPraysWithHisShield) {
  profession(6);
  buff(257);     // attack and magic + 10%
  buff(317, 5);  // magic + 5%
  hero.pinzhi = 3;
  hero.heroID = 2;
  hero.xingzuoXues = {6, 103};  // Virgo, blood type O
  hero.equips = {worn(21134, {{5, 5}}), worn(21233, {{1, 5}}), worn(21333, {})};
  hero.zhuanJingInfo = {card(226, kProfessionPlace), card(56, 1), card(42, 2), card(366, 3, 3)};
  EXPECT_EQ(shown(built()),
            (Shown{
                .hp = 72,      // quality 41 + body 6 + monk 10 + hat 5 + type O 10
                .attack = 10,  // quality 7 + monk 2 = 9; + 0.9, at least 1
                // quality 7 + monk 5 + staff 5 + Virgo 2 = 19; skill 42: 10% = 1.9, at least 2; skill 56: the
                // 4 of the shield regained. Together 25; + 2.5 + 1.25
                .magic = 28,  // 28.75
                .counter = 6,
                .dodge = 5,     // 3 x 100/121 = 2.48, + quality 3
                .crit = 6,      // 3 x 100/121 = 2.48, + 1 + quality 3
                .shield = 23,   // quality 10 + body 3 + monk 10
                .regained = 4,  // quality 2 + monk 2
                .energy = 5,    // 3 + skill 366 at level 3
                .damage = 14,   // light by Virgo: 10 + monk 4
            }));
}

TEST_F(HeroNumbersTest, BarbarianWhoHasLearnt) {
  profession(7);
  buff(313, 20);  // attack + 20%
  hero.pinzhi = 5;
  hero.heroID = 3;
  hero.xingzuoXues = {2, 102};  // Taurus, blood type B
  hero.equips = {worn(21151, {{2, 7}}, {{203, 10}, {121, 3}}), worn(21351, {{3, 6}})};
  hero.zhuanJingInfo = {
      card(204, kProfessionPlace), card(49, 1), card(57, 2), card(350, 3, 2), card(380, 4), card(555, 5, 2)};
  hero.jichengAttrs.tianfuIDs = {7, 3, 2};
  EXPECT_EQ(shown(built()),
            (Shown{
                // quality 57 + body 14 + barbarian 15 = 86; x 1.18 (skill 555 8, talent 10) = 101.48
                .hp = 113,  // + Taurus 12
                // quality 11 + barbarian 7 + mace 7 = 25; x 1.14 (mace 10, talent 4) = 28.5; + 5.7; skill
                // 350 at level 2: + 3.42
                .attack = 37,  // 37.62
                .magic = 11,   // the talent raises attack by its code for both, not magic
                // quality 6 + barbarian 6 = 12; skill 49: 5%, at least 2 = 14; skill 380: + 1.68 = 15.68
                .counter = 16,  // x 1.08 by the talent = 16.93
                .dodge = 7,     // 3 x 100/121 = 2.48, + quality 5
                .crit = 14,     // 7 x 100/121 = 5.79, + 2 + quality 5 + type B 2
                .shield = 28,   // quality 16 + body 2 + barbarian 4 + clothes 6
                .regained = 5,  // quality 3; skill 57: 5%, at least 2
                .energy = 3,
                .damage = 40,  // strike by Taurus: 37 + mace 3
            }));
}

TEST_F(HeroNumbersTest, YoungsterWithoutAProfession) {
  profession(1);
  hero.heroArm = -1;
  hero.pinzhi = 1;
  hero.heroID = 1;
  hero.xingzuoXues = {3, 103};  // Gemini, blood type O
  EXPECT_EQ(shown(built()), (Shown{
                                .hp = 50,  // quality 30 + body 10 + type O 10
                                .attack = 5,
                                .magic = 5,
                                .counter = 2,
                                .dodge = 4,  // quality 2 + Gemini 2
                                .crit = 2,
                                .shield = 6,
                                .regained = 1,
                                .energy = 3,
                                .damage = 5,
                            }));
}

TEST_F(HeroNumbersTest, SorcererWhoBurnsAndFreezes) {
  profession(9, 1, 1, {{303, 0}});
  buff(201, 3);
  buff(202, 2);
  buff(406, 10);  // magic - 10%
  hero.pinzhi = 4;
  hero.heroID = 4;
  hero.xingzuoXues = {11, 104};  // Aquarius, blood type AB
  hero.equips = {worn(21143, {{2, 5}}, {{102, 4}, {202, 5}}), worn(21233, {})};
  hero.zhuanJingInfo = {card(235, kProfessionPlace), card(45, 1), card(41, 2)};
  EXPECT_EQ(shown(built()),
            (Shown{
                .hp = 59,      // quality 48 + body 4 + sorcerer 7
                .attack = 21,  // quality 9 + sorcerer 2 + dagger 9 = 20; x 1.05
                // quality 9 + sorcerer 9 + specialisation 3 + dagger 4 = 25; x 1.05 = 26.25; + Aquarius 2 +
                // type AB 1 = 29.25. Skill 41: the dagger's 4 again. Skill 45: 3 x (3 + 2) = 15% = 4.39.
                .magic = 33,  // 37.64 - 3.76 = 33.87
                .counter = 7,
                .dodge = 9,    // 5 x 100/121 = 4.13, + 1 + quality 4
                .crit = 10,    // 6 x 100/121 = 4.96, + 2 + quality 4
                .shield = 19,  // quality 13 + body 2 + sorcerer 4
                .regained = 3,
                .energy = 3,
                .damage = 21,  // water by Aquarius
            }));
}

TEST_F(HeroNumbersTest, WitchWithEveryKindOfBuff) {
  profession(12);
  buff(902, 15);
  buff(903, 10);
  buff(919, 8);
  buff(920, 5);
  buff(969, 2);
  buff(970, 3);
  buff(921, 6);
  buff(922, 4);
  buff(971, 1);
  buff(972, 2);
  hero.pinzhi = 5;
  hero.heroID = 2;
  hero.xingzuoXues = {12, 102};  // Pisces, blood type B
  hero.equips = {worn(21154, {{5, 9}}, {{125, 3}}), worn(21233, {})};
  hero.zhuanJingInfo = {card(237, kProfessionPlace), card(42, 0)};  // 42 lies in the pack
  EXPECT_EQ(shown(built()),
            (Shown{
                .hp = 94,      // quality 57 + body 6 + witch 8 + 15 = 86; x 1.1 = 94.6
                .attack = 13,  // quality 11 + witch 2
                .magic = 32,   // quality 11 + witch 11 + staff 9 + Pisces 1
                .counter = 8,
                // witch 7 + 8 - 2 = 13 points; x 1.02 (5 - 3) x 100/121 = 10.96. + 1 + (5 - 3) + Pisces 1 +
                // quality 5
                .dodge = 19,  // 19.96
                // witch 8 + 6 - 1 = 13 points; x 1.02 (4 - 2) x 100/121 = 10.96. + 2 + (4 - 2) + type B 2 +
                // quality 5
                .crit = 21,     // 21.96
                .shield = 24,   // quality 16 + body 3 + witch 5
                .regained = 4,  // quality 3 + witch 1
                .energy = 3,
                .damage = 22,  // water by Pisces: 13 + staff 3 + witch 6
            }));
}

/// Some numbers of a training hero are the ones that the camp lends him, even 0.
TEST_F(HeroNumbersTest, TrainingHero) {
  playerdata.pveMapInfo.mapID = 1;
  hero.isTrainHero = 1;
  hero.heroArm = -1;
  hero.pinzhi = 1;
  hero.heroID = 1;
  hero.xingzuoXues = {2, 103};
  hero.jichengAttrs.jichengAttrs = {{EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, 30},
                                    {EFFECT_ATTRIBUTE_CRIT_RATE, 120}};
  const HeroData trainee = built();
  EXPECT_EQ(trainee.getMaxHp(), 0);
  EXPECT_EQ(trainee.getToatl_att(), 30);
  EXPECT_EQ(trainee.get_crit(), 120);
  EXPECT_EQ(trainee.get_dodge(), 2) << "by the ordinary rule";
  EXPECT_EQ(trainee.GetAttackType(), 3) << "the camp's sword";
  EXPECT_EQ(trainee.getDefaultWeapon(), 21122);
}

TEST_F(HeroNumbersTest, RatesEndAtAHundredAndPointsAreDividedBy121) {
  hero.equips = {worn(21142, {{110, 121}})};
  EXPECT_EQ(built().get_dodge(), 100);
  hero.equips = {worn(21142, {{110, 242}})};
  EXPECT_EQ(built().get_dodge(), 100);
  hero.equips = {worn(21142, {{110, 120}})};
  EXPECT_EQ(built().get_dodge(), 99);
}

/// The heroes come ahead of the professions when the game is entered.
TEST_F(HeroNumbersTest, AHeroFindsHisProfessionWhenItArrives) {
  HeroList heroes;
  heroes.heros.set(5,
                   std::make_shared<HeroInfo>(HeroInfo{.onlyID = 5, .heroID = 1, .heroArm = 1, .pinzhi = 1}));
  server(heroes);
  EXPECT_EQ(herodatamgr.currentHero()->getMaxHp(), 40);
  ProfessionList professions;
  professions.arms.set(1, std::make_shared<ArmInfo>(ArmInfo{.armID = 1}));
  armdatamgr.apply(professions);
  EXPECT_EQ(herodatamgr.currentHero()->getMaxHp(), 52);
}
