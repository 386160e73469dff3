/*
 * Runs the circle requests against an HTTP server on the loopback address, to show that concurrent
 * answers reach their own callers and that a failure stays with its request. Serve registers a
 * handler and starts listening on a second thread, while Await steps the engine on the test's
 * thread until the callbacks have run.
 */
#include <httplib.h>

#include <future>

#include "features/circle/CircleProxy.h"
#include "tests/WindowTest.h"

namespace G {
namespace circle_service_test {

// Against a real server on this machine.
class CircleOnLoopback : public WindowTest {
 protected:
  using Answer = std::function<std::string(const httplib::Request&)>;

  CircleOnLoopback() {
    server_.set_keep_alive_max_count(1);  // else its end waits for idle connections
    CircleProxy::circleUrl = Format("http://127.0.0.1:{0}/", server_.bind_to_any_port("127.0.0.1"));
    engine_.Pace(1);
  }
  // Stopping the server makes its listening call return. Only then can listener_ be joined, which
  // happens before server_ is destroyed because it is declared after it.
  ~CircleOnLoopback() override { server_.stop(); }

  // An empty answer stands for a server error.
  void Serve(const std::string& action, Answer answer) {
    server_.Post("/" + action, [answer](const httplib::Request& request, httplib::Response& response) {
      response.body = answer(request);
      response.status = response.body.empty() ? 500 : 200;
    });
    // Call this once a test: assigning a second thread would first join the one that is still
    // listening.
    listener_ = std::jthread([this] { server_.listen_after_bind(); });
  }
  // In frames so short that the client's patience outlasts a busy machine.
  bool Await(const std::function<bool()>& reached) {
    // Gives up after 20000 frames of a millisecond, 20 seconds of game time.
    for (int frame = 0; frame < 20'000 && !reached(); ++frame) engine_.Step(0.001f);
    return reached();
  }

 private:
  httplib::Server server_;
  std::jthread listener_;
};

TEST_F(CircleOnLoopback, AnAnswerThatOvertakesReachesItsOwnCaller) {
  std::promise<void> secondHeard;
  // The handler for say 1 blocks until the test has heard the answer to say 2. The future is
  // shared because a std::function must be copyable.
  Serve("getSayComments", [wait = secondHeard.get_future().share()](const httplib::Request& request) {
    const std::string say = request.get_param_value("sayId");
    if (say == "1") wait.wait();
    return R"([{"saysId":)" + say + R"(,"comments":")" + request.get_param_value("beginId") + "\"}]";
  });
  std::string heard;
  for (const std::string say : {"1", "2"}) {
    CircleProxy::getSaysComments(say, "好 &=+", [&heard, say](List<CommentInfoVO> comments) {
      heard += Format("{0}:{1}{2};", say, comments.at(0).saysId, comments.at(0).comments);
    });
  }
  EXPECT_TRUE(Await([&] { return !heard.empty(); }));
  secondHeard.set_value();
  EXPECT_TRUE(Await([&] { return std::ranges::count(heard, ';') == 2; }));
  // The order of the callbacks is that of the answers, and the signs with a meaning in forms come
  // back unchanged.
  EXPECT_EQ(heard, "2:2好 &=+;1:1好 &=+;");
}

TEST_F(CircleOnLoopback, AFailedOrMalformedAnswerFailsOnlyItsOwnRequest) {
  // The server echoes the comment, so each request chooses its own reply, and the empty one
  // becomes a 500.
  Serve("comment", [](const httplib::Request& request) { return request.get_param_value("comments"); });
  const std::map<std::string, int> expected{
      {R"({"success":"true","id":"41"})", 41},
      {R"({"success":"true","id":42})", 42},
      {"", -1},
      {"<html>", -1},
      {R"({"success":"false"})", -1},
      {R"({"success":"true"})", -1},
      {R"({"success":"true","id":"x"})", -1},
  };
  std::map<std::string, int> ids;
  CircleProxy::SendZan({});  // which this server doesn't know
  for (const auto& [reply, id] : expected) {
    // Filing each result under its reply shows that no request received another's. An id is
    // accepted as text or number; a failure reports -1.
    CircleProxy::SendCommen({.comments = reply}, [&ids, reply = reply](int given) { ids[reply] = given; });
  }
  EXPECT_TRUE(Await([&] { return ids.size() == expected.size(); }));
  EXPECT_EQ(ids, expected);
  EXPECT_EQ(TakeCaught(), 3);
}

}  // namespace circle_service_test
}  // namespace G
