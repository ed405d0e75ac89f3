/*
 * Chooses the rooms of a run and reads how hard its layers are. planRoute settles the whole list
 * of stops at the start, from a fixed route or by drawStop with the run's dice; the other
 * functions look up the current layer, or the next stop for doorOf. The mode decides which table
 * run.mapID belongs to: MapTrainRow in training, otherwise MapRow, where the id must have a row.
 */
#include "practice/run/rules/Route.h"

#include "app/Common/Constants/Battle.h"

namespace practice::run {

namespace {

// The map's id is added to it: training map 3 leads to room 203.
constexpr int kFirstTrainingRoom = 200;
constexpr int kEliteLair = 103;
constexpr int kLampRoom = 106;  ///< the only event that ends with a reward

// The values count up from 801, so Shield is 802 and Equipment 805; inserting a name would shift
// those after it.
enum Prize { Life = 801, Shield, Gold, Gems, Equipment, BattleCard = 811, Chest = ElementId::ClearChest };

/// The gates that teach the game.
const std::map<int, std::vector<Stop>> kFixedRoutes = {
    {STUDY_GATE_ID, {{31}, {32}, {33}, {34}}},
    {1, {{36, Gold}, {38, Chest}, {39, Equipment}}},
    {2, {{41, Gold}, {42, Life}, {43, BattleCard}, {44, Chest}}},
    {3, {{46, Shield}, {47, Gems}, {48, Equipment}}}};
/// The last room of a gate that has a boss. That of gate 5 is meant to be the end of most founders.
const std::map<int, int> kBossRooms = {{5, 305},  {10, 301},  {18, 302},  {20, 303},
                                       {25, 304}, {301, 301}, {302, 302}, {303, 304}};

// Repeats weight the draw: 101 holds three of the eight places.
constexpr int kPlainFights[] = {101, 101, 101, 103, 104, 108, 122, 125};
constexpr int kPuzzleFights[] = {105, 111, 115, 117, 118};
constexpr int kEvents[] = {102, 102, 106, 107, 109, 109, 110, 112, 113, 114, 116, 119,
                           120, 121, 123, 123, 124, 126, 127, 128, 129, 130, 131, 132,
                           133, 134, 141, 142, 143, 144, 145, 146, 147, 148};
constexpr int kRewards[] = {Chest,     Chest,      Life, Shield, Gold, Gold, Gems, Equipment,
                            Equipment, BattleCard, 812,  813,    814,  815,  816};
constexpr int kPuzzleChance = 25;

/// A chapter's gate has an event on every second layer; the other modes only fight.
Stop drawStop(Run& run, int layer, int layers) {
  Dice& dice = run.dice;
  // Drawn first even when an event will drop it. Moving this line would change the rooms that the
  // same dice yield.
  const int reward = dice.pick(kRewards);
  // The last layer is settled before the event rule, so a boss also stands on an odd layer. A
  // chapter gate of five layers runs fight, event, fight or puzzle, event, boss or elite lair.
  if (layer + 1 == layers) {
    const auto boss = kBossRooms.find(run.mapID);
    return {boss == kBossRooms.end() ? kEliteLair : boss->second, reward};
  }
  if (run.mode == RunMode::Gate && layer % 2 == 1) {
    const int room = dice.pick(kEvents);
    return {room, room == kLampRoom ? reward : 0};
  }
  return {layer > 0 && dice.chance(kPuzzleChance) ? dice.pick(kPuzzleFights) : dice.pick(kPlainFights),
          reward};
}

}  // namespace

RunMode modeOf(const MapRow& gate) {
  return gate.ID == STUDY_GATE_ID ? RunMode::FirstHero : RunMode(gate.leixing);
}

std::vector<Stop> planRoute(Run& run, const Config& sheets) {
  // Training must come first: its ids belong to another table, and map 1 would otherwise get the
  // fixed route of gate 1.
  if (run.mode == RunMode::Training) return {{kFirstTrainingRoom + run.mapID}};
  if (const auto fixed = kFixedRoutes.find(run.mapID); fixed != kFixedRoutes.end()) return fixed->second;
  std::vector<Stop> route;
  // With 0 layers in the row there is still one stop, and it counts as the last.
  const int layers = std::max(1, int(sheets.find<MapRow>(run.mapID)->cengshu));
  for (int layer = 0; layer < layers; ++layer) route.push_back(drawStop(run, layer, layers));
  return route;
}

Row<LayerRow> layerOf(const Run& run, const Config& sheets) {
  if (run.mode == RunMode::Training) return nullptr;
  // Layers count from 0 but nth counts from 1.
  return sheets.find<LayerRow>(sheets.find<MapRow>(run.mapID)->cengIDs.nth(run.layer + 1));
}

double difficultyOf(const Run& run, const Config& sheets) {
  if (run.mode == RunMode::Training) return sheets.find<MapTrainRow>(run.mapID)->nanduxishu;
  const auto layer = layerOf(run, sheets);
  return layer ? double(layer->nanduxishu) : 1;
}

int monsterLevelOf(const Run& run, const Config& sheets) {
  constexpr double kFirstStep = 0.8, kStep = 0.35;
  // Difficulty up to 0.8 gives level 1, and each full 0.35 above it adds one: 1.6 is 0.8 above,
  // which holds two steps, so level 3.
  return 1 + int(std::max(0.0, difficultyOf(run, sheets) - kFirstStep) / kStep);
}

int styleOf(const Run& run, const Config& sheets) {
  return run.mode == RunMode::Training ? 1 : sheets.find<MapRow>(run.mapID)->styleID.valueOr(1);
}

bool hasGateAbove(const Run& run, const Config& sheets) {
  const auto above = sheets.find<MapRow>(run.mapID + 1);
  // The id after this one must exist and be a tower too, or the tower ends here.
  return run.mode == RunMode::Tower && above && modeOf(*above) == RunMode::Tower;
}

int doorOf(const Run& run, const Config& sheets) {
  // The last layer is dealt with first, since the lookup below needs a next stop in the route.
  if (run.isOnLastLayer()) return hasGateAbove(run, sheets) ? ElementId::Door : ElementId::Exit;
  /// By the class of the next room, from 1.
  constexpr int kDoors[] = {ElementId::Door,     ElementId::HardDoor,  ElementId::BossDoor,
                            ElementId::HardDoor, ElementId::EventDoor, ElementId::EventDoor};
  const auto next = sheets.find<MazeMapRow>(run.route[run.layer + 1].roomID);
  // Classes outside the table are pulled to its ends: 0 counts as 1, and 9 as 6.
  return next ? kDoors[std::clamp<int>(next->leixing, 1, std::size(kDoors)) - 1] : ElementId::Door;
}

}  // namespace practice::run
