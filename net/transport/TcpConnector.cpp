/*
 * Runs one TCP connection at a time for a connector: waiting packets go out in batches, while
 * headers and packet bodies come in by turns. Completion callbacks start the next socket
 * operation, so a session has one send and one receive under way at most. The callbacks hold on to
 * their session, and closing or failing acts only while that session is the current one; a late
 * error of a former connection can't end its successor. The mutex guards which session is current,
 * not the buffers, which are handed over by the sending flag and by the order of the receives.
 */
#include "net/transport/TcpConnector.h"

#include "engine/device/TcpSocket.h"
#include "util/Text.h"

namespace F {

struct TcpConnector::Session {
  engine::TcpSocket socket;
  IO::ByteStream send;  // the main thread fills it while nothing is being sent
  std::atomic<bool> sending = false;
  IO::ByteStream recv;  // as long as the header or packet that is being received
  std::optional<PacketHeader> header;

  // Sizes the buffer to exactly what comes next, so that nothing is left when it is complete.
  // Without `of` a header is awaited, with it the packet which that header announced.
  void Expect(int length, std::optional<PacketHeader> of = {}) {
    recv.SetLength(static_cast<std::size_t>(length));
    recv.SetPosition(0);
    header = of;
  }
};

TcpConnector::~TcpConnector() {
  if (session_) session_->socket.Close();
}

bool TcpConnector::connected() const {
  const Link session = Current();
  return session && session->socket.Connected();
}

TcpConnector::Link TcpConnector::Current() const {
  std::lock_guard lock(mutex_);
  return session_;
}

void TcpConnector::Connect(const std::string& address, engine::Any userData) {
  if (address.empty()) return;
  const auto colon = address.find(':');
  if (colon == std::string::npos) return Report(NetworkError::AddressError, "address format is error.");
  const std::string ip = address.substr(0, colon);
  // The port text ends at a second colon: in "ip:80:x" it is "80". Without a second colon find
  // answers npos, and substr cuts the huge count down to the rest of the text.
  const auto port = G::text::TryInt(address.substr(colon + 1, address.find(':', colon + 1) - colon - 1));
  if (!port || !engine::TcpSocket::IsNumericAddress(ip)) return;

  // The former connection ends only after the new address has been parsed; a malformed one leaves
  // it running.
  Close();
  const auto session = std::make_shared<Session>();
  session->Expect(networkAdapter().packetHeaderLength());
  {
    std::lock_guard lock(mutex_);
    session_ = session;
  }
  // The weak pointer lets the connector be destroyed while the socket still works. The session is
  // held strongly, so its buffers outlive the operation.
  session->socket.Connect(ip, *port, [weak = weak_from_this(), session, userData](const auto& result) {
    const auto self = weak.lock();
    if (!self || result.disposed) return;
    if (!result.error.empty()) return self->Fail(session, NetworkError::ConnectError, result.error);
    self->Connected(session, userData);
  });
}

void TcpConnector::Connected(const Link& session, const engine::Any& userData) {
  {
    std::lock_guard lock(mutex_);
    // Close or another Connect may have come first. A replaced session must neither reset the
    // counters nor announce itself.
    if (session_ != session) return;
    totalSentBytes_ = 0;
    receivedPacketCount_ = 0;
    ping_.Connected();
    if (connectorConnected) connectorConnected(userData);
  }
  Receive(session);
}

void TcpConnector::Close() {
  Close(Current());
  Connector::Close();
}

// What the peer said before it hung up, perhaps why, is still delivered.
bool TcpConnector::Close(const Link& session) {
  std::lock_guard lock(mutex_);
  // Comparing and clearing under one lock lets a single caller through for a session: if its send
  // and its receive both fail, connectorClosed runs once and Fail reports one error. The handler
  // runs with the lock held, so it must not call connected() or Close(), which take the same
  // mutex.
  if (!session || session_ != session) return false;
  session_ = nullptr;
  totalSentBytes_ = 0;
  receivedPacketCount_ = 0;
  session->socket.Close();
  if (connectorClosed) connectorClosed();
  return true;
}

void TcpConnector::Fail(const Link& session, NetworkError error, const std::string& message) {
  if (Close(session)) Report(error, message);
}

// Its return type is deduced, so the definition has to stand above SendOver and Receive, which use
// it.
auto TcpConnector::When(const Link& session, void (TcpConnector::*done)(const Link&, std::size_t), NetworkError error) {
  return [weak = weak_from_this(), session, done, error](const engine::TcpSocket::Result& result) {
    const auto self = weak.lock();
    if (!self || result.disposed) return;
    if (!result.error.empty()) return self->Fail(session, error, result.error);
    (self.get()->*done)(session, result.bytes);
  };
}

void TcpConnector::ProcessSend() {
  const Link session = Current();
  // While a batch is out, packets are left untaken for a later call, because the socket is still
  // reading from this buffer.
  if (!session || session->sending) return;
  IO::ByteStream& buffer = session->send;
  while (const Ptr<IPacket> packet = TakePacketToSend()) {
    ping_.SetLastSend();
    const std::size_t length = buffer.Length();
    if (networkAdapter().Serialize(*packet, buffer)) continue;
    buffer.SetLength(length);  // a packet that can't be written costs only itself
    Report(NetworkError::SerializeError, "serialized packet failure.");
  }
  if (buffer.Length() == 0) return;
  // Sending starts at the position, so it goes back to the first byte. The flag is raised before
  // the socket starts: set afterwards, it could overwrite the false of a send that was already
  // done.
  buffer.SetPosition(0);
  session->sending = true;
  SendOver(session);
}

void TcpConnector::SendOver(const Link& session) {
  session->socket.Send(session->send.Rest(), When(session, &TcpConnector::Sent, NetworkError::SendError));
}

void TcpConnector::Sent(const Link& session, std::size_t bytes) {
  totalSentBytes_ += bytes;
  // A send may take only some of the bytes: with 600 of 1000 gone the position is 600, and
  // SendOver goes on with the other 400.
  session->send.SetPosition(session->send.Position() + bytes);
  if (session->send.Left() > 0) return SendOver(session);
  // The buffer is emptied before the flag falls, because from then on ProcessSend may fill it on
  // another thread.
  session->send.SetLength(0);
  session->sending = false;
}

void TcpConnector::Receive(const Link& session) {
  IO::ByteStream& buffer = session->recv;
  session->socket.Receive({buffer.Data() + buffer.Position(), buffer.Left()},
                          When(session, &TcpConnector::Received, NetworkError::ReceiveError));
}

void TcpConnector::Received(const Link& session, std::size_t bytes) {
  // No bytes and no error mean that the peer has ended the connection, so it closes without a
  // report.
  if (bytes == 0) {
    Close(session);
    return;
  }
  session->recv.SetPosition(session->recv.Position() + bytes);
  if (session->recv.Left() == 0) {
    ++receivedPacketCount_;
    session->recv.SetPosition(0);
    // The stored header tells which of the two has just been completed. True means that Expect has
    // prepared the buffer for the next receive; false means that this session is over and must not
    // receive again.
    if (!(session->header ? ProcessPacket(session) : ProcessPacketHeader(session))) return;
  }
  Receive(session);
}

// Behind a bad header nobody knows where the next packet begins: the connection ends.
bool TcpConnector::ProcessPacketHeader(const Link& session) {
  Str customErrorData;
  const PacketHeader header = networkAdapter().DeserializePacketHeader(session->recv, customErrorData);
  if (!customErrorData.None()) {
    if (Close(session) && connectorCustomError) connectorCustomError(NetworkError::CustomError, customErrorData.Text());
    return false;
  }
  // Checked before Expect, so that a broken header can't ask for a buffer of more than 4194304
  // bytes.
  if (header.packetLength < 1 || header.packetLength > MAX_PACKET_LENGTH) {
    Fail(session, NetworkError::DeserializePacketHeaderError, "packet length is invalid.");
    return false;
  }
  session->Expect(header.packetLength, header);
  return true;
}

// A bad packet costs only itself. More than the game can take up ends the connection.
bool TcpConnector::ProcessPacket(const Link& session) {
  ping_.SetLastRecv(resetPingElapseSecondsWhenReceivePacket);
  Str customErrorData;
  Ptr<IPacket> packet = networkAdapter().DeserializePacket(*session->header, session->recv, customErrorData);
  // The header is used up by now. Expecting the next one comes before the returns below, since
  // Received goes on receiving after a true.
  session->Expect(networkAdapter().packetHeaderLength());
  {
    // The check and the hand-over share one lock, so that Close can't come between them and let a
    // packet of a closed session into the pool.
    std::lock_guard lock(mutex_);
    if (session_ != session) return false;
    if (!customErrorData.None()) {
      if (connectorCustomError) connectorCustomError(NetworkError::CustomError, customErrorData.Text());
      return true;
    }
    if (recvPool_.Send(std::move(packet))) return true;
  }
  // Outside the block above, because Fail takes the same mutex.
  Fail(session, NetworkError::ReceiveError, "too many packets wait.");
  return false;
}

}  // namespace F
