#pragma once
#include <vector>

#include "app/Battle/Terrain/TerrainTile.h"

namespace app {

class TerrainElement;
class TerrainSoil;

/// The stack of tiles on one cell: the floor, objects, and on a closed cell a wall. Objects are hidden while
/// a wall covers them or a shown monster stands there.
class TerrainCell {
 public:
  TerrainCell(RunParts& run, int grid) : run_(run), grid_(grid) {}

  RunParts& run() const { return run_; }
  int grid() const { return grid_; }
  /// From the bottom up.
  const std::vector<Handle<TerrainTile>>& tiles() const { return tiles_; }

  /// The top tile, if it is a `T`. It decides what a tap on the cell does.
  template <class T = TerrainTile>
  T* top() const {
    return tiles_.empty() ? nullptr : dynamic_cast<T*>(tiles_.back().get());
  }
  TerrainTile* getSecondTile() const;
  /// The uppermost `T`, wherever it lies.
  template <class T>
  T* find() const {
    for (auto tile = tiles_.rbegin(); tile != tiles_.rend(); ++tile)
      if (T* found = dynamic_cast<T*>(tile->get())) return found;
    return nullptr;
  }
  bool isSoilOnTopTile() const;

  /// Lays the cell as the room record describes it.
  void fill(int coverLay, int goodsLay);
  /// Puts an object on top, even on a wall. Nothing for an id without a row.
  TerrainElement* addElement(int elementId);
  /// Puts an object above the other objects and under any wall. Nothing for an id without a row.
  TerrainElement* insertElement(int elementId);
  /// Puts in a wall during play: above the objects, under a wall that came with the room.
  TerrainSoil& insertSoil(int wallId);

  /// Takes a tile of this cell off the board. Some objects open the fog around them as they go.
  void removeTile(TerrainTile& tile);
  /// The same for the top tile, but the fog never opens.
  void removeTopTile();
  /// Takes a poison, bomb or net wall away and lays what it leaves behind.
  void removeSpeilSoil(TerrainSoil& wall);

  /// Shows or hides the objects under a wall; nothing on an open cell, or under a shown monster.
  void showTerrainElements(bool visible);
  /// Shows or hides the objects, whatever lies or stands on them.
  void setElements(bool visible);

 private:
  enum class Place { OnTop, ByFloor };

  TerrainElement* layElement(int elementId, Place place);
  void lay(NodePtr<TerrainTile> tile, Place place);
  void takeOff(TerrainTile& tile);

  RunParts& run_;
  int grid_;
  std::vector<Handle<TerrainTile>> tiles_;
};

}  // namespace app
