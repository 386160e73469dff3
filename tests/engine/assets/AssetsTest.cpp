/*
 * Runs the asset loader against small JSON files written into the content folder, then checks
 * content file names and the PNG round trip of textures. The first test writes the files and
 * registers its record type before it loads, since a record file names its type. A load gives an
 * empty reference for what is missing or of another kind, but throws on a malformed file or a path
 * that climbs out. Loading in the background finishes in a later frame and turns such a fault into
 * an empty result.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/Texture.h"
#include "tests/EngineTest.h"

namespace assets_test {
namespace {

using engine::Assets;
using engine::Color;
using engine::Ref;
using engine::Sprite;
using engine::Texture;

struct LoadSettings : engine::Asset {
  // Differs from the "Server" in the file, so the check below can only pass if the field was
  // really read.
  std::string mode = "none";
  void Fields(engine::JsonFields& f) { f("m_LoadMode", mode); }
};

using AssetsTest = EngineTest;

TEST_F(AssetsTest, LoadsBuiltInResources) {
  WriteFile("content/resources/UI/Common.json", R"({"sprites": {"btn": {"size": [84, 80], "border": [1, 2, 3, 4]}}})");
  WriteFile("content/resources/Bg.json", R"({"texture": {"size": [1280, 720]}})");
  WriteFile("content/resources/Glow.json",
            R"({"material": "UI/Glow", "values": {"_Power": 2, "_Color": [1, 0, 0, 1]}})");
  WriteFile("content/resources/Settings.json", R"({"record": "LoadSettings", "m_LoadMode": "Server"})");
  WriteFile("content/resources/note.json", R"("hello")");
  WriteFile("content/resources/bad.json", R"({"sprites")");
  Assets::Record<LoadSettings>("LoadSettings");

  EXPECT_EQ(Assets::Load<Sprite>("UI/Common/btn")->Border().top, 4);
  EXPECT_FALSE(Assets::Load<Sprite>("UI/Common/missing"));
  // The file describes a texture, yet it can be asked for as a sprite, which then has the size of
  // the whole picture.
  EXPECT_EQ(Assets::Load<Sprite>("Bg")->Size().x, 1280);
  EXPECT_EQ(Assets::Load<LoadSettings>("Settings")->mode, "Server");
  EXPECT_EQ(Assets::Load<engine::TextAsset>("note")->Text(), "hello");
  EXPECT_FALSE(Assets::Load<Texture>("note"));
  EXPECT_FALSE(Assets::Load<Texture>("missing"));
  // The path would lead back to the existing Bg.json, so it is refused for its form and not
  // because nothing is there.
  EXPECT_THROW(Assets::Load<Texture>("../resources/Bg"), engine::Fault);
  EXPECT_THROW(Assets::Load<engine::SpriteAtlas>("bad"), engine::Fault);

  const auto glow = Assets::Load<engine::Material>("Glow");
  EXPECT_EQ(glow->Float("_Power"), 2);
  EXPECT_EQ(glow->ColorOf("_Color"), (Color{1, 0, 0, 1}));
  // Repeated loads share one object. Unloading therefore empties the references already held, and
  // the next load makes a new one.
  EXPECT_TRUE(glow == Assets::Load<engine::Material>("Glow"));
  Assets::Unload(glow);
  EXPECT_FALSE(glow);
  EXPECT_TRUE(Assets::Load<engine::Material>("Glow"));

  const auto request = Assets::LoadAsync<Texture>("Bg"), broken = Assets::LoadAsync<Texture>("bad");
  EXPECT_FALSE(request->Done());
  engine_.Step();
  EXPECT_EQ(request->Get<Texture>()->Height(), 720);
  EXPECT_TRUE(broken->Done());
  EXPECT_FALSE(broken->Get());
  EXPECT_EQ(TakeCaught(), 1u);
}

// Not every machine could hold both.
TEST_F(AssetsTest, ContentPathsDifferInMoreThanCase) {
  std::map<std::string, std::string> seen;
  for (const auto& file : std::filesystem::recursive_directory_iterator("content")) {
    std::string path = file.path(), key = path;
    for (char& c : key) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
    // A failed emplace leaves the first path under the key, so the message can name both files.
    EXPECT_TRUE(seen.emplace(key, path).second) << path << " and " << seen[key];
  }
}

TEST_F(AssetsTest, PicturesSurvivePng) {
  const auto texture = Texture::Make(3, 2, Color::Black);
  texture->SetPixel(0, 0, {1, 0, 0, 1});
  // An alpha of 0.2 is 51/255, so it comes back exactly from a channel of eight bits.
  texture->SetPixel(2, 1, {0, 0, 1, 0.2f});
  const std::string png = texture->Png();
  const auto read = Texture::FromPng(png);
  ASSERT_TRUE(read);
  EXPECT_EQ(read->Width(), 3);
  EXPECT_EQ(read->Pixel(0, 0), (Color{1, 0, 0, 1}));
  EXPECT_EQ(read->Pixel(2, 1), (Color{0, 0, 1, 0.2f}));
  // Across, 1/3 of three pixels is 1.0, the border between the red pixel and its black neighbour;
  // upwards, 0.25 of two rows is the middle of row 0. The blend is half red, and the quotient
  // comes to 0.5.
  EXPECT_EQ(read->Sample(1.0f / 3, 0.25f), (Color{0.501961f / 1.003922f, 0, 0, 1}));
  EXPECT_FALSE(Texture::FromPng(png.substr(0, png.size() / 2)));
  EXPECT_FALSE(Texture::FromPng("no picture"));
  EXPECT_FALSE(Texture::FromPng(png, 5)) << "of six pixels";
}

}  // namespace
}  // namespace assets_test
