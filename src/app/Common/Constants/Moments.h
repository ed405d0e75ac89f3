#pragma once

// The server sends outcomes before the replay that shows them. Each names the moment for which it is held
// back.
namespace app {

/// When a held value of hit points, shield or armour shows.
enum class eHP_When_Update {
  HP_Direct_Update = 0,
  HP_Update_Dig_Grid = 1,
  HP_Update_Use_Skill = 2,
  HP_Update_Skill_End = 3,
  HP_Update_PassSkill = 4,
  HP_Update_PassSkill_Use_End = 5,
  HP_Update_Pick_Goods = 6,
  HP_Update_Answer_Question = 7,
  HP_Update_Action_Trap = 8,
  HP_Update_Monster_Skill_End = 9,
  HP_Update_Monster_Deaded = 10,
  HP_Update_Buff_Flush = 11,
  HP_Update_HP_Buzu = 12,
  HP_Update_Shiqi_Buzu = 13,
  HP_Update_Item_Use_End = 14,
  Hp_Update_Buff_DuBao = 15,
  Hp_Update_Buff_LiuXue = 16,
  Hp_Update_Buff_RanShao = 17,
  Hp_Update_Buff_BingBao = 18,
  Hp_Update_XueMai_CiTiao = 19,
  Hp_Update_Round_Add = 20,
  Hp_Update_Create_New_Monster = 21,
  Click_Added_Huduan = 22,
};

/// When a buff takes effect. 0 is no moment.
enum class eBuff_How_Add {
  Init_Added = 1,
  Grid_Change_Added = 2,
  Monster_Num_Change_Added = 3,
  Hero_Active_Skill_Added = 4,
  ATT_UNDERTACK_Add = 5,
  Monster_By_Hurt_Added = 6,
  Pick_Goods_Buff_Added = 7,
  Dig_Posion_Grid_Added = 8,
  Hero_Role_CiTiao_Added = 9,
  Hero_HP_Change_Added = 10,
  Monster_Skill_Added_Buff = 11,
  Monster_Deaded_Added_Buff = 12,
  Hero_Passive_Skill_Added = 13,
  Round_Update_Added = 14,
  Hero_Mark_Skill_Update = 15,
};

/// When a buff ends. 0 is no moment.
enum class eBuff_How_End {
  CURROUND_END = 1,
  HERO_CRIT_TO_END = 2,
  ATT_UNDERTACK_END = 3,
  DIG_GRID_END = 4,
  HERO_ROLE_CITIAO_END = 5,
  MONSTER_NUM_CHANGE_END = 6,
  SPELLER_DEADED_END = 7,
  REDUCTION_END = 8,
  CD_TIME_OUT_END = 9,
  MONSTER_SKILL_END = 10,
  USE_ITEM_END = 11,
  HERO_HP_CHANGE_TO_END = 12,
  HERO_MARK_SKILL_ATT_END = 13,
  HERO_MARK_SKILL_CD_END = 14,
  HERO_MARK_SKILL_CHANGE_END = 15,
};

/// What sets off a passive skill. 0 is nothing.
enum class Passive_Skill_Type {
  Skill_Condition_Under_Attack_Type = 1,
  Skill_Condition_Attack_LianBaoYa_Type = 2,
  Skill_Monster_By_Attack_Type = 3,
  Skill_Condition_Retrun_Attack_Type = 4,
  Skill_Condition_ByRound_Type = 5,
  Skill_Condition_Monster_Die_Type = 6,
  Skill_Condition_DecHp_Hero_Type = 7,
  Skill_Condition_Dug_A_Soil_Type = 8,
  Skill_Condition_UseSkill_Type = 9,
  Skill_Condition_UsePoint_Num_Type = 10,
  Skill_Condition_Under_BaoAttack_Type = 11,
  Skill_Condition_MonsterStep_Start_Type = 12,
  Skill_Condition_HuDun_Zero_Type = 13,
  Skill_Condition_HitAndRun_Type = 14,
  Skill_Condition_Enter_NewMap_Type = 15,
  Skill_Condition_Dead_Type = 16,
  Skill_Condition_BySkillAtt_Type = 17,
  Skill_Condition_ByAtt_Type = 18,
};

/// What earned the experience of a skill.
enum class eExp_And_LevelUp {
  Pick_Box = 0,
  Kill_Monster = 1,
  ShiJian_Room = 2,
  Profession_Skill = 3,  ///< flies up from a place of the skill bar, the others from a cell
  Answer_Skill = 4,
};

/// When the hero's experience shows.
enum class eExp_When_Update {
  EXP_Direct_Update = 0,
  EXP_Update_Yingdi_End = 1,
};

/// Where a change of energy flies in from. Any other value changes the number without an animation.
enum class EnergyMoment {
  SpentBySkill = 1,
  GainedBySkill = 2,
  FromBuff = 10,
  FromCell = 11,
};

/// What a list of effects on the hero's side holds.
enum class HeroEffect {
  PassiveSkills = 1,
  BloodlineEntries = 4,
};

}  // namespace app
