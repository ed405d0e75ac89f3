#pragma once
#include <string>
#include <string_view>
#include <type_traits>

namespace platform {

/// The shortest decimal form, with 14 digits at most: 12, 0.5. Empty for NaN.
std::string numberText(double number);

/// Texts and numbers as one text: `concat("xing", level)`, `concat(owned, "/", price)`.
template <class... Parts>
std::string concat(const Parts&... parts) {
  std::string all;
  const auto add = [&]<class Part>(const Part& part) {
    if constexpr (std::is_convertible_v<const Part&, std::string_view>) {
      all += std::string_view(part);
    } else if constexpr (std::is_same_v<Part, char>) {
      all += part;
    } else if constexpr (std::is_integral_v<Part>) {
      all += std::to_string(part);
    } else {
      all += numberText(part);
    }
  };
  (add(parts), ...);
  return all;
}

}  // namespace platform
