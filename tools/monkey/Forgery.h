#pragma once

#include <string>
#include <string_view>

#include "practice/run/Dice.h"
#include "tools/monkey/Shape.h"

namespace monkey {

/// A well-formed payload with hostile values.
struct Forgery {
  std::string payload;
  std::string changes;  ///< " .2.0=-1": the first member of the third, counted from 0
};

/// Changes a few members of a payload: extreme numbers, unknown ids, empty and long lists and texts. What the
/// payload lacks counts as zero, so an empty one will do.
Forgery forge(const Shape& shape, std::string_view payload, practice::run::Dice& dice);

}  // namespace monkey
