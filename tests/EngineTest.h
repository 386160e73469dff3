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
  // What the client reads: what the test writes, or the content and the packed folder of the project.
  enum class Reads { OwnFiles, ProjectFiles };

  EngineTest() : EngineTest(engine::EngineOptions{}) {}
  explicit EngineTest(engine::EngineOptions options, Reads reads = Reads::OwnFiles)
      : engine_(InFolder(std::move(options), reads)) {}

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
  static engine::EngineOptions InFolder(engine::EngineOptions options, Reads reads) {
    for (const char* name : {"packed", "persistent", "content"}) {
      std::filesystem::create_directories(Folder() + "/" + name);
    }
    options.persistent = Folder() + "/persistent";
    if (reads == Reads::ProjectFiles) return options;
    options.packed = Folder() + "/packed";
    options.content = Folder() + "/content";
    return options;
  }
};
