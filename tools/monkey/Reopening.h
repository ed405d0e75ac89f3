#pragma once

#include <functional>
#include <string>

namespace practice {
class Account;
}

namespace monkey {

class Fingers;

/// Opens the screens of a hub at rest anew and compares them. That closes dialogs, sends requests and takes
/// time, so it belongs into a twin of the process.
class Reopening {
 public:
  /// `rest` waits until everything has arrived and played.
  Reopening(Fingers& fingers, const practice::Account& account, std::function<void()> rest)
      : fingers_(fingers), account_(account), rest_(std::move(rest)) {}

  /// The hub on its present tab, once the player has closed all dialogs: what it shows that is past, one
  /// difference a line.
  std::string checkHub() const;
  /// The same for the dialog that was opened from the hub, opened again and with the same tabs chosen.
  std::string checkDialog() const;

 private:
  void leaveDialogs(int but) const;
  void dismissRewards() const;

  Fingers& fingers_;
  const practice::Account& account_;
  std::function<void()> rest_;
};

}  // namespace monkey
