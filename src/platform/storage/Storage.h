#pragma once
#include <string>
#include <string_view>
#include <utility>

namespace platform {

/// One text file in the writable folder, signed with a key: a file that was tampered with does not load.
class SignedFile {
 public:
  SignedFile(std::string name, std::string key) : name_(std::move(name)), key_(std::move(key)) {}

  /// Returns before the text is on the disk; `load` already returns the new text.
  void save(std::string_view text) const;
  enum class Result { Ok, Missing, Forged, Failed };
  Result load(std::string& text) const;

 private:
  std::string path() const;

  std::string name_;
  std::string key_;
};

/// A text by its key from "values.json" in the writable folder, where the installed package may put it.
std::string storedValue(std::string_view key, std::string_view fallback = {});

}  // namespace platform
