#include "engine/assets/BundleCache.h"

#include <openssl/evp.h>
#include <zlib.h>

#include <filesystem>

#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Web.h"

namespace engine {

// A folder for each address, which may hold anything: its digest is the name.
std::string BundleCache::Path(std::string_view address, std::uint32_t version) {
  address = address.substr(0, address.find('?'));
  std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
  EVP_Digest(address.data(), address.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
  std::string name;
  for (std::size_t i = 0; i < 16; ++i) {
    name += "0123456789abcdef"[digest[i] / 16];
    name += "0123456789abcdef"[digest[i] % 16];
  }
  return App::Persistent() + "/bundles/" + name + "/" + std::to_string(version);
}

bool BundleCache::Has(std::string_view address, std::uint32_t version) {
  return std::filesystem::exists(Path(address, version));
}

std::uint32_t BundleCache::Checksum(std::string_view bytes) {
  return static_cast<std::uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

static std::string CheckedBundle(std::string bytes, std::uint32_t crc, const std::string& source) {
  if (BundleCache::Checksum(bytes) != crc) throw Fault(Fault::Kind::Format, source + ": wrong checksum");
  return bytes;
}

// Nobody asks for an older version again, and the device has only so much room.
static void RemoveOlderBundles(const std::filesystem::path& kept) {
  std::error_code ignored;
  for (const auto& copy : std::filesystem::directory_iterator(kept.parent_path(), ignored)) {
    if (copy.path() != kept) std::filesystem::remove(copy.path(), ignored);
  }
}

Ptr<BundleRequest> BundleCache::Fetch(std::string_view address, std::uint32_t version, std::uint32_t crc) {
  const auto request = New<BundleRequest>();
  const std::string from(address), path = Path(address, version);
  if (!Has(address, version)) {
    Download(request, from, path, crc);
    return request;
  }
  const std::weak_ptr<BundleRequest> weak = request.Shared();
  BundleRequest::Read(
      request, from, [path, crc] { return CheckedBundle(Files::Read(path).value_or(""), crc, path); },
      [weak, from, path, crc] {  // the kept copy is damaged
        if (const Ptr<BundleRequest> waiting(weak.lock()); waiting) Download(waiting, from, path, crc);
      });
  return request;
}

void BundleCache::Download(const Ptr<BundleRequest>& request, const std::string& address, const std::string& path,
                           std::uint32_t crc) {
  request->web_ = Web::Get(address, {}, Web::kMostContent);
  const std::weak_ptr<BundleRequest> weak = request.Shared();
  request->web_->WhenDone([weak, address, path, crc] {
    const Ptr<BundleRequest> waiting(weak.lock());
    if (!waiting) return;
    BundleRequest::Read(waiting, address, [path, crc, web = waiting->web_, address] {
      if (!web->Error().empty()) throw Fault(address + ": " + web->Error());
      std::string bytes = CheckedBundle(web->Bytes(), crc, address);
      Files::Write(path, bytes);
      RemoveOlderBundles(path);
      return bytes;
    });
  });
}

}  // namespace engine
