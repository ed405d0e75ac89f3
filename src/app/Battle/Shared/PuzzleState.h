#pragma once
#include <functional>
#include <initializer_list>
#include <vector>

#include "app/Common/Constants/Grid.h"

// How far the room's puzzle has got: the `elements` of the run record, which the client edits as it is
// played.
namespace app {

struct ElementState;
struct MapGrid;

/// Nothing if the room has no such state. Valid until a state is added or removed.
ElementState* GetElementsByGridNO(int key);
/// The same to read: a state that the room lacks is all zeros.
const ElementState& puzzleState(int key = kPuzzleKey);

// Each of these begins a state that the room lacks with zeros.

/// Adds to `nCount`.
void AddElementsByGridNO(int key, int amount);
/// Sets an entry of `elemParams`, counted from 1; the list grows as needed.
void SetElementsByGridNO(int key, int position, int value);
/// Sets `isOpened`.
void OpenElementsByGridNO(int key, int isOpened);

void RemoveElementsByGridNO(int key);

/// The cells whose record matches, in grid order. The record tells how the room was entered, not what is
/// left.
std::vector<int> gridsWhere(const std::function<bool(const MapGrid&)>& matches);
/// The same for the cells that came with one of these objects.
std::vector<int> gridsHolding(std::initializer_list<int> elementIds);

}  // namespace app
