/*
 * Keeps the renewed code library on the device, next to a small file with its version number.
 * Store lets bytes through after three checks, of checksum, signature and version, and writes both
 * files; IsStored later compares the file on disk with a listed checksum.
 */
#include "resource/patch/CodeLibrary.h"

#include <openssl/evp.h>

#include "engine/assets/BundleCache.h"
#include "engine/core/Base64.h"
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "resource/bundles/AssetBundleManagerSettings.h"
#include "util/Text.h"

namespace G {

// An installed package is read only: what it may write lies in a folder by its name.
std::string CodeLibrary::Path() {
  const std::string installed = engine::App::Data();
  // With "/data/app/com.abc-1/base.apk" the name starts at 10 and the dash is at 17, which gives
  // "/data/data/com.abc". Without "com." or a dash behind it the folder is used as it is.
  const std::size_t name = installed.find("com."), end = installed.find('-', name);
  const bool isPackage = name != installed.npos && end != installed.npos;
  return (isPackage ? "/data/data/" + installed.substr(name, end - name) : installed) + "/files/" + Name;
}

static bool SignedWithBuildKey(std::string_view bytes, std::string_view signature) {
  const auto data = [](std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); };
  const std::string key = engine::Base64::Decode(AssetBundleManagerSettings::GetSettings().codeLibraryPublicKey);
  const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> publicKey(
      EVP_PKEY_new_raw_public_key(EVP_PKEY_ED25519, nullptr, data(key), key.size()), &EVP_PKEY_free);
  const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), &EVP_MD_CTX_free);
  // Ed25519 does its own hashing, so no digest is named. A key that can't be read gives null and
  // counts as not signed.
  return publicKey && EVP_DigestVerifyInit(context.get(), nullptr, nullptr, nullptr, publicKey.get()) == 1 &&
         EVP_DigestVerify(context.get(), data(signature), signature.size(), data(bytes), bytes.size()) == 1;
}

bool CodeLibrary::IsStored(std::uint32_t crc) {
  const auto bytes = engine::Files::Read(Path());
  return bytes && engine::BundleCache::Checksum(*bytes) == crc;
}

int CodeLibrary::Version() {
  const int taken = text::Int(engine::Files::Read(VersionPath()).value_or(""), 0);
  // The build's own version is the floor, also when no version file exists yet.
  return std::max(taken, AssetBundleManagerSettings::GetSettings().codeLibraryVersion);
}

void CodeLibrary::Store(std::string_view bytes, std::string_view signature, std::uint32_t crc) {
  if (engine::BundleCache::Checksum(bytes) != crc) throw Fault("the code library has another checksum");
  const std::size_t line = signature.find('\n') + 1;  // 0 without one
  // For "7\nXYZ" line is 2: the version is "7\n", line break included, and "XYZ" is the signature
  // over "7\n" and the bytes.
  const std::string version(signature.substr(0, line));
  if (line == 0 || !SignedWithBuildKey(version + std::string(bytes), signature.substr(line))) {
    throw Fault("the code library isn't signed with the key of this build");
  }
  // An equal version passes, so the same library can be stored again after a failed write.
  if (text::Int(version) < Version()) throw Fault("the code library is older than the one before");
  // The version goes first: if writing the library then fails, older ones are already refused.
  engine::Files::Write(VersionPath(), version);
  engine::Files::Write(Path(), bytes);
}

}  // namespace G
