#pragma once

namespace practice {

/// A refusal where the result is a plain number.
inline constexpr int kRefused = 1;

}  // namespace practice
