#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "app/app.h"
#include "platform/base/Subscription.h"

namespace app {

struct AnalyticsReport;
struct RoleRecord;

/// The client's side of the phone's host activity, which carries the account service of the build's login
/// channel. Off the phone, and on the channel without a host login, every call does nothing.
class JniUtil {
 public:
  /// Listens to what the host calls back, and to what the server has to tell the host.
  /// `returnToLogin` is called when the host signs the player out.
  void init(std::function<void()> returnToLogin);

  void callJavaCallbackLogin();
  /// The game is being left; tells the host how many seconds it was played.
  void callJavaCallbackLoginOut();
  /// Whether the host asks the player itself before the game is left.
  bool IsHasExitGameDlg();
  void callJavaCallbackSetUserID(std::string_view userID);
  void callJavaCallbackSetLevel(int level);
  void callJavaCallbackInitAttrs();
  void callJavaCallbackUpdateAttrs(std::string_view attrName, int attrVal);
  void callJavaCallbackAddAttrs(std::string_view attrName, int attrVal);
  void callJavaCallbackSetUserInfo(int roleID, int lev, int64_t timeStamp, std::string_view roleName,
                                   bool isCreate);

  /// The host's answer to `callJavaCallbackLogin`. Only a login screen hears it: a second one that arrives in
  /// the game must not cost the player his connection.
  void onHostLoginResult(const std::string& result);

  /// The account that the host named last.
  std::string username;
  std::string userpsw;
  std::string plat;

 private:
  void login();
  void onHostSwitchAccount(const std::string& account);
  void onRole(const RoleRecord& role);
  void onAnalytics(const AnalyticsReport& report);

  std::function<void()> returnToLogin_;
  std::vector<Subscription> callbacks_;
};

extern JniUtil jniutil;

}  // namespace app
