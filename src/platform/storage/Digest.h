#pragma once
#include <string>
#include <string_view>

namespace platform {

/// Digests as lower-case hexadecimal.
std::string md5(std::string_view text);
std::string sha256OfFile(const std::string& path);  ///< empty for a file that can't be read
std::string hmacSha256(std::string_view key, std::string_view text);

std::string toHex(std::string_view bytes);
std::string fromHex(std::string_view hex);  ///< empty when it is no hexadecimal

}  // namespace platform
