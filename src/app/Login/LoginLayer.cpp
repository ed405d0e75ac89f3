#include "app/Login/LoginLayer.h"

#include "app/Common/Language2.h"
#include "app/Common/SoundHelper.h"
#include "app/Data/UserDefault.h"
#include "app/Jni/JniUtil.h"
#include "app/Login/ReturnToLogin.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Connection.h"
#include "app/Network/messages/Login.h"
#include "app/Toast/Toast.h"
#include "platform/storage/Digest.h"
#include "platform/storage/Storage.h"

namespace app {

namespace {

constexpr char kServID[] = "1";
constexpr char kDirectPlatform[] = "mirvala";

void showRefusal(std::string_view why) {
  toast.showSimpleTip(TipStyle::Rising, why, 25, false);
}

/// Why a login was refused, as the player reads it. Whatever is not listed is a wrong name or password.
std::string_view refusal(LoginResult result) {
  switch (result) {
    case LoginResult::Feng_Hao:
      return "j166";
    case LoginResult::Version_No_Same:
      return "j170";
    default:
      return "j136";
  }
}

}  // namespace

LoginLayer::LoginLayer(std::function<void(int)> enter)
    : server(settings.devServer), enter_(std::move(enter)) {}

void LoginLayer::addCommand() {
  listen<LoginReply>([this](const LoginReply& reply) { onCmdLogin(reply); });
  listen<ConnectGameResult>([this](const ConnectGameResult& reply) { cmdConnectGame(reply); });
  listen<ConnectionLost>([this](const ConnectionLost&) { giveUp(Setback::ConnectionLost); });
}

void LoginLayer::login() {
  patience_.stop();
  if (sendLogin(server, userdefault.getUserName().value_or(""), userdefault.getUserPsw().value_or(""),
                kDirectPlatform))
    waitForAnswer();
}

void LoginLayer::waitForAnswer() {
  patience_ = after(kPatience, [this] { giveUp(Setback::NoAnswer); });
}

void LoginLayer::onCmdLogin(const LoginReply& reply) {
  patience_.stop();
  if (reply.result != LoginResult::Success) {
    showRefusal(language2::localize(refusal(reply.result)));
    client.close();
    return;
  }
  userdata_ = std::make_shared<LoginReply>(reply);
  client.roleId = reply.roleID;
  client.username = reply.openID;
  userdefault.saveUserName(reply.openID);
  userdefault.saveUserAccount(reply.roleID);
  onAccepted();
  connectGame();
}

void LoginLayer::connectGame() {
  const LoginReply& login = *userdata_;
  client.close();
  if (!client.connect(login.gwIP, login.gwPort, login.openID)) return;
  client.sendMsg(ConnectGame{connectGameKeys(login, settings.signingKey)});
  waitForAnswer();
}

void LoginLayer::giveUp(Setback why) {
  patience_.stop();
  client.close();
  std::exchange(userdata_, nullptr) ? showSetback(why) : showRefusal(setbackText(why));
}

void LoginLayer::cmdConnectGame(const ConnectGameResult& reply) {
  if (reply.result != GatewayResult::Accepted && reply.result != GatewayResult::Maintenance) return;
  const auto login = std::exchange(userdata_, nullptr);
  patience_.stop();
  if (reply.result == GatewayResult::Maintenance) return showMaintenanceNotice();
  if (!login) return;
  soundhelper.stopAll();
  enter_(login->mapID);
  jniutil.callJavaCallbackSetUserID(std::to_string(login->roleID));
}

std::string getVersion() {
  return "v " + storedValue("APK_VERSION", "1.2.1");
}

std::string connectGameKeys(const LoginReply& login, std::string_view signingKey) {
  return md5(login.openID + std::to_string(login.roleID) + std::to_string(login.timeStamp) +
             std::string(signingKey));
}

bool sendLogin(const Endpoint& server, const std::string& account, std::string_view password,
               const std::string& platform) {
  client.close();
  if (!client.connect(server.address, server.port, account)) return false;
  client.sendMsg(Login{getVersion(), account, md5(password), kServID, platform});
  return true;
}

}  // namespace app
