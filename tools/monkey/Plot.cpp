#include "tools/monkey/Plot.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <vector>

#include "app/Common/Config/MapTables.h"
#include "platform/base/Concat.h"
#include "platform/files/Files.h"
#include "practice/Server.h"
#include "tools/session/WebServer.h"

namespace monkey {

using namespace app;
using practice::run::Dice;

namespace {

/// Seeds take these in turn. A run order gets a seed of its own.
const struct {
  std::string account;
  std::vector<std::string> orders;
} kStarts[] = {
    {"baihe", {"gold 900000", "gems 90000"}},
    {"linhai", {}},
    {"baihe", {"run 12"}},
    {"newcomer", {}},
    {"linhai", {"progress 25", "gold 900000", "gems 90000", "privilege 8", "privilege 9", "idle 300"}},
    {"yunqi", {}},
    {"baihe", {"suitors 6"}},
    {"baihe", {"depart 20"}},
    {"baihe", {"run 301", "card 301 1"}},
    {"baihe", {"fullhall", "monthcard 2", "draws 30", "chest 3", "lesson 3", "topup"}},
    {"linhai", {"fullhall", "children 3"}},
    {"newcomer", {"found", "progress 12", "gold 50000"}},
    {"linhai", {"run 4", "supplies"}},
    {"linhai", {"run 12", "hp 1", "shield 0"}},
    {"baihe", {"score 1300", "arena 9", "tower 17", "bloodline 3 1 200"}},
    {"baihe", {"piece 21142 12", "piece 21142 12", "piece 21142 12", "profession 1 5 400", "arena 0"}},
    {"baihe", {"run 301 7 5"}},
    {"baihe", {"run 4", "card 210 1", "card 210 2", "element 351 17", "energy 3"}},
    {"newcomer", {}},
};

constexpr std::string_view kAnywhere[] = {"gold 5000",  "gems 500",  "item 1201 5",    "exp 300",
                                          "mail hello", "say hello", "announce hello", "task 3003 5"};
constexpr std::string_view kInHub[] = {"nextday",  "levelup",   "attach 1201 5 2 60", "stamina 30",
                                       "refill",   "points 20", "achievement 2 100",  "bloodline 3 1 20",
                                       "idle 300", "score 1300"};
constexpr std::string_view kInRun[] = {"crystals 50", "heroexp 50", "parcel", "hp 1", "energy 3", "supplies"};
constexpr int kNearHero[] = {16, 17, 18, 21, 23};

/// Each kind of object is as likely as any other, however many rows it has.
int anyElement(const Config& sheets, Dice& dice) {
  std::map<int, std::vector<int>> byKind;
  for (const MazeElementRow& row : sheets.rows<MazeElementRow>()) byKind[row.sorttype].push_back(row.ID);
  return dice.pick(std::next(byKind.begin(), dice.roll(0, int(byKind.size()) - 1))->second);
}

}  // namespace

Credentials prepareAccount(practice::Server& server, uint32_t seed, Dice& dice) {
  const auto& start = kStarts[seed % std::size(kStarts)];
  const practice::Player& player = server.admit(start.account, [](int, std::string_view) {});
  const Credentials credentials{start.account, player.account->password};
  for (const std::string& order : start.orders) {
    const bool startsRun = order.starts_with("run") || order.starts_with("depart");
    server.obey(startsRun ? concat(order, " ", dice.roll(1, 100000)) : order);
  }
  server.close();
  return credentials;
}

void offerUpdate(WebServer& web) {
  const auto manifest = [&](std::string_view version) {
    return concat(R"({"version": ")", version, R"(", "url": ")", web.url(), R"(", "files": {}})");
  };
  std::filesystem::create_directories(files.writableFolder() + "vostrel");
  std::ofstream(files.writableFolder() + "vostrel/project.manifest") << manifest("1.0");
  for (const auto name : {"version.manifest", "project.manifest"}) web.publish(name, manifest("2.0"));
}

std::string anyOrder(const practice::Server& server, bool inRun, Dice& dice) {
  if (dice.chance(30)) return std::string(dice.pick(kAnywhere));
  if (!inRun) return std::string(dice.pick(kInHub));
  if (dice.chance(35)) return std::string(dice.pick(kInRun));
  if (dice.chance(50)) return concat("room ", int(dice.pick(server.sheets.rows<MazeMapRow>()).ID));
  return concat("element ", anyElement(server.sheets, dice), " ", dice.pick(kNearHero));
}

bool resendsRoom(std::string_view order) {
  return order.starts_with("room") || order.starts_with("element");
}

}  // namespace monkey
