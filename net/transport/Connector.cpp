#include "net/transport/Connector.h"

namespace F {

void RecvPool::Send(Ptr<IPacket> packet) {
  std::lock_guard lock(mutex_);
  nodes_.push_back(std::move(packet));
}

void RecvPool::Update(IConnector& sender) {
  while (const Ptr<IPacket> packet = Take()) {
    if (defaultHandler_) defaultHandler_(sender, packet);
  }
}

void RecvPool::Clear() {
  std::lock_guard lock(mutex_);
  nodes_.clear();
}

Ptr<IPacket> RecvPool::Take() {
  std::lock_guard lock(mutex_);
  if (nodes_.empty()) return {};
  Ptr<IPacket> packet = std::move(nodes_.front());
  nodes_.pop_front();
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
