#include "app/Common/Config/Sheet.h"

#include <algorithm>
#include <iterator>
#include <span>

#include "app/Common/Config/Config.h"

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
static_assert(std::size(kLoadOrder) == Config::maxIndex);

namespace {

/// Finds the columns of a sheet's cells. Most rows have the same cells in the same order, so after one cell
/// nearly always comes the one that followed it last time.
class ColumnOrder {
 public:
  explicit ColumnOrder(const std::vector<Column>& columns) : columns_(columns) { seen_.push_back({}); }

  void startRow() { last_ = kStart; }
  /// All columns of that name, which may be none.
  std::span<const Column> find(std::string_view name) {
    size_t next = seen_[last_].follower;
    if (seen_[next].name != name) next = seen_[last_].follower = search(name);
    last_ = next;
    return seen_[next].columns;
  }

 private:
  static constexpr size_t kStart = 0;
  struct Seen {
    std::string_view name;
    std::span<const Column> columns;
    size_t follower = kStart;
  };

  size_t search(std::string_view name) {
    for (size_t place = kStart + 1; place < seen_.size(); ++place) {
      if (seen_[place].name == name) return place;
    }
    const auto named = [name](const Column& column) { return column.name == name; };
    const auto first = std::find_if(columns_.begin(), columns_.end(), named);
    const auto end = std::find_if_not(first, columns_.end(), named);
    seen_.push_back({name, {first, end}});
    return seen_.size() - 1;
  }

  const std::vector<Column>& columns_;
  std::vector<Seen> seen_;
  size_t last_ = kStart;
};

}  // namespace

const std::vector<Sheet>& allSheets() {
  static const std::vector<Sheet> inOrder = [] {
    std::vector<Sheet> known;
    for (auto group : {textSheets, itemSheets, mapSheets, skillSheets, heroSheets, hubSheets, unreadSheets}) {
      for (const Sheet& sheet : group()) known.push_back(sheet);
    }
    std::vector<Sheet> sheets;
    for (const std::string_view name : kLoadOrder) {
      for (const Sheet& sheet : known) {
        if (sheet.name == name) sheets.push_back(sheet);
      }
    }
    return sheets;
  }();
  return inOrder;
}

Sheet::Sheet(std::string_view name, std::vector<Column> columns)
    : name(name),
      file(std::string(name) + (name == "model" ? "_Model.json" : "_Sheet1.json")),
      columns(std::move(columns)) {}

Sheet Sheet::unread(std::string_view name, std::vector<Column> references) {
  Sheet sheet(name, std::move(references));
  sheet.store_ = [](const Sheet&, const Json& json, const Config&, Tables&) {
    for (const auto& [none, row] : json) {
      if (!row.isObject()) return false;
    }
    return true;
  };
  return sheet;
}

bool Sheet::fill(const Json& json, Span rows, RowIndex& index, const Config& config) const {
  ColumnOrder order(columns);
  index.reserve(json.size());
  size_t position = 0;
  for (const auto& [none, cells] : json) {
    if (!cells.isObject()) return false;
    char* const row = rows.first + position * rows.size;
    order.startRow();
    for (const auto& [name, cell] : cells) {
      if (!cell.isNumber() && !cell.isText()) continue;
      for (const Column& column : order.find(name)) {
        if (column.fill) column.fill(cell, row + column.offset, column.position, config);
      }
    }
    const Whole id = *reinterpret_cast<const Whole*>(row + id_);
    if (id.present()) index.add(id, position);
    ++position;
  }
  return true;
}

std::vector<Sheet> unreadSheets() {
  return {Sheet::unread("mazesoil"),
          Sheet::unread("mazetask", {{"stepID", nullptr, 0, 0, Ids::All, "mazetaskstep"}}),
          Sheet::unread("qualification"),
          Sheet::unread("quality"),
          Sheet::unread("recruit"),
          Sheet::unread("zhiyezj"),
          Sheet::unread("zjdengji"),
          Sheet::unread("department"),
          Sheet::unread("techlevel"),
          Sheet::unread("tianfusuo"),
          Sheet::unread("touxiangduiying"),
          Sheet::unread("shibandrop"),
          Sheet::unread("wuqidongzuo"),
          Sheet::unread("shangdian2")};
}

}  // namespace app
