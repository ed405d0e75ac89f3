/*
 * Turns a table row into an object on a cell. makeElement looks up the row's sorttype in a
 * constant table that pairs each type with a build function, calls that function and then gives
 * the new object its first look. A sorttype without an entry yields a plain TerrainElement, so a
 * new class stays unused until it has an entry here.
 */
#include "app/Battle/Terrain/Elements/ElementClasses.h"

#include <algorithm>

#include "app/Battle/Terrain/Elements/TerKey.h"
#include "app/Battle/Terrain/Elements/TerrainAddBuff.h"
#include "app/Battle/Terrain/Elements/TerrainAltar.h"
#include "app/Battle/Terrain/Elements/TerrainBaoxiang.h"
#include "app/Battle/Terrain/Elements/TerrainBolt.h"
#include "app/Battle/Terrain/Elements/TerrainBomb.h"
#include "app/Battle/Terrain/Elements/TerrainCommandBoard.h"
#include "app/Battle/Terrain/Elements/TerrainDao.h"
#include "app/Battle/Terrain/Elements/TerrainDropBox.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Elements/TerrainGateReward.h"
#include "app/Battle/Terrain/Elements/TerrainGoods.h"
#include "app/Battle/Terrain/Elements/TerrainLampBulb.h"
#include "app/Battle/Terrain/Elements/TerrainLampLock.h"
#include "app/Battle/Terrain/Elements/TerrainLuanpanAwards.h"
#include "app/Battle/Terrain/Elements/TerrainMailBox.h"
#include "app/Battle/Terrain/Elements/TerrainMogu.h"
#include "app/Battle/Terrain/Elements/TerrainMonkey.h"
#include "app/Battle/Terrain/Elements/TerrainMubei.h"
#include "app/Battle/Terrain/Elements/TerrainQuestion.h"
#include "app/Battle/Terrain/Elements/TerrainRoomDoor.h"
#include "app/Battle/Terrain/Elements/TerrainSaoLei.h"
#include "app/Battle/Terrain/Elements/TerrainShenDian.h"
#include "app/Battle/Terrain/Elements/TerrainShiBan.h"
#include "app/Battle/Terrain/Elements/TerrainSpriteRound.h"
#include "app/Battle/Terrain/Elements/TerrainXixueAndTreePepole.h"
#include "app/Battle/Terrain/Elements/TerrainYaoWater.h"
#include "app/Battle/Terrain/Elements/TerrainYingdi.h"
#include "app/Battle/Terrain/Elements/TerrainZHZ.h"
#include "app/Battle/Terrain/Elements/passgateBox.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

// Gives each class a function of the same signature, so that its address fits in the table. Class
// must be constructible from a cell and a row.
template <class Class>
NodePtr<TerrainElement> build(TerrainCell& tc, Row<MazeElementRow> conf) {
  return make<Class>(tc, std::move(conf));
}

// Pairs a type with a plain function pointer, which lets the table be constexpr. The search stops
// at the first match, so a second entry with the same sorttype would never be reached.
struct ElementClass {
  MazeElementCustomType sorttype;
  NodePtr<TerrainElement> (*build)(TerrainCell&, Row<MazeElementRow>);
};

using enum MazeElementCustomType;

// clang-format off
constexpr ElementClass CustomClses[] = {
    {EKEY,               build<TerKey>},
    {EXIT_RECORD,        build<TerrainExitRecord>},
    {Element_Question,   build<TerrainQuestion>},
    {Element_Yingdi,     build<TerrainYingdi>},
    {Bao_Xiang,          build<TerrainBaoxiang>},
    {Element_AddBuff,    build<TerrainAddBuff>},
    {ZhaoHuan_Zhen,      build<TerrainZHZ>},
    {Sprite_Round,       build<TerrainSpriteRound>},
    {Mail_Box,           build<TerrainMailBox>},
    {Element_Shendian,   build<TerrainShenDian>},
    {Owner_Mubei,        build<TerrainMubei>},
    {Pass_Gate_Box,      build<passgateBox>},
    {Room_Door,          build<TerrainRoomDoor>},
    {DAO,                build<TerrainDao>},
    {BOMB,               build<TerrainBomb>},
    {BOLT,               build<TerrainBolt>},
    {ALTAR,              build<TerrainAltar>},
    {LAMPBULB,           build<TerrainLampBulb>},
    {LAMPLOCK,           build<TerrainLampLock>},
    {SHOPGOODS,          build<TerrainGoods>},
    {SHIBAN,             build<TerrainShiBan>},
    {SHAOLEIJITAN,       build<TerrainSaoLei>},
    {luanpan_Award,      build<TerrainLuanpanAwards>},
    {XixueAndTreePeople, build<TerrainXixueAndTreePepole>},
    {Mogu_Goods,         build<TerrainMogu>},
    {Yao_Water,          build<TerrainYaoWater>},
    {Close_Monkey,       build<TerrainMonkey>},
    {BOARD,              build<TerrainCommandBoard>},
    {Gate_Reward,        build<TerrainGateReward>},
    {Dorp_Goods,         build<TerrainDropBox>},
};
// clang-format on

}  // namespace

// The look is added here and not in a constructor, because addCurEffect is virtual: called from
// the base constructor, it would not reach the override of the derived class.
NodePtr<TerrainElement> makeElement(TerrainCell& tc, Row<MazeElementRow> conf) {
  // The row's number is cast to the enum before the search. A row of type BOMB finds its entry and
  // becomes a TerrainBomb; for an unlisted number own is the end of the table and must not be
  // dereferenced.
  const auto own =
      std::ranges::find(CustomClses, MazeElementCustomType(conf->sorttype), &ElementClass::sorttype);
  const bool isPlain = own == std::end(CustomClses);
  // conf is copied into the build function, not moved, as picID is still read from it below.
  NodePtr<TerrainElement> element = isPlain ? build<TerrainElement>(tc, conf) : own->build(tc, conf);
  // Only a plain object can show a picture. A listed class goes through its own addCurEffect even
  // if its row has a picID, since that override may also arm it.
  if (isPlain && conf->picID != 0)
    addPicture(*element, conf->picID);
  else
    element->addCurEffect();
  return element;
}

}  // namespace app
