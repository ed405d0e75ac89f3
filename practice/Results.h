#pragma once

namespace practice {

/// The result for every refusal that a reply has no code of its own for.
inline constexpr int kRefused = 1;

}  // namespace practice
