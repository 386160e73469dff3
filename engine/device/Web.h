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
  Ref<Texture> Picture() const;  // none when it is no picture

  // Empty when all went well.
  const std::string& Error() const { return error_; }
  int Status() const { return status_; }  // also of an answer that was cut; 0 when there is none to rely on
  bool NetworkError() const { return done_ && !error_.empty() && status_ < 400; }
  bool HttpError() const { return done_ && status_ >= 400; }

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

  [[nodiscard]] static Ptr<WebRequest> Get(std::string_view address, Pairs headers = {});
  [[nodiscard]] static Ptr<WebRequest> Post(std::string_view address, Pairs fields);

  // Addresses that begin like this are answered here; the last one given wins.
  static void On(std::string_view prefix, Answer answer);

 private:
  friend class WebRequest;
  class Transfers;
  static Transfers& All();
  static Ptr<WebRequest> Start(WebCall call);
};

}  // namespace engine
