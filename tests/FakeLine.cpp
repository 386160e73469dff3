/*
 * Joins the client's connector to a test within one process. What either side sends is written to
 * bytes by one adapter and read back by another, then queued for the client or kept for the test.
 * Opening and closing are only noted when they happen; the frame raises them as events after the
 * connector's update.
 */
#include "tests/FakeLine.h"

#include "engine/core/Output.h"
#include "engine/scene/Clock.h"
#include "net/messages/Session.h"
#include "net/transport/Connector.h"
#include "net/transport/GameNetworkAdapter.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"

class FakeLine::Wire : public F::Connector {
 public:
  enum class Change { Opened, Closed };

  using Connector::Connector;

  bool connected() const override { return open_; }
  void Connect(const std::string&, engine::Any) override {
    // Connecting on an open line thus notes Closed before Opened.
    Close();
    open_ = true;
    ping_.Connected();
    changes.push_back(Change::Opened);
  }
  void Close() override {
    Cut();
    Connector::Close();
  }
  void Cut() {
    // Only an open line notes the change, so a Cut followed by Close gives one Closed.
    if (std::exchange(open_, false)) changes.push_back(Change::Closed);
  }

  void ToClient(const G::GamePacket& packet) {
    if (!open_) throw engine::Fault("the client isn't connected");
    ping_.SetLastRecv(resetPingElapseSecondsWhenReceivePacket);
    // A packet that the receive queue refuses closes the line.
    if (!recvPool_.Send(Cross(packet, server_, networkAdapter()))) Close();
  }
  void ProcessSend() override {
    while (const auto packet = TakePacketToSend()) {
      // Each packet has a guard of its own, so one that can't be written doesn't hold up those
      // behind it.
      engine::Guard("line", [&] { Arrive(Cross(*packet, networkAdapter(), server_)); });
    }
  }

  std::vector<Change> changes;  // not yet raised
  Packets fromClient;

 private:
  static engine::Ptr<G::GamePacket> Cross(const F::IPacket& packet, F::INetworkAdapter& from, F::INetworkAdapter& to) {
    F::IO::ByteStream bytes;
    if (!from.Serialize(packet, bytes)) {
      throw engine::Fault("message " + std::to_string(static_cast<const G::GamePacket&>(packet).id) +
                          " can't be written: is a required field none?");
    }
    // Writing leaves the position at the end, and reading must start at the front.
    bytes.SetPosition(0);
    engine::Str wrong;
    const F::PacketHeader header = to.DeserializePacketHeader(bytes, wrong);
    const auto crossed = to.DeserializePacket(header, bytes, wrong);
    if (!crossed) throw engine::Fault(wrong.Text());
    return engine::Ptr(std::static_pointer_cast<G::GamePacket>(crossed.Shared()));
  }

  static bool IsHeartBeat(const G::GamePacket& packet) {
    return packet.command && G::ByteArray(packet.command->ToArray()).ReadShort() == G::ProtocolIn::CMD_MAP_HEARTBEAT;
  }

  // Heartbeats come in two forms and both are answered. The message is then dropped, while the
  // command is also kept for the test.
  void Arrive(const engine::Ptr<G::GamePacket>& packet) {
    const bool pings = packet->id == msg::C2SHeartBeat::MessageType;
    if (pings || IsHeartBeat(*packet)) ToClient(G::GamePacket(msg::S2CHeartBeat::MessageType, msg::S2CHeartBeat()));
    if (!pings) fromClient.push_back(packet);
  }

  G::GameNetworkAdapter server_;
  bool open_ = false;
};

engine::Ptr<F::IConnector> FakeLine::CreateConnector(const std::string& name,
                                                     std::shared_ptr<F::INetworkAdapter> adapter) {
  // Until this has run there is no wire, and only Frame can do without one.
  return wire_ = engine::New<Wire>(name, std::move(adapter));
}

void FakeLine::ToClient(const G::GamePacket& packet) { wire_->ToClient(packet); }

FakeLine::Packets& FakeLine::FromClient() {
  // Fetches what still waits in the send queue, so the test needn't run a frame first.
  if (wire_->connected()) wire_->ProcessSend();
  return wire_->fromClient;
}

void FakeLine::Cut() { wire_->Cut(); }

void FakeLine::Frame() {
  if (!wire_) return;
  wire_->Update(engine::Clock::DeltaTime());
  // The list is taken out before raising, as a handler may connect or close and so add to it. Such
  // changes wait for the next frame.
  for (const Wire::Change change : std::exchange(wire_->changes, {})) {
    if (change == Wire::Change::Opened) {
      networkConnected.Raise({});
    } else {
      networkClosed.Raise({});
    }
  }
}
