#pragma once

#include "net/transport/Connector.h"

namespace F {

// A connector over TCP. The address is "IP address:port".
class TcpConnector : public Connector, public std::enable_shared_from_this<TcpConnector> {
 public:
  // No packet of the game comes near it; a longer one is taken for a broken header.
  static constexpr int MAX_PACKET_LENGTH = 4 << 20;

  using Connector::Connector;
  ~TcpConnector() override;

  bool connected() const override;
  using Connector::Connect;
  void Connect(const std::string& address, engine::Any userData) override;
  // From any thread.
  void Close() override;

 protected:
  void ProcessSend() override;

 private:
  // One connection with its buffers: what completes late finds its own ones, not those of the next connection.
  struct Session;
  using Link = std::shared_ptr<Session>;

  Link Current() const;
  // False when that connection has been closed before.
  bool Close(const Link& session);
  void Fail(const Link& session, NetworkError error, const std::string& message);
  // What calls the operation when the socket is done, as long as the connector lives.
  auto When(const Link& session, void (TcpConnector::*done)(const Link&, std::size_t), NetworkError error);

  void Connected(const Link& session, const engine::Any& userData);
  void SendOver(const Link& session);
  void Sent(const Link& session, std::size_t bytes);
  void Receive(const Link& session);
  void Received(const Link& session, std::size_t bytes);
  bool ProcessPacketHeader(const Link& session);
  bool ProcessPacket(const Link& session);

  mutable std::mutex mutex_;
  Link session_;
};

}  // namespace F
