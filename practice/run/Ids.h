#pragma once
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/ElementIds.h"
#include "app/Common/Constants/RunCounterIds.h"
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

inline constexpr int kBaitCard = 343;

}  // namespace practice::run
