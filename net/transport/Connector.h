#pragma once

#include <deque>
#include <mutex>

#include "net/transport/Network.h"
#include "net/transport/PingClock.h"

namespace F {

// Received packets on their way from the socket's thread to the main thread.
class RecvPool {
 public:
  void SetDefaultHandler(IConnector::PacketHandler handler) { defaultHandler_ = std::move(handler); }
  // False when too much waits already.
  [[nodiscard]] bool Send(Ptr<IPacket> packet);
  // Hands every waiting packet to the default handler.
  void Update(IConnector& sender);
  void Clear();

 private:
  static std::size_t MemoryOf(const IPacket& packet);
  Ptr<IPacket> Take();

  std::mutex mutex_;
  std::deque<Ptr<IPacket>> nodes_;
  std::size_t memory_ = 0;  // of what waits
  IConnector::PacketHandler defaultHandler_;
};

// What every kind of connection has: the queues of packets and the ping clock.
class Connector : public IConnector {
 public:
  static constexpr float DEFAULT_PING_INTERVAL = 30;

  Connector(std::string name, std::shared_ptr<INetworkAdapter> adapter);

  const std::string& name() const { return name_; }
  INetworkAdapter& networkAdapter() const { return *adapter_; }
  virtual bool connected() const = 0;
  std::uint64_t totalSentBytes() const { return totalSentBytes_; }
  int receivedPacketCount() const { return receivedPacketCount_; }

  float pingInterval() const override { return ping_.pingInterval(); }
  void SetPingInterval(float seconds) override { ping_.SetPingInterval(seconds); }
  float lastPing() const override { return ping_.lastPing(); }
  float averagePing() const override { return ping_.averagePing(); }
  void SetDefaultHandler(PacketHandler handler) override { recvPool_.SetDefaultHandler(std::move(handler)); }
  void Connect(const std::string& address) override { Connect(address, {}); }
  virtual void Connect(const std::string& address, engine::Any userData) = 0;
  void Send(Ptr<IPacket> packet) override;
  void Close() override;

  // Once a frame: writes what was queued, delivers what was received, pings.
  void Update(float deltaTime);

  bool resetPingElapseSecondsWhenReceivePacket = true;

  // Called on the thread on which it happens; they must only pass it on.
  std::function<void(const engine::Any& userData)> connectorConnected;
  std::function<void()> connectorClosed;
  std::function<void(int count)> connectorLossPing;
  std::function<void(NetworkError, const std::string& message)> connectorError;
  std::function<void(NetworkError, const std::string& data)> connectorCustomError;

 protected:
  virtual void ProcessSend() = 0;
  Ptr<IPacket> TakePacketToSend();
  void Report(NetworkError error, const std::string& message) const;

  PingClock ping_;
  RecvPool recvPool_;
  std::atomic<std::uint64_t> totalSentBytes_ = 0;
  std::atomic<int> receivedPacketCount_ = 0;  // headers and bodies

 private:
  std::string name_;
  std::shared_ptr<INetworkAdapter> adapter_;
  std::mutex sendMutex_;
  std::deque<Ptr<IPacket>> sendPool_;
};

}  // namespace F
