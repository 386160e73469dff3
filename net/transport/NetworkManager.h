#pragma once

#include <mutex>

#include "framework/FrameworkModule.h"
#include "net/transport/Network.h"

namespace F {

class TcpConnector;

// Owns the connections by name and raises their events on the main thread.
class NetworkManager : public FrameworkModule, public INetworkManager {
 public:
  NetworkManager();
  ~NetworkManager() override;

  // A name that is taken gives the connector that has it.
  Ptr<IConnector> CreateConnector(const std::string& name, std::shared_ptr<INetworkAdapter> adapter) override;
  bool DestroyConnector(const std::string& name);
  bool HasConnector(const std::string& name) const { return bool(GetConnector(name)); }
  Ptr<IConnector> GetConnector(const std::string& name) const;
  void GetAllConnectors(std::vector<Ptr<IConnector>>& results) const;

  void UpdateInternal(float delta) override;
  void Close() override;

 private:
  using NetworkEvent = std::variant<NetworkConnectedEventArgs, NetworkClosedEventArgs, NetworkErrorEventArgs>;
  // Events from the sockets' thread. A connector may outlive the module, so they share it.
  struct Pending {
    std::mutex mutex;
    std::vector<NetworkEvent> events;
    void Add(NetworkEvent event);
  };

  void Subscribe(TcpConnector& connector) const;
  void Raise(const NetworkEvent& event);

  std::vector<Ptr<TcpConnector>> connectors_;
  std::shared_ptr<Pending> pending_ = std::make_shared<Pending>();
};

}  // namespace F
