/*
 * Decides what a tap on an object leads to, from the first of the object's types and from what the
 * hero already holds. IsTouchedElementSendMsg looks the kind up in kLimits, whose check may refuse
 * it; kinds without a limit are sorted by kActAlone. Health and shield come from the HeroData
 * passed in, while buffs and room counters are read from the global player data.
 */
#include "app/Battle/map/PickUps.h"

#include <algorithm>

#include "app/Battle/Shared/RunTips.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/ElementIds.h"
#include "app/Data/HeroData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Hero.h"

namespace app {
namespace {

using Kind = MazeElementType;

/// These open a dialog or send a request of their own.
constexpr Kind kActAlone[] = {Kind::NPC,           Kind::SHOP_NOTICE,  Kind::CAMP,       Kind::SWITCH,
                              Kind::LAMP_BULB,     Kind::SPAWNER,      Kind::DECORATION, Kind::BED,
                              Kind::MORALE_STATUE, Kind::SKILL_CHOICE, Kind::SHOP_GOODS};

const tagAdvRoom& counters() {
  return playerdata.countInfo.roomCountInfo;
}

// True means refusal, so id 105 answers false at any health and is never turned down.
bool isHealthy(int id, const HeroData& hero) {
  constexpr int kAlwaysTaken = 105;
  return id != kAlwaysTaken && hero.base->curHP >= hero.getMaxHp();
}

// With id 57 and Strength at an effectVal of 5 this is true; at 4, or without the buff, it is
// false. An id outside the table matches no row and is not refused.
bool hasAllStacks(int id, const HeroData&) {
  constexpr struct {
    int id, buffId;
  } kRunes[] = {{57, BuffId::Strength}, {58, BuffId::IronWall}};
  constexpr int kMostStacks = 5;
  return std::ranges::any_of(kRunes, [=](const auto& rune) {
    const tagBuff* buff = herodatamgr.getBuffById(rune.buffId);
    return rune.id == id && buff && buff->effectVal >= kMostStacks;
  });
}

bool hasFullEnergy(int, const HeroData& hero) {
  return counters().energyNum >= hero.getMaxNengLiang();
}

// Ties each seal to its own counter in the room record through a pointer to member, with the value
// at which that counter is full. An unlisted id is never full.
bool hasFullGauge(int id, const HeroData&) {
  constexpr struct {
    int id;
    int tagAdvRoom::* counter;
    int full;
  } kSeals[] = {{ElementId::CritSeal, &tagAdvRoom::critNum, kFullGauge},
                {ElementId::DodgeSeal, &tagAdvRoom::dodgeNum, kFullGauge},
                {ElementId::ComboSeal, &tagAdvRoom::lianjiNum, kFullCount},
                {ElementId::SuppressionSeal, &tagAdvRoom::yazhiNum, kFullCount}};
  return std::ranges::any_of(
      kSeals, [=](const auto& seal) { return seal.id == id && counters().*seal.counter >= seal.full; });
}

bool hasFullShield(int, const HeroData& hero) {
  return hero.base->huDun >= hero.getMaxHudunNum();
}

bool hasNoAilment(int, const HeroData&) {
  return !herodatamgr.hasBuffDebuf();
}

/// The pick-ups that would be wasted on a hero who has enough.
struct Limit {
  Kind kind;
  // One signature serves all rows, so a check that needs no id or no hero leaves that parameter
  // unnamed.
  bool (*reached)(int id, const HeroData& hero);
  std::string_view tip;
  bool showsName;
};
constexpr Limit kLimits[] = {
    // clang-format off
    {Kind::HEALING,       isHealthy,     RunTip::FullHp,     false},
    {Kind::STACKING_BUFF, hasAllStacks,  RunTip::FullStacks, true},
    {Kind::ENERGY,        hasFullEnergy, RunTip::AtMaximum,  true},
    {Kind::COUNTER_SEAL,  hasFullGauge,  RunTip::AtMaximum,  true},
    {Kind::SHIELD,        hasFullShield, RunTip::FullShield, false},
    {Kind::CLEANSING,     hasNoAilment,  RunTip::NoAilment,  false},
    // clang-format on
};

}  // namespace

PickUp IsTouchedElementSendMsg(const MazeElementRow& object, const HeroData& hero) {
  const Kind kind = Kind(object.types.nth(1));
  for (const Limit& limit : kLimits) {
    if (limit.kind != kind) continue;
    // asksServer keeps its default of true here, so a caller has to test refusal first.
    if (limit.reached(object.ID, hero)) return {.refusal = limit.tip};
    return {.showsName = limit.showsName};
  }
  return {.asksServer = !std::ranges::count(kActAlone, kind)};
}

}  // namespace app
