#include "app/Common/Config/Sheet.h"

#include <iterator>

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

const std::vector<Sheet>& allSheets() {
  static const std::vector<Sheet> inOrder = [] {
    std::vector<Sheet> known;
    for (auto group : {textSheets, itemSheets, mapSheets, skillSheets, heroSheets, hubSheets, unreadSheets}) {
      for (Sheet& sheet : group()) known.push_back(std::move(sheet));
    }
    std::vector<Sheet> sheets;
    for (const std::string_view name : kLoadOrder) {
      for (Sheet& sheet : known) {
        if (sheet.name == name) sheets.push_back(std::move(sheet));
      }
    }
    return sheets;
  }();
  return inOrder;
}

Sheet::Sheet(std::string_view name) : name(name) {
  file = std::string(name) + (name == "model" ? "_Model.json" : "_Sheet1.json");
}

Sheet Sheet::unread(std::string_view name, std::vector<ColumnInfo> references) {
  Sheet sheet(name);
  sheet.columns = std::move(references);
  sheet.load = [](const Json& json, const Config&, Tables&) {
    for (const auto& [none, row] : json) {
      if (!row.isObject()) return false;
    }
    return json.isList();
  };
  return sheet;
}

std::vector<Sheet> unreadSheets() {
  return {Sheet::unread("mazesoil"),        Sheet::unread("mazetask", {{"stepID", Ids::All, "mazetaskstep"}}),
          Sheet::unread("qualification"),   Sheet::unread("quality"),
          Sheet::unread("recruit"),         Sheet::unread("zhiyezj"),
          Sheet::unread("zjdengji"),        Sheet::unread("department"),
          Sheet::unread("techlevel"),       Sheet::unread("tianfusuo"),
          Sheet::unread("touxiangduiying"), Sheet::unread("shibandrop"),
          Sheet::unread("wuqidongzuo"),     Sheet::unread("shangdian2")};
}

const ColumnOrder::Place& ColumnOrder::find(std::string_view name) {
  for (size_t i = 0; i < seen_.size(); ++i) {
    const size_t candidate = next_ + i < seen_.size() ? next_ + i : next_ + i - seen_.size();
    if (seen_[candidate].name != name) continue;
    next_ = candidate + 1;
    return seen_[candidate];
  }
  Place place{name};
  while (place.first < columns_.size() && columns_[place.first] != name) ++place.first;
  while (place.first + place.count < columns_.size() && columns_[place.first + place.count] == name)
    ++place.count;
  seen_.push_back(place);
  next_ = seen_.size();
  return seen_.back();
}

}  // namespace app
