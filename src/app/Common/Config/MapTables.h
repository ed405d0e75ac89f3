#pragma once
#include "app/Common/Config/Cells.h"

// Where a run takes place: chapters, gates, floors, rooms, and what stands in them.

namespace app {

/// The kinds of things on a maze cell, the first of `types` of an element row.
enum class MazeElementType {
  GROUND = 1,
  EXIT = 2,
  RECORD = 3,
  MONSTER = 4,
  BOX = 5,
  ITEM = 6,
  RUNE = 7,
  TRAP = 8,
  NPC = 9,
  SHAPE_CHANGE = 10,
  COIN_PILE = 13,
  GOLD = 14,
  HEALING = 19,
  ENERGY = 20,
  QUESTION = 24,
  SHOP_NOTICE = 26,
  CAMP = 27,
  STACKING_BUFF = 28,
  SHIELD = 29,
  CLEANSING = 30,
  SWITCH = 35,  ///< starts the room's puzzle
  LAMP_BULB = 36,
  RESPIN = 37,
  SPAWNER = 38,
  DECORATION = 39,
  BED = 40,
  MORALE_STATUE = 41,
  SKILL_CHOICE = 42,
  SHOP_GOODS = 43,
  KEY = 44,
  LAKE = 46,
  EXTRA_SPIN = 47,
  LOST_SPIN = 48,
  BLANK_SPIN = 49,
  GATE_REWARD = 50,
  MUSHROOM = 51,
  MONKEY = 53,
  COUNTER_SEAL = 60,
  SHIELD_TOTEM = 108,
  DRAGON_SCALE = 140,
};

/// Elements with a class of their own, `sorttype` of an element row.
enum class MazeElementCustomType {
  EKEY = 500,
  EXIT_RECORD = 2000,
  Element_Question = 400,
  Element_Yingdi = 401,
  Bao_Xiang = 5000,
  Element_AddBuff = 125,
  ZhaoHuan_Zhen = 128,
  Sprite_Round = 344,
  Mail_Box = 351,
  Element_Shendian = 352,
  Owner_Mubei = 130,
  Pass_Gate_Box = 5001,
  Room_Door = 132,
  DAO = 8009,
  BOMB = 8006,
  BOLT = 8007,
  ALTAR = 8008,
  LAMPBULB = 601,
  LAMPLOCK = 600,
  SHOPGOODS = 701,
  SHIBAN = 752,
  SHAOLEIJITAN = 753,
  luanpan_Award = 5010,
  XixueAndTreePeople = 754,
  Mogu_Goods = 756,
  Yao_Water = 764,
  Close_Monkey = 765,
  BOARD = 748,
  Gate_Reward = 800,
  Dorp_Goods = 801,
};

/// A thing that a maze cell can hold.
struct MazeElementRow {
  Whole ID;
  CellText name;
  Wholes types;           ///< the kind, see `MazeElementType`, and the kind within it
  Whole sorttype;         ///< see `MazeElementCustomType`
  Whole functype;         ///< the picture that flies to the bag
  Wholes linkIds;         ///< what it turns into, the monster it is, the amount of gold: by kind
  Wholes eventShuomings;  ///< texts of its event
  Whole DevourImgId;      ///< the picture over a monster that swallowed it
  Whole layer;
  Whole picID{0};    ///< its still picture, 0 for none
  Whole fugai;       ///< 1: without it the fog around its cell clears
  Number Scale;      ///< of its animation, in percent
  EffectRef eEff;    ///< its animation, and how it looks when nothing happens
  Pieces eEffNames;  ///< all pieces of that cell: 2 the idle look, 3 and 4 by class
  EffectRef dropE;   ///< how gold falls out of a wall
};

struct MazeMapRow {
  Whole ID;
  CellText name;
  CellText shuoming;
  Whole leixing;         ///< 1 normal, 2 elite, 3 boss, 4 hard, 5 and 6 event
  Whole leixing1;        ///< which special rules hold
  Whole elementBOSS{0};  ///< not 0: a boss room, its floor is the picture `styleID`
  Whole styleID;
  Whole netlanguageID{0};  ///< the text of its event; of a question room the question
};

/// A gate: a stage of a chapter, or a map with rules of its own.
struct MapRow {
  Whole ID;
  CellText name;
  Whole zhangjieID;  ///< the chapter
  Whole styleID;     ///< the map style
  Whole kaiqi;       ///< the family level that it asks for
  Whole cengshu;     ///< floors
  Whole cengshu1;    ///< in the tower the floors below the gate, else the total in a room's introduction
  Whole leixing;     ///< the kind: 3 a chapter's gate, 6 the tower
  Whole jinbi;       ///< gold of a sweep
  Whole exp1;        ///< experience of a sweep
  Wholes cengIDs;    ///< by floor: its template
};

struct CapterRow {
  Whole id;
  CellText name;
  CellText lujing;      ///< the layout of the chapter map
  Whole netlanguageID;  ///< the text that describes it
  Whole sound;          ///< its music
  Whole guanqia;        ///< gates
  Whole money;          ///< idle reward of a period: gold
  Whole matnum;         ///< material
  Whole expNum;         ///< experience
  Whole time;           ///< minutes of a period
  Whole time1;          ///< minutes for one piece of equipment
  Whole max;            ///< minutes that count at most
};

/// A floor of a gate.
struct LayerRow {
  Whole ID;
  Number nanduxishu;  ///< multiplies the monsters' life and attack
  Whole jiangli2;     ///< gold
  Whole jilu;         ///< 1: the tower records the run here
  List<Reward> rewardItem;
};

struct MapTrainRow {
  Whole ID;
  CellText name;
  CellText miaoshu;
  CellText xianshi;   ///< the gate that it names as locked by
  Whole mapID;        ///< the gate that opens it
  CellText tupian;    ///< the card's animations, without their last digit
  Whole pugong;       ///< the skill of the normal attack
  Whole morenwuqi;    ///< the weapon
  Whole wuqileixing;  ///< its kind
  Number nanduxishu;  ///< multiplies the monsters' life and attack
};

/// How a maze looks.
struct MapStyleRow {
  Whole ID;
  Whole ground;    ///< the picture of the floor
  Whole imageID;   ///< the particles over it
  Number suofang;  ///< the scale of the animations on its walls
  Wholes zhangais;
  Wholes coverE;  ///< those animations
};

/// A temple and the blessings it gives.
struct ShendianRow {
  Whole ID;
  Whole jiangli4;  ///< 1 gives the first buff, 3 any, another lets the player choose
  Whole xiaohao;   ///< gold of the offering
  Whole netlanguageID;
  Wholes buffT;
  Numbers jiaChengT;  ///< the bonus by the hero's level of the temple skill
};

/// The spirit wheel.
struct RoundPanelRow {
  Whole ID;
  Whole rewardMoney;  ///< gold of the first prize
};

/// An option in an event room.
struct RoomXuanxiangRow {
  Whole ID;
  Whole shuzhi2;      ///< the element that it leaves behind
  Wholes huafeiVals;  ///< what it costs
};

struct MazeTaskStepRow {
  Whole ID;
};

/// The gates of a chapter, in the order of the sheet.
std::vector<int> getMazeMapGuans(const Config& sheets, int chapter);
std::vector<int> getAllTrainMapIDs(const Config& sheets);

}  // namespace app
