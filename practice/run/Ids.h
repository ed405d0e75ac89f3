#pragma once
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Common/Constants/WallIds.h"

// The rows of the data sheets that several rules name, beside those that the client names, too.
namespace practice::run {

using namespace app;

/// What the rules make of a cell's `WallId`.
namespace Wall {
constexpr bool isSpecial(int wall) {
  return wall >= WallId::Net && wall <= WallId::PoisonOverWall;
}
constexpr bool isOrdinary(int wall) {
  return wall > WallId::None && wall < WallId::Net;
}
/// Any wall but a hole.
constexpr bool canFall(int wall) {
  return wall != WallId::None && wall != WallId::Hole;
}
/// What is left when a special wall is taken away.
constexpr int beneath(int wall) {
  return wall == WallId::Net || wall == WallId::Poison ? WallId::None : WallId::FirstStyle;
}
}  // namespace Wall

namespace Element {
inline constexpr int Door = 41;
inline constexpr int HardDoor = 42;
inline constexpr int BossDoor = 43;
inline constexpr int EventDoor = 44;
inline constexpr int Exit = 127;
inline constexpr int Tombstone = 130;
inline constexpr int DragonScale = 140;
inline constexpr int Bait = 150;
inline constexpr int Mechanism = 406;
inline constexpr int ClearChest = 5001;

constexpr bool isDoor(int element) {
  return element == Exit || (element >= Door && element <= EventDoor);
}
}  // namespace Element

/// Keys of the run's counters.
namespace Counter {
inline constexpr int Revives = 1;
inline constexpr int KillStreak = 5;  ///< makes the card `SkillId::GrowingBolder` cheaper
inline constexpr int ComingReward = 8888;
}  // namespace Counter

inline constexpr int kBaitCard = 343;

}  // namespace practice::run
