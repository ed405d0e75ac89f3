#pragma once
#include <array>
#include <string>

#include "app/app.h"
#include "platform/scene/Task.h"

namespace platform {
class Digits;
}

namespace app {

/// A counter of five places whose digits roll upward through a window. The fifth place holds all that is
/// above 9,999. Its origin is the middle of the window.
class GoldCounter : public Node {
 public:
  GoldCounter();

  /// Counts up from 0 in about twenty steps.
  Task rollTo(int total);

  std::string shownText() const override;

 private:
  static constexpr int kPlaces = 5;

  Task roll(int value);
  Digits& addDigit(int place, int digit);

  Node& window_;
  std::array<Handle<Digits>, kPlaces> digits_;  ///< the ones first; a place not in use yet is empty
};

}  // namespace app
