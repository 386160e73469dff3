/*
 * Turns bytes into base64 text and back with OpenSSL's block functions.
 */
#include "engine/core/Base64.h"

#include <openssl/evp.h>

namespace engine {

std::string Base64::Encode(std::string_view bytes) {
  // Four characters for every three bytes begun, and one for the zero that EVP_EncodeBlock puts at
  // the end: 4 bytes need 8 + 1.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
  const int size =
      EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                      reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size()));
  text.resize(static_cast<std::size_t>(size));
  return text;
}

std::string Base64::Decode(std::string_view text) {
  std::string bytes(text.size() / 4 * 3 + 1, '\0');
  const int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                                   reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
  if (size < 0) throw Fault(Fault::Kind::Format, "not a base64 text");
  // EVP_DecodeBlock counts padding as zero bytes, which are cut off here: "QQ==" gives 3, less 2
  // leaves 1.
  const std::size_t padding = text.ends_with("==") ? 2 : text.ends_with('=');
  bytes.resize(static_cast<std::size_t>(size) - padding);
  return bytes;
}

}  // namespace engine
