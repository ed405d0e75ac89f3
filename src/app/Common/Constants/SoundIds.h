#pragma once

namespace app {

/// Rows of the sound sheet that several screens play. A sound that one screen plays is named there.
struct SoundId {
  enum Row : int {
    // Music
    HubMusic = 2,
    SettlementMusic = 21,
    RoomMusic = 104,
    // Effects
    HeroLevelUp = 31,
    Choose = 106,  ///< a skill to learn, a way to revive
    OpenDialog = 108,
    SelectItem = 110,
    CloseDeck = 113,
    Tip = 114,
    OpenChest = 115,  ///< also: a gate is chosen
    TapCell = 116,
    Equip = 117,
    OpenPack = 118,
    Back = 122,
    RewardFlight = 134,
    StartSelling = 135,  ///< also: an enhancement starts
    ConfirmSale = 136,
    Buy = 146,
    MergeCards = 157,
    Trap = 158,
    Switch = 160,
    TapSkill = 166,
    LeaveRoom = 167,
    InspectMonster = 168,
  };
};

}  // namespace app
