/*
 * Reads and edits the puzzle states in the run record, and searches that record's cells. The
 * states sit in one map by key, which the functions share through `elements()`. Lookups leave the
 * map as it is, while the add, set and open calls create a missing entry through `operator[]`.
 */
#include "app/Battle/Shared/PuzzleState.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"

namespace app {
namespace {

OrderedMap<int, ElementState>& elements() {
  return playerdata.pveMapInfo.elements;
}

}  // namespace

ElementState* GetElementsByGridNO(int key) {
  return elements().find(key);
}

const ElementState& puzzleState(int key) {
  // One shared record answers for missing keys, so the returned reference stays valid after the
  // call.
  static const ElementState kZeros;
  const ElementState* state = GetElementsByGridNO(key);
  return state ? *state : kZeros;
}

void AddElementsByGridNO(int key, int amount) {
  elements()[key].nCount += amount;
}

void SetElementsByGridNO(int key, int position, int value) {
  setEntry(elements()[key].elemParams, position, value);
}

void OpenElementsByGridNO(int key, int isOpened) {
  elements()[key].isOpened = isOpened;
}

void RemoveElementsByGridNO(int key) {
  elements().erase(key);
}

std::vector<int> gridsWhere(const std::function<bool(const MapGrid&)>& matches) {
  std::vector<int> grids;
  // A grid without a record is skipped, so `matches` gets a real record.
  for (const int grid : allGrids())
    if (const MapGrid* record = playerdata.pveMapInfo.grid(grid); record && matches(*record))
      grids.push_back(grid);
  return grids;
}

std::vector<int> gridsHolding(std::initializer_list<int> elementIds) {
  return gridsWhere(
      [&](const MapGrid& record) { return std::ranges::count(elementIds, record.goodsLay) > 0; });
}

}  // namespace app
