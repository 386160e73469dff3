#pragma once

namespace engine {

class Texture;

// An answer as a test or a stand-in gives it.
struct WebAnswer {
  std::string body;
  int status = 200;
  std::string error = {};  // set when no answer came at all
};

// What is asked of a server. Fields are sent as a form, in their order.
struct WebCall {
  using Pairs = std::vector<std::pair<std::string, std::string>>;

  std::string address;
  Pairs headers = {};
  std::optional<Pairs> fields = {};  // set for a POST
  std::size_t most = 0;              // bytes of a server's answer; a longer one is cut off and fails
};

// A request on its way: polled, never done inside the call that starts it. Without its last handle it is cut off.
class WebRequest {
 public:
  ~WebRequest();

  bool Done() const { return done_; }
  float Progress() const;
  std::size_t Received() const;  // bytes so far

  // Empty until done. After a failure it holds what came.
  const std::string& Bytes() const { return bytes_; }
  std::string Text() const;
  Ref<Texture> Picture() const;  // none when it is no picture, or a huge one

  // Empty when all went well.
  const std::string& Error() const { return error_; }
  int Status() const { return status_; }  // also of an answer that was cut; 0 when there is none to rely on
  bool NetworkError() const { return done_ && !error_.empty() && status_ < 400; }

  // Runs on the main thread once it is done.
  void WhenDone(std::function<void()> act) { whenDone_ = std::move(act); }

 private:
  friend class Web;
  struct Traffic;
  void Finish(WebAnswer answer);

  std::shared_ptr<Traffic> traffic_;  // of a real transfer
  bool done_ = false;
  int status_ = 0;
  std::string bytes_, error_;
  std::function<void()> whenDone_;
};

// HTTP without a time-out, and the files of the application by path or "file:///".
class Web {
 public:
  using Pairs = WebCall::Pairs;
  using Answer = std::function<WebAnswer(const WebCall& call)>;

  // The longest answers that are taken: of texts, pictures and clips, and of bundles and code.
  static constexpr std::size_t kMostData = 8 << 20, kMostContent = 1 << 30;

  [[nodiscard]] static Ptr<WebRequest> Get(std::string_view address, Pairs headers = {}, std::size_t most = kMostData);
  [[nodiscard]] static Ptr<WebRequest> Post(std::string_view address, Pairs fields);

  // Whether it names a server, not a file of the application.
  static bool IsRemote(std::string_view address);

  // Waits until every server has answered, for a client that mustn't feel how busy the machine is.
  static void CatchUp();

  // Addresses that begin like this are answered here; the last one given wins.
  static void On(std::string_view prefix, Answer answer);

 private:
  friend class WebRequest;
  class Transfers;
  static Transfers& All();
  static Ptr<WebRequest> Start(WebCall call);
};

}  // namespace engine
