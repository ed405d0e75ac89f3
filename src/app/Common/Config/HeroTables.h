#pragma once
#include "app/Common/Config/Cells.h"
#include "platform/base/Color.h"

// The sheets of heroes, professions, spouses, guardians and monsters.

namespace app {

struct ImageRow;

/// A profession. Lists that grow by star hold the gain of the first star and of each further one.
struct ArmRow {
  Whole ID;
  CellText name;
  Whole rarity;
  Whole tubiao1;  ///< portrait
  Whole tubiao2;  ///< its fragment
  CellText miaoshu;
  CellText miaoshu1;  ///< describes its fragments
  CellText miaoshu2;  ///< describes the next star
  Whole leixing;
  Whole ruodian;
  Whole qiangxiang;
  Whole fangju;  ///< the armour that it may wear: 11, 12 or 13
  Whole pugong;  ///< the skill of the normal attack
  Number dodge;
  Number crit;
  Number ductile;
  Number BaseMingzhongPer;
  Number BaseShanbiPer;
  Number BasebaojiPer;
  Number BaseBaojidikangPer;
  Number Basefanjidikang;
  Number baojizengshang;
  Number lianjizengshang;
  Number yazhizengshang;
  Number huozengshang;
  Number shuizengshang;
  Number tuzengshang;
  Number fengzengshang;
  Number guangzengshang;
  Number anzengshang;
  Wholes professSkills;  ///< first: the skill that comes with it
  Wholes wuqiTypes;      ///< the weapons that it may wield
  Wholes needPieces;     ///< fragments to unlock it, then for each star
  Wholes needMoneys;     ///< gold, likewise
  Numbers lifes;         ///< first: the base value; likewise in the next five
  Numbers attacks;
  Numbers yuansus;
  Numbers hujias;
  Numbers huiduns;
  Numbers fanjis;
  Wholes jiesuos;  ///< the kinds of cards that unlock it on a run, one entry a card
  Numbers lifeups;
  Numbers hujiaMaxups;
  Numbers attackups;
  Numbers fanjiups;
  Numbers yuansuups;
  Numbers huidunups;
};

/// The next star of a profession.
struct ArmLiveupRow {
  Whole ID;         ///< the star it has, 0 while it is locked
  Whole suipian;    ///< fragments; absent at the last star
  Whole jinbi;      ///< gold
  Numbers spoujvs;  ///< percentages by quality
};

struct HeroRow {
  Whole ID;
  Whole gende;      ///< 1 a man, another a woman
  Whole morenwuqi;  ///< the weapon in bare hands
  Number shengming{0};
  Number hudun{0};
  Number huidun{0};
};

/// What a hero is born with: a constellation or a blood type.
struct ChuangjianRow {
  Whole ID;
  Row<ImageRow> image;
  Number hp{0};
  Number gong{0};
  Number dun{0};
  Number fanji{0};
  Number moli{0};
  Number shanbi{0};
  Number baoji{0};
  Number mingzhong{0};
  Number yazhizengshang{0};
  Number baojizengshang{0};
  Number lianjizengshang{0};
  Whole gongjileixing{0};  ///< the kind of damage
  Whole morenwuqi{0};      ///< the weapon in bare hands
  Whole wuqileixing{0};    ///< its kind
  Whole skillID{0};        ///< the skill of the normal attack
};

/// The base values of a hero's quality.
struct PinzhiLevelRow {
  Whole ID;
  Number hp;
  Number gong;
  Number dun;
  Number huidun;
  Number fanji;
  Number moli;
  Number shanbi;
  Number baoji;
  Reward items;  ///< what a search for a spouse of this quality takes
};

/// A grade of growth: the name and colour that a value earns.
struct ChengZhangRow {
  Whole ID;
  CellText pinzhi;
  Color rgbs;
  Numbers pointArea;     ///< growth points, lowest and highest, both included
  Numbers pointAddArea;  ///< bonuses by star, likewise
};

/// A part of a hero's looks.
struct AvatarRow {
  Whole id;
  Whole type;
  Pieces name;    ///< skins of a man
  Pieces name2;   ///< skins of a woman
  Pieces bujian;  ///< the slots that they fill
};

/// How a monster looks.
struct ModelRow {
  Whole id;
  Whole modelId;
  Number Scale;
  Number Scale1;  ///< in its information
  Number uiPosY;  ///< how far above its cell it stands
};

struct MonsterRow {
  Whole ID;
  CellText name;
  Whole model;
  Whole isboss;  ///< 1 common, 2 elite, 3 boss
  Whole ID2;     ///< its entry in the bestiary, 0 for none
  Whole stirps1;
  Whole stirps2;
  Whole leixing{0};
  Whole gongqiang{0};  ///< the rating of its attack, 1 to 10
  Whole hpqiang{0};    ///< the rating of its life, 1 to 10
  Wholes ruodian;      ///< the kinds of damage that it is weak to
  Numbers life;        ///< at level 1, and what each further level adds; likewise in the next two
  Numbers attack;
  Numbers fanji;
  Wholes imageIDs;  ///< its portrait, and its shadow before it was met
  Wholes activeSkills;
  Wholes passiveSkills;
};

/// The quality of a spouse, by his id.
struct HaoganRow {
  Whole ID;
  Whole pinzhi;
};

/// Where a spouse comes from, and what that gives.
struct ChushengRow {
  Whole ID;
  Whole effectAttri;
  Number value;
};

/// A level of the family, and of its heroes.
struct MainRow {
  Whole level;
  Whole mainexp;  ///< experience to the family's next level
  Whole mainexp1;
  Whole clevelexp;  ///< experience to a hero's next level, in the row of that next level
  Whole jinbi{0};
  Whole baoshi{0};
  Whole baoshi1{0};
  Whole dropID{0};
  Whole jiesuo{0};
  Whole imageID1{0};
  Whole imageID2{0};
  Whole shuoming1{0};  ///< the text that describes its treasure box
  Whole shuoming2{0};  ///< the text that describes what it unlocks
  CellText mingcheng1;
  CellText mingcheng2;
  Reward items;
  Reward item1s;
  Reward item2s;  ///< with a privilege, like the next one
  Reward item3s;
  Reward armPieces;   ///< fragments of a profession
  Reward armPiece1s;  ///< with a privilege
  Wholes attrNeeds;   ///< experience of the hall's life, attack, magic, counter, shield, regeneration
};

/// A level of the family's guardians; rows 1 to 9 also describe the nine kinds.
struct ShouhuRow {
  Whole ID;
  Whole suipian;        ///< fragments to the next level
  Whole jinbi;          ///< gold to the next level
  Numbers turnVals;     ///< by kind: the percentage that a guardian passes on
  Numbers addAttrVals;  ///< by kind, 1 to 6: what he adds besides
  CellText chuancheng;
  CellText miaoshu;  ///< of the kind with this id; "|" stands for each of the two values
};

int getChengZhangIDByPoint(const Config& sheets, double value);     ///< the grade of growth points
int getChengZhangIDByAddPoint(const Config& sheets, double value);  ///< the grade of a bonus by star
int randomAvatarIDsByType(const Config& sheets, int type);          ///< 0 when there is none

// The monsters of the bestiary by rank.
std::vector<int> getAllCommonMonsterID(const Config& sheets);
std::vector<int> getAllJingyingMonsterID(const Config& sheets);
std::vector<int> getAllBossMonsterID(const Config& sheets);
std::vector<int> getAllMonsterID(const Config& sheets);

int getFamilyMaxLev(const Config& sheets);
int getShouhuMaxLev(const Config& sheets);

}  // namespace app
