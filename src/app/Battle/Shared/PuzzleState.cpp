#include "app/Battle/Shared/PuzzleState.h"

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
  static const ElementState kZeros;
  const ElementState* state = GetElementsByGridNO(key);
  return state ? *state : kZeros;
}

void AddElementsByGridNO(int key, int amount) {
  elements()[key].nCount += amount;
}

void SetElementsByGridNO(int key, int position, int value) {
  std::vector<int>& params = elements()[key].elemParams;
  if (std::ssize(params) < position) params.resize(size_t(position));
  params.at(size_t(position - 1)) = value;
}

void OpenElementsByGridNO(int key, int isOpened) {
  elements()[key].isOpened = isOpened;
}

void RemoveElementsByGridNO(int key) {
  elements().erase(key);
}

}  // namespace app
