#pragma once
#include <initializer_list>
#include <string_view>

#include "app/app.h"

namespace app {

enum class TipStyle { Rising = 1, Fading = 2 };

/// Keys of the tips that several screens show. A tip that one screen shows is named there.
namespace TipKey {
inline constexpr std::string_view LacksGold = "j109";
inline constexpr std::string_view LacksFunds = "d122";  ///< the same words, also shown for a run's crystals
inline constexpr std::string_view LacksGems = "j129";
inline constexpr std::string_view LacksStamina = "j122";
inline constexpr std::string_view WarehouseFull = "j131";
inline constexpr std::string_view PackFull = "j152";
inline constexpr std::string_view ItemBought = "j114";
}  // namespace TipKey

/// The tip for one result of a reply.
template <class Result>
struct ResultTip {
  Result result;
  std::string_view key;
};

/// One-line messages over whatever is shown, dialogs included. Each goes away by itself.
class Toast {
 public:
  /// For the argument `silent`: the tip makes no sound.
  static constexpr bool kSilent = true;

  void showSimpleTip(TipStyle style, std::string_view text, int fontSize = 25, bool silent = false);
  /// The way nearly every caller shows a text, and the same for one of the client's own by its key.
  void say(std::string_view text) { showSimpleTip(TipStyle::Rising, text); }
  void tip(std::string_view key);
  /// Shows the tip that is listed for the result, if there is one.
  template <class Result>
  void tipFor(Result result, std::initializer_list<ResultTip<Result>> tips) {
    for (const auto& row : tips)
      if (row.result == result) tip(row.key);
  }
};

extern Toast toast;

}  // namespace app
