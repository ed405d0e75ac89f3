#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace app {

struct EnterRoomResult;
class RoomJieshao;

/// The wipe over the whole screen between two rooms.
enum class Transition { Opening, Closing };

/// The way into a run and from one room to the next: the transition, the tower's rewards and checkpoints,
/// the card pack and the card of the coming room.
class RoomPassage : public RunPart {
 public:
  explicit RoomPassage(RunParts& run);

  /// Begins the run once all parts stand: leads to the first room, or goes on in the room of the record.
  void start();
  /// Reminds the player of the family's tombstone if it stands on this layer; the map calls it last.
  void PickMubei();
  /// Says why the hero can't enter or leave: in his bubble, or over the dialog that hides him.
  void tellRefusal(std::string_view key);
  /// Calls `ask`, which sends the request that takes the hero out of his room, once he is free and nothing is
  /// left that he would lose: the answer to a tap, or a question about loot or cards. Does not outlast his
  /// death.
  void leaveRoom(Callback ask);
  void stay() { leaving_.stop(); }
  /// Ends when the transition has played.
  Task PlayEnterNewRoomAction(Transition transition);

 private:
  void OnCmdEnterNewRoom(const EnterRoomResult& reply);
  Task OnCmdExitCurRoom();
  void askAtCheckpoint();
  Task leadToNextRoom();
  void openDoorway(bool withCardPack, bool afterRoom);
  /// Opens the card before a room, which asks to enter it when it is done.
  void createRoomJS();
  Task enterNextRoom();
  Task leaveWhenSettled(Callback ask);

  DlgSlot uiCommDlg_{*this};  ///< the card pack or the room card
  Handle<RoomJieshao> roomCard_;
  Task entering_;
  Task leaving_;
  Subscription passing_;  ///< holds the input from the door's answer until a doorway covers the board
};

}  // namespace app
