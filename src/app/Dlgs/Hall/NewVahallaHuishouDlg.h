#pragma once
#include <optional>

#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Hall.h"
#include "platform/scene/Task.h"

namespace app {

/// Writes a hero who has left the hall, or never entered it, into the family's legend: shows the experience
/// that the hall attributes gain, and the reward. It asks the server for both.
class NewVahallaHuishouDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(const HallHero& hero);

 private:
  Task writeLegend();
  Task raiseGain(int attribute, int gain);
  void showAttribute(int attribute);

  Handle<Layout> view_;
  std::optional<SettleHallDismissalResult> outcome_;
  Callback onOutcome_;  ///< set while the reward waits for a late reply
};

}  // namespace app
