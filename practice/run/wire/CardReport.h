#pragma once
#include "practice/run/wire/Reporter.h"

namespace practice::run {

/// The hero's cards, and those on offer.
class CardReport : Reporter {
 public:
  using Reporter::Reporter;

  void deck();
  void cooldowns();
  void offers(bool reshuffled = false);
};

}  // namespace practice::run
