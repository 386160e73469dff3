/*
 * Carries out web requests, whose answers come from a registered function, a curl transfer or a
 * local file, as Start decides. Whichever it is, the answer goes through Pool::Hand to Finish,
 * which fills the request and runs its callback. That path holds the request weakly, so a request
 * nobody keeps gets no answer. Transfers run on one thread, which shares with each request only
 * its Traffic: progress one way, the wish to stop the other.
 */
#include "engine/device/Web.h"

#include <curl/curl.h>

#include <mutex>
#include <thread>

#include "engine/Engine.h"
#include "engine/assets/Texture.h"
#include "engine/core/Files.h"
#include "engine/core/Output.h"
#include "engine/core/PlainText.h"
#include "engine/core/Pool.h"
#include "engine/device/App.h"

namespace engine {

// Seen by the request and by the thread that carries it out.
struct WebRequest::Traffic {
  // Written by the transfer thread as the body comes in; an announced size of 0 means that none is
  // known.
  std::atomic<std::size_t> received = 0, announced = 0;
  // Set by the request's destructor or once the answer is handed on. Either way the transfer
  // thread then removes the transfer.
  std::atomic<bool> dropped = false;
};

// All transfers share one thread: any number may run or hang without holding up another.
class Web::Transfers {
 public:
  Transfers() {
    Pool::Hand([] {});  // made before this, the pool ends after its thread
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi_ = curl_multi_init();
    thread_ = std::thread([this] { Work(); });
  }
  ~Transfers() {
    // The flag comes before the wake, or the thread could go back to sleep without seeing it. Only
    // after the join may the handles be freed, and the easy ones before the multi handle.
    ended_ = true;
    Wake();
    thread_.join();
    added_.clear();
    curl_multi_cleanup(multi_);
    curl_global_cleanup();
  }

  void Wake() { curl_multi_wakeup(multi_); }

  void CatchUp() {
    if (left_ > 0) Wake();  // it may have been dropped
    // wait returns once the count differs from the one given, so with 2 transfers left it waits on
    // 2, then on 1. At 0 the answers have been handed to the pool, though not necessarily finished
    // there.
    for (int left = left_; left > 0; left = left_) left_.wait(left);
  }

  // Sets the transfer up completely before queuing it under the lock; from then on it belongs to
  // the transfer thread.
  void Add(const WebCall& call, const Ptr<WebRequest>& request) {
    auto transfer = std::make_unique<Transfer>();
    transfer->request = request.Shared();
    transfer->traffic = request->traffic_;
    transfer->most = call.most;
    for (const auto& [name, value] : call.headers) {
      const std::string line = name + ": " + value;
      // A line break would end this header and begin another one.
      if (line.find_first_of("\r\n") != line.npos) throw Fault(Fault::Kind::Format, "line break in a web header");
      transfer->headers = curl_slist_append(transfer->headers, line.c_str());
    }
    CURL* easy = transfer->easy;
    const auto set = [easy](CURLoption option, auto value) { curl_easy_setopt(easy, option, value); };
    // Fields make it a POST, even when the list is empty. The pairs a="x y" and b="" give
    // "a=x%20y&b=". Curl copies the form, which ends with this block, and needs its size
    // beforehand.
    if (call.fields) {
      std::string form;
      for (const auto& [name, value] : *call.fields) {
        form += (form.empty() ? "" : "&") + Escape(easy, name) + "=" + Escape(easy, value);
      }
      set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(form.size()));
      set(CURLOPT_COPYPOSTFIELDS, form.c_str());
    }
    set(CURLOPT_URL, call.address.c_str());
    set(CURLOPT_HTTPHEADER, transfer->headers);
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 10L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_PRIVATE, transfer.get());
    set(CURLOPT_ERRORBUFFER, transfer->error.data());
    set(CURLOPT_WRITEDATA, transfer.get());
    set(CURLOPT_WRITEFUNCTION, &Transfer::Write);
    // The library cuts a body off at its announced length; only this sees that more came.
    set(CURLOPT_VERBOSE, 1L);
    set(CURLOPT_DEBUGDATA, transfer.get());
    set(CURLOPT_DEBUGFUNCTION, &Transfer::Watch);
    // Counted before it is queued: the thread might otherwise finish it first, and CatchUp would
    // miss it.
    ++left_;
    {
      std::lock_guard lock(mutex_);
      added_.push_back(std::move(transfer));
    }
    Wake();
  }

 private:
  // Curl keeps this object's address for its callbacks, so it must not move; the lists therefore
  // hold it by unique_ptr.
  struct Transfer {
    CURL* easy = curl_easy_init();
    curl_slist* headers = nullptr;
    std::weak_ptr<WebRequest> request;
    std::shared_ptr<WebRequest::Traffic> traffic;
    std::string body;
    // `raw` counts the body bytes that arrive, `body` holds those curl passes on, and `most`
    // limits the latter.
    std::size_t raw = 0, most = 0;
    bool tooLong = false;
    std::array<char, CURL_ERROR_SIZE> error{};

    Transfer() = default;
    Transfer(const Transfer&) = delete;
    ~Transfer() {
      // The handle goes first, as it still refers to the header list.
      curl_easy_cleanup(easy);
      curl_slist_free_all(headers);
    }

    curl_off_t Announced() const {
      // Stays -1 when the server gave no length.
      curl_off_t size = -1;
      curl_easy_getinfo(easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &size);
      return size;
    }

    static std::size_t Write(const char* data, std::size_t one, std::size_t size, void* self) {
      auto& transfer = *static_cast<Transfer*>(self);
      if (transfer.traffic->dropped) return 0;  // ends the transfer
      // `body` never exceeds `most`, so the subtraction can't wrap. With a limit of 100 and 90
      // bytes held, a piece of 20 is refused, and returning 0 makes curl end the transfer.
      if (one * size > transfer.most - transfer.body.size()) {
        transfer.tooLong = true;
        return 0;
      }
      transfer.body.append(data, one * size);
      transfer.traffic->received = transfer.body.size();
      transfer.traffic->announced = static_cast<std::size_t>(std::max<curl_off_t>(transfer.Announced(), 0));
      return size;
    }
    static int Watch(CURL*, curl_infotype kind, char* data, std::size_t size, void* self) {
      auto& transfer = *static_cast<Transfer*>(self);
      if (kind == CURLINFO_DATA_IN) transfer.raw += size;
      if (kind == CURLINFO_HEADER_IN && std::string_view(data, size).starts_with("HTTP/")) {
        transfer.raw = 0;  // a new answer, after a redirection
        transfer.body.clear();
      }
      return 0;
    }

    // Moves the body out, so it may be called only once for a transfer.
    WebAnswer Result(CURLcode code) {
      long status = 0;
      curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
      WebAnswer answer{std::move(body), static_cast<int>(status)};
      const auto announced = Announced();
      // Asked before the code, since curl would report this merely as a failed write.
      if (tooLong) {
        answer.error = "the answer is longer than " + std::to_string(most) + " bytes";
      } else if (code != CURLE_OK) {
        answer.error = error[0] ? error.data() : curl_easy_strerror(code);
      } else if (announced >= 0 && raw > static_cast<std::size_t>(announced)) {
        // Curl itself sees a success here, so the status is taken back along with setting the
        // error.
        answer.status = 0;
        answer.error = "the body is longer than announced";
      }
      return answer;
    }
  };

  static std::string Escape(CURL* easy, const std::string& text) {
    if (text.empty()) return {};
    const std::unique_ptr<char, decltype(&curl_free)> escaped(
        curl_easy_escape(easy, text.c_str(), static_cast<int>(text.size())), &curl_free);
    return escaped.get();
  }

  void Work() {
    std::vector<std::unique_ptr<Transfer>> running;
    const auto end = [&](const std::unique_ptr<Transfer>& transfer) {
      curl_multi_remove_handle(multi_, transfer->easy);
    };
    while (!ended_) {
      {
        // The lock covers only the takeover; adding to the multi handle is left to this thread, as
        // curl doesn't allow two threads to use it at once.
        std::lock_guard lock(mutex_);
        for (auto& transfer : added_) {
          curl_multi_add_handle(multi_, transfer->easy);
          running.push_back(std::move(transfer));
        }
        added_.clear();
      }
      int left = 0;
      curl_multi_perform(multi_, &left);
      while (const CURLMsg* message = curl_multi_info_read(multi_, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        // The answer is built here, while the transfer still exists; the pool gets its own copy
        // and a weak request.
        Pool::Hand([request = transfer->request, answer = transfer->Result(message->data.result)]() mutable {
          if (const auto waiting = request.lock()) waiting->Finish(std::move(answer));
        });
        // Marks it for the removal below, which also takes those whose request is gone. Removing
        // the handle right here would invalidate the message.
        transfer->traffic->dropped = true;
      }
      std::erase_if(running, [&](const auto& transfer) {
        const bool over = transfer->traffic->dropped;  // asked once: the frame may drop it at any moment
        if (over) {
          end(transfer);
          // Lowered only after the answer was handed on, which is what CatchUp relies on.
          --left_;
          left_.notify_all();
        }
        return over;
      });
      // Sleeps until a socket is ready, Wake is called or a second has passed.
      curl_multi_poll(multi_, nullptr, 0, 1000, nullptr);
    }
    // Handles must leave the multi handle before their transfers free them.
    for (const auto& transfer : running) end(transfer);
  }

  CURLM* multi_ = nullptr;
  std::mutex mutex_;
  // Guarded by the mutex while the thread runs; the list of running transfers is local to Work and
  // needs none.
  std::vector<std::unique_ptr<Transfer>> added_;
  std::atomic<int> left_ = 0;
  std::atomic<bool> ended_ = false;
  std::thread thread_;
};

void Web::CatchUp() { All().CatchUp(); }

Web::Transfers& Web::All() {
  // Curl and the thread start with the first use.
  static Transfers transfers;
  return transfers;
}

static EngineStatic<std::vector<std::pair<std::string, Web::Answer>>> webAnswers;

void Web::On(std::string_view prefix, Answer answer) { webAnswers->emplace_back(prefix, std::move(answer)); }

Ptr<WebRequest> Web::Get(std::string_view address, Pairs headers, std::size_t most) {
  return Start({.address = std::string(address), .headers = std::move(headers), .most = most});
}

Ptr<WebRequest> Web::Post(std::string_view address, Pairs fields) {
  return Start({.address = std::string(address), .fields = std::move(fields), .most = kMostData});
}

bool Web::IsRemote(std::string_view address) {
  return address.starts_with("http://") || address.starts_with("https://");
}

Ptr<WebRequest> Web::Start(WebCall call) {
  // Done before the prefixes are compared, so these are matched against the resulting address.
  call.address = PlainText::Out(std::move(call.address));
  if (call.fields) {
    for (auto& [name, value] : *call.fields) value = PlainText::Out(std::move(value));
  }
  const auto request = New<WebRequest>();
  // Runs a function through the pool and finishes the request with what it returns. If the
  // function raises, the message becomes the error, with status 0; if the request is gone, the
  // function isn't run at all.
  const auto hand = [&request](std::function<WebAnswer()> answer) {
    Pool::Hand([request = std::weak_ptr(request.Shared()), answer = std::move(answer)] {
      const auto waiting = request.lock();
      if (!waiting) return;
      WebAnswer given;
      try {
        given = answer();
      } catch (const std::exception& error) {
        given = {.status = 0, .error = error.what()};
      }
      waiting->Finish(std::move(given));
    });
  };
  const auto fake = std::find_if(webAnswers->rbegin(), webAnswers->rend(),
                                 [&](const auto& entry) { return call.address.starts_with(entry.first); });
  if (fake != webAnswers->rend()) {
    hand([answer = fake->second, call = std::move(call)] { return answer(call); });
  } else if (IsRemote(call.address)) {
    // Must exist before Add, which takes its own share of it. Other requests have none.
    request->traffic_ = std::make_shared<WebRequest::Traffic>();
    All().Add(call, request);
  } else {
    hand([address = std::move(call.address)]() -> WebAnswer {
      auto bytes = Files::Read(App::Local(address));
      // A missing file looks like a missing page; Finish turns it into "HTTP status 404".
      if (!bytes) return {.status = 404};
      return {.body = *std::move(bytes)};
    });
  }
  return request;
}

WebRequest::~WebRequest() {
  // Only a flag: the transfer thread notices it at its next write or round and ends the transfer
  // there.
  if (traffic_) traffic_->dropped = true;
}

void WebRequest::Finish(WebAnswer answer) {
  bytes_ = std::move(answer.body);
  status_ = answer.status;
  error_ = std::move(answer.error);
  // An error from the transfer takes precedence over one from the status.
  if (error_.empty() && status_ >= 400) error_ = "HTTP status " + std::to_string(status_);
  done_ = true;
  // Taken out first, so it runs once and may set a new callback. It comes last because it may read
  // the result.
  if (const auto act = std::exchange(whenDone_, nullptr)) act();
}

float WebRequest::Progress() const {
  if (done_) return 1;
  const std::size_t announced = traffic_ ? traffic_->announced.load() : 0;
  // 300 of 1200 bytes give 0.25. Without an announced length it stays 0 until done, and more bytes
  // than announced still give 1.
  return announced ? std::min(static_cast<float>(traffic_->received) / static_cast<float>(announced), 1.0f) : 0;
}

std::size_t WebRequest::Received() const { return done_ || !traffic_ ? bytes_.size() : traffic_->received.load(); }

// Leaves out a leading UTF-8 byte order mark, which is three bytes long.
std::string WebRequest::Text() const { return bytes_.starts_with("\xEF\xBB\xBF") ? bytes_.substr(3) : bytes_; }

Ref<Texture> WebRequest::Picture() const {
  // 8388608 pixels: 3840 by 2160 makes 8294400 and fits, 4096 by 2160 makes 8847360 and doesn't.
  constexpr std::int64_t kMostPixels = 8 << 20;  // of a screen's photo, but not what a few bytes can blow up to
  return Texture::FromPng(bytes_, kMostPixels);
}

}  // namespace engine
