#include "app/Dlgs/RunFrame/LeaveRun.h"

#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Network/Client.h"

namespace app {

namespace {

constexpr int kLeaveQuestion = 551;
constexpr int kNoSpouseChoice = 2;

}  // namespace

void leaveRun(LeaveKind kind) {
  client.sendMsg(LeaveMaze{int(kind)});
}

void askToLeaveRun() {
  askToLeaveRunThen([] {});
}

void askToLeaveRunThen(std::function<void()> left) {
  const auto leave = [left = std::move(left)] {
    leaveRun();
    left();
  };
  openDlg<CommonDlg>(Shade::None, kLeaveQuestion, leave, Callback{}, Buttons::ConfirmCancel);
}

void leaveSideMode(LeaveKind kind) {
  leaveRun(kind);
  playerdata.isMatinged = kNoSpouseChoice;
  if (herodatamgr.isTrainHeroInFront()) herodatamgr.removeTrainHero();
}

}  // namespace app
