/*
 * Describes the sheets behind the mazes: gates, chapters, floors, rooms, the elements in them and
 * the training maps. The descriptions link the sheets by id, a gate pointing to its chapter, its
 * map style and its floors. Some columns refer to different sheets from row to row, and the
 * conditions at the top decide that from other cells of the row. mapSheets() returns the
 * descriptions, and the last two functions collect ids from the rows of a Config.
 */
#include "app/Common/Config/MapTables.h"

#include "app/Common/Config/Conversions.h"

namespace app {
namespace {

using namespace conversion;

// The type is a template argument and not a parameter, so each use is a function that takes only
// the row, the form in which a column accepts its condition.
template <MazeElementType type>
bool isElement(const Json& element) {
  return code(element, "type") == int(type);
}

/// Room style 1 is no picture of its own, but the plain floor of the map style.
bool hasOwnFloor(const Json& room) {
  // A room with a boss counts whatever its style is. With elementBOSS 0, style 1 gives false and
  // style 2 true; with a boss set, style 1 gives true as well.
  return code(room, "elementBOSS") != 0 || code(room, "styleID") > 1;
}

// clang-format off
Sheet elements() {
  using R = MazeElementRow;
  // What typelinke refers to depends on the element's type, hence its three lines: monsters,
  // items, or for a shape change either another element or a monster. Only the first line names a
  // member, linkIds; the other two just say where the ids belong. effectID is also read twice,
  // once as an effect and once in pieces for eEffNames.
  return Sheet::of<R>("mazeelement", &R::ID, {
    {"ID",            number(&R::ID)},
    {"name",          text(&R::name)},
    {"type",          numbers(&R::types)},
    {"sorttype",      number(&R::sorttype)},
    {"functype",      number(&R::functype),        "image"},
    {"typelinke",     numbers(&R::linkIds),        {"monster", isElement<MazeElementType::MONSTER>}},
    {"typelinke",     Ids::All,                    {"item", isElement<MazeElementType::ITEM>}},
    {"typelinke",     Ids::All,                    {"mazeelement|monster", isElement<MazeElementType::SHAPE_CHANGE>}},
    {"netlanguageID", numbers(&R::eventShuomings), "netlanguage"},
    {"Devour",        secondId(&R::DevourImgId),   "image"},
    {"layer",         number(&R::layer)},
    {"picID",         number(&R::picID),           "image"},
    {"fugai",         number(&R::fugai)},
    {"Scale",         number(&R::Scale)},
    {"effectID",      effect(&R::eEff)},
    {"effectID",      pieces(&R::eEffNames)},
    {"soilDropE",     effect(&R::dropE)},
  });
}

Sheet rooms() {
  using R = MazeMapRow;
  // styleID is stored in the row either way; the condition only concerns whether it refers to an
  // image. Without it, the plain style 1 would be taken for the id of a picture. The text id may
  // belong to netlanguage or to question.
  return Sheet::of<R>("mazemap", &R::ID, {
    {"ID",            number(&R::ID)},
    {"name",          text(&R::name)},
    {"shuoming",      text(&R::shuoming)},
    {"leixing",       number(&R::leixing)},
    {"leixing1",      number(&R::leixing1)},
    {"elementBOSS",   number(&R::elementBOSS)},
    {"styleID",       number(&R::styleID),       {"image", hasOwnFloor}},
    {"netlanguageID", number(&R::netlanguageID), "netlanguage|question"},
  });
}

Sheet gates() {
  using R = MapRow;
  // zhangjieID is the way back from a gate to its chapter, and getMazeMapGuans relies on it.
  // cengID lists the floors as ids of mapmoban, so several gates can name the same floor.
  return Sheet::of<R>("map", &R::ID, {
    {"ID",         number(&R::ID)},
    {"name",       text(&R::name)},
    {"zhangjieID", number(&R::zhangjieID), "zhangjie"},
    {"styleID",    number(&R::styleID),    "mapstyle"},
    {"kaiqi",      number(&R::kaiqi)},
    {"cengshu",    number(&R::cengshu)},
    {"cengshu1",   number(&R::cengshu1)},
    {"leixing",    number(&R::leixing)},
    {"jinbi",      number(&R::jinbi)},
    {"exp1",       number(&R::exp1)},
    {"cengID",     numbers(&R::cengIDs),   "mapmoban"},
  });
}

Sheet chapters() {
  using R = CapterRow;
  // The three item columns are read with count() and not reward(), as each fills a single member:
  // money, matnum and expNum. Their ids still refer to item.
  return Sheet::of<R>("zhangjie", &R::id, {
    {"id",            number(&R::id)},
    {"name",          text(&R::name)},
    {"lujing",        text(&R::lujing)},
    {"netlanguageID", number(&R::netlanguageID), "netlanguage"},
    {"sound",         number(&R::sound),         "sound"},
    {"guanqia",       number(&R::guanqia)},
    {"itemID1",       count(&R::money),          "item"},
    {"itemID2",       count(&R::matnum),         "item"},
    {"itemID3",       count(&R::expNum),         "item"},
    {"time",          number(&R::time)},
    {"time1",         number(&R::time1)},
    {"max",           number(&R::max)},
  });
}

Sheet floors() {
  using R = LayerRow;
  // These rows are what cengID of a gate points to; jiangli is a list of rewards, hence rewards()
  // and not reward().
  return Sheet::of<R>("mapmoban", &R::ID, {
    {"ID",         number(&R::ID)},
    {"nanduxishu", number(&R::nanduxishu)},
    {"jiangli2",   number(&R::jiangli2)},
    {"jilu",       number(&R::jilu)},
    {"jiangli",    rewards(&R::rewardItem), "item"},
  });
}

Sheet trainingMaps() {
  using R = MapTrainRow;
  // A training map is a sheet of its own, with ids apart from those of the gates; mapID is the
  // link to a gate. The skill and the weapon are given by id as well, in skill and equipment.
  return Sheet::of<R>("mapxunlian", &R::ID, {
    {"ID",            number(&R::ID)},
    {"name",          text(&R::name)},
    {"netlanguageID", localized(&R::miaoshu)},
    {"xianshi",       text(&R::xianshi)},
    {"mapID",         number(&R::mapID),     "map"},
    {"tupian",        text(&R::tupian)},
    {"pugong",        number(&R::pugong),    "skill"},
    {"morenwuqi",     number(&R::morenwuqi), "equipment"},
    {"wuqileixing",   number(&R::wuqileixing)},
    {"nanduxishu",    number(&R::nanduxishu)},
  });
}

Sheet mapStyles() {
  using R = MapStyleRow;
  return Sheet::of<R>("mapstyle", &R::ID, {
    {"ID",          number(&R::ID)},
    {"ground",      number(&R::ground),    "image"},
    {"imageID",     number(&R::imageID),   "image"},
    {"suofang",     number(&R::suofang)},
    {"zhangai",     numbers(&R::zhangais), "image"},
    {"coverEffect", numbers(&R::coverE),   "image"},
  });
}

Sheet temples() {
  using R = ShendianRow;
  // The ids in buffID belong to skillbuff, which is a different sheet from buff.
  return Sheet::of<R>("shendian", &R::ID, {
    {"ID",            number(&R::ID)},
    {"jiangli4",      number(&R::jiangli4)},
    {"xiaohao",       number(&R::xiaohao)},
    {"netlanguageID", number(&R::netlanguageID), "netlanguage"},
    {"buffID",        numbers(&R::buffT),        "skillbuff"},
    {"jiacheng",      numbers(&R::jiaChengT)},
  });
}

Sheet spiritWheels() {
  using R = RoundPanelRow;
  return Sheet::of<R>("zhuanpan", &R::ID, {
    {"ID",       number(&R::ID)},
    {"jiangli1", count(&R::rewardMoney), "item"},
  });
}

Sheet roomOptions() {
  using R = RoomXuanxiangRow;
  // The similar names differ in kind: shuzhi2 is the id of a maze element, while shuzhi is a list
  // of plain numbers that refers to no sheet.
  return Sheet::of<R>("roomxuanxiang", &R::ID, {
    {"ID",      number(&R::ID)},
    {"shuzhi2", number(&R::shuzhi2), "mazeelement"},
    {"shuzhi",  numbers(&R::huafeiVals)},
  });
}

Sheet taskSteps() {
  using R = MazeTaskStepRow;
  return Sheet::of<R>("mazetaskstep", &R::ID, {
    {"ID", number(&R::ID)},
  });
}

// clang-format on

}  // namespace

// The list is the only way out for the descriptions above, which are local to this file; one that
// is left out here is not handed on.
std::vector<Sheet> mapSheets() {
  return {elements(),  rooms(),   gates(),        chapters(),    floors(),   trainingMaps(),
          mapStyles(), temples(), spiritWheels(), roomOptions(), taskSteps()};
}

// A chapter row does not list its gates, so this goes through the whole map sheet and keeps those
// that name the chapter. The ids come in the order of the rows, unsorted. If gates 101 and 102
// name chapter 1 and 201 names chapter 2, chapter 1 gives 101 and 102, and chapter 3 an empty
// list.
std::vector<int> getMazeMapGuans(const Config& sheets, int chapter) {
  std::vector<int> gates;
  for (const auto& row : sheets.rows<MapRow>()) {
    if (row.zhangjieID == chapter) gates.push_back(row.ID);
  }
  return gates;
}

// Returns the ids and not their count, since they need not run from 1; the order is that of the
// rows, and an empty sheet gives an empty list.
std::vector<int> getAllTrainMapIDs(const Config& sheets) {
  std::vector<int> maps;
  for (const auto& row : sheets.rows<MapTrainRow>()) maps.push_back(row.ID);
  return maps;
}

}  // namespace app
