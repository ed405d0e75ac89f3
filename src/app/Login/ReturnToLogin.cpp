/*
 * Builds the notices that send the player back to the login. showNotice() opens a dialog with a
 * single confirm button and hands it returnToLogin, so that function has to be set before a notice
 * opens. The disconnection notice is also kept in a handle, which lets other code ask whether it
 * is showing.
 */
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

/// The text table may not be loaded yet, so these are here. By `EntryFailure`.
constexpr std::string_view kFailureTexts[] = {
    "与服务器的连接已断开，请重新登录。",
    "服务器没有响应，请重新登录。",
    "游戏数据读取失败，请重新登录。",
};

Handle<Node> disconnectionNotice;

template <class Text>
Node& showNotice(Shade shade, const Text& text) {
  return openDlg<CommonDlg>(shade, text, returnToLogin, Callback{}, Buttons::Confirm)
      .setOrder(CommonDlg::kNoticeOrder);
}

}  // namespace

void showMaintenanceNotice() {
  showNotice(Shade::Dark, std::string(kMaintenance) + settings.chatGroup);
}

std::string_view failureText(EntryFailure why) {
  // The value is the index, so texts and enumerators must keep the same order: NoAnswer is 1 and
  // gives the second text.
  return kFailureTexts[int(why)];
}

void showEntryFailure(EntryFailure why) {
  showNotice(Shade::Dark, failureText(why));
}

void showDisconnectionNotice() {
  disconnectionNotice = showNotice(Shade::None, kDisconnectedText);
}

bool showsDisconnectionNotice() {
  return bool(disconnectionNotice);
}

}  // namespace app
