#pragma once
#include <cstdint>

#include "app/app.h"
#include "platform/widgets/Text.h"

// What something costs beside what the player holds, in red when he is short. Each call answers whether he
// has enough.

namespace app {

/// The colour of a cost that the player can pay: on paper, and on dark ground.
inline constexpr Color kCostOnPaper{77, 56, 30};
inline constexpr Color kCostOnDark{255, 247, 224};
inline constexpr Color kCostShort{255, 0, 0};

/// "3/10"
bool showCost(Text& text, int64_t held, int64_t needed, Color enough = kCostOnPaper);
/// The same with what the warehouse holds of an item.
bool showItemCost(Text& text, int itemID, int64_t needed, Color enough = kCostOnPaper);
/// The same from now on, whatever brings or takes the item.
void followItemCost(Text& text, int itemID, int64_t needed, Color enough);
/// The same with the player's gold, as money is written: "1.2K/500".
bool showGoldCost(Text& text, int64_t needed, Color enough = kCostOnPaper);
/// Only the colour, for a text that the caller writes.
bool colorCost(Text& text, int64_t held, int64_t needed, Color enough);
void colorPrice(Text& text, bool affordable, Color enough);

}  // namespace app
