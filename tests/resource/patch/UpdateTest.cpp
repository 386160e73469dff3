/*
 * Plays the update of the game's content against a local server that can cut, stall or refuse its
 * answers. A test packs some bundles, serves an index with others, starts, and then looks at what
 * was requested, what lies in the cache, what a bundle contains and what the player was told. The
 * server keeps its pages and the folder its files between two starts within a test, so later steps
 * build on earlier ones. The last test covers a code library that is accepted only with a valid
 * signature.
 */
#include <openssl/evp.h>

#include "boot/BootNotes.h"
#include "engine/assets/TextAsset.h"
#include "engine/canvas/Ui.h"
#include "engine/core/Base64.h"
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Device.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "resource/bundles/SceneLoader.h"
#include "resource/patch/ContentFiles.h"
#include "tests/FaultyServer.h"
#include "tests/Heard.h"
#include "tests/resource/ContentTest.h"
#include "ui/dialogs/MessageBoxView.h"
#include "util/BuildingConfig.h"

namespace update_test {
namespace {

using G::AssetBundleManager;
using G::PatchFiles;
using Trick = FaultyServer::Trick;

TEST(PatchFilesTest, ReadsWhatCanBeUsed) {
  // A row holds name, directory, checksum, dependencies parted by a bar, and size. Only a.bundle
  // and b.bundle survive: the first row of a name wins, and rows with too few fields, a path that
  // is absolute or climbs, or a bad number are skipped. 4294967295 is the largest checksum that
  // fits 32 bits, so 4294967296 is refused. The empty line ends the reading, which is why
  // late.bundle is missing.
  const auto index = PatchFiles::ReadIndex(
      "a.bundle;dir;4294967295;b.bundle|c.bundle;10\r\n"
      "no separator\n"
      "a.bundle;other;1;;1\r"
      "../up.bundle;dir;1;;1\n/abs.bundle;dir;1;;1\nx.bundle;../dir;1;;1\n"
      "short.bundle;dir\nword.bundle;dir;x;;1\nlarge.bundle;dir;4294967296;;1\nless.bundle;dir;1;;-1\n"
      "b.bundle;;2;;1\n"
      "\n"
      "late.bundle;dir;1;;1\n");
  ASSERT_EQ(index.size(), 2u);
  const auto& a = index.At("a.bundle");
  EXPECT_EQ(a.directory, "dir");
  EXPECT_EQ(a.crc, 4294967295u);
  EXPECT_EQ(a.dependencies, (std::vector<std::string>{"b.bundle", "c.bundle"}));
  EXPECT_EQ(a.size, 10u);
  EXPECT_TRUE(index.At("b.bundle").dependencies.empty());
  EXPECT_EQ(PatchFiles::ReadNames("x.bundle;anything\ny.bundle"), (std::vector<std::string>{"x.bundle", "y.bundle"}));
  // Only the dots of the version become underscores, not those of the first part.
  EXPECT_EQ(PatchFiles::FolderName("a.bc", "1.2.3"), "a.bc_1_2_3");
}

TEST_F(ContentTest, PackedContentOfTheRepositoryNeedsNoServer) {
  std::filesystem::copy("build/packed", Folder() + "/packed", std::filesystem::copy_options::recursive);
  ASSERT_TRUE(Start());
  for (const auto& [file, info] : G::ContentFiles::Listed()) {
    // An empty asset name gives no asset, but the bundle is loaded on the way, which the next line
    // checks.
    EXPECT_TRUE(AssetBundleManager::LoadAssetSync(file.substr(0, file.rfind('.')), "") == nullptr);
    EXPECT_TRUE(AssetBundleManager::GetLoadedAssetBundle(file)) << file;
  }
}

class UpdateTest : public ContentTest {
 protected:
  UpdateTest() {
    engine_.Pace(3);
    settings_.LoadMode = G::AssetBundleLoadMode::Server;
    PackVersion(server_.Address("").substr(7));
    server_.Serve("/chan_1_0_0/version.txt", {"a,b,c,d,e"});
  }

  void Serve(const Bundles& bundles, const std::string& more = "") {
    // The extra rows come first, and since the first row of a name wins, they take precedence over
    // the bundles.
    std::string index = more;
    for (const auto& [name, content] : bundles) {
      index += Line(name + ".bundle", content);
      server_.Serve("/chan_1_0_0/dir/" + name + ".bundle", {content});
    }
    server_.Serve("/chan_1_0_0/index.txt", {index});
  }
  // Which files of the content were asked for since the last call.
  std::string Fetched() {
    std::string names;
    const auto requests = server_.Requests();
    // seen_ outlives the call, so each request is reported once.
    for (; seen_ < requests.size(); ++seen_) {
      const std::string& path = requests.at(seen_).path;
      const auto folder = path.find("/dir/");
      // "/chan_1_0_0/dir/b.bundle" becomes "b ": 5 is the length of "/dir/", and the name ends at
      // the first dot of the whole path. That works because the folder is written with
      // underscores. Version and index lie outside dir and are not reported.
      if (folder != path.npos) names += path.substr(folder + 5, path.find('.') - folder - 5) + " ";
    }
    return names;
  }
  static std::ptrdiff_t Kept() {
    // The folder has to exist, because directory_iterator throws otherwise.
    return std::distance(std::filesystem::directory_iterator(Folder() + "/persistent/bundles"), {});
  }
  // Starts, and gives what the player is told: nothing when the content became ready.
  std::string Told(const std::function<void()>& meanwhile = {}) {
    // A box left from an earlier start would be taken for the answer to this one.
    G::MessageBox::Hide();
    ready_ = Begin();
    std::string text;
    EXPECT_TRUE(engine_.RunUntil(
        [&] {
          // Runs at each check while the update is under way, so a test can change the server in
          // the middle of it.
          if (meanwhile) meanwhile();
          if (const auto box = engine::World::FindOne<G::MessageBoxView>()) text = box->txtDetailMsg->GetText();
          return *ready_ || !text.empty();
        },
        1000));
    return text;
  }
  std::string Text(const char* bundle) {
    const auto text = AssetBundleManager::LoadAssetSync<engine::TextAsset>(bundle, "t");
    // Giving the bundle back and clearing makes the next call read the file again, so a changed
    // file shows.
    AssetBundleManager::UnloadAssetBundle(bundle);
    AssetBundleManager::ClearBundles();
    return text ? text->bytes : "none";
  }

  // One that is left out of the package, and fetched when it is entered.
  bool StartWithMap() {
    Pack({});
    WriteFile("packed/exclude.txt", "scene_bundle_7.bundle\n");
    Serve({{"scene_bundle_7", kMap}});
    return Start();
  }

  static constexpr const char* kMap = R"({"7": {"scene": {"Root7": {}}}})";

  G::AssetBundleManagerSettings& settings_ = G::AssetBundleManagerSettings::GetSettings();
  FaultyServer server_;
  std::size_t seen_ = 0;
  std::shared_ptr<bool> ready_;
};

const std::string kOld = R"({"t": "old"})", kNew = R"({"t": "new"})", kNewer = R"({"t": "newer"})";

TEST_F(UpdateTest, FetchesOnlyWhatChanged) {
  Pack({{"a", kOld}, {"b", kOld}});
  WriteFile("packed/exclude.txt", "mini.bundle;x\nunknown.bundle\n");
  // a equals the packed one, b differs, c is not packed, and mini is on the exclude list. The
  // start therefore fetches b and c, and leaves mini until somebody asks for it.
  Serve({{"a", kOld}, {"b", kNew}, {"c", kNew}, {"mini", kNew}});
  ASSERT_TRUE(Start());
  EXPECT_EQ(Fetched(), "b c ");
  EXPECT_EQ(G::BuildingConfig::channelCode, 7);
  EXPECT_EQ(Text("a") + Text("b") + Text("c") + Text("unknown"), "oldnewnewnone");
  EXPECT_EQ(Text("mini"), "none") << "not within a call";
  EXPECT_TRUE(engine_.RunUntil([&] { return Text("mini") == "new"; }, 1000)) << "but for the next one";
  EXPECT_EQ(Fetched(), "mini ");

  ASSERT_TRUE(Start());
  EXPECT_EQ(Fetched(), "") << "all is in the cache";
  Serve({{"a", kOld}, {"b", kNewer}, {"c", kNew}});
  ASSERT_TRUE(Start());
  EXPECT_EQ(Fetched(), "b ");
  EXPECT_EQ(Text("b"), "newer");
  // This index no longer lists mini, the newer b has replaced the older one, and a is read from
  // the package, so two files remain.
  EXPECT_EQ(Kept(), 2) << "b and c";
  Serve({{"a", kOld}, {"b", kNewer}});
  ASSERT_TRUE(Start());
  EXPECT_EQ(Kept(), 1) << "nobody asks for c any more";
}

TEST_F(UpdateTest, ReadsWhatIsPackedWhereverTheServerHasItsOwn) {
  Pack({{"a", kOld}});
  // Checksum and size match the packed file, so it is used although the index names another
  // directory, where the server has nothing.
  Serve({}, "a.bundle;elsewhere;" + std::to_string(Crc(kOld)) + ";;" + std::to_string(kOld.size()) + "\n");
  ASSERT_TRUE(Start());
  EXPECT_EQ(Text("a"), "old");
}

TEST_F(UpdateTest, WhatNobodyAsksForAnyMoreTakesNoRoomFromTheNext) {
  Pack({});
  Serve({{"a", kOld}, {"b", kOld}});
  ASSERT_TRUE(Start());
  EXPECT_EQ(Kept(), 2);
  std::string endless = Line("a.bundle", kOld);
  // 5000 files of 2147483647 bytes come to about 10.7 TB, so the update stops for lack of space.
  // By then b, which this index no longer lists, has already been removed, while a stays.
  for (int i = 0; i < 5000; ++i) endless += std::to_string(i) + ".bundle;dir;1;;2147483647\n";
  server_.Serve("/chan_1_0_0/index.txt", {endless});
  EXPECT_NE(Told(), "");
  EXPECT_EQ(Kept(), 1);
}

TEST_F(UpdateTest, AMapCanBeEnteredWhereNothingCanBeStored) {
  ASSERT_TRUE(StartWithMap());
  std::filesystem::remove_all(Folder() + "/persistent/bundles");
  // A plain file where the folder should be makes storing fail, yet the downloaded map must still
  // open.
  WriteFile("persistent/bundles", "no folder");
  G::SceneLoader::LoadAsync("scene_bundle_7", "7", engine::LoadSceneMode::Add, {}, {});
  engine_.Step();
  EXPECT_TRUE(engine_.RunUntil([] { return !G::SceneLoader::isLoadingSene(); }, 1000));
  EXPECT_TRUE(engine::World::Find("Root7"));
}

TEST_F(UpdateTest, ABundleLeftOutOfThePackageCountsOnceItIsCached) {
  Pack({});
  WriteFile("packed/exclude.txt", "mini.bundle\n");
  Serve({{"mini", kNew}});
  Heard fileBar(G::NotificationConstant::SHOW_LOADING_ONE_FILE);
  Heard progress(G::NotificationConstant::SHOW_LOADING_ONE_FILE_PROCESS);
  ASSERT_TRUE(Start());
  EXPECT_EQ(fileBar.Take<bool>(), (std::vector{false, false}));
  const auto load = AssetBundleManager::LoadAssetAsync("mini", "t");
  ASSERT_TRUE(engine_.RunUntil([&] { return load->Done(); }, 1000));
  ASSERT_TRUE(Start());
  // mini is now in the cache, so this start counts it although nothing is fetched. In the first
  // start it was left out and the bar stayed off.
  EXPECT_EQ(fileBar.Take<bool>(), (std::vector{true, false}));
  EXPECT_EQ(Fetched(), "mini ");
  EXPECT_EQ(progress.Times(), 0) << "version and index are no files of the patch";
}

TEST_F(UpdateTest, TriesAgainAndOpensNothingHalfWritten) {
  Pack({{"a", kOld}});
  // Each row gives the page served for the bundle, whether the server heals after the first
  // request, and the requests expected. A bundle that keeps failing is requested four times, a
  // healed one twice. kOld is as long as kNew, so only its checksum differs, while the added space
  // makes the page one byte longer than listed.
  struct {
    FaultyServer::Page page;
    bool heals;
    const char* fetched;
    bool full = false;  // nothing can be stored
  } const cases[] = {{{kNew, Trick::Cut}, true, "a a "},
                     {{kNew, Trick::Stall}, true, "a a "},
                     {{kNew, Trick::None, 500}, false, "a a a a "},
                     {{kOld}, false, "a a a a "},  // another checksum than the index says
                     {{kNew + " "}, false, "a a a a "},
                     {{kNew}, false, "a a a a ", true}};
  for (const auto& row : cases) {
    SCOPED_TRACE(row.page.body + std::to_string(static_cast<int>(row.page.trick)));
    // Clears what the row before has stored, so that each row starts with an empty cache.
    std::filesystem::remove_all(Folder() + "/persistent/bundles");
    if (row.full) WriteFile("persistent/bundles", "no folder");
    Serve({{"a", kNew}});
    // Replaces only the page: the index keeps the checksum and size of kNew, against which the
    // download is measured.
    server_.Serve("/chan_1_0_0/dir/a.bundle", row.page);
    std::string fetched;
    const std::string told = Told([&] {
      fetched += Fetched();
      // Fetched forgets what it has reported, so the requests are gathered here, and the first one
      // seen triggers the healing.
      if (row.heals && !fetched.empty()) server_.Serve("/chan_1_0_0/dir/a.bundle", {kNew});
    });
    EXPECT_EQ(told, row.heals ? "" : "游戏资源版本更新失败，请检查网络设置后重新启动游戏重试！");
    EXPECT_EQ(fetched, row.fetched);
    // After a failure the packed kOld is not used instead, because the index asks for another
    // checksum.
    EXPECT_EQ(Text("a"), row.heals ? "new" : "none");
  }
  TakeCaught();
}

TEST_F(UpdateTest, AMapThatFailedIsFetchedAgain) {
  ASSERT_TRUE(StartWithMap());
  int failures = 0;
  // The 500 and the stalled page each call the failure callback and leave nothing behind that
  // would stop the next attempt. The third page opens the map.
  for (const FaultyServer::Page& page : {FaultyServer::Page{kMap, Trick::None, 500}, {kMap, Trick::Stall}, {kMap}}) {
    server_.Serve("/chan_1_0_0/dir/scene_bundle_7.bundle", page);
    G::SceneLoader::LoadAsync("scene_bundle_7", "7", engine::LoadSceneMode::Add, {}, [&] { ++failures; });
    engine_.Step();
    EXPECT_TRUE(engine_.RunUntil([] { return !G::SceneLoader::isLoadingSene(); }, 1000));
    EXPECT_EQ(bool(engine::World::Find("Root7")), page.status == 200 && page.trick == Trick::None);
  }
  EXPECT_EQ(failures, 2);
  TakeCaught();
}

TEST_F(UpdateTest, TellsThePlayerWhenThereIsNoContent) {
  const std::string network = "网络连接错误，请检查网络设置后重新启动游戏重试！",
                    version = "版本比对失败，请确认网络重新开始游戏";
  Pack({{"a", kOld}});
  Serve({{"a", kOld}});
  // No answer of use comes in three ways: status 404, silence, and a page with status 200 that
  // contains no row of an index.
  for (const FaultyServer::Page& page :
       {FaultyServer::Page{"", Trick::None, 404}, {"", Trick::Silent}, {"<html>a,b,c,d,e;</html>"}}) {
    server_.Serve("/chan_1_0_0/index.txt", page);
    EXPECT_EQ(Told(), network);
  }
  std::string endless;
  for (int i = 0; i < 5000; ++i) endless += std::to_string(i) + ".bundle;dir;1;;2147483647\n";
  server_.Serve("/chan_1_0_0/index.txt", {endless});
  EXPECT_TRUE(Told().ends_with("MB存储空间，请清理后重新启动游戏！"));
  server_.Serve("/chan_1_0_0/version.txt", {"", Trick::Silent});
  EXPECT_EQ(Told(), version);
  server_.Serve("/chan_1_0_0/version.txt", {"a,b,c,d"});
  EXPECT_EQ(Told(), version);
  WriteFile("packed/version.txt", "chan,1.0.0");
  EXPECT_EQ(Told(), version);
  engine::Device::Current().network = engine::Device::Network::None;
  // The version files are still unusable here, yet the network message appears, so a missing
  // network is noticed before them.
  EXPECT_EQ(Told(), network);
}

TEST_F(UpdateTest, TakesOnlyASignedCodeLibrary) {
  EVP_PKEY* key = EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519");
  std::string publicKey(32, '\0');
  std::size_t keySize = publicKey.size();
  EVP_PKEY_get_raw_public_key(key, reinterpret_cast<unsigned char*>(publicKey.data()), &keySize);
  settings_.codeLibraryPublicKey = engine::Base64::Encode(publicKey);
  // The signature covers the version, a line break and the code together, so neither can be
  // exchanged alone. The file holds the version line followed by the 64 raw bytes.
  const auto sign = [key](const std::string& version, const std::string& code) {
    std::string signature(64, '\0');
    std::size_t size = signature.size();
    const std::string whole = version + "\n" + code;
    EVP_MD_CTX* context = EVP_MD_CTX_new();
    // No digest is named, because Ed25519 signs the whole message in one call.
    EVP_DigestSignInit(context, nullptr, nullptr, nullptr, key);
    EVP_DigestSign(context, reinterpret_cast<unsigned char*>(signature.data()), &size,
                   reinterpret_cast<const unsigned char*>(whole.data()), whole.size());
    EVP_MD_CTX_free(context);
    return version + "\n" + signature;
  };
  const std::string library = engine::App::Data() + "/files/GameLogic.dll";
  const auto offer = [this](const std::string& code, const std::string& signature) {
    Serve({}, Line("GameLogic.dll", code));
    server_.Serve("/chan_1_0_0/dir/GameLogic.dll", {code});
    server_.Serve("/chan_1_0_0/dir/GameLogic.dll.sig", {signature});
    return Told();
  };
  settings_.codeLibraryVersion = 4;
  engine::Files::Write(library, "older");
  Pack({});
  const std::string code = "code", signature = sign("5", code);
  // In turn: nothing, too short, no version line, the signature with its "5" line cut off, the
  // version changed to 6 after signing, and two properly signed ones whose version is below the 4
  // set above or not a number. Each must leave the library on disk untouched.
  for (const std::string& bad : {std::string(), std::string("short"), std::string(64, 'x'), signature.substr(2),
                                 "6" + signature.substr(1), sign("3", code), sign("x", code)}) {
    EXPECT_NE(offer(code, bad), "");
    EXPECT_EQ(engine::Files::Read(library), "older");
  }
  EXPECT_EQ(offer(code, signature), "代码已经更新,是否确认退出游戏？");
  EXPECT_EQ(engine::Files::Read(library), code);
  // Version 5 has just been stored, so 4 is a step back even with a valid signature.
  EXPECT_NE(offer("holes", sign("4", "holes")), "") << "signed, but older";
  EXPECT_EQ(engine::Files::Read(library), code);
  EXPECT_EQ(offer("next", sign("6", "next")), "代码已经更新,是否确认退出游戏？");
  // sign keeps a copy of this pointer and must not be called from here on.
  EVP_PKEY_free(key);
  EXPECT_TRUE(engine::Ui::Click(engine::World::FindOne<G::MessageBoxView>()->btnCancle));
  engine_.Run(1);
  EXPECT_TRUE(*ready_) << "the game goes on with the code that it runs";
}

}  // namespace
}  // namespace update_test
