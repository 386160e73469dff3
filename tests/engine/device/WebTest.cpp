/*
 * Drives web requests to their end against a local server that can misbehave, against files of the
 * application and against functions registered with Web::On. A request is not yet done when it is
 * made; steps of the engine complete it, so the tests step or call Finish before they look at the
 * result. Error is filled for a failure of either sort, NetworkError tells whether the network was
 * to blame.
 */
#include "engine/assets/Texture.h"
#include "engine/device/App.h"
#include "engine/device/Web.h"
#include "tests/EngineTest.h"
#include "tests/FaultyServer.h"

namespace web_test {
namespace {

using engine::Ptr;
using engine::Web;
using engine::WebRequest;
using Trick = FaultyServer::Trick;

class WebTest : public EngineTest {
 protected:
  WebTest() { engine_.Pace(1); }
  void Finish(const Ptr<WebRequest>& request) {
    // A failed ASSERT leaves only this helper; the calling test goes on with a request that isn't
    // done.
    ASSERT_TRUE(engine_.RunUntil([&] { return request->Done(); }, 1000)) << "still not done";
  }

  FaultyServer server_;
};

TEST_F(WebTest, GetsAndPosts) {
  server_.Serve("/a", {"0123456789"});
  const auto whole = Web::Get(server_.Address("/a?x=1")),
             rest = Web::Get(server_.Address("/a"), {{"Range", "bytes=4-"}});
  EXPECT_FALSE(whole->Done());
  Finish(whole);
  Finish(rest);
  EXPECT_EQ(whole->Error(), "");
  EXPECT_EQ(whole->Text(), "0123456789");
  EXPECT_EQ(whole->Progress(), 1);
  // Ranges count from 0, so bytes=4- skips 0123 and leaves six bytes, with status 206 for a part.
  EXPECT_EQ(rest->Text(), "456789");
  EXPECT_EQ(rest->Status(), 206);

  const auto post = Web::Post(server_.Address("/a"), {{"z", "a&b=ä"}, {"a", ""}});
  Finish(post);
  EXPECT_EQ(server_.Requests().back().method, "POST");
  // The fields keep their order, z before a, and a value is encoded byte by byte: ä is the two
  // bytes C3 A4 in UTF-8.
  EXPECT_EQ(server_.Requests().back().body, "z=a%26b%3D%C3%A4&a=");
}

TEST_F(WebTest, TellsFailuresApart) {
  const std::string body(1000, 'x');
  // Status 500 is an error although the network did its work. Cut, Short and Long spoil an answer
  // of status 200 and count as network errors. NoRanges harms nothing here, since the request asks
  // for no range.
  struct {
    Trick trick;
    int status;
    bool network;
  } const cases[] = {{Trick::None, 500, false},
                     {Trick::Cut, 200, true},
                     {Trick::Short, 200, true},
                     {Trick::Long, 200, true},
                     {Trick::NoRanges, 200, false}};
  for (const auto& row : cases) {
    server_.Serve("/a", {body, row.trick, row.status});
    const auto request = Web::Get(server_.Address("/a"));
    Finish(request);
    EXPECT_EQ(request->NetworkError(), row.network) << static_cast<int>(row.trick) << request->Error();
    EXPECT_EQ(request->Error().empty(), !row.network && row.status < 400);
  }
  const auto nobody = Web::Get("http://127.0.0.1:1/");
  Finish(nobody);
  EXPECT_TRUE(nobody->NetworkError());
}

TEST_F(WebTest, AnAnswerHasAMostLength) {
  // One byte over the usual limit: the first request fails, the second passes because it brings a
  // higher limit of its own.
  server_.Serve("/a", {std::string(Web::kMostData + 1, 'x')});
  const auto text = Web::Get(server_.Address("/a")), content = Web::Get(server_.Address("/a"), {}, Web::kMostContent);
  Finish(text);
  Finish(content);
  EXPECT_TRUE(text->NetworkError());
  EXPECT_LE(text->Bytes().size(), Web::kMostData);
  EXPECT_EQ(content->Error(), "");

  // 40 KB that would take 64 MB.
  Web::On("http://banner",
          [](const engine::WebCall&) { return engine::WebAnswer{engine::Texture::Make(4096, 4096)->Png()}; });
  const auto picture = Web::Get("http://banner");
  Finish(picture);
  // The few bytes arrive well within the limit, so the refusal has to go by the decoded size, 4096
  // x 4096 pixels of 4 bytes.
  EXPECT_FALSE(picture->Picture());
}

TEST_F(WebTest, StalledServerHoldsNobodyUp) {
  server_.Serve("/stall", {std::string(1000, 'x'), Trick::Stall});
  server_.Serve("/a", {"a"});
  std::vector<Ptr<WebRequest>> stalled;
  // Twenty requests that stay open must not use up what carries requests, or the one after them
  // would never finish.
  for (int i = 0; i < 20; ++i) stalled.push_back(Web::Get(server_.Address("/stall")));
  const auto other = Web::Get(server_.Address("/a"));
  Finish(other);
  // The server sends 500 of its 1000 bytes and then holds still, hence the progress of 0.5.
  EXPECT_TRUE(engine_.RunUntil([&] { return stalled.back()->Received() == 500; }, 1000));
  EXPECT_FALSE(stalled.back()->Done());
  EXPECT_FLOAT_EQ(stalled.back()->Progress(), 0.5f);
}

TEST_F(WebTest, ServesFilesOfTheApplicationOnly) {
  WriteFile("packed/version.txt", "1,2");
  WriteFile("secret.txt", "secret");
  // The packed file is found by its bare name, its full path or a file address with a query. Steps
  // upward, paths elsewhere and an empty address end in an error without text.
  struct {
    std::string address, body;
  } const cases[] = {{"version.txt", "1,2"},
                     {engine::App::Packed() + "/version.txt", "1,2"},
                     {"file://" + engine::App::Packed() + "/version.txt?ver=1", "1,2"},
                     {"missing.txt", ""},
                     {"../secret.txt", ""},
                     {engine::App::Packed() + "/../secret.txt", ""},
                     {"file:///etc/passwd", ""},
                     {"", ""}};
  for (const auto& row : cases) {
    const auto request = Web::Get(row.address);
    EXPECT_FALSE(request->Done());
    engine_.Step();
    EXPECT_TRUE(request->Done());
    EXPECT_EQ(request->Text(), row.body) << row.address;
    EXPECT_EQ(request->Error().empty(), !row.body.empty()) << row.address;
  }
}

TEST_F(WebTest, TestsAnswerInPlaceOfAServer) {
  Web::On("http://a/", [](const engine::WebCall& call) { return engine::WebAnswer{call.address.substr(9)}; });
  // This address also begins with the one registered above, and yet the more exact entry must
  // answer.
  Web::On("http://a/down", [](const engine::WebCall&) { return engine::WebAnswer{.error = "no route"}; });
  const auto up = Web::Get("http://a/list"), down = Web::Get("http://a/down");
  engine_.Step();
  EXPECT_EQ(up->Text(), "list");
  EXPECT_EQ(down->Error(), "no route");
}

}  // namespace
}  // namespace web_test
