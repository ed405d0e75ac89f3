#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace app {

enum class LeaveKind;
struct LeaveMazeResult;

/// The end of a run: the result of a training, and the way through the settlement to the hub.
class RunEnd : public RunPart {
 public:
  explicit RunEnd(RunParts& run);

  /// Shows the result of a training; a tap on it leaves the run. A dead hero has no success.
  void CreateTrainResult(bool success);
  /// Asks whether the player means to leave.
  void flee();
  /// Leaves the run from a prompt that has closed. If the server refuses, `askAgain` puts it up again.
  void leave(LeaveKind kind, Callback askAgain);
  /// The same for a training or the tower: a hero who was lent for it goes, and no spouse is to be chosen.
  void leaveSideMode(LeaveKind kind, Callback askAgain);
  /// Whether the hero is leaving a room, which may end the run, or the server has ended it.
  bool isNear() const;
  /// Whether the server has ended the run.
  bool isOver() const { return over_; }

 private:
  /// The answer to leaving the maze.
  void onCmdTp(const LeaveMazeResult& reply);
  void openJiesuanDlg(const LeaveMazeResult& reply);
  Task exeJiesuanDlg();

  Handle<Node> trainResult_;
  Callback askAgain_;
  bool over_ = false;
  Subscription inputAfterwards_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
