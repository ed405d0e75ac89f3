#pragma once
#include <memory>
#include <string>
#include <vector>

#include "app/Data/EffectCache.h"
#include "platform/driver/Driver.h"
#include "platform/scene/Stage.h"
#include "tools/OwnFolder.h"

namespace app {
class Config;
}
namespace practice {
class Server;
}

/// The sheets of a folder over the shipped ones, parsed once a process. Copies share the rows.
const app::Config& sheetsOf(const std::string& folder);

/// The topmost node of a class among the children of the running scene, or null.
template <class T>
T* onScene() {
  T* topmost = nullptr;
  for (platform::Node* node : platform::stage.scene().children())
    if (T* found = dynamic_cast<T*>(node)) topmost = found;
  return topmost;
}

/// Shows the whole game from its first frame, with nothing loaded. For a session in which nobody is signed
/// in.
void showFirstFrame();

/// The state in which a session starts.
struct SessionSetup {
  std::string account = "linhai";               ///< of the practice server; empty: nobody is signed in
  std::vector<std::string> orders = {};         ///< given to the practice server after signing in
  app::SceneKind scene = app::SceneKind::Main;  ///< whose effects are loaded
  std::string sheets = {};  ///< a folder with a "configs" whose sheets replace the client's shipped ones
};

/// The client on a fresh device, in the state after login and loading but without their screens: modules
/// started, sheets and effects loaded, an account signed in at a practice server in the same process, and an
/// empty scene. Tests and `look` start from it.
class Session {
 public:
  /// Throws when the account can't sign in.
  Session(platform::Driver& driver, const SessionSetup& setup);
  ~Session();

  /// Gives the practice server an order, delivers the messages that it causes, and returns its answer.
  std::string order(const std::string& line);
  /// Waits until each side has all that the other has sent.
  void deliver();
  practice::Server& server() { return *server_; }

 private:
  void signIn(const std::string& account);
  /// Lets client and server exchange what they have to say, without any time passing on the stage.
  void exchange();
  void exchangeUntil(const std::function<bool()>& done, const std::string& what);

  platform::Driver& driver_;
  const OwnFolder device_;
  std::unique_ptr<practice::Server> server_;
  platform::Subscription polling_;
};
