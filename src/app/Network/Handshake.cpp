/*
 * Prepares what the login server and the gateway need to know the player. sendLogin replaces the
 * connection, sends the Login request with the password as a digest, and then raises LoginSent.
 */
#include "app/Network/Handshake.h"

#include "app/Network/Client.h"
#include "app/Network/messages/Connection.h"
#include "app/Network/messages/Login.h"
#include "app/ext/Command.h"
#include "platform/storage/Digest.h"
#include "platform/storage/Storage.h"

namespace app {

constexpr char kServID[] = "1";

std::string getVersion() {
  return "v " + storedValue("APK_VERSION", "1.2.1");
}

std::string connectGameKeys(const LoginReply& login, std::string_view signingKey) {
  // The parts are joined without separators, so their order and number format decide the digest.
  return md5(login.openID + std::to_string(login.roleID) + std::to_string(login.timeStamp) +
             std::string(signingKey));
}

void sendLogin(const Endpoint& server, const std::string& account, std::string_view password,
               const std::string& platform) {
  // Also drops the messages held back and the requests pending on the old connection.
  client.close();
  if (!client.connect(server.address, server.port, account)) return;
  client.sendMsg(Login{getVersion(), account, md5(password), kServID, platform});
  command.response(LoginSent{});
}

}  // namespace app
