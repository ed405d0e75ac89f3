#pragma once
#include "app/Common/Config/Cells.h"

// What a player can hold and win: items, equipment and the attributes that it carries, rewards by rank.

namespace app {

struct ImageRow;

/// The kinds of items, `type` of an item row.
enum class ItemType {
  PLAYER_EXP = 1,
  GEM = 2,
  COIN = 3,
  IRON = 4,
  SOUL = 5,
  CRYSTAL_DUST = 6,
  PROTECTED_RUNE = 7,
  EQUIPMENT = 21,
  GIFT = 31,
  PSKILL_ITEM = 41,
  RECOVERY_SCROLL = 101,
  REVIVE_SCROLL = 102,
  GRENADE = 103,
  CLAIRVOYANCE = 104,
  FLASH_SCROLL = 105,
  HPVIALBIG = 111,
  HPVIALMID = 112,
  HPVIALSMA = 113,
};

/// Anything that fits into a bag, equipment included.
struct ItemRow {
  Whole itemID;
  Whole type;  ///< see `ItemType`
  CellText name;
  CellText description;
  Whole rarity;  ///< 1 to 5; of equipment take the `quality` of its own row
  Whole moneySell;
  Whole maxWarpNum;  ///< how many one cell of the bag holds
  Whole buffID;
  Whole dropID;  ///< of what is used on a run: how strong it is
  Row<ImageRow> image;
  Row<ImageRow> image2;  ///< what flies to the bag
  EffectRef dEff;        ///< the effect on the way
  Whole provExp{0};      ///< experience for the equipment that one of it is fed to
  Wholes Pinfens;
  Wholes fireNums;
  Whole dianjin;  ///< 0: can be neither sold nor thrown away
};

/// The equipment behind an item of type 21; both have the same id.
struct EquipmentRow {
  Whole ID;
  CellText name;
  CellText typeIconPath;
  CellText jiecengIconPath;
  Whole position;      ///< the slot: 1 weapon, 2 hat, 3 clothes, 4 shoes, 5 back, 6 accessory
  Whole quality;       ///< 1 to 5
  Whole pinzhi{0};     ///< the same, 0 without one
  Whole position2{0};  ///< the kind within the slot: 1 to 6 weapons, 11 to 13 armour
  Whole dajileixing{0};
  Whole hechengID{0};  ///< what it becomes when it awakens, 0 for nothing
  Whole jieceng{0};    ///< the highest level
  Whole cengji1{0};    ///< the tier: 1 D to 5 S
  CellText cengji;     ///< the tier as players read it
  Wholes baseAttrs;
  Wholes pinzhiAttrs;
  Whole model;  ///< the avatar part that a hero wears with it
};

/// How strong equipment of a quality is.
struct EquipPowerRow {
  Whole ID;                ///< the quality
  List<Numbers> allCengs;  ///< by tier: power at level 1, and what each further level adds
};

/// A line of an equipment or a specialisation: it raises one attribute.
struct MagicAttrRow {
  Whole id;
  Whole effectAttri;  ///< the attribute
  Whole isPer;        ///< 1: in percent
  Whole type;
  Number zengliang{0};  ///< what each level adds
  Numbers addMofaVals;  ///< by level: what the step to the next one adds
  Numbers values;       ///< first: at level 1
  CellText explain;     ///< its words; "|" stands for the value
};

/// A talent that a hero inherited.
struct TianfuRow {
  Whole ID;
  Whole effectAttri;  ///< the attribute
  Whole shifou;       ///< 1: in percent
  Number link;        ///< by how much
  Whole imageID;
  CellText name;
  CellText name1;  ///< what it does; "|" stands for the value
};

/// What a bracket of arena ranks wins. The row with the id before it is the next better bracket.
struct ArenaAwardRow {
  Whole ID;
  Whole dropID;
  Whole baoshi;
  Whole jinbi;
  Wholes level;  ///< best and worst rank, both included
  Reward item1;
  Reward item2;
  Reward chip;  ///< fragments of a profession
};

/// What an equipment of this level costs, gives and yields.
struct EquipExpRow {
  Whole level;
  Whole jingyan{0};     ///< experience to the next level
  Whole jinbi{0};       ///< gold to the next level
  Whole itemID;         ///< level 1 only: the item that rerolling takes
  Wholes provideExps;   ///< by quality: experience when fed, and material when dismantled
  Whole NeedMatID;      ///< the material that dismantling yields
  Wholes xlitemNums;    ///< level 1 only: items for a reroll, by locked lines, from none
  Wholes needxlMoneys;  ///< level 1 only: gold for a reroll, likewise
};

/// Merging and awakening equipment of a tier.
struct HechengRow {
  Whole ID;       ///< the tier
  Whole mapID;    ///< open once the player is past this gate
  Whole jinbi;    ///< gold for a merge
  Whole jinbi1;   ///< gold for an awakening
  Reward jxItem;  ///< what an awakening takes
  CellText jieceng;
  CellText guanqia;
};

/// What a quick purchase of a missing item costs.
struct BianjieRow {
  Whole itemID;
  Whole type;
  Whole jiage;   ///< gems for one
  Whole jiage1;  ///< gems for ten
  CellText shuoming;
};

struct BuffRow {
  Whole ID;
  Whole type;
  Whole element;
  Whole function_object;
  Whole effect;
  Whole effecttype;
  Whole round;
  Whole area;
};

struct EquipmentStarAttrRow {
  Whole id;
  Whole type;
  Wholes attrPercent{0, 0, 0, 0, 0, 0};  ///< without a star, with one, ...
};

struct DropRow {
  Whole ID;
};

struct TiaojianRow {
  Whole tiaojianID;
  Whole shuliang;
};

struct JiangliRow {
  Whole ID;
  Whole shuijing;
};

/// The power of an owned piece of equipment; 0 for anything else.
int getEquipZhanli(const Config& sheets, int itemID, int equipLevel);
template <class Item>
int getEquipZhanli(const Config& sheets, const Item& item) {
  return getEquipZhanli(sheets, item.itemID, item.equipLevel);
}
/// The bracket that holds the rank, or nothing.
Row<ArenaAwardRow> getArenaAward(const Config& sheets, int rank);

}  // namespace app
