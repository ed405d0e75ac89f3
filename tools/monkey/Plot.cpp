/*
 * Sets up what a seed's player starts with and draws what the server does to him later. The seed
 * picks a row of the table, the server obeys the row's orders before the login, and the row's
 * habits weigh on the orders drawn during play. Chance comes only from the dice handed in, so
 * equal rolls over equal sheets give equal orders. Apart from this, a newer version can be laid
 * out for the device to find at its start.
 */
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

using enum HubPlace;

/// Seeds take these in turn. The later ones lead to the screens and payments that chance seldom finds.
const Plot kPlots[] = {
    {"baihe", {"gold 900000", "gems 90000"}},
    {"linhai", {}},
    {"baihe", {"run 12"}},
    {"newcomer", {}},
    {"linhai", {"progress 25", "gold 900000", "gems 90000", "privilege 8", "privilege 9", "idle 300"}},
    {"yunqi", {}},
    {"baihe", {"suitors 6", "item 80 20"}},
    {"baihe", {"depart 20"}},
    {"baihe", {"run 301", "card 301 1"}},
    {"baihe", {"fullhall", "monthcard 2", "draws 30", "chest 3", "lesson 3", "topup"}},
    {"linhai", {"fullhall", "children 3"}},
    {"newcomer", {"found", "progress 12", "gold 50000"}},
    {"linhai", {"run 4", "supplies"}},
    {"linhai", {"item 9 2", "run 12", "room 122", "hp 1", "shield 0"}, {}, {"hp 1"}},
    {"baihe", {"score 1300", "tower 17", "bloodline 3 1 200"}},
    {"baihe",
     {"gold 900000", "piece 21142 12", "piece 21142 12", "piece 21142 12"},
     Warehouse,
     {"piece 21142 12"}},
    {"baihe",
     {"gold 900000", "profession 1 0 900", "profession 2 1 900", "profession 3 2 900"},
     Professions,
     {},
     {"jiesuo", "jinjie"}},
    {"baihe",
     {"gold 900000", "item 1401 99", "item 1402 99", "item 1403 99", "item 26 9"},
     Arena,
     {"arena 2"}},
    {"baihe",
     {"gold 900000", "item 7 99", "guardian 1 1 900", "guardian 2 1 900"},
     FamilyHall,
     {},
     {"shengji"}},
    {"baihe", {"gems 90000", "stamina -999"}, AdventureTab, {"stamina -999", "idle 300", "chest 12"}},
    {"baihe", {"run 301 7 5", "floor"}},
    {"baihe",
     {"run 4", "floor", "monster 4 17 3000", "card 210 1", "card 301 2", "card 210 3", "card 302 4"},
     {},
     {"energy 3", "hp 999"}},
    {"baihe",
     {"stock 40", "piece 21142 1", "run 12", "floor", "element 503 17", "element 503 21", "element 351 23"},
     {},
     {"piece 21142 1", "element 503 17", "element 351 21", "element 811 17", "cut"}},
    {"baihe", {"gold 900000", "run 12", "room 102"}, {}, {"room 102", "element 352 17", "element 754 21"}},
    {"baihe", {"gold 900000", "run 12", "room 107"}, {}, {"room 106", "room 107", "room 117"}},
    {"baihe",
     {"run 12", "room 120", "parcel"},
     {},
     {"room 109", "room 119", "room 120", "room 126", "room 141"}},
    {"baihe", {"run 12", "room 122", "hp 1", "shield 0"}},
    {"linhai", {"arena 9", "progress 25"}, Arena},
    {"linhai", {"gems 90000", "stamina -999"}, AdventureTab, {"stamina -999"}, {"jia_1", "baoshi2_0"}},
    {"baihe", {"run 12", "room 131"}, {}, {"room 120", "room 130"}},
    {"newcomer", {}},
    {"baihe", {"gold 900000", "gems 90000"}, GemShop, {}, {"shuaxinb", "goumai"}},
    {"baihe", {"fullhall"}, HallRoster, {"fullhall"}, {"kaichu"}},
    {"linhai", {}, FamilyPage, {}, {"biaoqian2", "quedin"}},
    {"linhai", {"gems 90000", "progress 25"}, AdventureTab, {"nextday"}, {"kuaisu", "/lingqu", "Button_18"}},
    {"linhai", {"chest 7", "chest 8"}, AdventureTab, {"chest 7", "chest 8"}, {"biaoji7", "biaoji8"}},
    {"baihe", {"lesson 1", "lesson 2"}, TrainingCamp, {"stamina 30"}},
    {"baihe",
     {"suitors 6", "item 80 99", "item 1303 99", "item 1304 99", "gems 90000"},
     HeroSheet,
     {"suitors 6", "cut"},
     {"zhaohuan", "zhaohuan1", "shuaxin", "biaobai", "jinru", "zisijieshaoUI/xuanze"}},
    {"baihe",
     {"gold 900000", "piece 21142 1", "item 1102 99", "item 1103 99", "item 1104 99"},
     Warehouse,
     {"piece 21142 1"},
     {"xilian", "juexing", "qianghuab"}},
    {"baihe", {"gems 90000"}, BuyGold},
    {"linhai",
     {"progress 25", "arena 99", "formation 2 1", "formation 3 1", "formation 4 1"},
     Arena,
     {},
     {"tiaozhan", "tiaozhan1", "xuanz", "zhenxing2UI/xuanze", "yuanlaohui8UI/kaishi"}},
};

// Drawn before `anyOrder` asks where the player is, so an entry here must suit the hub and a run
// alike.
constexpr std::string_view kAnywhere[] = {"gold 5000",  "gems 500",  "item 1201 5",    "exp 300",
                                          "mail hello", "say hello", "announce hello", "task 3003 5"};
constexpr std::string_view kInHub[] = {"nextday",  "levelup",   "attach 1201 5 2 60", "stamina 30",
                                       "refill",   "points 20", "achievement 2 100",  "bloodline 3 1 20",
                                       "idle 300", "score 1300"};
constexpr std::string_view kInRun[] = {"crystals 50", "heroexp 50", "parcel", "hp 1", "energy 3", "supplies"};
constexpr int kNearHero[] = {16, 17, 18, 21, 23};

/// Each kind of object is as likely as any other, however many rows it has.
int anyElement(const Config& sheets, Dice& dice) {
  // Grouping by `sorttype` comes first, then one roll for the kind and one pick within it. With
  // one kind of a single row and another of 99, the single row comes up half the time, not once in
  // a hundred. The sheet must have at least one row, or there is no kind to roll for.
  std::map<int, std::vector<int>> byKind;
  for (const MazeElementRow& row : sheets.rows<MazeElementRow>()) byKind[row.sorttype].push_back(row.ID);
  return dice.pick(std::next(byKind.begin(), dice.roll(0, int(byKind.size()) - 1))->second);
}

}  // namespace

const Plot& plotOf(uint32_t seed) {
  // Seed 0 takes the first row, and a seed equal to the number of rows takes it again. Adding or
  // moving rows therefore changes what a known seed plays.
  return kPlots[seed % std::size(kPlots)];
}

Credentials prepareAccount(practice::Server& server, const Plot& plot, Dice& dice) {
  // No client is connected yet, so what the server sends meanwhile goes to a callback that drops
  // it.
  const practice::Player& player = server.admit(plot.account, [](int, std::string_view) {});
  // Name and password are copied here, so the result does not depend on `player` once the server
  // is closed.
  const Credentials credentials{plot.account, player.account->password};
  for (const std::string& order : plot.orders) {
    // The roll is added as a last argument: with a roll of 4821, "run 12" is obeyed as "run 12
    // 4821". Orders are obeyed as listed, which is why a row names its run before the rooms and
    // cards that belong in it.
    const bool startsRun = order.starts_with("run") || order.starts_with("depart");
    server.obey(startsRun ? concat(order, " ", dice.roll(1, 100000)) : order);
  }
  server.close();
  return credentials;
}

void offerUpdate(WebServer& web) {
  // Both versions share one text and differ in the number alone. The list of files is empty, so
  // the update names nothing to fetch.
  const auto manifest = [&](std::string_view version) {
    return concat(R"({"version": ")", version, R"(", "url": ")", web.url(), R"(", "files": {}})");
  };
  // The folder has to exist first, since an output stream does not create it and would fail
  // without a word. The name is joined on without a separator, so `writableFolder()` must end in
  // one.
  std::filesystem::create_directories(files.writableFolder() + "vostrel");
  // The device holds 1.0 while both published manifests say 2.0, and that gap is what makes the
  // update appear.
  std::ofstream(files.writableFolder() + "vostrel/project.manifest") << manifest("1.0");
  for (const auto name : {"version.manifest", "project.manifest"}) web.publish(name, manifest("2.0"));
}

std::string anyOrder(const practice::Server& server, const Plot& plot, bool inRun, Dice& dice) {
  // The two flags differ in just the wanted cases: in the hub with a haunt, or in a run without
  // one. A plot that haunts the Arena thus gets its habit "arena 2" in the hub, and in a run falls
  // through to the general lists.
  if (!plot.habits.empty() && inRun != plot.haunt.has_value() && dice.chance(70))
    return dice.pick(plot.habits);
  // Each roll below is reached only if those above it failed. Read as percentages and without
  // habits, a run gets 30 from this list, 24.5 from `kInRun`, and 22.75 each for a room and an
  // element.
  if (dice.chance(30)) return std::string(dice.pick(kAnywhere));
  if (!inRun) return std::string(dice.pick(kInHub));
  if (dice.chance(35)) return std::string(dice.pick(kInRun));
  if (dice.chance(50)) return concat("room ", int(dice.pick(server.sheets.rows<MazeMapRow>()).ID));
  return concat("element ", anyElement(server.sheets, dice), " ", dice.pick(kNearHero));
}

bool resendsRoom(std::string_view order) {
  constexpr std::string_view kOrders[] = {"room", "element", "energy", "hp", "heroexp"};
  // Only the whole first word counts: "hp 1" is cut to "hp" and matches, "parcel" does not.
  // Without a blank, `find` gives `npos` and the order is compared uncut.
  return std::ranges::count(kOrders, order.substr(0, order.find(' '))) > 0;
}

}  // namespace monkey
