#pragma once
#include <cstdint>
#include <string>
#include <utility>

#include "app/app.h"
#include "platform/base/Random.h"

namespace app::gamehelper {

/// Money as the game writes it: from 1000 on cut, never rounded, to at most two decimals with K or M.
std::string turnNumberToKM(int64_t amount);

/// Moves every one of the first `n` elements to another place, in one random cycle.
template <class List>
void rand_shuff(List& list, int n) {
  for (int i = 0; i + 1 < n; ++i) std::swap(list[i], list[random(i + 1, n - 1)]);
}

}  // namespace app::gamehelper
