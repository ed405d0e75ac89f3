#pragma once
#include <string_view>

#include "app/app.h"

namespace app {

enum class TipStyle { Rising = 1, Fading = 2 };

/// One-line messages over whatever is shown, dialogs included. Each goes away by itself.
class Toast {
 public:
  /// For `isSound`, which switches the tip's sound off.
  static constexpr bool kSilent = true;

  void showSimpleTip(TipStyle style, std::string_view str, int fontSize = 25, bool isSound = false);
  /// One of the client's own texts, the way nearly every caller shows it.
  void tip(std::string_view key);
};

extern Toast toast;

}  // namespace app
