#pragma once

#include <functional>
#include <string>

namespace monkey {

class Fingers;

/// Opens the screens of a hub at rest anew and compares them. That closes dialogs, sends requests and takes
/// time, so it belongs into a twin of the process.
class Reopening {
 public:
  /// `rest` waits until everything has arrived and played.
  Reopening(Fingers& fingers, std::function<void()> rest) : fingers_(fingers), rest_(std::move(rest)) {}

  /// The hub on its present tab, once the player has closed all dialogs: what it shows that is past, one
  /// difference a line.
  std::string checkHub() const;

 private:
  void dismissRewards() const;

  Fingers& fingers_;
  std::function<void()> rest_;
};

}  // namespace monkey
