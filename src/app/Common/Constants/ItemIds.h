#pragma once

namespace app {

/// Rows of the item sheet that the code knows by name.
struct ItemId {
  enum Row : int {
    FamilyExp = 1,  ///< also what the award panel of a run shows for crystals
    Gems = 2,
    Gold = 3,
    ExtraSpin = 4,  ///< 4 to 6: what the prize wheel gives and takes
    LostSpin = 5,
    Respin = 6,
    StarStone = 7,  ///< spent on the family's guardians
    Revive = 9,
    RunExp = 10,
    Iron = 11,  ///< the material that idle play brings
    DrawToken = 25,
    ArenaTicket = 26,
    TempleCoin = 34,
    Refresh = 80,  ///< deals cards or spouses anew
    IdleChest = 123,
  };
};

}  // namespace app
