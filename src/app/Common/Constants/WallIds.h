#pragma once

namespace app {

/// What can cover a cell. Any other id above 0 names a map style: an ordinary wall.
struct WallId {
  enum Id : int {
    None = 0,
    FirstStyle = 1,
    Slab = 752,
    Plain = 900,
    Net = 994,
    NetOverWall = 995,
    Bomb = 996,
    BombOverWall = 997,
    Poison = 998,
    PoisonOverWall = 999,
    BareFloor = 1023,  ///< no wall, and no room for one
    Hole = 1024,       ///< the hero cannot remove it
  };
};

}  // namespace app
