/*
 * Runs bundles from a small package through opening, sharing, failing and closing. A test packs
 * its bundles, starts the content and loads through AssetLoader, AssetProxy or SceneLoader;
 * answers to asynchronous loads arrive while the engine runs, and callbacks add them to a string
 * or list whose order is checked. Loads hold a bundle, UnloadAssetBundle gives up one hold, and
 * ClearBundles closes what nobody holds any more. Pack has to come before Start, which reads the
 * index.
 */
#include "config/records/ResourcePo.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "resource/bundles/AssetProxy.h"
#include "resource/bundles/SceneLoader.h"
#include "tests/GiveTables.h"
#include "tests/resource/ContentTest.h"

namespace bundles_test {
namespace {

using engine::LoadSceneMode;
using engine::Object;
using engine::Ref;
using engine::TextAsset;
using G::AssetBundleManager;
using G::AssetLoader;
using G::AssetProxy;
using G::SceneLoader;

class BundlesTest : public ContentTest {
 protected:
  // The version file must exist before Start, so it is written here. The bundles differ from test
  // to test and are packed there.
  explicit BundlesTest(engine::EngineOptions options = {}) : ContentTest(std::move(options)) { PackVersion("nowhere"); }

  bool IsOpen(const char* bundle) {
    // Loaded bundles are known by file name, with the extension that the load calls leave out.
    return bool(AssetBundleManager::GetLoadedAssetBundle(std::string(bundle) + ".bundle"));
  }
  // The text, or "none"; empty while there is no answer.
  auto Into(std::string& text) {
    // Keeps a reference, so the string must live until the last answer has come.
    return [&text](const Ref<TextAsset>& asset) { text += asset ? asset->bytes : "none"; };
  }
};

TEST_F(BundlesTest, OpenWithWhatTheyNeedUntilNobodyHoldsThem) {
  // Both need common, and b also names a bundle that isn't in the index, which must not keep b
  // from loading.
  Pack({{"a", R"({"t": "a"})"}, {"b", R"({"t": "b"})"}, {"common", R"({"t": "c"})"}},
       {{"a", "common.bundle"}, {"b", "common.bundle|unlisted.bundle"}});
  ASSERT_TRUE(Start());
  std::string text;
  for (const char* bundle : {"a", "a", "b"}) AssetLoader::LoadAsync<TextAsset>(bundle, "t", Into(text));
  EXPECT_EQ(text, "");
  engine_.Run(0.5f);
  EXPECT_EQ(text, "aab");

  // Now a has one of its two holds left and b none. Clearing closes b, while common stays open for
  // a.
  AssetBundleManager::UnloadAssetBundle("a");
  AssetBundleManager::UnloadAssetBundle("b");
  AssetBundleManager::ClearBundles();
  EXPECT_TRUE(IsOpen("a") && IsOpen("common"));
  EXPECT_FALSE(IsOpen("b"));
  AssetBundleManager::UnloadAssetBundle("a");
  // One release more than there were loads must do no harm.
  AssetBundleManager::UnloadAssetBundle("a");
  EXPECT_TRUE(IsOpen("a")) << "until it is cleared";
  AssetBundleManager::ClearBundles();
  EXPECT_FALSE(IsOpen("a") || IsOpen("common"));

  // The two loads make two holds and only one is released, so clearing leaves the bundle open and
  // the waiting load is still answered. Its "a" turns "aab" into "aaba".
  AssetLoader::LoadAsync<TextAsset>("a", "t", Into(text));
  EXPECT_EQ(AssetLoader::LoadSync<TextAsset>("a", "t")->bytes, "a") << "while it is being opened";
  AssetBundleManager::UnloadAssetBundle("a");
  AssetBundleManager::ClearBundles();
  engine_.Run(0.5f);
  EXPECT_EQ(text, "aaba");
}

TEST_F(BundlesTest, AForcedReleaseClosesAtOnceWhatNoOtherNeeds) {
  Pack({{"a", R"({"t": "a"})"}, {"b", R"({"t": "b"})"}, {"own", "{}"}, {"common", "{}"}},
       {{"a", "own.bundle|common.bundle"}, {"b", "common.bundle"}});
  ASSERT_TRUE(Start());
  for (const char* bundle : {"a", "a", "b"}) ASSERT_TRUE(AssetProxy::LoadAsset(bundle, "t"));
  std::string text;
  AssetLoader::LoadAsync<TextAsset>("a", "t", Into(text));
  // Forced, the release ignores that a is held several times. It takes own along, which nobody
  // else needs, but not common, which b needs.
  AssetBundleManager::UnloadAssetBundle("a", true);
  EXPECT_FALSE(IsOpen("a") || IsOpen("own"));
  EXPECT_TRUE(IsOpen("common"));
  engine_.Run(0.5f);
  EXPECT_EQ(text, "a") << "who waited for it gets it anew";

  // Whatever a forced release does to a bundle that others need, the ordinary releases afterwards
  // must leave nothing open.
  AssetBundleManager::UnloadAssetBundle("common", true);
  for (const char* bundle : {"a", "b"}) AssetBundleManager::UnloadAssetBundle(bundle);
  AssetBundleManager::ClearBundles();
  EXPECT_FALSE(IsOpen("a") || IsOpen("b") || IsOpen("own"));
}

TEST_F(BundlesTest, ATaskCallsBackUnlessItIsStopped) {
  const auto wait = []() -> engine::Routine { co_await engine::Seconds(1); };
  std::string ended;
  AssetLoader::StartRoutineTask(wait(), [&] { ended += "a"; });
  // Stopped before its second is over, so its callback must not run.
  AssetLoader::StopRoutineTask(AssetLoader::StartRoutineTask(wait(), [&] { ended += "b"; }));
  EXPECT_EQ(ended, "");
  engine_.Run(2);
  EXPECT_EQ(ended, "a");
}

TEST_F(BundlesTest, EveryFailedLoadIsAnswered) {
  Pack({{"bad", "{"}, {"a", R"({"t": "a"})"}, {"needs", R"({"t": "n"})"}}, {{"needs", "bad.bundle"}});
  ASSERT_TRUE(Start());
  std::string text;
  AssetLoader::LoadAsync<TextAsset>("unlisted", "t", Into(text));
  EXPECT_EQ(text, "none") << "at once";
  // A handler that throws must not keep the other loads from being answered.
  AssetLoader::LoadAsync<TextAsset>("bad", "t", [&](const auto&) { throw engine::Fault("broken handler"); });
  AssetLoader::LoadAsync<TextAsset>("a", "missing", Into(text));
  int wrongKind = 0;
  AssetLoader::LoadAsync<engine::Texture>("a", "t", [&](const auto& asset) { wrongKind += !asset; });
  AssetLoader::LoadAsync<TextAsset>("needs", "t", Into(text));
  EXPECT_FALSE(AssetLoader::LoadSync("bad", "t"));
  engine_.Run(0.5f);
  // The parts are "none" for the unlisted bundle, "none" for the missing asset and "n" from the
  // bundle whose dependency is broken.
  EXPECT_EQ(text, "nonenonen") << "a bundle works without one that it needs";
  EXPECT_EQ(wrongKind, 1);
  AssetBundleManager::UnloadAssetBundle("needs");
  AssetBundleManager::ClearBundles();
  // Nobody released a, yet it is closed: loads that failed leave no hold behind.
  EXPECT_FALSE(IsOpen("a") || IsOpen("needs"));

  // Mends the bundle on disk. The load below succeeds only if the earlier failure isn't
  // remembered.
  WriteFile("packed/dir/bad.bundle", R"({"t": "good"})");
  AssetLoader::LoadAsync<TextAsset>("bad", "t", Into(text));
  engine_.Run(0.5f);
  EXPECT_EQ(text, "nonenonengood") << "failures are forgotten when bundles are cleared";
  TakeCaught();
}

TEST_F(BundlesTest, FacadeLoadsByKindAndReleases) {
  Pack({{"effect_bundle_ui_star", R"({"ui_star": {"": {}}})"},
        {"config_bundle_yul", R"({"item": "[1]"})"},
        {"sprite_bundle_boss", R"({"Boss": {"texture": {"size": [30, 20]}}})"}});
  ASSERT_TRUE(Start());
  std::vector<Ref<Object>> answers;
  const auto note = [&](const Ref<Object>& asset) { answers.push_back(asset); };
  // The kind, the group and the name in lower case make up effect_bundle_ui_star, and the asset is
  // found in it as ui_star. The node still gets the name as it was asked for.
  AssetProxy::LoadEffectAsync("ui", "UI_Star", note);
  // With no group there is no such bundle, so this answer comes at once and lands before that of
  // the effect.
  AssetProxy::LoadModelAsync("", "UI_Star", note);
  ASSERT_EQ(answers.size(), 1u);
  EXPECT_FALSE(answers.at(0));
  engine_.Run(0.5f);
  EXPECT_EQ(dynamic_cast<engine::SceneNode&>(*answers.at(1)).Name(), "UI_Star");

  EXPECT_FALSE(AssetProxy::LoadConfigSync("item")) << "not open yet";
  // LoadConfigSync doesn't open the bundle itself; it needs an earlier load to have done so.
  // loadSpriteSync below does open its own.
  AssetLoader::LoadAsync("config_bundle_yul", "item", note);
  engine_.Run(0.5f);
  EXPECT_EQ(AssetProxy::LoadConfigSync("item")->Text(), "[1]");

  const auto sprite = AssetProxy::loadSpriteSync("Boss");
  ASSERT_TRUE(sprite);
  EXPECT_EQ(sprite->Size().x, 30);
  EXPECT_TRUE(AssetProxy::loadSpriteSync("Boss") == sprite);
  EXPECT_EQ(sprite->name, "Boss") << "the theme draws it by its name";
  EXPECT_FALSE(AssetProxy::loadSpriteSync("Nobody"));

  // Releases what the facade and the loads above hold and closes the bundles in one call, without
  // UnloadAssetBundle for each.
  AssetProxy::UnloadCachedAssets();
  for (const char* bundle : {"effect_bundle_ui_star", "config_bundle_yul", "sprite_bundle_boss"}) {
    EXPECT_FALSE(IsOpen(bundle)) << bundle;
  }
  EXPECT_TRUE(answers.at(1)) << "what is in use lives on";
}

TEST_F(BundlesTest, FacadeLoadsByResourceId) {
  Pack({{"effect_bundle_star", R"({"Star": {"Shine": {}}})"}, {"mode_bundle_star", R"({"Star": {"Body": {}}})"}});
  ASSERT_TRUE(Start());
  // The last number of a row picks the kind of bundle: 3 leads to effect_bundle_star and 2 to
  // mode_bundle_star, named after the last part of the path. 15 isn't in a bundle, and there is no
  // row 4.
  GiveTable<G::ResourcePo>(R"([1, "", "a/Star", "", 3], [2, "", "b/Star", "", 2], [3, "", "UI/Star", "", 15])");
  // The first part of the loaded tree, "none", or empty while there is no answer.
  const auto load = [](int id) {
    // Shared with the callback, which may run long after this function has returned. The result is
    // therefore empty unless the answer came within the call.
    const auto part = std::make_shared<std::string>();
    AssetProxy::LoadAssetAsyncById(id, [part](const Ref<Object>& asset) {
      *part = asset ? dynamic_cast<engine::SceneNode&>(*asset).Child(0)->Name() : "none";
    });
    return *part;
  };
  EXPECT_EQ(load(3), "none") << "not in a bundle";
  EXPECT_EQ(load(4), "none");
  // The second round shows that everything can be loaded again after it was released.
  for (int i = 0; i < 2; ++i) {
    int answers = 0;
    for (const int id : {1, 2}) AssetProxy::LoadAssetAsyncById(id, [&](const Ref<Object>&) { ++answers; });
    EXPECT_EQ(answers, 0);
    engine_.Run(0.5f);
    EXPECT_EQ(answers, 2);
    // An answer within the call means that the asset came from the cache.
    EXPECT_EQ(load(1), "Shine") << "kept until the scene changes";
    EXPECT_EQ(load(2), "Body") << "though it bears the same name";
    AssetProxy::UnloadCachedAssets();
    EXPECT_FALSE(IsOpen("effect_bundle_star"));
  }
}

TEST_F(BundlesTest, TheLastRowOfAResourceTellsWhereItLies) {
  // Id 1 occurs twice, and the later row with Gong and kind 8 replaces the earlier one.
  GiveTable<G::ResourcePo>(R"([1, "", "a/Old", "", 2], [2, "", "a/Star", "", 15], [1, "", "a/Gong", "", 8])");
  const auto assets = engine::SceneNode::Make("Assets")->Add<AssetProxy>();
  assets->LoadCompleted();
  const auto sound = AssetProxy::GetAssetInfo(*AssetProxy::getResourcePo(1));
  EXPECT_EQ(sound.path, "audio_bundle_Gong");
  EXPECT_EQ(sound.assetType, G::AssetType::AudioClip);
  EXPECT_EQ(AssetProxy::GetAssetInfo(*AssetProxy::getResourcePo(2)).path, "UI/a/Star");
}

TEST_F(BundlesTest, ScenesLoadOneAtATimeAndOnlyTheNewestOfThoseThatWait) {
  Bundles bundles{{"broken", "{}"}};
  for (const char* name : {"1", "2", "3", "4"}) {
    // For "1" this gives {"1": {"scene": {"Root1": {}}}}, a scene whose root the callback can look
    // for.
    bundles["scene_bundle_" + std::string(name)] =
        "{\"" + std::string(name) + R"(": {"scene": {"Root)" + std::string(name) + R"(": {}}}})";
  }
  Pack(bundles);
  ASSERT_TRUE(Start());
  EXPECT_FALSE(SceneLoader::isLoadingSene());
  std::string loaded;
  const auto load = [&](const std::string& name) {
    SceneLoader::LoadAsync("scene_bundle_" + name, name, LoadSceneMode::Replace, [&](const std::string& scene) {
      loaded += scene;
      EXPECT_TRUE(engine::World::Find("Root" + scene));
    });
  };
  load("1");
  engine_.Step();
  EXPECT_TRUE(SceneLoader::isLoadingSene());
  EXPECT_LT(SceneLoader::progess(), 1);
  // Scene 1 is still loading, so these wait. Each replaces the one before it, and only 4 is left
  // to follow.
  for (const char* name : {"2", "3", "4"}) load(name);
  const auto idle = [] { return !SceneLoader::isLoadingSene(); };
  // Waits for idle as well, since the callback may run before the loader has finished.
  ASSERT_TRUE(engine_.RunUntil([&] { return loaded.size() == 2 && idle(); }, 5));
  EXPECT_EQ(loaded, "14");
  EXPECT_EQ(SceneLoader::progess(), 1);
  // Switched off, the roots of the scene are no longer found.
  SceneLoader::SceneActive("4", false);
  EXPECT_FALSE(engine::World::Find("Root4"));
  // Closes the scene bundles without a release from the caller, so a loaded scene leaves no hold
  // on its bundle.
  AssetBundleManager::ClearBundles();
  EXPECT_FALSE(IsOpen("scene_bundle_1") || IsOpen("scene_bundle_4"));

  // Neither can be loaded, and neither may leave the loader busy, or the load of 2 below would
  // wait forever.
  SceneLoader::LoadAsync("unlisted", "1", LoadSceneMode::Replace);
  SceneLoader::LoadAsync("broken", "5", LoadSceneMode::Replace);
  engine_.Run(1);
  EXPECT_TRUE(idle());
  load("2");
  engine_.Run(1);
  EXPECT_EQ(loaded, "142") << "after what can't be loaded, the next one follows";
  TakeCaught();
}

class InventedBundlesTest : public BundlesTest {
 protected:
  // With invent set, the engine makes up a node for a model that isn't packed.
  InventedBundlesTest() : BundlesTest({.invent = true}) {}
};

TEST_F(InventedBundlesTest, LooksAreMadeUpAndTablesAreNot) {
  Pack({});
  ASSERT_TRUE(Start());
  std::string names;
  const auto note = [&](const Ref<Object>& asset) {
    names += asset ? dynamic_cast<engine::SceneNode&>(*asset).Name() + " " : "none ";
  };
  AssetProxy::LoadModelAsync("Role", "Hero", note);
  AssetLoader::LoadAsync("config_bundle_yul", "item", note);
  engine_.Run(0.5f);
  // The model gets a node with its name, but the table is answered with none, because made-up data
  // would be taken for real.
  EXPECT_EQ(names, "Hero none ");
}

}  // namespace
}  // namespace bundles_test
