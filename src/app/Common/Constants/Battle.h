#pragma once
#include <string_view>

#include "app/Common/Constants/Grid.h"

// The board of the maze and what happens on it.
namespace app {

inline constexpr int STUDY_GATE_ID = 1001;  ///< the tutorial
inline constexpr int kDailyChallengeMapId = 101;
inline constexpr int kTempleMapId = 201;
inline constexpr int kFirstTowerGate = 301;
inline constexpr int kArenaMapId = 3000;

/// The first values of the player's `mapMode`; later it holds the `leixing` of the map's row.
enum class AdventureMode { NONE = -1, WORLD_MAP_MODE = 0 };

/// Column `leixing1` of the rooms.
enum class RoomDetailType {
  Room_None = 0,  ///< no room, or one that the sheet lacks
  Room_Plain = 1,
  Room_Event = 2,
  Room_Elite = 3,
  Room_Barred = 4,       ///< its doors open when all monsters are dead
  Room_OrderedKill = 5,  ///< monsters to kill in the order in which they carry the key
  Room_DengMi = 6,       ///< lamp riddle
  Room_ZhuanPan = 7,     ///< wheel
  Room_Gallery = 8,      ///< its walls cannot be dug
  Room_Camp = 9,
  Room_BigChest = 10,
  Room_GuardedSlabs = 11,  ///< slabs that hide pairs of monsters
  Room_DuiPengSJ = 12,     ///< slabs to match
  Room_SamXuanYi = 13,     ///< one chest of three
  Room_TenBox = 14,        ///< ten chests
  Room_Minesweeper = 15,
  Room_HuShui = 16,        ///< lake
  Room_GuardedLamps = 17,  ///< lamp riddle whose mistakes release monsters
  Room_GuardedWheel = 18,  ///< wheel whose prizes may be monsters
  Room_SkillCard = 19,     ///< cards, face down
  Room_CardPairs = 20,
  Room_Statue = 21,
  Room_Question = 22,
  Room_MoGu = 23,   ///< mushrooms
  Room_WuShi = 24,  ///< potion
  Room_Cage = 25,
  // One of several offers: drawn face down, or chosen openly.
  Room_Equip = 26,
  Room_DrawItem = 27,
  Room_DrawBloodline = 28,
  Room_DrawShard = 29,
  Room_ChooseItem = 30,
  Room_ChooseCard = 31,
  Room_ChooseEquip = 32,
  Room_ChooseBloodline = 33,
  Room_ChooseShard = 34,
  Room_Training = 101,
};

/// Animations that every monster's skeleton may carry.
namespace ArmatureType {
inline constexpr std::string_view stay = "daiji";
inline constexpr std::string_view att = "gongji";
inline constexpr std::string_view injury = "shoushang";
inline constexpr std::string_view down = "binsi";  ///< a hero without hit points
inline constexpr std::string_view die = "siwang";
inline constexpr std::string_view div2 = "fenlie02";      ///< dies and splits
inline constexpr std::string_view bian1 = "bianshen_01";  ///< first stage of a transformation
inline constexpr std::string_view bian2 = "bianshen_02";
inline constexpr std::string_view sleep1 = "weijingxing";  ///< not yet woken
}  // namespace ArmatureType

/// An offset between cells: x grows to the right, y grows upward.
struct GridStep {
  int x = 0;
  int y = 0;
  constexpr bool operator==(const GridStep&) const = default;
};

namespace Battle {

inline constexpr int CELL_SIZE = 116;

enum class Type {
  PVE = 1,  ///< a run
  PVP = 2,  ///< playback of an arena fight
};

// The four and the eight neighbours of a cell. Searches take the first that fits, so the order matters.
inline constexpr GridStep Directs[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
inline constexpr GridStep Directs8[] = {{0, 1}, {-1, 1}, {1, 1}, {0, -1}, {-1, -1}, {1, -1}, {-1, 0}, {1, 0}};
/// The eight, then the four cells two steps away in a straight line. No search goes that far.
inline constexpr GridStep Directs12[] = {{0, 1},   {0, -1}, {-1, 0}, {1, 0},  {1, 1},  {-1, 1},
                                         {-1, -1}, {1, -1}, {0, 2},  {0, -2}, {-2, 0}, {2, 0}};

namespace Tile {

enum class Type {
  SURFACE = 1,  ///< floor
  ELEMENT = 2,  ///< what stands on it
  SOIL = 3,     ///< wall or cover
};

/// How the top tile of a cell answers a tap. Nothing reads it: each kind of tile answers for itself.
enum class State {
  NOT_VALIDE = -1,  ///< no reaction
  NOTHING = 0,
  MOVE = 1,
  DUG = 2,
  PICKED = 3,
  ATKED = 4,
  USER_INTERFACE = 5,
  CLICKED = 6,
  HOLD = 7,
  CLICKED_RES = 8,  ///< done when the server's reply arrives
  SKATING = 9,
};

}  // namespace Tile
}  // namespace Battle

namespace MAP_SCALE {
inline constexpr double SCALE_IN_ADVENTURE = 1;  ///< of every tile of the board
}

/// The grid of the fog, in cells.
namespace CloudSize {
inline constexpr int width = 7;
inline constexpr int height = 10;
}  // namespace CloudSize

namespace HeroSpeed {
inline constexpr double CurSpeed = 0.2;  ///< seconds for one step of a board object; none moves in steps
}

namespace WarnIng {
inline constexpr int hp = 30;  ///< percent of the hit points at which the low-health warning shows
}

}  // namespace app
