#pragma once
#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "app/Common/Config/Config.h"
#include "config/Settings.h"
#include "platform/net/Listener.h"
#include "practice/Accounts.h"
#include "practice/Player.h"
#include "practice/Subject.h"
#include "practice/Variations.h"

namespace practice {

/// What can go wrong with a message on purpose, once.
enum class Mishap { Lost, Twice, Cut, CutAfter };

/// What came of a request.
struct Receipt {
  const WireMessage& request;
  int replyId;  ///< the last message of the answer; 0: there was none
  bool isPaid;  ///< it has cost the player something
};

/// The peer that the client practises with: a login server and a gateway on this machine. It works while it
/// is polled; `./run` gives it a process of its own, tests poll it between their frames.
class Server {
 public:
  /// Throws when two subjects answer the same request or take the same order.
  Server();

  /// The login server's port; the gateway takes any. 0: any, too. False when the port is taken.
  bool open(int port = 0);
  /// Closes both ports and all connections.
  void close();
  void poll();
  /// The first half of a poll: answers requests, but lets no part of a spread burst out.
  void receiveWaiting();

  Endpoint endpoint() const { return {"127.0.0.1", login_.port()}; }
  int gatewayPort() const { return gateway_.port(); }
  /// What a client in the same process starts with to come here.
  Settings clientSettings() const;

  /// Does what a person asks for, "gold 500", and says what came of it. "help" lists what there is.
  std::string obey(const std::string& order);

  /// Lets a player in without a connection, for a test of the server alone. His requests go to `receive`.
  Player& admit(const std::string& name, std::function<void(int id, std::string_view payload)> inbox);
  /// Who entered the game last, if he is still there.
  Player* playing();
  /// Whether a part of a burst still waits: see `messagesPerPoll`.
  bool isSending() const { return !queued_.empty(); }

  // ---- For the subjects.

  void receive(Player& player, const WireMessage& message);
  void send(Player& player, int id, std::string_view payload);

  Config sheets;  ///< the game's data, apart from the client's own; `open` reads them unless they were set
  const std::vector<Subject> subjects = allSubjects();
  Accounts accounts{subjects, sheets};
  int messagesPerPoll = 0;  ///< spreads a burst over many polls; 0: everything goes out at once
  std::vector<const Variation*> variations;
  std::map<int, Mishap> mishapsTo;  ///< by message, in either direction
  std::function<void(const Receipt&)> onAnswered;
  bool maintenance = false;
  std::string onlyVersion;  ///< empty: every client will do
  /// Logins that the gateway still waits for, by the keys that prove them.
  std::map<std::string, std::shared_ptr<Account>> expected;

 private:
  struct Queued {
    Listener::Peer peer;
    int id;
    std::string payload;
  };

  void sendQueued();
  void listen(Listener& door);
  /// How often a message gets through: once, unless a mishap was ordered for it.
  int arrivals(Player& player, int id);
  void answer(Player& player, const WireMessage& message);
  /// Sends what an answer says, as the variations have it.
  void reply(Player& player, const WireMessage& message, const Answer& answer);
  void deliver(Player& player, const Burst& burst);
  std::string help() const;

  Listener login_;
  Listener gateway_;
  std::vector<std::shared_ptr<Player>> players_;  ///< in the order in which they connected
  std::deque<Queued> queued_;
};

}  // namespace practice
