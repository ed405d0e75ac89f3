#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace platform {

/// The whole file; nothing when it can't be read.
std::optional<std::string> readFile(const std::string& path);

/// Who may read a file that is written here.
enum class Readers { Everyone, OnlyTheUser };

/// Writes a file atomically: a reader never sees half of it, even after a crash.
bool writeFile(const std::string& path, std::string_view content, Readers readers = Readers::Everyone);

}  // namespace platform
