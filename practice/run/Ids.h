#pragma once

// The rows of the data sheets that several rules name.
namespace practice::run {

/// A cell's wall. Any other id above 0 is an ordinary wall.
namespace Wall {
inline constexpr int None = 0;
inline constexpr int Plain = 1;
inline constexpr int Net = 994;
inline constexpr int NettedWall = 995;
inline constexpr int Bomb = 996;
inline constexpr int BombWall = 997;
inline constexpr int Poison = 998;
inline constexpr int PoisonedWall = 999;
inline constexpr int Hole = 1024;

constexpr bool isSpecial(int wall) {
  return wall >= Net && wall <= PoisonedWall;
}
constexpr bool isOrdinary(int wall) {
  return wall > None && wall < Net;
}
/// Any wall but a hole.
constexpr bool canFall(int wall) {
  return wall != None && wall != Hole;
}
/// What is left when a special wall is taken away.
constexpr int beneath(int wall) {
  return wall == Net || wall == Poison ? None : Plain;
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

namespace Buff {
inline constexpr int Embers = 26;
inline constexpr int Immune = 52;
inline constexpr int Stealth = 63;
inline constexpr int StolenGold = 66;
inline constexpr int KeepsArmour = 74;
inline constexpr int Burning = 201;
inline constexpr int Frozen = 202;
inline constexpr int Weak = 203;
inline constexpr int Poisoned = 205;
inline constexpr int Stunned = 206;
inline constexpr int Regenerating = 207;
inline constexpr int Hardened = 208;
inline constexpr int Thorns = 209;
inline constexpr int Haste = 210;
inline constexpr int Petrified = 254;
inline constexpr int Bleeding = 255;
inline constexpr int Strength = 257;
inline constexpr int Guarded = 258;
inline constexpr int FreeSkills = 264;
inline constexpr int Sharpened = 313;
inline constexpr int Focused = 317;
inline constexpr int Enraged = 402;
inline constexpr int Blunted = 405;
inline constexpr int Sealed = 406;
inline constexpr int Rusted = 407;
}  // namespace Buff

/// Keys of the run's counters.
namespace Counter {
inline constexpr int Revives = 1;
inline constexpr int KillStreak = 5;  ///< makes the card `kGrowingBolder` cheaper
inline constexpr int ComingReward = 8888;
}  // namespace Counter

inline constexpr int kGrowingBolder = 346;  ///< the card that counts kills in a row
inline constexpr int kBaitCard = 343;
inline constexpr int kBalance = 354;  ///< the card that spreads ice
inline constexpr int kSleep = 699;    ///< the intent of a sleeping monster

}  // namespace practice::run
