#pragma once
#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace art {

/// The whole file; empty if it doesn't exist.
std::string readText(const std::string& path);
/// "jineng/12.png" is the file "12".
std::string stem(const std::string& path);
/// "icons/item/zhadan.png" is "item/zhadan".
std::string folderAndStem(const std::string& path);
/// The pieces of a cell of a data sheet: "daiji|siwang".
std::vector<std::string> pieces(const std::string& cell);
/// The number of characters in UTF-8 text.
size_t countLetters(std::string_view text);

}  // namespace art
