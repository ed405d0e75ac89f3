#pragma once
#include "app/Common/Constants/Battle.h"
#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

class LockMark;
class TerrainCell;
struct RunParts;

/// Orders the tiles of a cell from the bottom up.
enum class Floor { Surface = 1, Element = 2, LaidSoil = 3, RoomSoil = 4 };

/// One layer of a cell: its floor, an object or a wall. Its origin is the middle of the cell, and only the
/// cell removes it.
class TerrainTile : public Node {
 public:
  TerrainCell& getTc() const { return tc_; }
  int grid() const;
  Battle::Tile::Type getTileType() const;
  Floor getFloor() const { return floor_; }
  /// False while the tile counts as under the fog. A wall cannot be dug then.
  bool ifOpen() const { return ifOpen_; }

  /// Has its cell take it off the board at once.
  void leave();

  /// The fog over the cell has opened.
  virtual void changeAnimation() {}

  /// Puts up the mark of a guarded tile, which refuses taps. A mark that is closing stays after all.
  virtual void addLockSp();
  /// Closes the mark. The tile is locked until that has played.
  void removeLock();
  void removeLockNow();
  bool getLockState() const { return bool(lockDisplay_); }
  /// Locked, and not yet released. Only such a lock passes to the wall that takes this one's place.
  bool isGuarded() const;

  /// A flag apart from the mark. Nothing sets or reads it yet.
  void setLocked(bool locked) { locked_ = locked; }
  bool isLocked() const { return locked_; }

 protected:
  /// Tints what is built under the fog.
  static constexpr Color kDimmed{100, 100, 100};
  /// The middle of the cell's lower edge.
  static constexpr Vec2 kFoot{0, -Battle::CELL_SIZE / 2.0};
  /// Of the lock mark among the tile's children.
  static constexpr int kLockOrder = 50;

  TerrainTile(TerrainCell& tc, Floor floor);

  /// Asks the fog, and keeps the answer in `ifOpen_`.
  bool checkIfOpen();

  RunParts& run_;
  bool ifOpen_ = false;

 private:
  TerrainCell& tc_;
  Floor floor_;
  Handle<LockMark> lockDisplay_;
  bool locked_ = false;
};

}  // namespace app
