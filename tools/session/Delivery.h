#pragma once
#include <functional>
#include <string>

namespace practice {
class Server;
}

// Client and practice server share a process and a simulated clock, but talk through a real socket. On a busy
// machine the socket can be many simulated frames late, so whoever drives the two waits for it in real time.
// The waits cover a player who is signed in.

/// Spins in real time, and throws after ten seconds.
void waitUntil(const std::function<bool()>& done, const std::string& what);
/// Lets the client handle all that the server has sent so far.
void deliverToClient(practice::Server& server);
/// Lets the server handle all that the client has sent so far.
void deliverToServer(practice::Server& server);
/// One turn of the server, in which it answers all that the client has sent so far.
void serve(practice::Server& server);
/// Goes on until neither side has anything more to say.
void deliverBothWays(practice::Server& server);
