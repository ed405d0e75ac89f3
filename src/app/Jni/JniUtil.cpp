/*
 * Carries login, exit and player statistics between the game and the phone's host, with the
 * build's channel deciding which calls go out. `init` comes first, as it subscribes to the host's
 * events and to the server records that are passed on. A login result or a switched account is
 * written to `username` and `userpsw`, from which `login` then sends the request.
 */
#include "app/Jni/JniUtil.h"

#include <initializer_list>

#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Network/Client.h"
#include "app/Network/Handshake.h"
#include "app/Network/messages/Role.h"
#include "app/ext/Command.h"
#include "config/Settings.h"
#include "platform/base/Clock.h"
#include "platform/host/Host.h"
#include "platform/scene/Stage.h"

namespace app {

JniUtil jniutil;

namespace {

// The host is tested first, so this is false off the phone whatever channel is set, and callers
// need no test of their own.
bool onChannel(std::initializer_list<std::string_view> channels) {
  if (!host.present()) return false;
  for (auto channel : channels) {
    if (settings.CUR_SDK_CHANELL == channel) return true;
  }
  return false;
}

constexpr int kServerID = 1;

}  // namespace

void JniUtil::init(std::function<void()> returnToLogin) {
  returnToLogin_ = std::move(returnToLogin);
  // A repeated `init` replaces the earlier subscriptions instead of adding to them.
  callbacks_.clear();
  callbacks_.push_back(host.on("onHostExitGame", [](const std::string&) { stage.quit(); }));
  // Only fills in the saved account, with empty text for what is not saved; no login is sent from
  // here.
  callbacks_.push_back(host.on("onHostIsLogin", [this](const std::string&) {
    username = userdefault.getUserName().value_or("");
    userpsw = userdefault.getUserPsw().value_or("");
  }));
  callbacks_.push_back(host.on("onHostReturnLoginUI", [this](const std::string&) {
    // Called without a test, so `init` must be given a real function: an empty `std::function`
    // throws.
    returnToLogin_();
    client.close();
  }));
  callbacks_.push_back(
      host.on("onHostSwitchAccount", [this](const std::string& account) { onHostSwitchAccount(account); }));
  callbacks_.push_back(command.add<RoleRecord>([this](const RoleRecord& role) { onRole(role); }));
  callbacks_.push_back(
      command.add<AnalyticsReport>([this](const AnalyticsReport& report) { onAnalytics(report); }));
}

void JniUtil::callJavaCallbackLogin() {
  if (onChannel({"quicksdk", "quickgame", "tapsdk"})) host.ask("onLogin");
}

void JniUtil::callJavaCallbackLoginOut() {
  if (!onChannel({"quicksdk", "quickgame", "tapsdk"})) return;
  // Without a login time the host is still told, with 0 seconds.
  const int played = playerdata.loginTime ? int(now() - *playerdata.loginTime) : 0;
  host.ask("onExit", {played});
}

bool JniUtil::IsHasExitGameDlg() {
  // On other channels the host is not asked at all, and the answer is false.
  return onChannel({"quicksdk"}) && host.ask("IsHasExitDlg") != 0;
}

void JniUtil::callJavaCallbackSetUserID(std::string_view userID) {
  if (onChannel({"tapsdk"})) host.call("setUserID", {std::string(userID)});
}

void JniUtil::callJavaCallbackSetLevel(int level) {
  if (onChannel({"tapsdk"})) host.call("setLevel", {level});
}

void JniUtil::callJavaCallbackInitAttrs() {
  if (onChannel({"tapsdk"})) host.call("initAttrs", {1});
}

void JniUtil::callJavaCallbackUpdateAttrs(std::string_view attrName, int attrVal) {
  if (onChannel({"tapsdk"})) host.call("updateAttrs", {std::string(attrName), attrVal});
}

void JniUtil::callJavaCallbackAddAttrs(std::string_view attrName, int attrVal) {
  if (onChannel({"tapsdk"})) host.call("addAttrs", {std::string(attrName), attrVal});
}

void JniUtil::callJavaCallbackSetUserInfo(int roleID, int lev, int64_t timeStamp, std::string_view roleName,
                                          bool isCreate) {
  if (!onChannel({"quicksdk", "quickgame"})) return;
  host.call("setUserInfo",
            {kServerID, roleID, lev, std::to_string(timeStamp), std::string(roleName), isCreate});
}

void JniUtil::login() {
  sendLogin(settings.loginServer, username, userpsw, plat);
}

void JniUtil::onHostLoginResult(const std::string& result) {
  // "status:user id:platform". Anything shorter is no login.
  const size_t first = result.find(':');
  const size_t second = first == std::string::npos ? first : result.find(':', first + 1);
  // A status of "error" is refused even when both colons are there, and the account fields keep
  // their old values.
  if (second == std::string::npos || result.substr(0, first) == "error") return;
  // The result brings no password, so the user id fills both fields. "ok:42:abc" gives 42 for both
  // and "abc" as platform.
  username = userpsw = result.substr(first + 1, second - first - 1);
  // Ends at a third colon if there is one. If not, the length computed from `npos` is huge, and
  // `substr` stops at the end of the text.
  plat = result.substr(second + 1, result.find(':', second + 1) - second - 1);
  login();
}

// The host names only an account here, so `plat` keeps its last value. The login is sent after the
// return to the login screen, with the new account in place.
void JniUtil::onHostSwitchAccount(const std::string& account) {
  returnToLogin_();
  username = userpsw = account;
  login();
}

void JniUtil::onRole(const RoleRecord& role) {
  if (role.timeStamp == 0) return;  // no hero yet; the screen that creates him reports the role
  callJavaCallbackSetUserInfo(int(role.roleID), role.basicInfo.level, role.timeStamp, role.nickName, false);
}

// The gate is sent as an update of its attribute, while bought stamina is sent as an addition.
// Other report types are ignored.
void JniUtil::onAnalytics(const AnalyticsReport& report) {
  constexpr int kCurrentGate = 3, kStaminaBought = 6;
  if (report.typeID == kCurrentGate) callJavaCallbackUpdateAttrs("#current_gate", report.val);
  if (report.typeID == kStaminaBought) callJavaCallbackAddAttrs("#buy_tili_num", report.val);
}

}  // namespace app
