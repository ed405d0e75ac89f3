#pragma once
#include "app/Common/Config/Cells.h"

// What the hub offers: tasks, rewards by day, shops, privileges, and what opens when.

namespace app {

struct TaskRow {
  Whole taskID;
  Whole type;      ///< 1 main, 3 daily, 4 the side mode
  Whole type1;     ///< the screen behind its button
  Whole shuliang;  ///< how often
  Whole jifen;     ///< task points
  Whole exp;
  Whole money{0};
  Whole IB{0};  ///< gems
  Reward items;
  Reward item1s;
  Reward pieces;  ///< fragments of a profession
  Wholes equips;  ///< first: a piece of equipment
  CellText introduce;
  CellText wenben;
};

/// A chest that task points open.
struct GradeRow {
  Whole index;  ///< the chest, 1 to 5
  Whole ID;     ///< the points
  Whole boxid;
};

/// A step of the trial track.
struct GradeTqRow {
  Whole level;
  Whole jifen;
  Whole jinbi{0};
  Whole baoshi{0};
  Reward items;
  Reward item1s;
  Reward armPieces;  ///< fragments of a profession
  Whole baoshi1{0};  ///< from here on with the privilege
  Reward item2s;
  Reward item3s;
  Reward armPiece1s;
};

struct AchievementRow {
  Whole ID;
  CellText name;
  CellText miaoshu;   ///< "|" stands for the goal
  Wholes maxNums;     ///< the goal by level, 1 to 5
  Wholes awardTypes;  ///< 1 gold, another gems
  Wholes awardNums;
};

struct TequanRow {
  Whole id;
  CellText name;
  CellText tequan;   ///< what it gives
  Whole leixing{0};  ///< 1: costs gems
  Whole jiage;
  Whole shijian{0};  ///< 30 days, or any other number for ever
  Whole baoshi{0};
  Reward itemIDInfo1;
  Reward itemIDInfo2;
  Reward itemIDInfo3;
};

/// A day of a fund.
struct FundRow {
  Whole ID;  ///< the day
  Whole jinbi{0};
  Whole baoshi{0};
  Reward items;
  Reward item1s;
  Reward armPieces;  ///< fragments of a profession
};
struct YongZheTqRow : FundRow {};
struct JiaZuTqRow : FundRow {};

struct YuekaRow {
  Whole id;  ///< 1 and 2 the month cards, 100 the first gift
  Whole baoshi;
  Whole jiage;
  Reward mats;
  Reward items1;
  Reward items2;
};

struct QiandaoRow {
  Whole ID;  ///< the day
  Whole imageID;
  Whole dropID;
  CellText mingcheng;
  CellText shuoming;
  Whole jinbi{0};
  Whole baoshi{0};
  List<Reward> armPieces;  ///< fragments of professions
  Reward items;
};

/// What opens a function of the hub.
struct JieSuoRow {
  Whole ID;
  Whole mapID;  ///< open once the player is past this gate
  CellText name;
  CellText miaoshu;
  CellText xianshi;  ///< the gate as players read it
};

struct ShopNewRow {
  Whole id;
  Wholes shuaxins;    ///< the price of new goods; the second for the third tab
  CellText shuoming;  ///< in three pieces cut by "|", the middle one red
  CellText shuoming1;
};

struct ShopItemRow {
  Whole ID;
  Whole type;     ///< paid in, see `Currency`
  Whole leixing;  ///< 1 an item, another fragments of a profession
  Whole shuliang;
  Whole jiage;
  Whole jilv;  ///< percent of `jiage` that it really costs
};

/// A treasure draw: 1 one and 2 ten for tokens, 3 one and 4 ten for gems.
struct ChouBoxRow {
  Whole ID;
  Whole jiage;
};

struct BuyTiliRow {
  Whole id;  ///< the first purchase of the day, the second, ...
  Whole jiage;
  Wholes flushMoneys;
};

struct QuikyGuajiRow {
  Whole id;
  Whole baoshi;
};

struct BuildingRow {
  Whole id;
  Whole picID;
  Whole type;
  CellText name;
  CellText discrion;
  Numbers effects;
  Wholes unlockLevs;  ///< the family level that each of its levels asks for
  Wholes needMoneys;
};

struct SetRow {
  Whole ID;
  Whole attribute;
  Number number;
};

int getTheGradeCount(const Config& sheets);  ///< the steps of the trial track
int getQiandaoMaxDay(const Config& sheets);
int getBuyTiliMaxNum(const Config& sheets);  ///< purchases of stamina a day

}  // namespace app
