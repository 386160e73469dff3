#pragma once

#include <httplib.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>

#include "engine/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "net/Request.h"
#include "net/transport/GameNetworkAdapter.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Errand.h"
#include "tests/Told.h"
#include "util/Text.h"

namespace G::roadtest {

// Another client of the stand-in: nothing but a line, on which the test speaks and listens.
class SecondPlayer {
 public:
  // The packed folder leads to the server. Where that follows the clock of a client, it lives on while this one waits.
  explicit SecondPlayer(const std::string& packed, engine::Engine* first = nullptr) : first_(first) {
    const auto list = Pages(packed).Get("/chan_server_info/serverInfo.json");
    const auto port = engine::Json::Parse(list->body).At("ServerList").At(0).At("serverPort").As<std::uint16_t>();
    const sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}};
    const timeval patience{.tv_sec = 60};
    setsockopt(socket_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    if (connect(socket_, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0) throw Fault("no server");
  }
  ~SecondPlayer() { close(socket_); }
  SecondPlayer(const SecondPlayer&) = delete;

  static httplib::Client Pages(const std::string& packed) {
    std::vector<std::string> version;
    text::EachPiece(*engine::Files::Read(packed + "/version.txt"), ',',
                    [&](std::string_view piece) { version.emplace_back(piece); });
    constexpr std::size_t kHost = 5;
    return httplib::Client("http://" + version.at(kHost));
  }

  void Send(int command, const auto&... args) {
    const auto bytes = ByteArray::Create(std::int64_t{command});
    (RequestWriter::Put(*bytes, args), ...);
    Write(GamePacket(bytes));
  }
  template <class Message>
  requires requires { Message::MessageType; }
  void Send(const Message& message) { Write(GamePacket(Message::MessageType, message)); }
  void LoseLine() { shutdown(socket_, SHUT_RDWR); }
  // The arguments of the next such command. Skips all else, and raises when the server has nothing more to say.
  Ptr<ByteArray> Await(int command) {
    for (;;) {
      const auto packet = Next();
      if (packet.command && packet.command->ReadShort() == command) return packet.command;
    }
  }
  // All that the server has to say by now, in its order.
  std::vector<GamePacket> Hear() {
    Send(errand::kEcho);
    std::vector<GamePacket> heard;
    for (;;) {
      heard.push_back(Next());
      if (!heard.back().command) continue;
      const int command = heard.back().command->ReadShort();
      if (command == errand::kEcho) return heard;
      heard.back().id = command;
    }
  }

  // Answers the names of the account's roles.
  std::vector<std::string> SignIn(const std::string& account) {
    Send(ProtocolIn::CMD_CREATE_USER, account);
    const auto reply = Await(ProtocolOut::CMD_CREATE_USER);
    reply->ReadByte();
    reply->ReadInt();
    reply->ReadLong();
    std::vector<std::string> names;
    for (int left = reply->ReadShort(); left > 0; --left) {
      constexpr int kNumbers = 14;  // level, clan, gender and looks
      role = reply->ReadLong();
      names.push_back(reply->ReadString());
      for (int i = 0; i < kNumbers; ++i) reply->ReadInt();
    }
    return names;
  }
  // Answers its number as a character.
  int Enter(const std::string& name) {
    Send(ProtocolIn::CMD_CREATE_ROLE, 0, name, std::uint8_t{2}, std::uint8_t{1}, 0, "");
    Await(ProtocolOut::CMD_MAP_TELEPORT);
    Send(ProtocolIn::CMD_MAP_READY);
    return Await(ProtocolOut::CMD_MAP_READY)->ReadVarint32();
  }

  // Follows where the server leads, and answers what it says there.
  std::vector<GamePacket> Arrive() {
    Await(ProtocolOut::CMD_MAP_TELEPORT);
    Send(ProtocolIn::CMD_MAP_READY);
    return Hear();
  }
  // How often each activity has been done, by the arguments of that command.
  static std::map<int, int> ReadDeeds(ByteArray& rows) {
    std::map<int, int> done;
    for (int left = rows.ReadShort(); left > 0; --left) {
      const int activity = rows.ReadVarint32();
      done[activity] = rows.ReadVarint32();
      rows.ReadByte();  // whether it runs, whether its box is taken, and what else there is to say
      rows.ReadVarint32();
      rows.ReadVarint32();
    }
    return done;
  }

  std::int64_t role = 0;  // the last that the account had when it signed in

 private:
  GamePacket Next() {
    F::IO::ByteStream head(Read(4));
    Str wrong;
    const auto header = adapter_.DeserializePacketHeader(head, wrong);
    F::IO::ByteStream body(Read(static_cast<std::size_t>(header.packetLength)));
    const auto packet = adapter_.DeserializePacket(header, body, wrong);
    if (!packet) return {};
    const auto& heard = static_cast<const GamePacket&>(*packet);
    if (!heard.command) Told::HearMessage(heard.id, heard.data);
    return heard;
  }
  void Write(const GamePacket& packet) {
    F::IO::ByteStream stream;
    adapter_.Serialize(packet, stream);
    send(socket_, stream.Bytes().data(), stream.Length(), MSG_NOSIGNAL);
  }
  std::string Read(std::size_t count) {
    constexpr int kPatience = 1800;  // frames
    pollfd line{.fd = socket_, .events = POLLIN};
    for (int i = 0; first_ && i < kPatience && poll(&line, 1, 0) == 0; ++i) first_->Step();
    std::string bytes(count, '\0');
    if (recv(socket_, bytes.data(), count, MSG_WAITALL) != static_cast<ssize_t>(count)) throw Fault("no answer");
    return bytes;
  }

  engine::Engine* first_;
  int socket_ = socket(AF_INET, SOCK_STREAM, 0);
  GameNetworkAdapter adapter_;
};

}  // namespace G::roadtest
