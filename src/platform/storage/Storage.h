#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace platform {

/// The whole file; nothing when it can't be read.
std::optional<std::string> readFile(const std::string& path);

/// Who may read a file that is written here.
enum class Readers { Everyone, OnlyTheUser };

/// Writes a file as a whole or not at all: a reader, or a crash, never meets half of it.
bool writeFile(const std::string& path, std::string_view content, Readers readers = Readers::Everyone);

/// One text file in the writable folder, signed with a key: what was changed by another hand does not load.
class SignedFile {
 public:
  SignedFile(std::string name, std::string key) : name_(std::move(name)), key_(std::move(key)) {}

  enum class Result { Ok, Missing, Forged, Failed };
  Result save(std::string_view text) const;
  Result load(std::string& text) const;

 private:
  std::string path() const;

  std::string name_;
  std::string key_;
};

/// Small texts by key that the device keeps for the client.
std::string storedValue(std::string_view key, std::string_view fallback = {});
bool storeValue(std::string_view key, std::string_view value);

/// Protects a secret with a key that only this device and this user hold, apart from the settings.
/// Empty when no such key can be made.
std::string sealSecret(std::string_view secret);
/// Nothing when the text was not sealed here or was changed.
std::optional<std::string> openSecret(std::string_view sealed);

}  // namespace platform
