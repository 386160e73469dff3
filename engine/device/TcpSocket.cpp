/*
 * Runs TCP connections on a single thread of their own, to which connecting, sending, receiving
 * and closing are posted so that the caller needn't wait. The handlers share the socket's State,
 * which thus outlives its TcpSocket while work is pending. Results of started operations pass
 * through Tell, which calls back at once or queues them until TellAll. CatchUp alone blocks its
 * caller.
 */
#include "engine/device/TcpSocket.h"

#include <asio.hpp>
#include <thread>

#include "engine/core/Output.h"

namespace engine {

namespace {

// The one thread on which all sockets work, so that no call of theirs needs a lock.
class SocketThread {
 public:
  static asio::io_context& Context() {
    static SocketThread thread;
    return thread.context_;
  }

 private:
  // Stopping makes run() return; the thread member is then joined by its own destructor.
  ~SocketThread() { context_.stop(); }
  void Run() {
    // Keeps run() from returning while no socket has work. The loop below enters it again should
    // it be left before the stop.
    const auto work = asio::make_work_guard(context_);
    while (!context_.stopped()) Guard("socket", [this] { context_.run(); });
  }

  asio::io_context& context_ = *new asio::io_context;  // never freed: sockets of static objects close later
  std::jthread thread_{[this] { Run(); }};
};

// Of the socket thread.
std::vector<std::function<void()>> untold;
// Connects that were begun and not yet completed. CatchUp waits for these, but not for reads,
// which may wait for the peer without end.
int connecting = 0;
bool tellsInFrames = false;

void Tell(std::function<void()> done) {
  if (!tellsInFrames) return done();
  untold.push_back(std::move(done));
}

void TellAll() {
  // The queue is taken out first: a callback may add to it, which would invalidate a loop over the
  // queue itself.
  for (const auto& done : std::exchange(untold, {})) done();
}

}  // namespace

struct TcpSocket::State : std::enable_shared_from_this<State> {
  asio::ip::tcp::socket socket{SocketThread::Context()};
  std::atomic<bool> connected = false;
  // Touched on the socket thread only, unlike `connected`, which is read from outside and
  // therefore atomic.
  bool closed = false;

  Result ResultOf(const std::error_code& error, std::size_t bytes) const {
    // Asked when the result is told, not when it came in: a close in between turns even a success
    // into "disposed".
    if (closed || error == asio::error::operation_aborted) return {"disposed", 0, true};
    if (error == asio::error::eof) return {};
    return {error ? error.message() : std::string(), bytes};
  }
  // The handler of a read or a write.
  auto Reporting(Done done) {
    return [state = shared_from_this(), done = std::move(done)](const std::error_code& error, std::size_t count) {
      Tell([=] { done(state->ResultOf(error, count)); });
    };
  }
};

TcpSocket::TcpSocket() : state_(std::make_shared<State>()) {}
TcpSocket::~TcpSocket() { Close(); }

bool TcpSocket::IsNumericAddress(const std::string& address) {
  std::error_code error;
  asio::ip::make_address(address, error);
  return !error;
}

bool TcpSocket::Connected() const { return state_->connected; }

void TcpSocket::Connect(const std::string& address, int port, Done done) {
  asio::post(SocketThread::Context(), [state = state_, address, port, done = std::move(done)]() mutable {
    std::error_code error;
    const auto ip = asio::ip::make_address(address, error);
    // Without this check the cast below would wrap, and port 70000 would become 4464.
    if (!error && !std::in_range<std::uint16_t>(port)) error = asio::error::invalid_argument;
    if (error || state->closed) return done(state->ResultOf(error, 0));
    const asio::ip::tcp::endpoint endpoint(ip, static_cast<std::uint16_t>(port));
    ++connecting;
    state->socket.async_connect(endpoint, [state, done = std::move(done)](const std::error_code& result) {
      --connecting;
      Tell([=] {
        // In frames mode this may run long after the connect; a close meanwhile must not be
        // undone.
        if (!result && !state->closed) {
          std::error_code ignored;
          // A blow doesn't wait for the step before it.
          state->socket.set_option(asio::ip::tcp::no_delay(true), ignored);
          state->connected = true;
        }
        done(state->ResultOf(result, 0));
      });
    });
  });
}

void TcpSocket::Send(std::string_view bytes, Done done) {
  asio::post(SocketThread::Context(), [state = state_, bytes, done = std::move(done)]() mutable {
    if (state->closed) return done(state->ResultOf({}, 0));
    state->socket.async_write_some(asio::buffer(bytes), state->Reporting(std::move(done)));
  });
}

void TcpSocket::Receive(std::span<char> to, Done done) {
  asio::post(SocketThread::Context(), [state = state_, to, done = std::move(done)]() mutable {
    if (state->closed) return done(state->ResultOf({}, 0));
    state->socket.async_read_some(asio::buffer(to.data(), to.size()), state->Reporting(std::move(done)));
  });
}

void TcpSocket::Close() {
  // The caller sees the change at once, while the socket itself is closed on its thread, after
  // what was posted before.
  state_->connected = false;
  asio::post(SocketThread::Context(), [state = state_] {
    std::error_code ignored;
    state->closed = true;
    state->connected = false;  // it may have been completed meanwhile
    state->socket.shutdown(asio::ip::tcp::socket::shutdown_both, ignored);
    state->socket.close(ignored);
  });
}

void TcpSocket::TellInFrames(bool inFrames) {
  asio::post(SocketThread::Context(), [inFrames] {
    tellsInFrames = inFrames;
    // Tells what has waited, so nothing is stranded in the queue when the mode is switched off.
    TellAll();
  });
}

// Must not be called on the socket thread, nor from a callback there: get() would block the thread
// that has to run the rounds.
void TcpSocket::CatchUp() {
  // What is done may lead to more, which begins within as many rounds of the thread.
  constexpr int kRounds = 4;
  const auto watch = []() -> asio::awaitable<void> {
    for (int round = 0; round < kRounds; ++round) {
      // Goes to the back of the thread's queue, so handlers already waiting there run first.
      co_await asio::post(SocketThread::Context(), asio::use_awaitable);
      // Starts the count again; the loop then goes on with round 1, so three quiet rounds must
      // follow the last activity.
      if (connecting > 0 || !untold.empty()) round = 0;
      TellAll();
    }
  };
  asio::co_spawn(SocketThread::Context(), watch, asio::use_future).get();
}

}  // namespace engine
