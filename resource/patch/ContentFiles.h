#pragma once

#include "resource/patch/PatchFiles.h"

namespace G {

// All bundles of the content, and where each comes from, as the patch check has found them.
class ContentFiles {
 public:
  using Names = std::set<std::string, std::less<>>;

  // What there is, what the package holds, and what is only fetched when it is first opened.
  static void Set(ContentIndex listed, ContentIndex packed, Names onDemand = {});

  static const ContentIndex& Listed();
  // Any other file is added, as one of the package, when the engine makes up what is missing; else null.
  static const AssetBundleInfo* FindOrInvent(const std::string& file);
  // Whether the package holds this very version, and where: a server may list it in another folder.
  static bool IsPacked(const AssetBundleInfo& info);
  static std::string PackedFolder(const AssetBundleInfo& info);
  static bool IsOnDemand(std::string_view file);
  static std::string AddressOf(const AssetBundleInfo& info);  // on the content server
};

}  // namespace G
