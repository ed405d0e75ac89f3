#pragma once

#include <functional>
#include <vector>

#include "practice/run/Dice.h"

namespace player {

/// The things that the player could do now, each with how much he likes it.
class Choice {
 public:
  void offer(double weight, std::function<void()> act) {
    if (weight > 0) options_.push_back({total_ += weight, std::move(act)});
  }

  bool empty() const { return options_.empty(); }

  /// Does one of them. There must be one.
  void draw(practice::run::Dice& dice) const {
    constexpr int kSteps = 1000000;
    const double drawn = total_ * dice.roll(0, kSteps - 1) / kSteps;
    for (const Option& option : options_)
      if (drawn < option.upTo) return option.act();
  }

 private:
  struct Option {
    double upTo;
    std::function<void()> act;
  };

  std::vector<Option> options_;
  double total_ = 0;
};

}  // namespace player
