#pragma once

#include <httplib.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>

#include "engine/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "net/Request.h"
#include "net/messages/Guild.h"
#include "net/messages/Session.h"
#include "net/transport/GameNetworkAdapter.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/StandIn.h"
#include "standin/server/Errand.h"
#include "tests/EngineTest.h"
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

  // Of what has come since it last listened.
  int Heard(auto wanted) {
    return static_cast<int>(std::ranges::count_if(Hear(), [&](const GamePacket& one) { return wanted(one); }));
  }
  bool Hears(int command) {
    return Heard([=](const GamePacket& one) { return one.command && one.id == command; }) > 0;
  }
  bool HearsOfDeed(int activity) {
    return Heard([=](const GamePacket& one) {
             return one.command && one.id == ProtocolOut::CMD_ACTIVITY_INFO && one.command->ReadShort() == 1 &&
                    one.command->ReadVarint32() == activity;
           }) > 0;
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
  int Enter(const std::string& as) {
    Send(ProtocolIn::CMD_CREATE_ROLE, 0, name = as, std::uint8_t{2}, std::uint8_t{1}, 0, "");
    role = Await(ProtocolOut::CMD_PLAYER_INFO)->ReadLong();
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

  std::string name;
  std::int64_t role = 0;  // that it plays, or the last that the account had when it signed in

 private:
  GamePacket Next() {
    F::IO::ByteStream head(Read(4));
    Str wrong;
    const auto header = adapter_.DeserializePacketHeader(head, wrong);
    F::IO::ByteStream body(Read(static_cast<std::size_t>(header.packetLength)));
    const auto packet = adapter_.DeserializePacket(header, body, wrong);
    return packet ? static_cast<const GamePacket&>(*packet) : GamePacket();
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

// Several players on one server, without a client.
class Players : public EngineTest {
 protected:
  Players() { Pass(1); }  // what begins at noon has begun

  std::unique_ptr<SecondPlayer> Connect() { return std::make_unique<SecondPlayer>(Folder() + "/packed"); }
  std::unique_ptr<SecondPlayer> Join(const std::string& name, bool veteran = true) {
    auto player = Connect();
    player->SignIn(name);
    standIn.Set("veteran", veteran ? "1" : "");
    player->Enter(name);
    standIn.Set("veteran", "");
    player->Hear();
    return player;
  }
  // On a new line, to what it played.
  std::unique_ptr<SecondPlayer> ComeBack(const SecondPlayer& lost) {
    auto back = Connect();
    back->name = lost.name;
    back->Send(msg::C2SReconnection{.roleId = back->role = lost.role});
    return back;
  }

  // As the captain of a new team, whose number it answers.
  static int Found(SecondPlayer& captain) {
    constexpr int kTarget = 1, kLowest = 1, kHighest = 90;
    captain.Send(ProtocolIn::CMD_ORGANIZE_CREATE, kTarget, kLowest, kHighest, 1);
    return captain.Await(ProtocolOut::CMD_ORGANIZE_CREATE)->ReadVarint32();
  }
  static void Admit(SecondPlayer& captain, int team, const SecondPlayer& other) {
    constexpr int kApplication = 1;
    captain.Send(ProtocolIn::CMD_ORGANIZE_ACCEPT, team, other.role, kApplication, std::int64_t{0});
  }
  static void TakeIn(SecondPlayer& captain, int team, SecondPlayer& other) {
    other.Send(ProtocolIn::CMD_ORGANIZE_APPLY, team);
    captain.Await(ProtocolOut::CMD_ORGANIZE_APPLY_LIST);
    Admit(captain, team, other);
    other.Await(ProtocolOut::CMD_ORGANIZE_INFO);
  }
  // Into the guild that veterans lead.
  static void TakeIntoGuild(SecondPlayer& leader, SecondPlayer& other) {
    constexpr int kGuild = 3131, kAccepted = 1;
    other.Send(msg::C2SGuildApplyJoin{{kGuild}});
    other.Hear();
    leader.Send(msg::C2SGuildApplyHandle{kAccepted, {other.role}});
    leader.Hear();
  }

  // Into a dungeon, as a new team of two, whose number it answers.
  static int CallTogether(SecondPlayer& captain, SecondPlayer& mate, int dungeon) {
    const int team = Found(captain);
    TakeIn(captain, team, mate);
    captain.Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, dungeon);
    return team;
  }
  void EnterTogether(SecondPlayer& captain, SecondPlayer& mate, int dungeon) {
    const int team = CallTogether(captain, mate, dungeon);
    mate.Await(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY);
    mate.Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, team, dungeon);
    mate.Hear();
    Pass(2);
    for (SecondPlayer* one : {&captain, &mate}) one->Arrive();
  }

  void Pass(int seconds) { standIn.Set("pass", std::to_string(seconds)); }
  void SkipTo(auto to) { standIn.SkipTo(to); }

  StandIn standIn{"build/packed", Folder() + "/packed"};
};

}  // namespace G::roadtest
