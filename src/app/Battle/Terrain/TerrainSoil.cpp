/*
 * Gives a wall its look by its id, reacts to the fog, carries marks for what lies beneath, and
 * takes the wall away. Digging goes through `crumble`; the closing of a special wall plays its
 * last clip and then hands the wall to the cell. Some looks arrive after a delay, so `look_` and
 * `closing_` tell a late step whether it is still wanted. `closing_` and `alarmed_` are set once
 * and never cleared, which keeps the closing and the alarm from starting twice.
 */
#include "app/Battle/Terrain/TerrainSoil.h"

#include <algorithm>

#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/LockMark.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/MonsterRanks.h"
#include "app/Data/EffectCache.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "platform/base/Log.h"
#include "platform/base/Random.h"

namespace app {

/// A poison, bomb or net wall. Each kind has two ids, which look alike.
struct SpecialWall {
  int id;
  bool leavesWall;
  int effect;
  std::string_view appear;  ///< if it has one, the wall shows only after a moment
  std::string_view idle;
  std::string_view close;
};

namespace {

// clang-format off
constexpr SpecialWall kSpecialWalls[] = {
    {WallId::Net,            false, 3604, "chuxian", "chixu",  "xiaoshi"},
    {WallId::NetOverWall,    true,  3604, "chuxian", "chixu",  "xiaoshi"},
    {WallId::Bomb,           true,  3508, {},        "zhadan", "baozha"},
    {WallId::BombOverWall,   true,  3508, {},        "zhadan", "baozha"},
    {WallId::Poison,         false, 7525, "chuxian", "chixu",  {}},
    {WallId::PoisonOverWall, true,  7525, "chuxian", "chixu",  {}},
};
// clang-format on

constexpr int kSlabEffect = 270;
constexpr int kAlarmEffect = dbEID::ID_118;
constexpr int kFlagEffect = 63;

// Among the wall's children.
constexpr int kLookOrder = 3;
constexpr int kFlagOrder = 10;
constexpr int kBaitOrder = 11;

/// A cover starts its animation again after one of these, so that the walls do not move in step.
const std::vector<double> kRestartDelays{0.5, 1, 0.3, 0.9, 1.9, 1.2, 1.5, 1.6, 2.1, 0.7};

const SpecialWall* specialWall(int id) {
  const auto found = std::ranges::find(kSpecialWalls, id, &SpecialWall::id);
  return found == std::end(kSpecialWalls) ? nullptr : found;
}

// Only flag 1 looks at the rank: a common monster gives "guai1", another rank "guai2". An unknown
// flag gives an empty clip, which `tipToHasEl_MO` takes as no mark.
std::string_view flagClip(int flagid, int monsterRank) {
  switch (flagid) {
    case 1:
      return monsterRank == MonsterRank::Common ? "guai1" : "guai2";
    case 2:
      return "ji";
    case 3:
      return "dan";
    default:
      return {};
  }
}

int holePicture() {
  const auto style = config.find<MapStyleRow>(WallId::FirstStyle);
  // `nth` counts from 1, so the draw runs from 1 to the size; `max` keeps the range valid when the
  // list is empty.
  return style ? int(style->zhangais.nth(random(1, std::max(1, style->zhangais.size())))) : 0;
}

// An id without a row is logged and gets the scale of the first style; if that has no row or no
// value either, the scale is 1.
double coverScale(int wallId) {
  if (wallId == WallId::Plain) return 1;
  auto style = config.find<MapStyleRow>(wallId);
  if (!style) {
    print(concat("There is no wall ", wallId));
    style = config.find<MapStyleRow>(WallId::FirstStyle);
  }
  return style ? style->suofang.valueOr(1) : 1;
}

}  // namespace

TerrainSoil::TerrainSoil(TerrainCell& tc, int soilId, Floor floor)
    : TerrainTile(tc, floor), soilId_(soilId), special_(specialWall(soilId)) {
  setName("wall");
  // A slab counts as open from the start, whatever the fog says, and so is not dimmed here.
  ifOpen_ = soilId == WallId::Slab || checkIfOpen();
  addLook();
  if (look_ && !ifOpen_) look_->setTint(kDimmed);
}

bool TerrainSoil::leavesWall() const {
  return special_ && special_->leavesWall;
}

void TerrainSoil::addLook() {
  if (special_)
    addSpecialLook();
  else if (isHole())
    look_ = addPicture(*this, holePicture(), kLookOrder);
  else if (soilId_ == WallId::Slab)
    look_ = addEffect(*this, kSlabEffect, {.clip = "shitou", .at = kFoot, .order = kLookOrder});
  else
    addCover();
}

/// The wall's id gives only the scale: the cover itself is one of the current map's.
void TerrainSoil::addCover() {
  const auto armatures = dbEDate.getSoilArmatureNames().names;
  Effect& cover = adopt(make<Effect>(armatures.empty() ? "" : armatures.front()), kLookOrder);
  cover.setScale(coverScale(soilId_));
  cover.play();
  cover.after(pick(kRestartDelays), [&cover] { cover.play(); });
  look_ = cover;
}

Task TerrainSoil::addSpecialLook() {
  if (!special_->appear.empty()) co_await seconds(staggeredDelay());
  // During the wait `changeAnimation` may have built the look, or a removal may have begun; going
  // on would add a second look, or one on a vanishing wall.
  if (look_ || closing_) co_return;
  Effect& look = addEffect(*this, special_->effect, {.clip = special_->idle, .order = kLookOrder});
  if (!special_->appear.empty()) look.playThen(special_->appear, special_->idle);
  if (!checkIfOpen()) look.setTint(kDimmed);
  look_ = look;
}

void TerrainSoil::changeAnimation() {
  ifOpen_ = true;
  baitMark_.remove();
  // The fog may open before the delayed look is there: the wall then shows its idle look at once,
  // without the `appear` clip.
  if (special_ && !look_ && !closing_)
    look_ = addEffect(*this, special_->effect, {.clip = special_->idle, .order = kLookOrder});
  if (look_) look_->setTint({});
}

void TerrainSoil::addLockSp() {
  if (!isHole()) TerrainTile::addLockSp();
}

void TerrainSoil::tipToHasEl_MO(int flagid, int monsterRank) {
  const std::string_view clip = flagClip(flagid, monsterRank);
  if (special_ || clip.empty()) return;
  // The value is kept at once but the mark comes later, so `flagid` can be set while
  // `getHasFlagDisplay` is still false.
  flagid_ = flagid;
  after(staggeredDelay(3), [this, clip] {
    flagDisplay_.remove();
    flagDisplay_ = addEffect(*this, kFlagEffect, {.clip = clip, .order = kFlagOrder});
  });
}

void TerrainSoil::juduSoilAddEffect(int effectId) {
  baitMark_.remove();
  baitMark_ = addEffect(*this, effectId, {.order = kBaitOrder});
}

Task TerrainSoil::removeDugDuSoil() {
  if (!special_ || std::exchange(closing_, true)) co_return;
  // Held until the coroutine ends, so `clickDugSoil` gives out no token while the closing clip
  // plays.
  const Subscription reserved = reserve();
  look_.remove();
  // Poison has no closing clip and goes at once.
  if (!special_->close.empty())
    co_await playEffect(*this, special_->effect, {.clip = special_->close, .order = kLookOrder});
  getTc().removeSpeilSoil(*this);
}

void TerrainSoil::dug() {
  crumble(false);
}

void TerrainSoil::monsterDug() {
  crumble(true);
}

Task TerrainSoil::BiaojiAMonster() {
  if (std::exchange(alarmed_, true)) co_return;
  co_await playEffect(*this, kAlarmEffect, {.order = kLockOrder + 1});
  monsterDug();
}

// The wall leaves first, then the clouds are asked to open, and the monster is revealed last.
void TerrainSoil::crumble(bool revealsMonster) {
  run_.boardEffects->removeItemEffect(grid());
  soundhelper.simplePlayEffectPath(kDigSound);
  leave();
  run_.terrain->ClickOpenClouds(grid());
  if (revealsMonster) run_.room->insertOneMonster(grid());
}

}  // namespace app
