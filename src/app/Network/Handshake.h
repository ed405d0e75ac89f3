#pragma once
#include <string>
#include <string_view>

#include "config/Settings.h"

// The handshakes with the login server and the gateway.
namespace app {

struct LoginReply;

/// "v " and the version that the device keeps for the client.
std::string getVersion();
/// What the gateway checks: a digest over who logged in, when, and the key shared with the server.
std::string connectGameKeys(const LoginReply& login, std::string_view signingKey);
/// Opens a fresh connection to a login server and asks for the account. Raises `LoginSent`, or
/// `ServerUnreachable` when nobody is there.
void sendLogin(const Endpoint& server, const std::string& account, std::string_view password,
               const std::string& platform);

}  // namespace app
