#pragma once
#include <functional>
#include <memory>

#include "app/Base/BaseLayer.h"
#include "config/Settings.h"

namespace app {

struct LoginReply;
struct ConnectGameResult;
enum class EntryFailure;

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
  void onLoginReply(const LoginReply& reply);
  void connectGame();
  void waitForAnswer();
  void onConnectGameResult(const ConnectGameResult& reply);
  /// The server did not answer or hung up. While the login form is still shown, the player can try again.
  void giveUp(EntryFailure why);

  std::function<void(int)> enter_;
  std::shared_ptr<const LoginReply> login_;  ///< kept from the accepted login until the gateway answers
  Running timeout_;
};

}  // namespace app
