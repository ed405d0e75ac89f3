#pragma once

namespace app {

/// What goods are paid with. Each tab of the shop has its own, and its number.
enum class Currency { Gold = 1, Gems = 2, TempleCoins = 3 };

}  // namespace app
