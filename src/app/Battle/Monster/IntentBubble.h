#pragma once
#include <vector>

#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

/// The bubble that announces what a monster will do next. Its icons are named after their animations.
class IntentBubble : public Node {
 public:
  static constexpr int kSleep = 6;

  /// Replaces the bubble by one with these intents. A monster that wakes up shows its anger first.
  void updateCur_yituEffect(std::vector<int> intents, bool wakesUp = false);
  void clear();
  /// What it announces; nothing while there is no bubble.
  const std::vector<int>& curYitu() const { return curYitu_; }

 private:
  void playEt();

  std::vector<int> curYitu_;
};

}  // namespace app
