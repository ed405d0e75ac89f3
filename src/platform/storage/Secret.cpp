/*
 * Encrypts secrets into text that can be stored, and opens them again, with a random key kept in a
 * file of the writable folder. sealSecret takes the key from storedKey or has newKey make one;
 * openSecret never makes a key, as a new one could not open anything. sealSecret reports failure
 * as an empty string, openSecret as nullopt, since an empty string is a valid secret there.
 */
#include "platform/storage/Secret.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <memory>

#include "platform/files/Disk.h"
#include "platform/files/Files.h"
#include "platform/storage/Digest.h"

/// Secrets are sealed with AES-256-GCM, which also notices any change. A sealed text is the hexadecimal of
/// nonce, tag and cipher text.
namespace platform {

constexpr size_t kKeySize = 32;
// The default nonce length of GCM in OpenSSL, so it is not set on the cipher. openSecret cuts by
// these sizes, so changing them makes texts already sealed unreadable.
constexpr size_t kNonceSize = 12;
constexpr size_t kTagSize = 16;

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

static unsigned char* bytes(std::string& text) {
  return reinterpret_cast<unsigned char*>(text.data());
}
static const unsigned char* bytes(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}

static std::string keyPath() {
  return files.writableFolder() + "secret.key";
}

/// A key that could not be written, and where it belongs. It lasts as long as the process.
static struct {
  std::string path;
  std::string key;
} unwritten;

static std::string storedKey() {
  std::string key = readFile(keyPath()).value_or("");
  if (key.size() == kKeySize) return key;
  // The path is compared so that a key kept in memory serves only the folder it was made for.
  return unwritten.path == keyPath() ? unwritten.key : "";
}

static std::string randomBytes(size_t count) {
  std::string random(count, '\0');
  return RAND_bytes(bytes(random), int(count)) == 1 ? random : "";
}

static std::string newKey() {
  std::string key = randomBytes(kKeySize);
  // If writing fails, the key stays in memory, and what is sealed with it can be opened until the
  // process ends.
  if (!key.empty() && !writeFile(keyPath(), key, Readers::OnlyTheUser)) unwritten = {keyPath(), key};
  return key;
}

std::string sealSecret(std::string_view secret) {
  std::string key = storedKey();
  if (key.empty()) key = newKey();
  // GCM must not use a nonce twice with one key, so each call draws a new one. The same secret
  // therefore gives a different text each time.
  const std::string nonce = randomBytes(kNonceSize);
  if (key.empty() || nonce.empty()) return {};

  const Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  // GCM adds no padding, so the cipher text is as long as the secret. A secret of 5 bytes gives 12
  // + 16 + 5 = 33 bytes, or 66 digits.
  std::string hidden(secret.size(), '\0');
  std::string tag(kTagSize, '\0');
  int size = 0;
  const bool sealed =
      EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytes(key), bytes(nonce)) == 1 &&
      EVP_EncryptUpdate(cipher.get(), bytes(hidden), &size, bytes(secret), int(secret.size())) == 1 &&
      EVP_EncryptFinal_ex(cipher.get(), nullptr, &size) == 1 &&
      EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, kTagSize, tag.data()) == 1;
  return sealed ? toHex(nonce + tag + hidden) : "";
}

std::optional<std::string> openSecret(std::string_view sealed) {
  const std::string key = storedKey();
  std::string parts = fromHex(sealed);
  // Exactly 28 bytes is a sealed empty secret. Text that is no hexadecimal arrives here as 0 bytes
  // and is refused too.
  if (key.empty() || parts.size() < kNonceSize + kTagSize) return std::nullopt;
  const std::string nonce = parts.substr(0, kNonceSize);
  std::string tag = parts.substr(kNonceSize, kTagSize);
  const std::string hidden = parts.substr(kNonceSize + kTagSize);

  const Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  std::string secret(hidden.size(), '\0');
  int size = 0;
  // The tag has to be set before the final step, which compares it. Until that succeeds the
  // decrypted bytes are unverified and must not be returned.
  const bool opened =
      EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytes(key), bytes(nonce)) == 1 &&
      EVP_DecryptUpdate(cipher.get(), bytes(secret), &size, bytes(hidden), int(hidden.size())) == 1 &&
      EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, kTagSize, tag.data()) == 1 &&
      EVP_DecryptFinal_ex(cipher.get(), nullptr, &size) == 1;
  if (!opened) return std::nullopt;
  return secret;
}

}  // namespace platform
