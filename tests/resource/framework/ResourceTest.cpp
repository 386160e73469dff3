/*
 * Runs the resource manager and the download manager on files in a test folder and on a local
 * server that can misbehave. A test writes bundles, gives Init the rows of the packed list, and
 * then loads, unloads or updates. Nothing finishes within a call, so the helpers step the engine
 * and both managers until an answer has come or the time is up. Restart builds new managers over
 * the same folder, which shows what an update has left on disk.
 */
#include "engine/assets/TextAsset.h"
#include "engine/core/Files.h"
#include "engine/scene/Scene.h"
#include "resource/framework/DownloadHelper.h"
#include "resource/framework/DownloadManager.h"
#include "resource/framework/ObjectPool.h"
#include "resource/framework/ResourceManager.h"
#include "tests/EngineTest.h"
#include "tests/FaultyServer.h"

namespace resource_test {
namespace {

using engine::Object;
using engine::Ref;
using engine::Str;
using engine::TextAsset;

class ResourceTest : public EngineTest {
 protected:
  ResourceTest() {
    engine_.Pace(1);
    Make();
  }

  // The modules as after a fresh start.
  void Make() {
    // Both managers hang below one root node, so destroying the parent removes the two together
    // before new ones are made.
    if (resources_) engine::Destroy(resources_->Node().Parent());
    const auto root = engine::SceneNode::Make("KFramework");
    const auto node = engine::SceneNode::Make("DownloadManager", root);
    downloads_ = node->Add<F::DownloadManager>();
    downloads_->timeout = 300;  // of a virtual clock that runs ahead
    for (int i = 0; i < 2; ++i) downloads_->AddDownloadWorkerHelper(node->Add<F::WebDownloadHelper>());
    resources_ = engine::SceneNode::Make("ResourceManager", root)->Add<F::ResourceManager>();
    resources_->SetResourceHelper(resources_->Node().Add<F::EmberResourceHelper>());
    resources_->SetDownloadManager(downloads_);
  }

  bool Until(const std::function<bool()>& test, float seconds = 100) {
    return engine_.RunUntil(
        [&] {
          // The managers are updated by hand, a thirtieth of a second per step, before the
          // condition is asked.
          resources_->UpdateInternal(1.0f / 30);
          downloads_->UpdateInternal(1.0f / 30);
          return test();
        },
        seconds);
  }
  void Run(float seconds) {
    // The condition never holds, so the whole time passes.
    Until([] { return false; }, seconds);
  }

  void Init(std::string_view rows) {
    // The rows are appended right behind the header row, so they have to begin with a comma.
    WriteFile("packed/ab_res/res_list.json",
              R"({"version": 3, "package": [["fileName", "fileSize", "fileHash", "assetName", "dependencies"])" +
                  std::string(rows) + "]}");
    bool done = false;
    resources_->InitResources([&] { done = true; });
    EXPECT_TRUE(Until([&] { return done; }));
  }

  // The text of the asset, "none", or "none" with the number of answers when it was not one.
  std::string Load(std::string_view name) {
    int answers = 0;
    std::string text = "none";
    // The callback writes to locals of this method, so an answer has to come within the half
    // second that follows.
    resources_->LoadAssetAsync(name, 0, [&](const Ref<Object>& asset) {
      ++answers;
      if (asset) text = dynamic_cast<TextAsset&>(*asset).bytes;
    });
    Run(0.5f);
    // One answer gives the plain text. No answer gives "none0", and two for the same asset would
    // give its text followed by 2.
    return answers == 1 ? text : text + std::to_string(answers);
  }

  Ref<F::DownloadManager> downloads_;
  Ref<F::ResourceManager> resources_;
};

TEST_F(ResourceTest, LoadsWithWhatIsNeededAndReleasesIt) {
  WriteFile("packed/ab_res/x", R"({"A": "a", "B": "b"})");
  WriteFile("packed/ab_res/y", R"({"C": "c"})");
  // A needs B and B needs C, so loading A alone fills the pools with three assets and, as A and B
  // share x, two bundles. The hash -1 is kept, while 4294967295, too large for a signed 32-bit
  // number, is read as 0.
  Init(R"(, ["x", 1, -1, "Res/A", ["Res/B"]], ["x", 1, -1, "Res/B", ["Res/C"]], ["y", 1, 4294967295, "Res/C", []])");
  EXPECT_EQ(resources_->appVersion(), "3");
  EXPECT_EQ(resources_->GetBundleInfo("x")->hash, -1);
  EXPECT_EQ(resources_->GetBundleInfo("y")->hash, 0);
  resources_->bundleGroups = {{"known", {"x", "y"}}, {"partly", {"x", "z"}}};
  EXPECT_TRUE(resources_->GetBundleGroupReady("known"));
  // "partly" names z, which is not in the list, and "other" is not a group at all.
  EXPECT_FALSE(resources_->GetBundleGroupReady("partly") || resources_->GetBundleGroupReady("other"));

  std::vector<Ref<Object>> answers;
  for (int i = 0; i < 2; ++i) {
    resources_->LoadAssetAsync("Res/A", 0, [&](const Ref<Object>& asset) { answers.push_back(asset); });
  }
  ASSERT_TRUE(Until([&] { return answers.size() == 2; }));
  EXPECT_TRUE(answers[0] && answers[0] == answers[1]);
  // This is the third hold on A, after the two asynchronous loads, so it takes three unloads to
  // let it go.
  EXPECT_TRUE(resources_->LoadAsset("Res/A") == answers[0]);
  EXPECT_EQ(resources_->assetPool().count(), 3);
  EXPECT_EQ(resources_->bundlePool().count(), 2);

  for (int i = 0; i < 2; ++i) resources_->UnloadAsset(answers[0]);
  Run(60);
  EXPECT_EQ(resources_->assetPool().count(), 3) << "still held once";
  resources_->UnloadAsset(answers[0]);
  // After the last unload the assets are still there at 9 seconds and gone at 39. Their bundles
  // outlast them and are gone at 79.
  Run(9);
  EXPECT_EQ(resources_->assetPool().count(), 3);
  Run(30);
  EXPECT_EQ(resources_->assetPool().count(), 0);
  EXPECT_EQ(resources_->bundlePool().count(), 2);
  Run(40);
  EXPECT_EQ(resources_->bundlePool().count(), 0);
  // With both pools empty, this load has to read the files again.
  EXPECT_EQ(Load("Res/A"), "a");
}

TEST_F(ResourceTest, EveryFailedLoadIsAnsweredOnce) {
  WriteFile("packed/ab_res/x", R"({"A": "a", "NeedsBad": "n", "NeedsMissing": "m"})");
  WriteFile("packed/ab_res/bad", "{");
  // Each name fails in its own way: Nil has no row, Missing is not in its bundle, Bad lies in a
  // bundle that is broken JSON, Loop and Loop2 need each other, NeedsBad fails after A could be
  // loaded for it, and NeedsMissing needs the unlisted Nil.
  Init(R"(, ["x", 1, 1, "A", []], ["x", 1, 1, "Missing", []], ["bad", 1, 1, "Bad", []], ["x", 1, 1, "Loop", ["Loop2"]],
          ["x", 1, 1, "Loop2", ["Loop"]], ["x", 1, 1, "NeedsBad", ["A", "Bad"]], ["x", 1, 1, "NeedsMissing", ["Nil"]]
          )");
  for (const char* name : {"Nil", "Missing", "Bad", "Loop", "NeedsBad", "NeedsMissing"}) {
    EXPECT_EQ(Load(name), "none") << name;
    EXPECT_FALSE(resources_->LoadAsset(name)) << name;
  }
  EXPECT_EQ(Load(""), "none0");
  EXPECT_EQ(Load("A"), "a");
  const auto asset = resources_->LoadAsset("A");
  // Load and LoadAsset each took one hold on A. Once both are returned, anything left in the pools
  // would be held by a failed load, such as A for NeedsBad.
  for (int i = 0; i < 2; ++i) resources_->UnloadAsset(asset);
  Run(60);
  EXPECT_EQ(resources_->assetPool().count() + resources_->bundlePool().count(), 0) << "nothing is held for a failure";
  TakeCaught();
}

TEST_F(ResourceTest, LoadsScenes) {
  WriteFile("packed/ab_res/s", R"({"1001": {"scene": {"Root": {}}}})");
  Init(R"(, ["s", 1, 1, "Scenes/1001.json", []], ["s", 1, 1, "Scenes/1002.json", []])");
  std::vector<Str> answers;
  const auto note = [&](const Str& scene) { answers.push_back(scene); };
  resources_->LoadScene("Scenes/1001.json", 0, note);
  ASSERT_TRUE(Until([&] { return answers.size() == 1; }));
  EXPECT_TRUE(engine::World::Find("Root"));
  resources_->UnloadScene("Scenes/1001.json", note);
  ASSERT_TRUE(Until([&] { return answers.size() == 2; }));
  EXPECT_FALSE(engine::World::Find("Root"));
  // This scene is listed, but the bundle holds only 1001, so the answer is an empty Str and one
  // error is caught.
  resources_->LoadScene("Scenes/1002.json", 0, note);
  ASSERT_TRUE(Until([&] { return answers.size() == 3; }));
  EXPECT_EQ(answers, (std::vector<Str>{"Scenes/1001.json", "Scenes/1001.json", {}}));
  EXPECT_EQ(TakeCaught(), 1u);
}

class ResourceUpdateTest : public ResourceTest {
 protected:
  // Serves a version list and the bundles, and updates to it. Gives what was fetched, failures with their number.
  std::string Update(int version, const std::vector<std::pair<std::string, std::string>>& bundles) {
    std::string rows;
    for (const auto& [name, content] : bundles) {
      // The version doubles as the hash of each file. A file with unchanged bytes therefore still
      // differs once the version rises: b has hash 1 in the package and 2 in the second update, so
      // it is fetched again.
      rows += ",[\"" + name + "\"," + std::to_string(content.size()) + "," + std::to_string(version) + "]";
    }
    server_.Serve("/res_list.json", {R"({"app_version": "1", "res_version": )" + std::to_string(version) +
                                     R"(, "package": [["fileName", "fileSize", "fileHash"])" + rows + "]}"});
    resources_->updatePrefixUrl = server_.Address("");
    std::optional<bool> listed;
    resources_->UpdateVersionList([&](bool success) { listed = success; });
    EXPECT_TRUE(Until([&] { return listed.has_value(); }));
    EXPECT_TRUE(*listed);
    EXPECT_EQ(resources_->CheckVersionList(version), F::CheckVersionListResult::Updated);
    EXPECT_EQ(resources_->CheckVersionList(version + 1), F::CheckVersionListResult::NeedUpdate);

    std::multiset<std::string> events;  // two downloads at once end in any order
    // The handlers refer to the local events and are not removed here, so each Update needs a
    // manager fresh from Restart.
    resources_->ResourceUpdateSuccess.Add([&](const F::ResourceUpdateEventArgs& args) { events.insert(args.name); });
    resources_->ResourceUpdateFailure.Add([&](const F::ResourceUpdateFailureEventArgs& args) {
      events.insert(args.name + "!" + std::to_string(args.retryCount));
    });
    std::optional<int> count, failed;
    resources_->CheckResources([&](int updates, std::int64_t) { count = updates; });
    EXPECT_TRUE(Until([&] { return count.has_value(); }));
    // With nothing to fetch, UpdateResources is not called at all.
    if (count.value_or(0) == 0) return "nothing";
    resources_->UpdateResources([&](int failures) { failed = failures; });
    EXPECT_TRUE(Until([&] { return failed.has_value(); }, 1000));
    EXPECT_EQ(resources_->CheckVersionList(version + 1), F::CheckVersionListResult::Updated) << "the checker has ended";
    std::string log;
    // The set is sorted, so the log does not show the order in time: in "a a!0 a!1 0" the success
    // stands first although it came after both failures. The last number counts the files that
    // failed for good.
    for (const auto& event : events) log += event + " ";
    return log + std::to_string(failed.value_or(-1));
  }

  void Restart() {
    Make();
    // 12 is the length of {"A": "old"} and 1 the hash, so an update to version 1 with these
    // contents finds no difference.
    Init(R"(, ["a", 12, 1, "A", []], ["b", 12, 1, "B", []])");
  }

  FaultyServer server_;
};

TEST_F(ResourceUpdateTest, FetchesWhatDiffersAlone) {
  const std::string oldA = R"({"A": "old"})", b = R"({"B": "old"})", newA = R"({"A": "newer"})";
  WriteFile("packed/ab_res/a", oldA);
  WriteFile("packed/ab_res/b", b);
  Restart();
  EXPECT_EQ(Update(1, {{"a", oldA}, {"b", b}}), "nothing");

  Restart();
  server_.Serve("/a", {newA});
  server_.Serve("/b", {b});
  EXPECT_EQ(Update(2, {{"a", newA}, {"b", b}}), "a b 0");
  EXPECT_EQ(Load("A"), "newer");

  Restart();
  EXPECT_EQ(Update(2, {{"a", newA}, {"b", b}}), "nothing") << "all is there";
  EXPECT_EQ(Load("A"), "newer");

  Restart();
  // The stored list still names a, so the update has to notice that the file itself is gone. Only
  // a is fetched, not b.
  std::filesystem::remove(Folder() + "/persistent/ab_res/a");
  EXPECT_EQ(Update(2, {{"a", newA}, {"b", b}}), "a 0");
}

TEST_F(ResourceUpdateTest, TriesThreeTimes) {
  const std::string a(1000, 'a'), path = Folder() + "/persistent/ab_res/";
  Restart();
  WriteFile("persistent/ab_res/a.download", std::string(2000, 'x'));  // more than the file holds
  server_.Serve("/a", {a, FaultyServer::Trick::Cut});
  // The server heals at the second failure, which has retryCount 1, so the third and last try
  // succeeds.
  resources_->ResourceUpdateFailure.Add([&](const F::ResourceUpdateFailureEventArgs& args) {
    if (args.retryCount == 1) server_.Serve("/a", {a});
  });
  EXPECT_EQ(Update(2, {{"a", a}}), "a a!0 a!1 0");
  EXPECT_EQ(engine::Files::Read(path + "a"), a);

  Restart();
  // The page has 18 bytes where the list says 1, so all three tries fail and one file counts as
  // failed.
  server_.Serve("/b", {"longer than listed"});
  EXPECT_EQ(Update(3, {{"b", "b"}}), "b!0 b!1 b!2 1");
  EXPECT_FALSE(std::filesystem::exists(path + "b"));
  EXPECT_FALSE(std::filesystem::exists(path + "a")) << "no longer listed";
}

TEST_F(ResourceUpdateTest, RefusesNamesOutsideItsFolder) {
  WriteFile("persistent/keep", "mine");
  for (const char* name : {"../keep", "/etc/x", ""}) {
    Make();
    // The list is placed straight into the folder for updates, without a server. From there
    // "../keep" would reach the file written above, which must survive unchanged.
    WriteFile("persistent/ab_res/res_list.json",
              R"({"package": [["fileName", "fileSize", "fileHash"], [")" + std::string(name) + R"(", 1, 1]]})");
    bool checked = false;
    resources_->CheckResources([&](int, std::int64_t) { checked = true; });
    Run(1);
    // A refused name ends the check with a caught error instead of a call back.
    EXPECT_FALSE(checked) << name;
    EXPECT_EQ(TakeCaught(), 1u);
  }
  EXPECT_EQ(engine::Files::Read(Folder() + "/persistent/keep"), "mine");
}

}  // namespace
}  // namespace resource_test
