/*
 * Signs in in two stages over one client: the login server checks the account, then the gateway
 * named in its reply admits the player. login_ marks the stage, being set when the login is
 * accepted and taken out when the gateway admits the player, reports maintenance or the attempt is
 * given up. One timer serves both waits and starts anew for each. The answers come in through the
 * listeners of addCommand(), not as results of the calls.
 */
#include "app/Login/LoginLayer.h"

#include "app/Common/Language2.h"
#include "app/Data/UserDefault.h"
#include "app/Jni/JniUtil.h"
#include "app/Login/ReturnToLogin.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "app/Network/Handshake.h"
#include "app/Network/messages/Connection.h"
#include "app/Network/messages/Login.h"
#include "app/Toast/Toast.h"
#include "platform/host/Host.h"

namespace app {

namespace {

constexpr char kDirectPlatform[] = "mirvala";
constexpr std::string_view kBannedTip = "j166";
constexpr std::string_view kWrongVersionTip = "j170";
constexpr std::string_view kWrongLoginTip = "j136";

void showRefusal(std::string_view why) {
  toast.showSimpleTip(TipStyle::Rising, why, 25, Toast::kSilent);
}

/// Why a login was refused, as the player reads it. Whatever is not listed is a wrong name or password.
std::string_view refusal(LoginResult result) {
  switch (result) {
    case LoginResult::Feng_Hao:
      return kBannedTip;
    case LoginResult::Version_No_Same:
      return kWrongVersionTip;
    default:
      return kWrongLoginTip;
  }
}

}  // namespace

LoginLayer::LoginLayer(std::function<void(int)> enter)
    : server(settings.devServer), enter_(std::move(enter)) {}

void LoginLayer::addCommand() {
  // The wait starts with the LoginSent message and not in login(), so a login sent by other code
  // is timed as well.
  listenToAny<LoginSent>([this] { waitForAnswer(); });
  listen<LoginReply>([this](const LoginReply& reply) { onLoginReply(reply); });
  listen<ConnectGameResult>([this](const ConnectGameResult& reply) { onConnectGameResult(reply); });
  listen<ConnectionLost>([this](const ConnectionLost&) { giveUp(EntryFailure::ConnectionLost); });
  hold(host.on("onHostLoginResult", [](const std::string& result) { jniutil.onHostLoginResult(result); }));
}

void LoginLayer::login() {
  // A timer left from an earlier attempt must not end this one.
  timeout_.stop();
  sendLogin(server, userdefault.getUserName().value_or(""), userdefault.getUserPsw().value_or(""),
            kDirectPlatform);
}

void LoginLayer::waitForAnswer() {
  timeout_.stop();
  timeout_ = after(kEntryTimeout, [this] { giveUp(EntryFailure::NoAnswer); });
}

// A refusal leaves login_ unset and closes the connection, so the form stays for another try.
void LoginLayer::onLoginReply(const LoginReply& reply) {
  timeout_.stop();
  if (reply.result != LoginResult::Success) {
    showRefusal(language2::localize(refusal(reply.result)));
    client.close();
    return;
  }
  // Set before connectGame(), which reads the gateway's address and the keys from it.
  login_ = std::make_shared<LoginReply>(reply);
  client.roleId = reply.roleID;
  client.username = reply.openID;
  userdefault.saveUserName(reply.openID);
  userdefault.saveUserAccount(reply.roleID);
  onAccepted();
  connectGame();
}

void LoginLayer::connectGame() {
  const LoginReply& login = *login_;
  // The same client goes on to the gateway, so its connection to the login server is closed first.
  client.close();
  if (!client.connect(login.gwIP, login.gwPort, login.openID)) return;
  client.sendMsg(ConnectGame{connectGameKeys(login, settings.signingKey)});
  waitForAnswer();
}

void LoginLayer::giveUp(EntryFailure why) {
  timeout_.stop();
  client.close();
  // Empties login_ and tells the stage in one step. With a login the form is already gone, so a
  // notice leads back; without one a passing tip is enough, as the form is still there.
  std::exchange(login_, nullptr) ? showEntryFailure(why) : showRefusal(failureText(why));
}

void LoginLayer::onConnectGameResult(const ConnectGameResult& reply) {
  // Other results leave login_ and the running timer as they are, so the wait goes on.
  if (reply.result != GatewayResult::Accepted && reply.result != GatewayResult::Maintenance) return;
  const auto login = std::exchange(login_, nullptr);
  timeout_.stop();
  if (reply.result == GatewayResult::Maintenance) {
    client.close();  // the gateway hangs up next, which is no second failure
    return showMaintenanceNotice();
  }
  // The attempt was given up before this answer came, so the game must not be entered.
  if (!login) return;
  soundhelper.stopAll();
  enter_(login->mapID);
  jniutil.callJavaCallbackSetUserID(std::to_string(login->roleID));
}

}  // namespace app
