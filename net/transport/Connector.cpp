/*
 * Holds the two packet queues between the game and a socket. Outgoing packets wait for the next
 * Update, where the derived class's ProcessSend can fetch them in order through TakePacketToSend;
 * received ones wait in the RecvPool until the same Update hands them to the default handler. Each
 * queue has its own mutex.
 */
#include "net/transport/Connector.h"

namespace F {

// Send adds this sum and Take subtracts it, so a packet's memory must not change while it waits.
// The extra 500 makes empty packets count too: at most 134217 of them fit into 64 MiB.
std::size_t RecvPool::MemoryOf(const IPacket& packet) {
  constexpr std::size_t kSmallest = 500;
  return packet.memory + kSmallest;
}

bool RecvPool::Send(Ptr<IPacket> packet) {
  constexpr std::size_t kMostMemory = 64 << 20;
  std::lock_guard lock(mutex_);
  const std::size_t memory = memory_ + MemoryOf(*packet);
  if (memory > kMostMemory) return false;
  memory_ = memory;
  nodes_.push_back(std::move(packet));
  return true;
}

void RecvPool::Update(IConnector& sender) {
  // Take releases the lock before the handler runs, so a handler may close the connector without a
  // deadlock.
  while (const Ptr<IPacket> packet = Take()) {
    if (defaultHandler_) defaultHandler_(sender, packet);
  }
}

void RecvPool::Clear() {
  std::lock_guard lock(mutex_);
  nodes_.clear();
  memory_ = 0;
}

Ptr<IPacket> RecvPool::Take() {
  std::lock_guard lock(mutex_);
  if (nodes_.empty()) return {};
  Ptr<IPacket> packet = std::move(nodes_.front());
  nodes_.pop_front();
  memory_ -= MemoryOf(*packet);
  return packet;
}

Connector::Connector(std::string name, std::shared_ptr<INetworkAdapter> adapter)
    : name_(std::move(name)), adapter_(std::move(adapter)) {
  ping_.SetPingInterval(DEFAULT_PING_INTERVAL);
  adapter_->Initialize(*this);
}

void Connector::Send(Ptr<IPacket> packet) {
  if (!packet || !connected()) return;
  std::lock_guard lock(sendMutex_);
  sendPool_.push_back(std::move(packet));
}

void Connector::Close() {
  {
    std::lock_guard lock(sendMutex_);
    sendPool_.clear();
  }
  recvPool_.Clear();
}

void Connector::Update(float deltaTime) {
  if (connected()) ProcessSend();
  recvPool_.Update(*this);
  // Asked again, as a handler may just have closed the connection.
  if (!connected()) return;
  const auto lost = ping_.Step(deltaTime);
  if (lost && adapter_->SendPing() && *lost > 0 && connectorLossPing) connectorLossPing(*lost);
}

Ptr<IPacket> Connector::TakePacketToSend() {
  std::lock_guard lock(sendMutex_);
  if (sendPool_.empty()) return {};
  Ptr<IPacket> packet = std::move(sendPool_.front());
  sendPool_.pop_front();
  return packet;
}

void Connector::Report(NetworkError error, const std::string& message) const {
  if (connectorError) connectorError(error, message);
}

}  // namespace F
