#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace platform {

/// Protects a secret with a key that only this device and this user hold, apart from the settings. Where
/// nothing can be written, only this process can open it again.
std::string sealSecret(std::string_view secret);
/// Nothing when the text was encrypted on another device or was changed.
std::optional<std::string> openSecret(std::string_view sealed);

}  // namespace platform
