#pragma once

#include <optional>
#include <string>
#include <vector>

#include "practice/Server.h"

namespace monkey {

/// Finds what is paid twice. Paying again for the same request is a new purchase only if the player has made
/// an input since, and has had the first reply or has been on another screen meanwhile.
class Payments {
 public:
  /// `inputs`: how many the player has made so far.
  void answered(const practice::Receipt& receipt, int inputs);
  void delivered(int messageId);
  void screenChanged();

  const std::optional<std::string>& finding() const { return finding_; }

 private:
  struct Request {
    int id;
    std::string payload;
    int replyId;
    int inputs;
    bool isOpen = true;  ///< the screen that has sent it still waits
  };

  std::vector<Request> requests_;
  std::optional<std::string> finding_;
};

}  // namespace monkey
