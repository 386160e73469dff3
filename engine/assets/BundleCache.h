#pragma once

#include "engine/assets/Bundle.h"

namespace engine {

// Downloaded bundles: of each address, not counting its query, the version that was fetched last.
class BundleCache {
 public:
  static bool Has(std::string_view address, std::uint32_t version);
  static std::uintmax_t Room(std::string_view address);  // that its copy takes: the next one replaces it
  // The kept copy, or else a download, which is kept. More bytes and those with another CRC-32 are refused.
  static Ptr<BundleRequest> Fetch(std::string_view address, std::uint32_t version, std::uint32_t crc, std::size_t most);
  // Removes what was kept of all other addresses.
  static void KeepOnly(const std::vector<std::string>& addresses);
  static std::uint32_t Checksum(std::string_view bytes);

 private:
  struct Source {
    std::string address, path;
    std::uint32_t crc;
    std::size_t most;
  };
  static std::string Root();
  static std::string Folder(std::string_view address);  // its name
  static std::string Path(std::string_view address, std::uint32_t version);
  static void Download(const Ptr<BundleRequest>& request, const Source& source);
};

}  // namespace engine
