#pragma once
#include "app/Battle/Shared/Reservations.h"
#include "app/Battle/Terrain/TerrainTile.h"
#include "app/Common/Constants/WallIds.h"
#include "platform/scene/Task.h"

namespace platform {
class Effect;
}

namespace app {

struct SpecialWall;

inline constexpr auto kDigSound = "sound/kaicai.mp3";

/// A wall. It hides the objects and the monster of its cell until it is dug or broken.
class TerrainSoil : public TerrainTile {
 public:
  TerrainSoil(TerrainCell& tc, int soilId, Floor floor);

  /// As the server names it: a `WallId` or a map style.
  int soilId() const { return soilId_; }
  bool isHole() const { return soilId_ == WallId::Hole; }
  /// Poison, bomb or net: a tap only asks the server, whose answer removes it.
  bool isSpecial() const { return special_ != nullptr; }
  /// Whether an ordinary wall takes the place of this special one.
  bool leavesWall() const;

  void changeAnimation() override;
  void addLockSp() override;

  /// Shows, after a moment, that a monster of a rank waits under the wall. The values 2 and 3 of `flagid`
  /// have marks of their own; a special wall shows none.
  void tipToHasEl_MO(int flagid, int monsterRank);
  /// The value of that mark; 0 without one.
  int flagid() const { return flagid_; }
  bool getHasFlagDisplay() const { return bool(flagDisplay_); }
  /// Shows that the monster under the wall has eaten a bait, until the fog opens here.
  void juduSoilAddEffect(int effectId);

  /// For whoever is about to take the wall: it cannot be dug while the token is kept.
  Subscription reserve() { return reservations_.add(); }
  /// Reserves it for a dig. Empty if it is reserved already.
  Subscription clickDugSoil() { return reservations_.any() ? Subscription() : reserve(); }

  /// Removes a special wall after its closing animation. Nothing happens to any other wall.
  Task removeDugDuSoil();
  /// The sweep of a cleared room takes the wall: no monster is revealed.
  void dug();
  /// The monster of the cell breaks out, or another breaks in. Even the hole goes.
  void monsterDug();
  /// Shows the alarm mark, then `monsterDug`. Ends at once while that mark plays already.
  Task BiaojiAMonster();

 private:
  void addLook();
  void addCover();
  Task addSpecialLook();
  void crumble(bool revealsMonster);

  int soilId_;
  const SpecialWall* special_;
  Handle<Node> look_;
  Handle<Effect> flagDisplay_;
  Handle<Effect> baitMark_;
  int flagid_ = 0;
  Reservations reservations_;
  bool closing_ = false;
  bool alarmed_ = false;
};

}  // namespace app
