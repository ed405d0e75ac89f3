/*
 * Helpers without state that read files whole and take apart paths, cells and UTF-8 text.
 */
#include "art/Texts.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace art {

std::string readText(const std::string& path) {
  std::ifstream in(path, std::ios::binary);
  std::ostringstream text;
  text << in.rdbuf();
  return std::move(text).str();
}

std::string stem(const std::string& path) {
  // Without a slash, rfind gives npos, and adding 1 wraps it to 0, the start of the path.
  const size_t slash = path.rfind('/') + 1;
  return path.substr(slash, path.rfind('.') - slash);
}

std::string folderAndStem(const std::string& path) {
  return stem(path.substr(0, path.rfind('/'))) + "/" + stem(path);
}

std::vector<std::string> pieces(const std::string& cell) {
  std::vector<std::string> found;
  std::istringstream in(cell);
  // An empty cell gives no pieces at all.
  for (std::string piece; std::getline(in, piece, '|');) found.push_back(piece);
  return found;
}

size_t countLetters(std::string_view text) {
  // Bytes of the form 10xxxxxx continue a character and are skipped.
  return std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; });
}

}  // namespace art
