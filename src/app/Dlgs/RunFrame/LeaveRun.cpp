/*
 * Sends the request to leave a run, at once or after a question that the player confirms.
 */
#include "app/Dlgs/RunFrame/LeaveRun.h"

#include "app/Dlgs/CommonDlg.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Run.h"

namespace app {

namespace {

constexpr int kLeaveQuestion = 551;

}  // namespace

void leaveRun(LeaveKind kind) {
  // The enumerator's number goes into the message, so the values of LeaveKind must stay as they
  // are.
  client.sendMsg(LeaveMaze{int(kind)});
}

void askToLeaveRunThen(std::function<void()> left) {
  askWhetherToLeave([left = std::move(left)] {
    leaveRun();
    // Runs right after sending, before the server has answered.
    left();
  });
}

void askWhetherToLeave(std::function<void()> yes) {
  openDlg<CommonDlg>(Shade::None, kLeaveQuestion, std::move(yes), Callback{}, Buttons::ConfirmCancel);
}

}  // namespace app
