#pragma once
#include <functional>

// The ways in which the player ends a run. The server's answer leads to the settlement.
namespace app {

enum class LeaveKind {
  Leave = 0,  ///< also: he gives up, or has won a training
  Stop = 1,   ///< at a checkpoint of the tower, or after a lost training
};

void leaveRun(LeaveKind kind = LeaveKind::Leave);
/// Asks first whether he means it, and calls once he has left.
void askToLeaveRunThen(std::function<void()> left);
/// Only asks.
void askWhetherToLeave(std::function<void()> yes);

}  // namespace app
