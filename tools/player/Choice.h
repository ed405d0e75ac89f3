#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "practice/run/Dice.h"

namespace player {

/// The things that the player could do now, each with a weight for the draw.
class Choice {
 public:
  /// `act` answers false, having done nothing, when its place turns out to be covered.
  void offer(double weight, std::function<bool()> act) {
    if (weight > 0) options_.push_back({weight, std::move(act)});
  }

  /// Does one of those that can be done, if there is any.
  void draw(practice::run::Dice& dice) {
    while (!options_.empty()) {
      const auto drawn = pick(dice);
      if (drawn->act()) return;
      options_.erase(drawn);
    }
  }

 private:
  struct Option {
    double weight;
    std::function<bool()> act;
  };

  std::vector<Option>::iterator pick(practice::run::Dice& dice) {
    constexpr int kSteps = 1000000;
    double left = 0;
    for (const Option& option : options_) left += option.weight;
    left *= double(dice.roll(0, kSteps - 1)) / kSteps;
    auto option = options_.begin();
    while (option + 1 != options_.end() && (left -= option->weight) >= 0) ++option;
    return option;
  }

  std::vector<Option> options_;
};

}  // namespace player
