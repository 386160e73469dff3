#pragma once

#include "net/transport/Network.h"
#include "util/Singleton.h"

namespace G {
class GamePacket;
}

// Stands in for the network module, with a test at the far end. Packets cross as bytes, through the client's own
// adapter and queues. Every attempt to connect succeeds, and pings are answered.
class FakeLine : public G::SingletonEmber<FakeLine>, public F::INetworkManager {
 public:
  using Packets = std::vector<engine::Ptr<G::GamePacket>>;

  engine::Ptr<F::IConnector> CreateConnector(const std::string& name,
                                             std::shared_ptr<F::INetworkAdapter> adapter) override;

  // The client gets it in the next frame. Raises while the line is down.
  void ToClient(const G::GamePacket& packet);
  // All that the client has sent and nobody has taken out, oldest first.
  Packets& FromClient();
  // The server hangs up.
  void Cut();

 protected:
  void Frame() override;

 private:
  class Wire;
  engine::Ptr<Wire> wire_;
};
