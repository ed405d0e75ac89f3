#pragma once

#include <optional>
#include <set>
#include <string>
#include <vector>

#include "practice/Server.h"
#include "tools/monkey/Monkey.h"

namespace monkey {

/// Follows the requests of one connection and their replies, and finds what is paid twice or sent too early.
/// Paying again for the same request is a new purchase only if the player has had the first reply and has
/// made an input since.
class Ledger {
 public:
  explicit Ledger(Mode mode) : mode_(mode) {}

  /// `inputs`: how many the player has made so far.
  void answered(const practice::Receipt& receipt, int inputs);
  void delivered(const platform::WireMessage& message);
  /// The server has answered all requests of the frame.
  void endFrame() { justDelivered_.clear(); }
  /// A new connection owes nothing to the last one.
  void reconnected();

  const std::optional<std::string>& finding() const { return finding_; }
  /// Whether the client knows that a hero was dismissed, and has not asked for what he leaves behind.
  bool owesSettlement() const { return owesSettlement_; }

 private:
  struct Request {
    int id;
    std::string payload;
    int replyId;
    int inputs;
    bool isOpen;  ///< its reply has not reached the client
  };

  void checkRepeat(const platform::WireMessage& request);
  void checkOrder(int requestId);
  bool isOpen(int requestId) const;

  const Mode mode_;
  std::vector<Request> requests_;
  std::set<int> justDelivered_;  ///< a second copy of a reply answers a request that is still on its way
  std::optional<std::string> finding_;
  bool owesSettlement_ = false;
};

/// Whether the player has something to lose while this request waits for its reply.
bool isAtStake(const practice::Receipt& receipt);

}  // namespace monkey
