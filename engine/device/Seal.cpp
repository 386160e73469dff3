/*
 * Seals text with AES-256-GCM under a key of the device and opens it only if its tag fits. The
 * host's key comes first; without one, a key file made on first use serves. Opening also tries the
 * file's key when the host's doesn't fit and reports the data as outdated. The caller must then
 * seal it anew before calling DropOutdatedKey.
 */
#include "engine/device/Seal.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <filesystem>

#include "engine/core/Base64.h"
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Host.h"

namespace engine {

// AES-256-GCM; the sealed text is nonce, tag, ciphertext.
struct SealCipher {
  // In bytes. The nonce takes 0 to 11, the tag 12 to 27 and the ciphertext the rest, so a text of
  // 5 bytes seals to 33.
  static constexpr int kKey = 32, kNonce = 12, kTag = 16;

  static std::string Random(int size) {
    std::string bytes(static_cast<std::size_t>(size), '\0');
    if (RAND_bytes(Bytes(bytes), size) != 1) throw Fault("no random numbers");
    return bytes;
  }

  static unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

  // The result without nonce and tag; false when the tag doesn't fit.
  static bool Run(bool encrypt, std::string key, std::string nonce, std::string& tag, std::string_view from,
                  std::string& to) {
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    int size = 0, rest = 0;
    to.resize(from.size() + kTag);
    bool good = EVP_CipherInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce), encrypt) &&
                EVP_CipherUpdate(context.get(), Bytes(to), &size, reinterpret_cast<const unsigned char*>(from.data()),
                                 static_cast<int>(from.size()));
    // The tag must be known before the final step, which compares it; when encrypting, it exists
    // only after that step.
    if (!encrypt) good = good && EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, kTag, tag.data());
    good = good && EVP_CipherFinal_ex(context.get(), Bytes(to) + size, &rest) > 0;
    if (encrypt) good = good && EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, kTag, tag.data());
    // After a failure this may still hold unverified text, so callers must go by the returned
    // bool.
    to.resize(static_cast<std::size_t>(size + rest));
    return good;
  }
};

// A host that raises or gives a key of another length counts as having none.
std::string Seal::HostKey() {
  try {
    const std::string key = Base64::Decode(Host::Call("deviceKey").As<std::string>());
    return key.size() == SealCipher::kKey ? key : "";
  } catch (const Fault&) {
    return "";
  }
}

std::string Seal::KeyPath() { return App::Persistent() + "/device.key"; }

std::string Seal::FileKey() {
  const std::string path = KeyPath();
  // A file of another length is treated like a missing one and replaced by a new key.
  if (const auto key = Files::Read(path); key && key->size() == SealCipher::kKey) return *key;
  const std::string key = SealCipher::Random(SealCipher::kKey);
  Files::Write(path, key, true);
  return key;
}

std::string Seal::Close(std::string_view text) {
  // Fresh for each sealing, because GCM must not use a nonce twice with the same key.
  const std::string nonce = SealCipher::Random(SealCipher::kNonce);
  const std::string hostKey = HostKey();
  std::string tag(SealCipher::kTag, '\0'), sealed;
  if (!SealCipher::Run(true, hostKey.empty() ? FileKey() : hostKey, nonce, tag, text, sealed))
    throw Fault("can't encrypt");
  return nonce + tag + sealed;
}

bool Seal::Open(std::string_view sealed, const std::string& key, std::string& text) {
  constexpr auto kHead = SealCipher::kNonce + SealCipher::kTag;
  // Shorter input has no complete head, and substr could raise on it. Exactly 28 bytes are a
  // sealed empty text.
  if (sealed.size() < kHead) return false;
  std::string tag(sealed.substr(SealCipher::kNonce, SealCipher::kTag));
  const std::string nonce(sealed.substr(0, SealCipher::kNonce));
  return SealCipher::Run(false, key, nonce, tag, sealed.substr(kHead), text);
}

std::string Seal::Open(std::string_view sealed, bool& outdated) {
  const std::string hostKey = HostKey();
  std::string text;
  outdated = false;
  if (!hostKey.empty() && Open(sealed, hostKey, text)) return text;
  // Without a host key the file's key is the current one, so nothing is outdated then.
  outdated = !hostKey.empty();
  if (Open(sealed, FileKey(), text)) return text;
  throw Fault(Fault::Kind::Format, "the sealed data was changed or belongs to another device");
}

void Seal::DropOutdatedKey() {
  std::error_code ignored;
  // Without a host key the file is still in use and must stay.
  if (!HostKey().empty()) std::filesystem::remove(KeyPath(), ignored);
}

}  // namespace engine
