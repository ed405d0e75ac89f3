#pragma once
#include "app/Battle/Shared/RunPart.h"

namespace app {

class Room;

/// The layer under the adventure screen. It shows the room of the run record, and builds the next one when
/// the server has sent it.
class PveAdventureMap : public RunPart {
 public:
  explicit PveAdventureMap(RunParts& run);

  /// Builds the room in which a run goes on, if the record has one.
  void buildFirstRoom();
  /// Applies that room's rules of entry, once the screen is drawn.
  void enterFirstRoom();
  /// Replaces the room by that of the run record. All that was under way in the old one ends with it.
  void EnterNewRoom();

  /// Remembers the exit that a tap met. The next event room marks that cell with a puff.
  void setEventGrid(int grid) { eventGrid_ = grid; }

  /// Offers the hero a skill to learn; the choice also leaves the room. No screen calls it.
  void OpenSkillLearn();

 private:
  void buildRoom();
  /// Plays the puff on the cell of an event room's object, once.
  void PlayerEventEffect();

  Handle<Room> room_;
  int eventGrid_ = kNoGrid;
};

}  // namespace app
