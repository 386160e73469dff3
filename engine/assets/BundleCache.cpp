/*
 * Keeps downloaded bundles on the device, in one folder for each address, as files named by their
 * version. Fetch reads the kept copy when there is one and turns to Download when there is none or
 * when that copy is damaged. Download checks what arrived, clears out other versions, writes the
 * file and hands the bytes on. Both give BundleRequest::Read a function that returns the checked
 * bytes or throws a Fault.
 */
#include "engine/assets/BundleCache.h"

#include <openssl/evp.h>
#include <zlib.h>

#include <filesystem>

#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Web.h"

namespace engine {

std::string BundleCache::Root() { return App::Persistent() + "/bundles/"; }

// An address may hold anything: its digest is the name.
std::string BundleCache::Folder(std::string_view address) {
  // Without a '?', find gives npos and the whole address stays. "a/b?x=1" and "a/b" share one
  // folder.
  address = address.substr(0, address.find('?'));
  std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
  EVP_Digest(address.data(), address.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
  std::string name;
  // Half of the 32 bytes of the SHA-256 make a name of 32 digits. A byte of 167 becomes "a7": 167
  // / 16 is 10 and 167 % 16 is 7.
  for (std::size_t i = 0; i < 16; ++i) {
    name += "0123456789abcdef"[digest[i] / 16];
    name += "0123456789abcdef"[digest[i] % 16];
  }
  return name;
}

std::string BundleCache::Path(std::string_view address, std::uint32_t version) {
  return Root() + Folder(address) + "/" + std::to_string(version);
}

bool BundleCache::Has(std::string_view address, std::uint32_t version) {
  return std::filesystem::exists(Path(address, version));
}

std::uint32_t BundleCache::Checksum(std::string_view bytes) {
  return static_cast<std::uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

// Passes the bytes through or throws; the source serves the message alone, as a path for a kept
// copy and as an address for a download.
static std::string CheckedBundle(std::string bytes, std::uint32_t crc, const std::string& source) {
  if (BundleCache::Checksum(bytes) != crc) throw Fault(Fault::Kind::Format, source + ": wrong checksum");
  return bytes;
}

// Nobody asks for an older version again, and the device has only so much room.
static void RemoveOlderBundles(const std::filesystem::path& kept) {
  // With an error code, a folder that does not exist yet gives an empty loop instead of an
  // exception.
  std::error_code ignored;
  for (const auto& copy : std::filesystem::directory_iterator(kept.parent_path(), ignored)) {
    if (copy.path() != kept) std::filesystem::remove(copy.path(), ignored);
  }
}

std::uintmax_t BundleCache::Room(std::string_view address) {
  std::uintmax_t bytes = 0;
  std::error_code ignored;
  for (const auto& copy : std::filesystem::directory_iterator(Root() + Folder(address), ignored)) {
    const std::uintmax_t size = copy.file_size(ignored);
    // On failure file_size gives the largest number there is, which would spoil the sum, so such a
    // copy counts as 0.
    bytes += ignored ? 0 : size;
  }
  return bytes;
}

void BundleCache::KeepOnly(const std::vector<std::string>& addresses) {
  std::set<std::string> kept;
  // A digest cannot be turned back into its address, so the wanted addresses are turned into
  // folder names and compared as such. An empty list removes every folder.
  for (const std::string& address : addresses) kept.insert(Folder(address));
  std::error_code ignored;
  for (const auto& folder : std::filesystem::directory_iterator(Root(), ignored)) {
    if (!kept.contains(folder.path().filename())) std::filesystem::remove_all(folder.path(), ignored);
  }
}

Ptr<BundleRequest> BundleCache::Fetch(std::string_view address, std::uint32_t version, std::uint32_t crc,
                                      std::size_t most) {
  const auto request = New<BundleRequest>();
  // Owns its strings, because the functions below may run after the caller's string_view has gone.
  const Source source{std::string(address), Path(address, version), crc, most};
  if (!Has(address, version)) {
    Download(request, source);
    return request;
  }
  const std::weak_ptr<BundleRequest> weak = request.Shared();
  BundleRequest::Read(
      request, source.address,
      [source] { return CheckedBundle(Files::Read(source.path).value_or(""), source.crc, source.path); },
      [weak, source] {  // the kept copy is damaged
        // The download goes on with the same request, so whoever waits for it notices no change.
        if (const Ptr<BundleRequest> waiting(weak.lock()); waiting) Download(waiting, source);
      });
  return request;
}

void BundleCache::Download(const Ptr<BundleRequest>& request, const Source& source) {
  request->web_ = Web::Get(source.address, {}, source.most);
  // The request holds web_, and a strong pointer in the callback of web_ would close a circle that
  // keeps both alive.
  const std::weak_ptr<BundleRequest> weak = request.Shared();
  request->web_->WhenDone([weak, source] {
    const Ptr<BundleRequest> waiting(weak.lock());
    if (!waiting) return;
    BundleRequest::Read(waiting, source.address, [source, web = waiting->web_] {
      // Looked at before the checksum, or a failed transfer would be reported as damaged bytes.
      if (!web->Error().empty()) throw Fault(source.address + ": " + web->Error());
      std::string bytes = CheckedBundle(web->Bytes(), source.crc, source.address);
      try {
        // Comes after the checksum, so that a damaged download does not cost the older copy.
        RemoveOlderBundles(source.path);  // whose room the new copy may need
        Files::Write(source.path, bytes);
      } catch (const Fault&) {
        // On a full device it is used all the same, and fetched again the next time.
      }
      return bytes;
    });
  });
}

}  // namespace engine
