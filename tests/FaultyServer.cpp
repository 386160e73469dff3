/*
 * Serves pages over HTTP on the loopback address and spoils the answers on request, so that a
 * download can be tested against cut, stalled or wrongly measured bodies. One thread runs the
 * listener and a coroutine per connection, which reads a request, records it, looks up its page
 * and writes the answer. Pages and recorded requests are shared with the test's thread and are
 * touched only under the mutex.
 */
#include "tests/FaultyServer.h"

#include <asio.hpp>
#include <charconv>
#include <thread>

struct FaultyServer::Running {
  using Socket = asio::ip::tcp::socket;

  asio::io_context context;
  // Port 0 lets the system pick a free one, which Address reads back.
  asio::ip::tcp::acceptor acceptor{context, {asio::ip::address_v4::loopback(), 0}};
  mutable std::mutex mutex;
  std::map<std::string, Page> pages;
  std::vector<Request> requests;
  std::thread thread;

  asio::awaitable<void> Listen() {
    for (;;) {
      Socket socket = co_await acceptor.async_accept(asio::use_awaitable);
      asio::co_spawn(context, Talk(std::move(socket)), [](std::exception_ptr) {});  // a client that left is no error
    }
  }

  asio::awaitable<void> Talk(Socket socket) {
    std::string buffer;
    for (;;) {
      const auto head =
          co_await asio::async_read_until(socket, asio::dynamic_buffer(buffer), "\r\n\r\n", asio::use_awaitable);
      Request request = ReadHead(buffer.substr(0, head));
      // The read may have gone past the blank line, so what is left is the start of the body or of
      // the next request.
      buffer.erase(0, head);
      const auto length = request.headers.find("content-length");
      const std::size_t size = length == request.headers.end() ? 0 : std::stoul(length->second);
      if (buffer.size() < size) {
        co_await asio::async_read(socket, asio::dynamic_buffer(buffer), asio::transfer_exactly(size - buffer.size()),
                                  asio::use_awaitable);
      }
      request.body = buffer.substr(0, size);
      buffer.erase(0, size);
      // A copy, so the lock isn't held while the answer is being written.
      const Page page = Find(request);
      const std::string answer = Answer(request, page);
      if (page.trick != Trick::Silent) co_await asio::async_write(socket, asio::buffer(answer), asio::use_awaitable);
      if (page.trick == Trick::Stall || page.trick == Trick::Silent) {
        // This wait never ends by itself. It keeps the coroutine and its socket alive, so the
        // client sees neither more data nor a close.
        asio::steady_timer never(context, asio::steady_timer::time_point::max());
        co_await never.async_wait(asio::use_awaitable);
      }
      // After a trick the connection is closed, which is how the client of a Cut page learns that
      // no more will come. Other connections go on to the next request.
      if (page.trick != Trick::None && page.trick != Trick::NoRanges) co_return;
    }
  }

  static Request ReadHead(const std::string& head) {
    Request request;
    const auto space = head.find(' '), end = head.find(' ', space + 1);
    request.method = head.substr(0, space);
    request.path = head.substr(space + 1, end - space - 1);
    // Stops at the blank line. For "GET /a HTTP/1.1", "Host: x" and the blank line, the head has
    // 28 characters; the lines start at 17 and 26, and 26 + 2 is no longer below 28.
    for (std::size_t line = head.find("\r\n") + 2; line + 2 < head.size(); line = head.find("\r\n", line) + 2) {
      const auto colon = head.find(':', line);
      std::string name = head.substr(line, colon - line);
      // Header names are case-insensitive in HTTP, and the lookups here use lower case.
      for (char& c : name) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
      const auto value = head.find_first_not_of(' ', colon + 1);
      request.headers[name] = head.substr(value, head.find("\r\n", value) - value);
    }
    return request;
  }

  Page Find(const Request& request) {
    const std::lock_guard lock(mutex);
    requests.push_back(request);
    // The query doesn't count for the lookup, but the recorded request keeps it.
    const auto found = pages.find(request.path.substr(0, request.path.find('?')));
    return found == pages.end() ? Page{.body = "not found", .status = 404} : found->second;
  }

  static std::string Answer(const Request& request, const Page& page) {
    std::string body = page.body, headers = page.headers;
    int status = page.status;
    const auto range = request.headers.find("range");
    // For "bytes=10-19" of a 100-byte body, 10 bytes go out with status 206 and "bytes 10-19/100".
    // A start at or past the end gives 416 and no body.
    if (range != request.headers.end() && page.trick != Trick::NoRanges && status == 200) {
      const std::string& text = range->second;  // "bytes=from-" or "bytes=from-to"
      const auto dash = text.find('-');
      const std::size_t from = std::stoul(text.substr(6, dash - 6));
      const std::size_t to = dash + 1 < text.size() ? std::stoul(text.substr(dash + 1)) : body.size() - 1;
      if (from >= body.size()) {
        status = 416;
        body.clear();
      } else {
        status = 206;
        headers += "Content-Range: bytes " + std::to_string(from) + "-" + std::to_string(to) + "/" +
                   std::to_string(body.size()) + "\r\n";
        body = body.substr(from, to - from + 1);
      }
    }
    // Measured after the range is cut out and before the tricks. Of 100 bytes, Cut and Stall send
    // 50 and announce 100, Long sends 100 and announces 50, Short sends 100 and announces 200.
    std::size_t announced = body.size();
    if (page.trick == Trick::Cut || page.trick == Trick::Stall) body.resize(body.size() / 2);
    if (page.trick == Trick::Long) announced /= 2;
    if (page.trick == Trick::Short) announced += 100;
    return "HTTP/1.1 " + std::to_string(status) + " Answer\r\nContent-Length: " + std::to_string(announced) + "\r\n" +
           headers + "\r\n" + body;
  }
};

FaultyServer::FaultyServer() : running_(std::make_unique<Running>()) {
  // Must come before the thread starts, since run returns at once when it has no work.
  asio::co_spawn(running_->context, running_->Listen(), asio::detached);
  running_->thread = std::thread([this] { running_->context.run(); });
}

FaultyServer::~FaultyServer() {
  // Ends run even with connections still waiting. The join must follow before the members go, as
  // the thread uses them.
  running_->context.stop();
  running_->thread.join();
}

void FaultyServer::Serve(const std::string& path, Page page) {
  const std::lock_guard lock(running_->mutex);
  running_->pages[path] = std::move(page);
}

std::string FaultyServer::Address(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(running_->acceptor.local_endpoint().port()) + path;
}

std::vector<FaultyServer::Request> FaultyServer::Requests() const {
  const std::lock_guard lock(running_->mutex);
  return running_->requests;
}
