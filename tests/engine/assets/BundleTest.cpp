/*
 * Opens bundles from files, over the network and from nothing at all, and follows how long their
 * assets live. Bundles are JSON objects here, so one text serves as file, as download and as input
 * of the checksum. Opening in the background needs a frame before the request is done, and a
 * download is awaited through the fixture's helper. The cache test is one long sequence in which
 * each step relies on what the earlier ones left stored.
 */
#include <zlib.h>

#include "engine/assets/Bundle.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/Texture.h"
#include "engine/scene/Scene.h"
#include "tests/EngineTest.h"
#include "tests/FaultyServer.h"

namespace bundle_test {
namespace {

using namespace std::literals;
using engine::Bundle;
using engine::BundleCache;
using engine::BundleRequest;
using engine::Ptr;
using engine::TextAsset;

// Adds the checksum and the waiting that the cache test needs. The constructors are inherited so
// that a fixture derived from this one can pass options on to the engine.
class BundleTest : public EngineTest {
 protected:
  using EngineTest::EngineTest;

  static std::uint32_t Crc(std::string_view bytes) {
    // Zero is zlib's starting value for a new checksum; crc32_z takes the length as a size_t, so
    // the size needs no narrowing.
    return static_cast<std::uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
  }
  // Runs the engine until the request is done and hands out its result, which is empty after a
  // failure. The limit keeps a request that never ends from hanging the test; it is then reported,
  // and the result is still returned.
  engine::Ref<Bundle> Finish(const Ptr<BundleRequest>& request) {
    engine_.Pace(1);
    EXPECT_TRUE(engine_.RunUntil([&] { return request->Done(); }, 1000));
    return request->Result();
  }
};

// One asset of each kind: plain text, bytes in base64 (four characters for the three bytes 0, 1
// and 2), a tree of nodes and an atlas with one sprite.
constexpr auto kBundle = R"({"Table": "[1]", "raw": {"bytes": "AAEC"}, "Hero": {"": {}, "Body": {}},
  "icons": {"sprites": {"a": {"size": [84, 80]}}}})"sv;

TEST_F(BundleTest, HoldsAssetsByNameInAnyCase) {
  WriteFile("packed/a/x.bundle", kBundle);
  const auto request = Bundle::OpenAsync("a/x.bundle");
  EXPECT_FALSE(request->Done());
  engine_.Step();
  ASSERT_TRUE(request->Done());
  const auto bundle = request->Result();
  EXPECT_EQ(bundle->Asset<TextAsset>("TABLE")->Text(), "[1]");
  // The suffix s keeps the length of the literal; as a plain C string it would end at its first
  // zero byte.
  EXPECT_EQ(bundle->Asset<TextAsset>("raw")->bytes, "\0\1\2"s);
  EXPECT_EQ(bundle->Asset<engine::SpriteAtlas>("icons")->Find("a")->Size().x, 84);
  EXPECT_FALSE(bundle->Asset("missing"));
  // The name exists, but it belongs to a tree of nodes, and the wrong kind gives nothing instead
  // of a fault.
  EXPECT_FALSE(bundle->Asset<TextAsset>("hero"));

  const auto hero = bundle->AssetAsync("hero");
  EXPECT_FALSE(hero->Done());
  engine_.Step();
  const auto node = hero->Get<engine::SceneNode>();
  EXPECT_TRUE(node->Find("Body"));

  const auto icons = bundle->Asset("icons"), table = bundle->Asset("table");
  // Closing with false ends the bundle alone, while assets taken from it live on. Closing with
  // true below also ends what was loaded through that second opening: fresh goes, but icons stays,
  // as it came from the first.
  bundle->Close(false);
  EXPECT_FALSE(bundle);
  EXPECT_TRUE(icons && table && node);
  const auto again = Bundle::Open("a/x.bundle");
  const auto fresh = again->Asset("icons");
  again->Close(true);
  EXPECT_TRUE(icons);
  EXPECT_FALSE(fresh);
  EXPECT_FALSE(node) << "templates are built once for a file";
}

TEST_F(BundleTest, OpenBundleOffersItsScenes) {
  WriteFile("packed/map.bundle", R"({"9001": {"scene": {"Ground": {}, "Ground/Stone": {}}}})");
  const auto bundle = Bundle::Open("map.bundle");
  // The scene is asked for by name only; that the bundle is open is what makes the name known.
  engine::World::LoadScene("9001");
  engine_.Step();
  engine_.Step();
  EXPECT_TRUE(engine::World::Find("Ground/Stone"));
}

TEST_F(BundleTest, BadFilesGiveNoBundle) {
  WriteFile("packed/cut.bundle", kBundle.substr(0, 50));
  WriteFile("packed/list.bundle", "[]");
  // The first is malformed JSON, the second valid JSON that is no object, the third doesn't exist.
  // The last two point outside the bundle folder, one by climbing and one by an absolute path.
  for (const char* file : {"cut.bundle", "list.bundle", "missing.bundle", "../packed/cut.bundle", "/etc/passwd"}) {
    EXPECT_FALSE(Bundle::Open(file)) << file;
    const auto request = Bundle::OpenAsync(file);
    engine_.Step();
    EXPECT_TRUE(request->Done());
    EXPECT_NE(request->Error(), "") << file;
  }
  TakeCaught();
}

TEST_F(BundleTest, CacheKeepsOnlyWhatHasItsChecksum) {
  FaultyServer server;
  const std::uint32_t crc = Crc(kBundle);
  // One byte more than the bundle, so that the changed version at the end, longer by one space,
  // still fits the limit.
  const std::size_t most = kBundle.size() + 1;
  const std::string address = server.Address("/x.bundle");
  server.Serve("/x.bundle", {std::string(kBundle), FaultyServer::Trick::Long});
  EXPECT_FALSE(Finish(BundleCache::Fetch(address, crc, crc, most)));
  // Without its first byte the download is complete as far as the server is concerned, but its
  // checksum differs, so nothing may be stored.
  server.Serve("/x.bundle", {std::string(kBundle.substr(1))});
  EXPECT_FALSE(Finish(BundleCache::Fetch(address, crc, crc, most)));
  EXPECT_FALSE(BundleCache::Has(address, crc));

  server.Serve("/x.bundle", {std::string(kBundle)});
  EXPECT_FALSE(Finish(BundleCache::Fetch(address, crc, crc, kBundle.size() - 1)));
  // The query is not part of the key: the copy fetched with it is found under the plain address.
  EXPECT_TRUE(Finish(BundleCache::Fetch(address + "?ver=1", crc, crc, most)));
  EXPECT_TRUE(BundleCache::Has(address, crc));
  EXPECT_FALSE(BundleCache::Has(address, crc + 1));
  const auto requests = server.Requests().size();
  // The result is read without running a frame, and the unchanged number of requests shows that
  // the server wasn't asked.
  EXPECT_TRUE(BundleCache::Fetch(address, crc, crc, most)->Result()) << "a kept copy can be taken at once";
  EXPECT_EQ(server.Requests().size(), requests);

  for (const auto& file : std::filesystem::recursive_directory_iterator(Folder() + "/persistent/bundles")) {
    // The stream is a temporary, so the file is cut, written and closed before the loop goes on.
    if (file.is_regular_file()) std::ofstream(file.path()) << "damaged";
  }
  EXPECT_TRUE(Finish(BundleCache::Fetch(address, crc, crc, most)));
  EXPECT_EQ(server.Requests().size(), requests + 1) << "a damaged copy is loaded anew";

  // A space at the end leaves the JSON valid but gives it another checksum, as a new version would
  // have.
  const std::string changed = std::string(kBundle) + " ";
  server.Serve("/x.bundle", {changed});
  EXPECT_TRUE(Finish(BundleCache::Fetch(address, Crc(changed), Crc(changed), most)));
  EXPECT_TRUE(BundleCache::Has(address, Crc(changed)));
  EXPECT_FALSE(BundleCache::Has(address, crc)) << "patches must not fill the device";
}

class InventTest : public BundleTest {
 protected:
  // The option must reach the engine through the constructor, because the test framework creates
  // fixtures without arguments.
  InventTest() : BundleTest({.invent = true}) {}
};

TEST_F(InventTest, MakesUpLooksButNoTexts) {
  // No file is written in this test. What can be seen is made up from the name asked for, while
  // texts stay missing, so callers can't mistake invented data for real data.
  const auto model = Bundle::Open("mode_bundle_hero.bundle");
  ASSERT_TRUE(model);
  EXPECT_EQ(model->Asset<engine::SceneNode>("Hero")->Name(), "Hero");
  EXPECT_TRUE(model->Asset<engine::SceneNode>("Hero") == model->Asset<engine::SceneNode>("hero"));
  EXPECT_TRUE(Bundle::Open("atlas_bundle_a.bundle")->Asset("A").Get());
  // Asked for without a type, the asset must still be an atlas, which here follows from the name
  // of the bundle.
  EXPECT_TRUE(dynamic_cast<engine::SpriteAtlas*>(Bundle::Open("atlas_bundle_a.bundle")->Asset("A").Get()));
  EXPECT_FALSE(Bundle::Open("config_bundle_yul.bundle")->Asset("Item"));
  EXPECT_FALSE(Bundle::Open("x.bundle")->Asset<TextAsset>("Item"));
  EXPECT_EQ(engine::Assets::Load<engine::Sprite>("Common/btn")->name, "btn");
  EXPECT_EQ(engine::Assets::Load<engine::Texture>("LoadingBg/normal0")->Width(), 64);
  EXPECT_FALSE(engine::Assets::Load<TextAsset>("maskword"));
  EXPECT_FALSE(engine::Assets::Load<engine::SceneNode>("Template/Missing"));
}

}  // namespace
}  // namespace bundle_test
