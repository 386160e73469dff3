#pragma once

#include "framework/GameProxy.h"
#include "net/transport/Network.h"

namespace G {

class GamePacket;

// The one connection to the game server: all that features send goes through it, and all that comes finds its module or
// legacy handler here.
class NetworkProxy : public GameProxy {
 public:
  static NetworkProxy& Instance();
  // Whose connector is used: the framework's network module unless a test gives another.
  static void SetNetwork(F::INetworkManager& network);

  void Init() override;

  bool connected() const { return _connector && _connected; }
  float pingInterval() const { return _connector ? _connector->pingInterval() : 0; }
  void SetPingInterval(float seconds);
  float lastPing() const { return _connector ? _connector->lastPing() : 0; }
  float averagePing() const { return _connector ? _connector->averagePing() : 0; }

  // "IP address:port". Does nothing while a connection is open.
  void Connect(const std::string& address);
  // Dropped while not connected.
  void Send(const Ptr<GamePacket>& packet);
  void Close();

  // Since the start, but for the commands of the scene, which come and go all the time.
  struct Talk {
    int asked = 0;       // packets
    bool hears = false;  // the receivers of one are at work
  };
  static const Talk& talk();

 protected:
  void Destroyed() override { Close(); }

 private:
  void OnNetworkRecv(const GamePacket& packet);
  void OnNetworkConnected();
  void OnNetworkClosed();
  void OnNetworkError(const F::NetworkErrorEventArgs& error);

  Ptr<F::IConnector> _connector;
  bool _connected = false;
};

}  // namespace G
