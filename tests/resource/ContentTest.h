#pragma once

#include <zlib.h>

#include "resource/bundles/AssetBundleManager.h"
#include "resource/bundles/AssetBundleManagerSettings.h"
#include "tests/WindowTest.h"

// Content of a few small bundles, in the package or on a server.
class ContentTest : public WindowTest {
 protected:
  using WindowTest::WindowTest;
  using Bundles = std::map<std::string, std::string>;  // content by name

  static std::uint32_t Crc(std::string_view bytes) {
    return static_cast<std::uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
  }
  static std::string Line(const std::string& file, std::string_view content, const std::string& dependencies = "") {
    return file + ";dir;" + std::to_string(Crc(content)) + ";" + dependencies + ";" + std::to_string(content.size()) +
           "\n";
  }
  static void Pack(const Bundles& bundles, const std::map<std::string, std::string>& dependencies = {}) {
    std::string index;
    for (const auto& [name, content] : bundles) {
      const auto needed = dependencies.find(name);
      index += Line(name + ".bundle", content, needed == dependencies.end() ? "" : needed->second);
      WriteFile("packed/dir/" + name + ".bundle", content);
    }
    WriteFile("packed/index.txt", index);
  }
  static void PackVersion(const std::string& host) {
    WriteFile("packed/version.txt", "chan,1.0.0,2009001,YUL,7," + host + ",list,test,0");
  }

  // Tells whether the content is ready, perhaps only after a later start.
  static std::shared_ptr<bool> Begin() {
    const auto ready = std::make_shared<bool>(false);
    G::AssetBundleManager::InitManager([ready] { *ready = true; });
    return ready;
  }
  // Whether the content became ready in time.
  bool Start() {
    const auto ready = Begin();
    return engine_.RunUntil([&] { return *ready; }, 1000);
  }
};
