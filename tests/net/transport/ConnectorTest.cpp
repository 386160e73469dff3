/*
 * Tests how game packets are turned into bytes and back, and how the connector carries them over a
 * real local TCP connection. The fixture plays the server with blocking reads and writes, while
 * the client side reports events and packets only when the test runs a frame through
 * UpdateInternal. Handlers write events as words into one log, so a comparison of strings checks
 * both which events came and in what order. Packets are noted by id, with 0 for commands.
 */
#include <gtest/gtest.h>

#include <asio.hpp>
#include <thread>

#include "net/messages/Bosses.h"
#include "net/messages/Pets.h"
#include "net/messages/Session.h"
#include "net/transport/GameNetworkAdapter.h"
#include "net/transport/GamePacket.h"
#include "net/transport/NetworkManager.h"
#include "net/transport/TcpConnector.h"

namespace connector_test {

using engine::New;
using engine::Ptr;
using F::NetworkError;
using G::GamePacket;

// Each int becomes one byte, zeros included, which a plain C string would end at.
std::string Hex(std::initializer_list<int> bytes) { return {bytes.begin(), bytes.end()}; }

// Gives the whole frame with its four length bytes, whereas Unpacked takes a body without them.
std::string Packed(const GamePacket& packet) {
  F::IO::ByteStream stream;
  EXPECT_TRUE(G::GameNetworkAdapter().Serialize(packet, stream));
  return stream.Bytes();
}

Ptr<GamePacket> Unpacked(std::string body, std::string* error = nullptr) {
  F::IO::ByteStream stream(std::move(body));
  engine::Str text;
  const auto packet = G::GameNetworkAdapter().DeserializePacket({}, stream, text);
  if (error) *error = text.Text();
  // Exactly one of the two must come back: a packet or an error text. Callers that expect an error
  // get a null packet.
  EXPECT_EQ(text.None(), bool(packet));
  return Ptr<GamePacket>(std::static_pointer_cast<GamePacket>(packet.Shared()));
}

TEST(GameNetworkAdapter, WritesPackets) {
  // The length is big-endian and counts what follows it; the two numbers after it are
  // little-endian. A message without fields adds nothing, so it looks like a packet without a
  // message.
  EXPECT_EQ(Packed(GamePacket(3, msg::C2SHeartBeat())), Hex({0, 0, 0, 4, 0xCE, 0x56, 3, 0}));
  EXPECT_EQ(Packed(GamePacket(3)), Hex({0, 0, 0, 4, 0xCE, 0x56, 3, 0}));
  // 297 is 0x129, written as 0x29, 1. The length 10 is two bytes of marker, two of id and six of
  // fields.
  EXPECT_EQ(Packed(GamePacket(297, msg::C2SPetUpLevel{.petId = 5, .itemId = 10, .itemCount = 1})),
            Hex({0, 0, 0, 10, 0xCE, 0x56, 0x29, 1, 8, 5, 16, 10, 24, 1}));
  EXPECT_EQ(Packed(GamePacket(G::ByteArray::Create(18102))), Hex({0, 0, 0, 2, 0xB6, 0x46}));

  F::IO::ByteStream stream;
  // A packet with neither message nor command is refused before anything is written, so no half
  // frame is left in the stream.
  EXPECT_FALSE(G::GameNetworkAdapter().Serialize(GamePacket(), stream));
  EXPECT_EQ(stream.Length(), 0u);
}

TEST(GameNetworkAdapter, ReadsPackets) {
  const auto kill = Unpacked(Hex({0xCE, 0x56, 26, 0, 10, 1, 'a', 18, 1, 'b'}));
  EXPECT_EQ(kill->id, 26);
  EXPECT_EQ(kill->data.As<msg::S2CKill>()->bossName, engine::Str("b"));
  // Without the marker 0xCE, 0x56 the body is a command. Its number stays in the data: 0xB6, 0x46
  // reads as 0x46B6, which is 18102.
  const auto command = Unpacked(Hex({0xB6, 0x46, 1}));
  EXPECT_EQ(command->id, 0);
  EXPECT_EQ(command->command->ReadShort(), 18102);
  // An unknown id is no error: the packet arrives, but without data.
  EXPECT_FALSE(Unpacked(Hex({0xCE, 0x56, 0xFF, 0xFF, 1}))->data);

  std::string error;
  Unpacked(Hex({1}), &error);
  EXPECT_EQ(error, "DeserializePacket: packet length is invalid.");
  // The field claims nine bytes and none follow.
  Unpacked(Hex({0xCE, 0x56, 26, 0, 10, 9}), &error);
  EXPECT_EQ(error, "record ends inside a field");
  Unpacked(Hex({0xCE, 0x56, 26}), &error);
  EXPECT_NE(error, "");
}

// A game server of one connection at a time, and the client's module beside it.
class Connection : public testing::Test {
 protected:
  Connection() {
    manager_.networkConnected.Add([this](const F::NetworkConnectedEventArgs&) { log_ += "connected "; });
    manager_.networkClosed.Add([this](const F::NetworkClosedEventArgs&) { log_ += "closed "; });
    manager_.networkError.Add([this](const F::NetworkErrorEventArgs& args) {
      log_ += "error" + std::to_string(static_cast<int>(args.errorCode)) + " ";
      last_ = args;
    });
    connector_ = manager_.CreateConnector("GameConnector", std::make_shared<G::GameNetworkAdapter>());
    connector_->SetDefaultHandler([this](F::IConnector&, const Ptr<F::IPacket>& packet) {
      received_.push_back(static_cast<const GamePacket&>(*packet).id);
    });
  }

  void Connect() {
    connector_->Connect("127.0.0.1:" + std::to_string(acceptor_.local_endpoint().port()));
    // Blocks while no frame runs, so the connection has to come about without UpdateInternal. The
    // new socket replaces the former peer, which closes that one.
    peer_ = acceptor_.accept();
    // Only the end of the log is compared, since a second connection puts "closed " before it.
    ASSERT_TRUE(Until([this] { return log_.ends_with("connected "); }));
  }
  // Frames without game time, so that no ping falls due.
  bool Until(const std::function<bool()>& test) {
    // Gives up after 5000 frames, which is at least five seconds.
    for (int i = 0; i < 5000; ++i) {
      manager_.UpdateInternal(0);
      if (test()) return true;
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return false;
  }
  void Answer(const std::string& bytes) { asio::write(peer_, asio::buffer(bytes)); }
  std::string Take(std::size_t count) {
    std::string bytes(count, 0);
    asio::read(peer_, asio::buffer(bytes));
    return bytes;
  }

  asio::io_context context_;
  // Port 0 lets the system pick a free one, which Connect then asks the acceptor for. The context
  // must be declared before the acceptor and the socket, which use it until they are destroyed.
  asio::ip::tcp::acceptor acceptor_{context_, {asio::ip::make_address("127.0.0.1"), 0}};
  asio::ip::tcp::socket peer_{context_};
  F::NetworkManager manager_;
  Ptr<F::IConnector> connector_;
  std::vector<int> received_;
  std::string log_;
  F::NetworkErrorEventArgs last_;
};

const std::string kBeat = Packed(GamePacket(4, msg::S2CHeartBeat{.NowTime = 1}));

TEST_F(Connection, SendsInOrderAndDropsOnlyWhatCannotBeWritten) {
  // Dropped, not kept for later: the first bytes the server reads belong to packet 16.
  connector_->Send(New<GamePacket>(1));  // not connected yet
  Connect();
  // More than the system takes at once.
  const auto large = New<GamePacket>(G::ByteArray::Create(std::string(8'000'000, 'x')));
  connector_->Send(New<GamePacket>(16));
  connector_->Send(New<GamePacket>());
  connector_->Send(large);
  manager_.UpdateInternal(0);
  // Sent while the large packet may still be under way, it must wait its turn. The empty packet
  // between them costs one error 2 but not the connection.
  connector_->Send(New<GamePacket>(32));
  EXPECT_EQ(Take(8), Packed(GamePacket(16)));
  EXPECT_EQ(Take(8'000'004), Packed(*large));
  ASSERT_TRUE(Until([this] { return peer_.available() == 8; }));
  EXPECT_EQ(Take(8), Packed(GamePacket(32)));
  EXPECT_EQ(log_, "connected error2 ");
  EXPECT_EQ(last_.errorMessage, "serialized packet failure.");
}

TEST_F(Connection, ReceivesInPiecesAndSurvivesBadPackets) {
  Connect();
  // Three bytes end inside the four-byte length, and the six frames that follow must not take them
  // for a packet.
  Answer(kBeat.substr(0, 3));
  Until([n = 0]() mutable { return ++n > 5; });
  // Both bad packets have a correct length, so the reader can pass over them and find the next
  // one. The first is too short for a number, the second breaks inside a field.
  Answer(kBeat.substr(3) + Hex({0, 0, 0, 1, 7}) + Hex({0, 0, 0, 6, 0xCE, 0x56, 26, 0, 10, 9}) + kBeat +
         Packed(GamePacket(G::ByteArray::Create(std::string(100'000, 'x')))));
  ASSERT_TRUE(Until([this] { return received_.size() == 3; }));
  EXPECT_EQ(received_, (std::vector{4, 4, 0}));
  EXPECT_EQ(log_, "connected error8 error8 ");
  EXPECT_EQ(last_.customErrorData.As<std::string>(), "record ends inside a field");
}

TEST_F(Connection, KeepsOnlySoManyReportsOfBadPacketsForTheNextFrame) {
  Connect();
  std::string flood;
  for (int i = 0; i < 5000; ++i) flood += Hex({0, 0, 0, 1, 7});
  Answer(flood + kBeat);
  const auto& connector = static_cast<const F::Connector&>(*connector_);
  // No frame runs here, so all reports pile up. Header and body count separately, which makes 2 ×
  // 5001 = 10,002 for the 5000 bad packets and the good one.
  for (int i = 0; i < 5000 && connector.receivedPacketCount() < 10'002; ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  ASSERT_TRUE(Until([this] { return received_.size() == 1; }));
  // Of 5000 reports 1000 are kept, yet the good packet behind them still arrives.
  EXPECT_EQ(log_.size(), std::string("connected ").size() + 1000 * std::string("error8 ").size());
}

TEST_F(Connection, EndsAtABadHeaderAndConnectsAgain) {
  // Lengths of zero, of -1 when read as signed, and of 2,147,483,647. After such a header the
  // start of the next packet can't be found, so the connection ends.
  for (const auto& header : {Hex({0, 0, 0, 0}), Hex({255, 255, 255, 255}), Hex({127, 255, 255, 255})}) {
    log_.clear();
    Connect();
    Answer(header);
    ASSERT_TRUE(Until([this] { return log_ == "connected closed error3 "; })) << log_;
  }
  Connect();
  Answer(kBeat);
  EXPECT_TRUE(Until([this] { return received_.size() == 1; }));
}

TEST_F(Connection, EndsWhenMoreArrivesThanTheGameTakesUp) {
  Connect();
  // 0, 64, 0, 0 is 0x400000, the 4 MiB that follow. With no frame taking packets up, the client
  // must hang up before all 40 are written, and the write then fails.
  const std::string packet = Hex({0, 64, 0, 0}) + std::string(4 << 20, 0);
  asio::error_code ended;
  for (int i = 0; i < 40 && !ended; ++i) asio::write(peer_, asio::buffer(packet), ended);
  EXPECT_TRUE(ended);
  ASSERT_TRUE(Until([this] { return log_ == "connected closed error7 "; })) << log_;
  EXPECT_LE(received_.size(), 16);
}

TEST_F(Connection, TellsWhyItEnds) {
  Connect();
  Answer(kBeat);
  peer_.close();
  ASSERT_TRUE(Until([this] { return log_ == "connected closed "; })) << log_;
  // The packet was written before the close and must still be delivered, even if "closed" is
  // reported first.
  EXPECT_TRUE(Until([this] { return received_.size() == 1; })) << "the last words";

  log_.clear();
  Connect();
  Connect();  // a second one replaces the first
  EXPECT_EQ(log_, "connected closed connected ");
  connector_->Close();
  // Closing twice is reported once.
  connector_->Close();
  manager_.UpdateInternal(0);
  EXPECT_EQ(log_, "connected closed connected closed ");

  log_.clear();
  // Read before the acceptor closes, as a closed one has no endpoint to tell.
  const std::string address = "127.0.0.1:" + std::to_string(acceptor_.local_endpoint().port());
  acceptor_.close();
  connector_->Connect(address);
  ASSERT_TRUE(Until([this] { return log_ == "closed error5 "; })) << log_;
  EXPECT_NE(last_.errorMessage, "");
}

TEST_F(Connection, LooksAtTheAddressFirst) {
  // These raise no event at all, unlike the address without a port below.
  for (const char* address : {"", "localhost:80", "127.0.0.1:http"}) connector_->Connect(address);
  manager_.UpdateInternal(0);
  EXPECT_EQ(log_, "");
  connector_->Connect("127.0.0.1");
  manager_.UpdateInternal(0);
  EXPECT_EQ(log_, "error0 ");
  EXPECT_EQ(last_.errorMessage, "address format is error.");
}

TEST_F(Connection, CountsLostPings) {
  Connect();
  const auto wait = [this](int seconds) {
    for (; seconds > 0; --seconds) manager_.UpdateInternal(1);
    // A last frame without time brings out what the frame before has raised.
    manager_.UpdateInternal(0);
  };
  wait(59);
  EXPECT_EQ(log_, "connected ");
  // The first loss is reported after 60 seconds of silence and the second after 30 more, which
  // fits a ping every 30 seconds.
  wait(1);
  EXPECT_EQ(log_, "connected error9 ");
  EXPECT_EQ(last_.customErrorData.As<int>(), 1);
  wait(30);
  EXPECT_EQ(last_.customErrorData.As<int>(), 2);
  EXPECT_EQ(Take(8), Packed(GamePacket(3)));

  log_.clear();
  Answer(kBeat);
  ASSERT_TRUE(Until([this] { return !received_.empty(); }));
  EXPECT_GT(connector_->averagePing(), 0);
  // The answer has started the count anew, so another 59 seconds pass without a report.
  wait(59);
  EXPECT_EQ(log_, "");
  // An interval of 0 turns the pings off, and with them the reports.
  connector_->SetPingInterval(0);
  wait(100);
  EXPECT_EQ(log_, "");
}

TEST_F(Connection, KnowsConnectorsByName) {
  // A known name gives back the connector it already has, and the new adapter goes unused.
  EXPECT_EQ(manager_.CreateConnector("GameConnector", std::make_shared<G::GameNetworkAdapter>()), connector_);
  EXPECT_FALSE(manager_.CreateConnector("other", nullptr));
  Connect();
  EXPECT_TRUE(manager_.DestroyConnector("GameConnector"));
  EXPECT_FALSE(manager_.DestroyConnector("GameConnector"));
  EXPECT_FALSE(manager_.HasConnector("GameConnector"));
  manager_.UpdateInternal(0);
  // Destroying a connector raises no "closed", even once a frame has run.
  EXPECT_EQ(log_, "connected ");
}

}  // namespace connector_test
