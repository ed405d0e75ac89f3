#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "app/Base/BaseLayer.h"
#include "config/Settings.h"

namespace app {

struct LoginReply;
struct ConnectGameResult;
enum class Setback;

/// Signs in at the login server, then proves the login at the gateway named in its reply. The login screen
/// derives from it; a host login uses its reply handlers too.
class LoginLayer : public BaseLayer {
 public:
  /// `enter` takes over when the gateway accepts, with the map of an unfinished run (0 or less: none).
  explicit LoginLayer(std::function<void(int mapID)> enter);

  /// Logs in with the stored account.
  void login();

 protected:
  void addCommand() override;
  /// The login is accepted: the screen has nothing more to ask.
  virtual void onAccepted() {}

  Endpoint server;

 private:
  void onCmdLogin(const LoginReply& reply);
  void connectGame();
  void waitForAnswer();
  void cmdConnectGame(const ConnectGameResult& reply);
  /// The server left the player alone. As long as the screen still asks, he can just try again.
  void giveUp(Setback why);

  std::function<void(int)> enter_;
  std::shared_ptr<const LoginReply> userdata_;  ///< from the accepted login to the gateway's word
  Running patience_;
};

/// "v " and the version that the device keeps for the client.
std::string getVersion();
/// What the gateway checks: a digest over who logged in, when, and the key shared with the server.
std::string connectGameKeys(const LoginReply& login, std::string_view signingKey);
/// Opens a fresh connection to a login server and asks for the account. False when nobody is there, which the
/// player has been told.
bool sendLogin(const Endpoint& server, const std::string& account, std::string_view password,
               const std::string& platform);

}  // namespace app
