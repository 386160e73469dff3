#pragma once

#include "util/OrderedMap.h"

namespace G {

// One bundle of a content index.
struct AssetBundleInfo {
  std::string name, directory;  // file and folder, below the packed folder and the content server's address
  std::uint32_t crc = 0;        // of the file; also its version in the cache
  std::vector<std::string> dependencies;
  std::size_t size = 0;  // in bytes
  std::string content;   // the whole line
};

using ContentIndex = OrderedMap<std::string, AssetBundleInfo>;

// The text files that describe the content.
class PatchFiles {
 public:
  // "name;directory;crc;dependency|dependency;size" a line, up to the first empty one. What can't be used is logged and
  // left out.
  static ContentIndex ReadIndex(std::string_view text);
  // Names up to the first ";" of each line, up to the first empty one.
  static std::vector<std::string> ReadNames(std::string_view text);
  // Where the content of a version lies on its server: "channel_1_0_0".
  static std::string FolderName(std::string_view channel, std::string_view version);

 private:
  static std::vector<std::string_view> Lines(std::string_view text);
  static AssetBundleInfo ReadLine(std::string_view line);
};

}  // namespace G
