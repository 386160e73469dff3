#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/Engine.h"
#include "engine/core/Output.h"
#include "engine/scene/SceneNode.h"

// An engine on a virtual clock with folders of its own. What a border caught fails the test unless it was expected.
class EngineTest : public testing::Test {
 protected:
  EngineTest() : EngineTest(engine::EngineOptions{}) {}
  explicit EngineTest(engine::EngineOptions options) : engine_(InFolder(std::move(options))) {}

  void TearDown() override {
    for (const auto& line : engine::Output::Caught()) ADD_FAILURE() << "caught: " << line.source << ": " << line.text;
  }
  // The number of errors caught since the last call, now dealt with.
  std::size_t TakeCaught() {
    const auto count = engine::Output::Caught().size();
    engine::Output::Forget();
    return count;
  }

  static std::string Folder() { return testing::TempDir() + "client-test-" + std::to_string(getpid()); }
  // A file below the test's folder: "content/resources/Template/A.json", "packed/version.txt".
  static void WriteFile(const std::string& path, std::string_view text) {
    const std::filesystem::path file = Folder() + "/" + path;
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file, std::ios::binary) << text;
  }

  // Goes after the engine, which stores values at its end.
  struct OwnFolder {
    ~OwnFolder() { std::filesystem::remove_all(Folder()); }
  } folder_;
  engine::Engine engine_;

 private:
  static engine::EngineOptions InFolder(engine::EngineOptions options) {
    for (const char* name : {"packed", "persistent", "content"}) {
      std::filesystem::create_directories(Folder() + "/" + name);
    }
    options.packed = Folder() + "/packed";
    options.persistent = Folder() + "/persistent";
    options.content = Folder() + "/content";
    return options;
  }
};
