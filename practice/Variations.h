#pragma once
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace practice {

struct Player;

struct Letter {
  int id;
  std::string payload;
};
/// All that is sent for one request, in its order.
using Burst = std::vector<Letter>;

/// Something that the protocol leaves to the server. This one does it in one way; a variation changes its
/// bursts into those of a server that does it in another.
struct Variation {
  std::string_view name;
  std::string_view what;
  void (*vary)(Player& player, int request, Burst& burst);
};

std::span<const Variation> allVariations();
/// Nothing if no variation has this name.
const Variation* findVariation(std::string_view name);

}  // namespace practice
