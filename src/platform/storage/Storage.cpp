/*
 * Keeps small texts in the writable folder: signed files that load only when key, signature and
 * text fit together, and values looked up by key in a JSON file.
 */
#include "platform/storage/Storage.h"

#include <openssl/crypto.h>

#include <filesystem>

#include "platform/base/Concat.h"
#include "platform/files/Disk.h"
#include "platform/files/DiskWriter.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "platform/storage/Digest.h"

namespace platform {

namespace fs = std::filesystem;

// ---- The signed file: its first line is the signature of the rest.

std::string SignedFile::path() const {
  return files.writableFolder() + name_;
}

void SignedFile::save(std::string_view text) const {
  writeFileLater(path(), concat(hmacSha256(key_, text), "\n", text));
}

SignedFile::Result SignedFile::load(std::string& text) const {
  finishWrites();
  const auto content = readFile(path());
  // An absent file and one that can't be read both give no content, so the disk is asked which it
  // was.
  if (!content) return fs::exists(path()) ? Result::Failed : Result::Missing;
  const size_t line = content->find('\n');
  if (line == std::string::npos) return Result::Forged;
  std::string signedText = content->substr(line + 1);
  const std::string signature = hmacSha256(key_, signedText);
  // The lengths must agree first, as CRYPTO_memcmp reads `line` bytes from both sides; its time
  // doesn't tell where they differ.
  const bool isOurs = line == signature.size() && CRYPTO_memcmp(content->data(), signature.data(), line) == 0;
  if (!isOurs) return Result::Forged;
  // The caller's text changes only on Ok.
  text = std::move(signedText);
  return Result::Ok;
}

// ---- Values by key.

static std::string valuesPath() {
  return files.writableFolder() + "values.json";
}

std::string storedValue(std::string_view key, std::string_view fallback) {
  return Json::parse(readFile(valuesPath()).value_or(""))[key].text(fallback);
}

}  // namespace platform
