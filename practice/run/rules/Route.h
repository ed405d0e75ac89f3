#pragma once
#include "app/Common/Config/Config.h"
#include "practice/run/Run.h"

// Which rooms a run leads through, and how hard its layers are.
namespace practice::run {

RunMode modeOf(const MapRow& gate);
/// One stop for each layer of the run's map, by its dice.
std::vector<Stop> planRoute(Run& run, const Config& sheets);
/// Null in the training camp.
Row<LayerRow> layerOf(const Run& run, const Config& sheets);
/// Multiplies the monsters' life and attack.
double difficultyOf(const Run& run, const Config& sheets);
int monsterLevelOf(const Run& run, const Config& sheets);
int styleOf(const Run& run, const Config& sheets);
/// Whether the tower goes on above the run's map.
bool hasGateAbove(const Run& run, const Config& sheets);
/// The element of the door that leads on from the current layer.
int doorOf(const Run& run, const Config& sheets);

}  // namespace practice::run
