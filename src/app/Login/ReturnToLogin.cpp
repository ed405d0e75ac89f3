#include "app/Login/ReturnToLogin.h"

#include "app/Dlgs/CommonDlg.h"
#include "config/Settings.h"

namespace app {

std::function<void()> returnToLogin;
std::function<void()> reloadScript;

namespace {

constexpr std::string_view kMaintenance =
    "服务器正在维护，请稍后再试。具体信息请关注tap论坛，欢迎大家加入官方qq群:";
constexpr int kDisconnectedText = 65;

/// The text table may not be loaded yet, so these are here. By `Setback`.
constexpr std::string_view kSetbacks[] = {
    "与服务器的连接已断开，请重新登录。",
    "服务器没有响应，请重新登录。",
    "游戏数据读取失败，请重新登录。",
};

}  // namespace

void showMaintenanceNotice() {
  openDlg<CommonDlg>(Shade::Dark, std::string(kMaintenance) + settings.chatGroup, returnToLogin, Callback{},
                     Buttons::Confirm);
}

std::string_view setbackText(Setback why) {
  return kSetbacks[int(why)];
}

void showSetback(Setback why) {
  openDlg<CommonDlg>(Shade::Dark, setbackText(why), returnToLogin, Callback{}, Buttons::Confirm);
}

void showDisconnectionNotice() {
  openDlg<CommonDlg>(Shade::None, kDisconnectedText, returnToLogin, Callback{}, Buttons::Confirm);
}

}  // namespace app
