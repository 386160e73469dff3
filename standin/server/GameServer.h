#pragma once

#include <asio.hpp>

#include "net/Request.h"
#include "net/transport/GameNetworkAdapter.h"
#include "net/transport/GamePacket.h"

struct Role;

// The server's clock, in milliseconds. It starts at noon on a Saturday, so that every run finds the same events open.
std::int64_t Now();

// A record inside a legacy command.
G::ByteArray Bytes(const auto&... fields) {
  G::ByteArray bytes;
  (G::RequestWriter::Put(bytes, fields), ...);
  return bytes;
}

// The connection to one client.
class Session {
 public:
  explicit Session(asio::ip::tcp::socket socket) : socket(std::move(socket)) {}

  void Send(const G::GamePacket& packet);
  // A legacy command. Each argument's type is its width.
  template <class... Args>
  void Answer(int command, const Args&... args) {
    const auto bytes = G::ByteArray::Create(std::int64_t{command});
    (G::RequestWriter::Put(*bytes, args), ...);
    Send(G::GamePacket(bytes));
  }
  template <class Record>
  requires requires { Record::MessageType; }
  void Answer(Record record) { Send(G::GamePacket(Record::MessageType, std::move(record))); }
  void Refuse(int error);  // see G::ErrorCode
  void Close();

  std::string account;  // once it has signed in
  int userId = 0;
  std::shared_ptr<Role> role;  // once it plays
  asio::ip::tcp::socket socket;
  G::GameNetworkAdapter adapter;
};

using SessionPtr = std::shared_ptr<Session>;

// The game protocol. Everything runs on the one thread that calls Run; each feature adds its handlers.
class GameServer {
 public:
  using Command = std::function<void(const SessionPtr& session, G::ByteArray& command)>;
  using Message = std::function<void(const SessionPtr& session, const msg::Record& data)>;
  using Order = std::function<void(Session& session)>;
  using Question = std::function<std::string(Session& session)>;

  void On(int command, Command handler) { commands_[command] = std::move(handler); }
  void OnMessage(int id, Message handler) { messages_[id] = std::move(handler); }

  // What only a role can ask for. Before it plays, such requests are ignored.
  using Deed = void (*)(Session& session, Role& role, G::ByteArray& command);
  void OnRole(std::initializer_list<std::pair<int, Deed>> handlers);
  template <class Request>
  void OnRole(void (*handler)(Session& session, Role& role, const Request& request)) {
    OnMessage(Request::MessageType, [handler](const SessionPtr& session, const msg::Record& data) {
      if (session->role) handler(*session, *session->role, data ? *data.As<Request>() : Request());
    });
  }
  // For each role that plays, again and again.
  void Every(int milliseconds, void (*act)(Session& session, Role& role));

  // What the server does unasked by its client, when whoever started it says so.
  void OnOrder(const std::string& name, Order order);
  // What it tells whoever started it.
  void OnQuestion(const std::string& name, Question question) { orders_[name] = std::move(question); }
  void Later(int milliseconds, std::function<void()> act);

  // To the newest connection. May be called by another thread, and returns the answer when it is done.
  std::string Obey(const std::string& order);

  int Port() const { return acceptor_.local_endpoint().port(); }
  void Run();
  void Stop() { context_.stop(); }

 private:
  asio::awaitable<void> Listen();
  asio::awaitable<void> Talk(SessionPtr session);
  void Take(const SessionPtr& session, const G::GamePacket& packet);
  static void Refuse(Session& session, const char* kind, int id);

  asio::io_context context_;
  asio::ip::tcp::acceptor acceptor_{context_, {asio::ip::address_v4::loopback(), 0}};
  std::map<int, Command> commands_;
  std::map<int, Message> messages_;
  std::map<std::string, Question> orders_;
  std::weak_ptr<Session> newest_;
  std::vector<std::weak_ptr<Session>> sessions_;
};
