#pragma once
#include <string>
#include <string_view>

namespace platform {

/// Digests as lower-case hexadecimal.
std::string md5(std::string_view text);
std::string md5OfFile(const std::string& path);  ///< empty for a file that can't be read
std::string hmacSha256(std::string_view key, std::string_view text);

}  // namespace platform
