#pragma once
#include <deque>
#include <functional>
#include <vector>

#include "app/Network/messages/Items.h"
#include "app/app.h"
#include "platform/widgets/Widget.h"

namespace app {

/// The result panel of the treasure draws: deals what was drawn as cards, and turns them. A result that comes
/// while another is shown waits for its turn.
class DrawResults {
 public:
  /// A tapped card is described over `mall`. `confirmed` is called after the OK button has dismissed a
  /// result.
  DrawResults(Node& mall, Widget& panel, std::function<void()> confirmed);
  DrawResults(const DrawResults&) = delete;

  void present(std::vector<RewardItem> items);
  /// Ends the show that runs or stands, and starts the next if one waits.
  void dismiss();
  bool isShowing() const { return !results_.empty(); }

 private:
  void showFirst();

  Node& mall_;
  Widget& panel_;
  std::deque<std::vector<RewardItem>> results_;  ///< the first is shown
  std::vector<Handle<Node>> places_;             ///< of its cards
};

}  // namespace app
