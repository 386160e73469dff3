#include "standin/server/GameServer.h"

#include <cstdio>

#include "net/ErrorCode.h"
#include "net/wire/ProtocolOut.h"
#include "util/io/Endian.h"

std::int64_t Now() {
  using namespace std::chrono;
  static const auto started = steady_clock::now();
  constexpr auto kFirst = sys_days{2024y / May / 18} + 12h;
  return duration_cast<milliseconds>(kFirst.time_since_epoch() + (steady_clock::now() - started)).count();
}

void Session::Send(const G::GamePacket& packet) {
  F::IO::ByteStream stream;
  adapter.Serialize(packet, stream);
  asio::error_code gone;  // a client that left finds out by itself
  asio::write(socket, asio::buffer(stream.Bytes()), gone);
}

void Session::Refuse(int error) { Answer(G::ProtocolOut::CMD_ALERT_MSG, G::Varint{error}); }

void Session::Close() {
  asio::error_code gone;
  socket.close(gone);
}

void GameServer::Later(int milliseconds, std::function<void()> act) {
  const auto timer = std::make_shared<asio::steady_timer>(context_, std::chrono::milliseconds(milliseconds));
  timer->async_wait([timer, act = std::move(act)](asio::error_code) { act(); });
}

void GameServer::OnRole(std::initializer_list<std::pair<int, Deed>> handlers) {
  for (const auto& [id, handler] : handlers) {
    On(id, [handler](const SessionPtr& session, G::ByteArray& command) {
      if (session->role) handler(*session, *session->role, command);
    });
  }
}

void GameServer::Every(int milliseconds, void (*act)(Session& session, Role& role)) {
  Later(milliseconds, [=, this] {
    std::erase_if(sessions_, [](const auto& session) { return session.expired(); });
    for (const auto& known : sessions_) {
      if (const auto session = known.lock(); session->role && session->socket.is_open()) act(*session, *session->role);
    }
    Every(milliseconds, act);
  });
}

void GameServer::OnOrder(const std::string& name, Order order) {
  OnQuestion(name, [order = std::move(order)](Session& session) {
    order(session);
    return "ok";
  });
}

std::string GameServer::Obey(const std::string& order) {
  if (!orders_.contains(order)) return "no such order";
  const auto obey = [&] {
    const auto session = newest_.lock();
    return session ? orders_.at(order)(*session) : "ok";
  };
  return asio::post(context_, asio::use_future(obey)).get();
}

void GameServer::Run() {
  asio::co_spawn(context_, Listen(), asio::detached);
  context_.run();
}

asio::awaitable<void> GameServer::Listen() {
  for (;;) {
    asio::ip::tcp::socket socket = co_await acceptor_.async_accept(asio::use_awaitable);
    socket.set_option(asio::ip::tcp::no_delay(true));
    const auto session = std::make_shared<Session>(std::move(socket));
    newest_ = session;
    sessions_.push_back(session);
    asio::co_spawn(context_, Talk(session), [](std::exception_ptr) {});
  }
}

asio::awaitable<void> GameServer::Talk(SessionPtr session) {
  for (;;) {
    std::string bytes(4, '\0');
    co_await asio::async_read(session->socket, asio::buffer(bytes), asio::use_awaitable);
    F::IO::ByteStream head(bytes);
    engine::Str wrong;
    const F::PacketHeader header = session->adapter.DeserializePacketHeader(head, wrong);
    constexpr int kMost = 1 << 20;
    if (header.packetLength < 0 || header.packetLength > kMost) co_return;
    std::string body(static_cast<std::size_t>(header.packetLength), '\0');
    co_await asio::async_read(session->socket, asio::buffer(body), asio::use_awaitable);
    F::IO::ByteStream stream(std::move(body));
    const auto packet = session->adapter.DeserializePacket(header, stream, wrong);
    if (packet) Take(session, static_cast<const G::GamePacket&>(*packet));
  }
}

// The client may wait for an answer.
void GameServer::Refuse(Session& session, const char* kind, int id) {
  std::fprintf(stderr, "stand-in: no answer to %s %d\n", kind, id);
  if (session.role) session.Refuse(G::ErrorCode::ERR_SERVER_LOCK);
}

void GameServer::Take(const SessionPtr& session, const G::GamePacket& packet) {
  try {
    if (!packet.command) {
      const auto found = messages_.find(packet.id);
      return found != messages_.end() ? found->second(session, packet.data) : Refuse(*session, "message", packet.id);
    }
    const int id = packet.command->ReadShort();
    const auto found = commands_.find(id);
    found != commands_.end() ? found->second(session, *packet.command) : Refuse(*session, "command", id);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "stand-in: %s\n", error.what());
    if (session->role) session->Refuse(G::ErrorCode::ERR_SERVER_LOCK);
  }
}
