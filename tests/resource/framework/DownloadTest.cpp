/*
 * Tests DownloadManager with two workers against a local server that can cut, stall or shorten its
 * answers. A download is written to a file with ".download" added to its path and takes its final
 * place only when it is whole; what a failed one leaves there is where the next attempt goes on.
 * The fixture notes each event in log_, and Finish drives the manager until nothing works or
 * waits, then hands out the log. The manager moves only when a test calls Update.
 */
#include "engine/core/Files.h"
#include "resource/framework/DownloadHelper.h"
#include "resource/framework/DownloadManager.h"
#include "tests/EngineTest.h"
#include "tests/FaultyServer.h"

namespace download_test {
namespace {

using engine::Files;
using Trick = FaultyServer::Trick;

class DownloadTest : public EngineTest {
 protected:
  DownloadTest() {
    engine_.Pace(1);
    const auto node = engine::SceneNode::Make("DownloadManager");
    manager_ = node->Add<F::DownloadManager>();
    manager_->timeout = 300;  // of a virtual clock that runs ahead
    // The number of helpers is the number of downloads that can run at once.
    for (int i = 0; i < 2; ++i) manager_->AddDownloadWorkerHelper(node->Add<F::WebDownloadHelper>());
    manager_->DownloadStart.Add([this](const F::DownloadEventArgs& download) {
      log_ += "start " + std::to_string(download.currentSize) + "; ";
    });
    manager_->DownloadSuccess.Add([this](const F::DownloadEventArgs& download) {
      log_ += "success " + std::to_string(download.currentSize) + "; ";
    });
    manager_->DownloadFailure.Add([this](const F::DownloadFailureEventArgs& download) {
      log_ += "failure; ";
      error_ = download.errorMessage;
    });
  }

  void Update() { manager_->UpdateInternal(1.0f / 30); }
  // Runs until all is quiet and gives the events since the last call.
  std::string Finish() {
    EXPECT_TRUE(engine_.RunUntil(
        [&] {
          Update();
          return manager_->workingWorkerCount() + manager_->waitingTaskCount() == 0;
        },
        1000));
    // Empties the log, so the next call gives only newer events.
    return std::exchange(log_, {});
  }

  static std::string Path(std::string_view name = "a") { return Folder() + "/persistent/new/" + std::string(name); }

  FaultyServer server_;
  engine::Ref<F::DownloadManager> manager_;
  std::string log_, error_;
};

TEST_F(DownloadTest, EveryFileEndsWholeOrAsOneFailure) {
  std::string body;
  // Running numbers instead of one repeated character, so that a piece put in the wrong place
  // changes the content.
  for (int i = 0; body.size() < 300'000; ++i) body += std::to_string(i);
  body.resize(300'000);
  struct {
    Trick trick;
    int status;
    const char* first;
    int kept;  // of the body after a failure
  } const cases[] = {{Trick::None, 200, "start 0; success 300000; ", 0}, {Trick::None, 500, "start 0; failure; ", 0},
                     {Trick::Cut, 200, "start 0; failure; ", 1},         {Trick::Short, 200, "start 0; failure; ", 1},
                     {Trick::Stall, 200, "start 0; failure; ", 0},       {Trick::Silent, 200, "start 0; failure; ", 0}};
  for (const auto& row : cases) {
    SCOPED_TRACE(static_cast<int>(row.trick));
    // The old file must stay as it is until a whole new one can replace it.
    Files::Write(Path(), "old");
    // A silent or stalled server ends only by the timeout, so it is short for those two.
    manager_->timeout = row.trick == Trick::Stall || row.trick == Trick::Silent ? 20 : 300;
    server_.Serve("/a", {body, row.trick, row.status});
    manager_->AddDownload(server_.Address("/a"), Path());
    EXPECT_EQ(Finish(), row.first);
    if (std::string_view(row.first).ends_with("success 300000; ")) {
      EXPECT_TRUE(Files::Read(Path()) == body);
      continue;
    }
    EXPECT_EQ(Files::Read(Path()), "old");
    EXPECT_NE(error_, "");
    // Throws if the file is missing, so even a failure that kept nothing has to leave an empty
    // one.
    const auto kept = std::filesystem::file_size(Path() + ".download");
    // How much arrives before a cut may vary, so only nothing or something is compared. The body
    // of an answer with status 500 must not be kept.
    EXPECT_EQ(kept > 0, row.kept > 0);

    server_.Serve("/a", {body});
    manager_->timeout = 300;
    manager_->AddDownload(server_.Address("/a"), Path());
    // The second attempt starts at the size kept, yet success reports the size of the whole file.
    EXPECT_EQ(Finish(), "start " + std::to_string(kept) + "; success 300000; ");
    EXPECT_TRUE(Files::Read(Path()) == body);
    EXPECT_FALSE(std::filesystem::exists(Path() + ".download"));
  }
}

TEST_F(DownloadTest, GoesOnFromWhatWasKept) {
  struct {
    const char* name;
    std::string kept;
    Trick trick;
    // With "0123" kept, the request is for "bytes=4-". When 10 or 16 bytes are kept, nothing lies
    // beyond them in a file of 10, so a second request has to fetch it anew.
    std::size_t requests;
  } const cases[] = {{"part", "0123", Trick::None, 1},
                     {"whole file sent anew", "0123", Trick::NoRanges, 1},
                     {"complete", "0123456789", Trick::None, 2},
                     {"of another file", "abcdefghijklmnop", Trick::None, 2}};
  for (const auto& row : cases) {
    SCOPED_TRACE(row.name);
    const auto before = server_.Requests().size();
    // With NoRanges the whole file comes back although only the rest was asked for. It must
    // replace the kept bytes, not follow them.
    server_.Serve("/a", {"0123456789", row.trick});
    Files::Write(Path() + ".download", row.kept);
    manager_->AddDownload(server_.Address("/a"), Path());
    EXPECT_EQ(Finish(), "start " + std::to_string(row.kept.size()) + "; success 10; ");
    EXPECT_EQ(Files::Read(Path()), "0123456789");
    const auto requests = server_.Requests();
    EXPECT_EQ(requests.size(), before + row.requests);
    EXPECT_EQ(requests.at(before).headers.at("range"), "bytes=" + std::to_string(row.kept.size()) + "-");
  }
}

TEST_F(DownloadTest, APieceOfAFileCanBeFetched) {
  server_.Serve("/a", {"0123456789"});
  const auto helper = engine::SceneNode::Make("Helper")->Add<F::WebDownloadHelper>();
  helper->Download(server_.Address("/a"), 0, 3);
  ASSERT_TRUE(engine_.RunUntil([&] { return !server_.Requests().empty(); }, 1000));
  // Both ends of an HTTP range are included, so this asks for four bytes.
  EXPECT_EQ(server_.Requests().at(0).headers.at("range"), "bytes=0-3");
}

TEST_F(DownloadTest, TwoAtOnceByPriority) {
  // Neither is ever answered, so the two keep both workers busy.
  for (const char* name : {"/a", "/b"}) server_.Serve(name, {"x", Trick::Silent});
  const int a = manager_->AddDownload(server_.Address("/a"), Path("a"));
  manager_->AddDownload(server_.Address("/b"), Path("b"));
  // Starts a and b before the handler below is added, which would otherwise note them too, though
  // they carry no number.
  Update();
  server_.Serve("/c", {"c"});
  std::vector<int> order;
  manager_->DownloadStart.Add(
      [&](const F::DownloadEventArgs& download) { order.push_back(download.userData.As<int>()); });
  for (const int priority : {0, 5, 6}) {
    // The priority is passed a second time as user data, by which the handler tells the downloads
    // apart.
    manager_->AddDownload(server_.Address("/c"), Path(std::to_string(priority)), priority, priority);
  }
  Update();
  EXPECT_EQ(manager_->waitingTaskCount(), 3);
  // Frees one worker, through which the three that wait must pass one after another, the highest
  // priority first.
  EXPECT_TRUE(manager_->RemoveDownload(a));
  EXPECT_FALSE(manager_->RemoveDownload(a));
  // The one still working at the end is b.
  engine_.RunUntil([&] { return Update(), order.size() == 3 && manager_->workingWorkerCount() == 1; }, 1000);
  EXPECT_EQ(order, (std::vector{6, 5, 0}));
  EXPECT_EQ(log_.find("failure"), log_.npos) << "removed without an event";
  manager_->RemoveAllDownload();
  EXPECT_EQ(manager_->idleWorkerCount(), 2);
}

TEST_F(DownloadTest, RefusesWhatHasNoPlace) {
  EXPECT_EQ(manager_->AddDownload("", Path()), -1);
  EXPECT_EQ(manager_->AddDownload("http://a", ""), -1);
  server_.Serve("/a", {"x"});
  Files::Write(Path("file"), "x");
  // "file" is a plain file, so no folder can be made in its place. The download fails before it
  // starts, and no start is logged.
  manager_->AddDownload(server_.Address("/a"), Path("file/below"));
  EXPECT_EQ(Finish(), "failure; ");
}

}  // namespace
}  // namespace download_test
