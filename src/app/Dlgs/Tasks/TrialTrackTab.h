#pragma once
#include <functional>

#include "app/Base/Screen.h"
#include "app/Network/messages/Tasks.h"
#include "platform/widgets/Widget.h"

namespace app {

/// The third tab of the task screen: the levels of the trial track, and the claim of all at once. It lies in
/// the screen, and its pop-ups lie over that.
class TrialTrackTab : public Screen<Node> {
 public:
  explicit TrialTrackTab(Widget& view);

  /// Adds a row for each level to the list. `goOn` is the button of those that are not reached yet.
  void fill(ListView& list, const std::function<void()>& goOn);

 private:
  void setOneKeyGet(bool usable);
  void onOneKeyGet();
  void onClaimed(const ClaimTrialTrackResult& reply);

  Widget& view_;
};

}  // namespace app
