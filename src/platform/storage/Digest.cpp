/*
 * Computes digests with OpenSSL and turns bytes into hexadecimal and back. md5 and hmacSha256 take
 * their input whole, while sha256OfFile feeds it in pieces, so that memory use does not grow with
 * the file.
 */
#include "platform/storage/Digest.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <charconv>
#include <cstdint>
#include <fstream>
#include <memory>
#include <vector>

namespace platform {

using Context = std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)>;

static std::string hexOf(const unsigned char* digest, unsigned size) {
  return toHex({reinterpret_cast<const char*>(digest), size});
}

std::string toHex(std::string_view bytes) {
  constexpr char kDigits[] = "0123456789abcdef";
  std::string hex;
  hex.reserve(2 * bytes.size());
  // Unsigned, because a negative char would give a negative index. The byte 0xAF becomes "af".
  for (const unsigned char byte : bytes) {
    hex += kDigits[byte >> 4];
    hex += kDigits[byte & 15];
  }
  return hex;
}

std::string fromHex(std::string_view hex) {
  if (hex.size() % 2) return {};
  std::string bytes(hex.size() / 2, '\0');
  for (size_t i = 0; i < bytes.size(); ++i) {
    const char* pair = hex.data() + 2 * i;
    uint8_t byte = 0;
    // from_chars stops at the first character that is no digit: for "4g" it ends after one, so the
    // whole text is refused.
    if (std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2) return {};
    bytes[i] = char(byte);
  }
  return bytes;
}

std::string md5(std::string_view text) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  EVP_Digest(text.data(), text.size(), digest, &size, EVP_md5(), nullptr);
  return hexOf(digest, size);
}

std::string hmacSha256(std::string_view key, std::string_view text) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  HMAC(EVP_sha256(), key.data(), int(key.size()), reinterpret_cast<const unsigned char*>(text.data()),
       text.size(), digest, &size);
  return hexOf(digest, size);
}

std::string sha256OfFile(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) return {};
  const Context context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  EVP_DigestInit_ex(context.get(), EVP_sha256(), nullptr);
  std::vector<char> part(1 << 16);
  // The last read usually fails for being short but still delivers bytes, so the count decides. A
  // file of 70000 bytes comes as 65536, 4464 and 0.
  while (file.read(part.data(), part.size()), file.gcount() > 0) {
    EVP_DigestUpdate(context.get(), part.data(), file.gcount());
  }
  // A read error also ends the loop; without this check the digest of a part would pass for that
  // of the file.
  if (file.bad()) return {};
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  EVP_DigestFinal_ex(context.get(), digest, &size);
  return hexOf(digest, size);
}

}  // namespace platform
