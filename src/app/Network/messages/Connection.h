#pragma once

// Connection events raised by the client itself. They are dispatched like server messages, so that
// screens listen to them in the same way; no server sends these.
namespace app {

/// The server or the network ended the connection. In the game this leads back to the login.
struct ConnectionLost {
  static constexpr int id = -1;
};

/// Nobody answered at the address of the last `Client::connect`.
struct ServerUnreachable {
  static constexpr int id = -2;
};

/// A login request has gone out, from the login screen or for the host.
struct LoginSent {
  static constexpr int id = -3;
};

}  // namespace app
