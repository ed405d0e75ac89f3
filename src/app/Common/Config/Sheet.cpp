/*
 * Fixes the order in which the data sheets are read and turns the JSON text of each into typed
 * rows. `allSheets` gathers the sheets of all groups and sorts them by `kLoadOrder`; `Sheet::load`
 * then goes through `store_`, which for a sheet with a row type ends in `fill`. A conversion that
 * looks into another sheet needs that one stored earlier, so the place of a name in `kLoadOrder`
 * matters.
 */
#include "app/Common/Config/Sheet.h"

#include <algorithm>
#include <iterator>
#include <span>

#include "app/Common/Config/Config.h"
#include "platform/base/Concat.h"
#include "platform/base/Log.h"

namespace app {

// Sheets whose rows are named or read by others while those are converted come before them: the texts and
// pictures first, the steps of a task before the task.
constexpr std::string_view kLoadOrder[] = {
    "image",        "netlanguage",     "zhiye",
    "username",     "duihua",          "set",
    "heroname",     "biaoqing",        "huizhang",
    "jiaoxue",      "jiaoxue2",        "main",
    "buff",         "jianzhu",         "item",
    "stunt",        "equipment",       "mofashuxing",
    "tianfu",       "jiangli2",        "equpower",
    "mazesoil",     "mazeelement",     "mazetaskstep",
    "mazetask",     "mazemap",         "map",
    "zhangjie",     "shangdianwupin",  "xuemaicitiao",
    "zhenxing",     "skill",           "kapaishuoming",
    "xingxiang",    "qualification",   "quality",
    "recruit",      "tushuguan",       "chengzhang",
    "kuaisuguaji",  "model",           "hero",
    "tili",         "dengmi",          "mapmoban",
    "mapxunlian",   "haogan",          "chushen",
    "zhiyezj",      "zjdengji",        "pinzhidangwei",
    "chuangjian",   "chengjiu",        "roomxuanxiang",
    "chouka",       "monster",         "department",
    "techlevel",    "sound",           "mapstyle",
    "tianfusuo",    "question",        "answer",
    "jinengku",     "jinengku2",       "equexp",
    "zhuanjing",    "muzhiming",       "touxiangduiying",
    "skillbuff",    "shibandrop",      "drop",
    "tiaojian",     "jiangli",         "skillzudui",
    "skilldongzuo", "wuqidongzuo",     "zhuanpan",
    "shangdian2",   "shangdian",       "shendian",
    "task",         "zhiyechengzhang", "bianjie",
    "shouhu",       "jifen",           "jifentequan",
    "jiazu",        "yongzhe",         "tequan",
    "jiesuo",       "hecheng",         "yueka",
    "qiandao",
};
// Counts the names in the load order, not the sheets found for them: a name without a sheet still
// counts.
const int Config::maxIndex = int(std::size(kLoadOrder));

const std::vector<Sheet>& allSheets() {
  static const std::vector<Sheet> inOrder = [] {
    std::vector<Sheet> known;
    for (auto group : {textSheets, itemSheets, mapSheets, skillSheets, heroSheets, hubSheets, unreadSheets}) {
      for (const Sheet& sheet : group()) known.push_back(sheet);
    }
    std::vector<Sheet> sheets;
    // The names form the outer loop, so they alone decide the order. A name listed twice would add
    // its sheet twice; one without a sheet adds nothing.
    for (const std::string_view name : kLoadOrder) {
      for (const Sheet& sheet : known) {
        if (sheet.name == name) sheets.push_back(sheet);
      }
    }
    for (const Sheet& sheet : known) {
      if (!std::ranges::count(kLoadOrder, sheet.name))
        print(concat("config: the sheet ", sheet.name, " is never loaded; kLoadOrder lacks it"));
    }
    return sheets;
  }();
  return inOrder;
}

// "skill" gives `skill_Sheet1.json`, but "model" gives `model_Model.json`. `name` is only a view,
// so its text must outlive the sheet.
Sheet::Sheet(std::string_view name, std::vector<Column> columns)
    : name(name),
      file(std::string(name) + (name == "model" ? "_Model.json" : "_Sheet1.json")),
      columns(std::move(columns)) {}

Sheet Sheet::unread(std::string_view name) {
  Sheet sheet(name, {});
  sheet.store_ = [](const Sheet&, std::string text, const Config&, Tables&) {
    JsonRows rows(text);
    // Goes through every cell although none is kept, so that a broken file still makes the load
    // fail.
    while (rows.nextRow()) {
      while (rows.nextCell()) continue;
    }
    return !rows.areBroken();
  };
  return sheet;
}

// Columns of one name must stand side by side in the list: the run ends at the first other name,
// and a later entry would never be filled. An unlisted name gives an empty span.
std::span<const Column> Sheet::columnsNamed(std::string_view name) const {
  const auto isNamed = [name](const Column& column) { return column.name == name; };
  const auto first = std::find_if(columns.begin(), columns.end(), isNamed);
  return {first, std::find_if_not(first, columns.end(), isNamed)};
}

size_t Sheet::fill(JsonRows& json, Span rows, RowIndex& index, const Config& config) const {
  std::vector<std::span<const Column>> found;
  found.reserve(columns.size());
  size_t position = 0;
  for (; json.nextRow(); ++position) {
    char* const row = rows.first + position * rows.size;
    while (json.nextCell()) {
      // Relies on the parser numbering the column names from 0 as they first appear, so each name
      // is looked up once and not for every cell.
      if (json.column() == found.size()) found.push_back(columnsNamed(json.name()));
      for (const Column& column : found[json.column()]) {
        if (column.fill) column.fill(json.cell(), row + column.offset, column.position, config);
      }
    }
    // A row without an id keeps its place but stays out of the index: of three rows whose second
    // has none, positions 0 and 2 are added and 3 is returned.
    const Whole id = *reinterpret_cast<const Whole*>(row + id_);
    if (id.present()) index.add(id, position);
  }
  return position;
}

}  // namespace app
