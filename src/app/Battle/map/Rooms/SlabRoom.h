#pragma once
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Network/messages/Board.h"

namespace app {

/// A game of pairs: monsters lie under slabs, which the player turns two at a time. A match dies at once, and
/// a mismatch costs a try.
class SlabRoom : public RoomRules {
 public:
  SlabRoom(RunParts& run, const RoomKind& kind);

  void enter() override;

 protected:
  void opened() override;
  /// Locks the slabs until the player has started the game at its switch.
  void closeGame();
  void LockSpShiBan(bool lock);
  /// Hides a slab and shows the monster under it, or the reverse.
  void setTurned(int grid, bool turned);
  /// Turns the slab that waited for its match when the player left the game.
  void showFirstOfPair();
  void showTries();

 private:
  void OnCmdNotityDugShiBan(const SlabTurned& push);
  void turnFirst(int grid);
  void turn(int grid);
  Task playMismatch(int first, int second);
  void startFight(int first, int second);
  Task playMatch(int first, int second);
  Task removeTwin(int grid);
  Task removeSwitch();
  Task flyExperience(int grid);
  Task endGame();
  void kill(int grid);

  int waiting_ = kNoGrid;  ///< the slab that was turned last and waits for its match
};

}  // namespace app
