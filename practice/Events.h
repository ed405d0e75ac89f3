#pragma once
#include <cstdint>

// What one subject publishes and others hear. An event is published after the account has changed and before
// the reply goes out, so pushes that a listener sends arrive in time.
namespace practice {

struct DayPassed {};

struct FamilyLevelRose {
  int level;
};

/// An order has changed the current hero behind the back of the rules.
struct HeroEdited {};

struct EquipmentEnhanced {
  int level;  ///< that the piece has now
};

struct EquipmentMerged {};

/// Things were discarded or put on, which may have made room.
struct WarehouseTidied {};

/// The first star unlocks it.
struct ProfessionRaised {};

struct GoldSpent {
  int num;
};

struct FreeGiftClaimed {};

struct ShopGoodsBought {};

struct TreasureDrawn {
  int times;
};

struct ArenaFought {
  bool won;
};

struct RunStarted {
  int mapID;
  int mode;  ///< as in `EnterMap`
};

struct WallDug {};

struct ChestOpened {};

/// A blow of the hero was neither dodged nor warded off.
struct BlowLanded {
  bool onWeakness;
};

struct MonsterKilled {
  int monsterID;
};

struct CardTaken {
  int skillID;
};

/// The hero has left a room through its door.
struct RoomPassed {
  int roomID;
  bool swept;  ///< its monsters were all defeated
};

struct FloorClimbed {
  int floor;
};

/// A run was won, for the first time or again.
struct GateCleared {
  int mapID;
  int mode;
};

/// A run has ended with the death of the family's own hero. He is still the current hero: a listener may
/// replace him, and the list of heroes goes out afterwards.
struct HeroFell {
  uint32_t onlyID;
  int mapID;
  int layer;  ///< from 0
};

struct SpouseWon {};

struct HeirChosen {};

struct HeroEnteredHall {};

/// A hero has left the hall, or has retired without entering it. His legend is still to be written.
struct HeroDismissed {
  int pinzhi;
  int heroArm;
  int zhanli;
};

/// A first hero or an heir has become the current hero.
struct HeroSucceeded {
  int pinzhi;
};

}  // namespace practice
