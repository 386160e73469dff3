#include <sstream>

#include "engine/core/Files.h"
#include "engine/device/Web.h"
#include "engine/scene/Scene.h"
#include "tests/EngineTest.h"
#include "util/FileUtil.h"
#include "util/LZMAUtils.h"
#include "util/PlayerDataIO.h"

namespace file_util_test {
namespace {

using namespace std::literals;
using engine::Fault;
using engine::Files;
using G::FileUtil;
using G::LZMAUtils;
using G::PlayerDataIO;

class FileUtilTest : public EngineTest {
 protected:
  const std::string root_ = Folder() + "/persistent/";
  void Run(engine::Routine routine) {
    const auto host = engine::SceneNode::Make("Host")->Add<engine::Component>();
    const auto running = host->StartRoutine(std::move(routine));
    engine_.Pace(1);
    EXPECT_TRUE(engine_.RunUntil([&] { return !running.Running(); }, 60));
  }
};

TEST_F(FileUtilTest, WritesAndReadsLines) {
  const std::string folder = FileUtil::CreateFolder(root_, "a/b") + "/";
  FileUtil::CreateFile(folder, "x.txt", "one");
  FileUtil::CreateFile(folder, "x.txt", "two\n");
  EXPECT_EQ(*FileUtil::LoadFile(folder, "x.txt"), (std::vector{"one"s, "two"s, ""s}));
  EXPECT_FALSE(FileUtil::LoadFile(folder, "y.txt"));
  EXPECT_THROW(FileUtil::CreateFile(root_ + "none/", "x.txt", "one"), Fault);

  EXPECT_TRUE(FileUtil::DeleteFiles(root_ + "a/b", "x.txt"));
  EXPECT_FALSE(FileUtil::DeleteFiles(root_ + "a/b", "x.txt"));
  FileUtil::CreateFile(folder, "x.txt", "one");
  FileUtil::DeleteFile(folder, "x.txt");
  EXPECT_FALSE(FileUtil::LoadFile(folder, "x.txt"));
}

TEST_F(FileUtilTest, MeasuresInWholeKiB) {
  WriteFile("persistent/a/1", std::string(1023, 'x'));
  WriteFile("persistent/a/2", std::string(1023, 'x'));
  EXPECT_EQ(FileUtil::GetAllFileSize(root_ + "a"), 0);
  WriteFile("persistent/a/b/3", std::string(2047, 'x'));
  WriteFile("persistent/a/b/4", std::string(2048, 'x'));
  EXPECT_EQ(FileUtil::GetAllFileSize(root_ + "a"), 3);
  EXPECT_EQ(FileUtil::GetFileSize(root_ + "a/b/", "3"), 1);
  EXPECT_EQ(FileUtil::GetFileSize(root_ + "none/", "3"), 0);
  EXPECT_ANY_THROW(FileUtil::GetFileSize(root_ + "a/", "5"));
}

TEST_F(FileUtilTest, KeepsTheFirstBundle) {
  const auto text = [&] { return Files::Read(root_ + "x").value_or("-"); };
  EXPECT_THROW(FileUtil::CreateassetbundleFile(root_, "x", "abc", 4), Fault);
  EXPECT_EQ(text(), "-");
  FileUtil::CreateassetbundleFile(root_, "x", "abc", 2);
  FileUtil::CreateassetbundleFile(root_, "x", "xyz", 3);
  EXPECT_EQ(text(), "ab");
}

TEST_F(FileUtilTest, DownloadsABundleAndShowsIt) {
  engine::Web::On("http://cdn/", [](const engine::WebCall& call) {
    if (call.address.ends_with("gone")) return engine::WebAnswer{"not found", 404};
    return engine::WebAnswer{R"({"about": "text", "Hero": {"": {}, "Body": {}}})"};
  });
  Run(FileUtil::loadassetbundle("http://cdn/gone"));
  EXPECT_FALSE(Files::Read(root_ + "Model.assetbundle"));
  Run(FileUtil::loadassetbundle("http://cdn/model"));
  Run(FileUtil::LoadAssetbundleFromLocal(Folder() + "/persistent", "Model.assetbundle"));
  EXPECT_TRUE(engine::World::Find("Hero(Clone)/Body"));
}

// "abcabcabc", with its size from byte 5 on.
constexpr auto kPacked = "\x5d\0\0\x80\0\x09\0\0\0\0\0\0\0\0\x30\x98\x88\xa6\x1d\xfe\x81\xa3\xff\xff\x61\x64\0\0"sv;

TEST_F(FileUtilTest, UnpacksLzma) {
  const auto unpack = [](std::string packed) {
    std::istringstream input("head" + packed);
    input.ignore(4);
    std::ostringstream output;
    try {
      LZMAUtils::DecompressLZMA(input, output);
    } catch (const Fault& fault) {
      EXPECT_EQ(output.str(), "");
      return "! "s + fault.what();
    }
    return output.str();
  };
  const std::string packed(kPacked);
  EXPECT_EQ(unpack(packed), "abcabcabc");
  EXPECT_EQ(unpack("abcd"), "! input .lzma is too short");
  EXPECT_EQ(unpack(std::string(packed).replace(5, 8, 8, '\xff')), "! input .lzma doesn't tell its size");
  EXPECT_TRUE(unpack(packed.substr(0, 18)).starts_with("! damaged")) << "cut";
  EXPECT_TRUE(unpack(std::string(packed).replace(13, 1, "x")).starts_with("! damaged")) << "changed";
  EXPECT_TRUE(unpack(std::string(packed).replace(5, 1, "\x20")).starts_with("! damaged")) << "wrong size";
}

TEST_F(FileUtilTest, KeepsBytesInThePreferences) {
  PlayerDataIO::SetByteArray("a", "\0\xff\n"sv);
  EXPECT_EQ(PlayerDataIO::GetByteArray("a"), "\0\xff\n"s);
  PlayerDataIO::SetByteArray("a", "");
  EXPECT_EQ(PlayerDataIO::GetByteArray("a"), std::nullopt);
  engine::Preferences::SetText("a", "?");
  EXPECT_THROW(PlayerDataIO::GetByteArray("a"), Fault);
  PlayerDataIO::Delete("a");
  EXPECT_EQ(PlayerDataIO::GetByteArray("a"), std::nullopt);
}

}  // namespace
}  // namespace file_util_test
