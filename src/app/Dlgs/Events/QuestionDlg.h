#pragma once
#include <optional>

#include "app/Dlgs/BaseDlg.h"

namespace app {

class RunHost;

/// Puts the question of a room, sends the player's answer and tells what came of it.
class QuestionDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// Gets the change of hit points that the answer brought, and whether the server has taken an answer.
  using Outcome = std::function<void(std::optional<int> hpChange, bool answered)>;
  /// `onEnd` is called once, as the dialog closes. The host opens the pack when that is too full for a
  /// reward.
  void show(RunHost& host, int questionID, Outcome onEnd);
};

}  // namespace app
