#pragma once

namespace app {

/// Rows of the element sheet that the code knows by name.
struct ElementId {
  enum Row : int {
    Door = 41,  ///< 41 to 44: by the class of the next room
    HardDoor = 42,
    BossDoor = 43,
    EventDoor = 44,
    CritSeal = 60,  ///< the seals fill a gauge
    DodgeSeal = 61,
    ComboSeal = 63,
    SuppressionSeal = 64,
    Exit = 127,  ///< the door that ends the run
    Tombstone = 130,
    DragonScale = 140,
    Bait = 150,
    Wheel = 344,
    Mechanism = 406,
    LampLock = 600,
    Lamp = 601,
    Slab = 752,
    ClearChest = 5001,
  };
};

constexpr bool isDoor(int element) {
  return element == ElementId::Exit || (element >= ElementId::Door && element <= ElementId::EventDoor);
}

}  // namespace app
