#pragma once

#include "engine/assets/Bundle.h"

namespace engine {

// Downloaded bundles: of each address, not counting its query, the version that was fetched last.
class BundleCache {
 public:
  static bool Has(std::string_view address, std::uint32_t version);
  // The kept copy, or else a download, which is kept. Bytes with another CRC-32 are refused.
  static Ptr<BundleRequest> Fetch(std::string_view address, std::uint32_t version, std::uint32_t crc);
  static std::uint32_t Checksum(std::string_view bytes);

 private:
  static std::string Path(std::string_view address, std::uint32_t version);
  static void Download(const Ptr<BundleRequest>& request, const std::string& address, const std::string& path,
                       std::uint32_t crc);
};

}  // namespace engine
