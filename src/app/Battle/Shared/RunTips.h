#pragma once
#include <string_view>

/// The keys of the tips that only a run shows; the others are in `TipKey`.
namespace app::RunTip {

// Taps on the board
inline constexpr std::string_view Guarded = "d103";
inline constexpr std::string_view UnderFog = "d104";
inline constexpr std::string_view DoorBarred = "d135";
inline constexpr std::string_view InBattle = "d105";
inline constexpr std::string_view MonstersAct = "d106";

// Cards and their targets
inline constexpr std::string_view NoTarget = "d100";
inline constexpr std::string_view WrongTarget = "d102";
inline constexpr std::string_view IllegalCell = "d117";
inline constexpr std::string_view CoolingDown = "d120";
inline constexpr std::string_view PassiveCard = "d15";
inline constexpr std::string_view TriggerCard = "d14";
inline constexpr std::string_view CardBroken = "d133";
inline constexpr std::string_view CardTooDear = "d132";
inline constexpr std::string_view LacksEnergy = "d109";
inline constexpr std::string_view AlreadyAsleep = "j140";

// What would be wasted on the hero
inline constexpr std::string_view FullHp = "d126";
inline constexpr std::string_view NothingToHeal = "d136";
inline constexpr std::string_view FullShield = "d127";
inline constexpr std::string_view FullEnergy = "d125";
inline constexpr std::string_view FullStacks = "d137";
inline constexpr std::string_view AtMaximum = "d138";
inline constexpr std::string_view NoAilment = "d134";
inline constexpr std::string_view AtLastGate = "j141";

// The market
inline constexpr std::string_view SoldOut = "j132";

// Entering and leaving
inline constexpr std::string_view RoomRefused = "j142";
inline constexpr std::string_view MonstersPresent = "j138";

}  // namespace app::RunTip
