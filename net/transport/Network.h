#pragma once

#include "engine/core/Any.h"
#include "engine/core/Event.h"
#include "util/Names.h"
#include "util/io/ByteStream.h"

// What connectors, their packets and the network module are to each other and to the game.
namespace F {

class IConnector;

class IPacket {
 public:
  virtual ~IPacket() = default;

  std::size_t memory = 0;  // about what it takes, once received
};

struct PacketHeader {
  int packetLength = 0;  // bytes that follow the header
};

// Turns packets into bytes and back, and never throws. Reading runs on the socket's thread, all else on the main one.
class INetworkAdapter {
 public:
  virtual ~INetworkAdapter() = default;
  virtual int packetHeaderLength() const = 0;
  virtual void Initialize(IConnector& connector) = 0;
  virtual void Close() = 0;
  virtual bool SendPing() = 0;
  // Adds the packet to the end of the stream; false when it can't be written.
  virtual bool Serialize(const IPacket& packet, IO::ByteStream& destination) = 0;
  // A text in customErrorData tells what is wrong with the bytes.
  virtual PacketHeader DeserializePacketHeader(IO::ByteStream& source, Str& customErrorData) = 0;
  virtual Ptr<IPacket> DeserializePacket(const PacketHeader& header, IO::ByteStream& source, Str& customErrorData) = 0;
};

enum class NetworkError {
  AddressError,
  SocketError,
  SerializeError,
  DeserializePacketHeaderError,
  DeserializePacketError,
  ConnectError,
  SendError,
  ReceiveError,
  CustomError,
  LossPing,
};

class IConnector {
 public:
  using PacketHandler = std::function<void(IConnector&, const Ptr<IPacket>&)>;

  virtual ~IConnector() = default;
  virtual float pingInterval() const = 0;
  virtual void SetPingInterval(float seconds) = 0;
  virtual float lastPing() const = 0;
  virtual float averagePing() const = 0;
  virtual void SetDefaultHandler(PacketHandler handler) = 0;
  virtual void Connect(const std::string& address) = 0;
  // Written in the next frame. Dropped while not connected.
  virtual void Send(Ptr<IPacket> packet) = 0;
  virtual void Close() = 0;
};

struct NetworkEventArgs {
  Ptr<IConnector> connector;
};
struct NetworkConnectedEventArgs : NetworkEventArgs {
  engine::Any userData;
};
struct NetworkClosedEventArgs : NetworkEventArgs {};
struct NetworkErrorEventArgs : NetworkEventArgs {
  NetworkError errorCode = NetworkError::SocketError;
  std::string errorMessage;
  engine::Any customErrorData;  // the adapter's text, or the number of lost pings
};

class INetworkManager {
 public:
  virtual ~INetworkManager() = default;
  virtual Ptr<IConnector> CreateConnector(const std::string& name, std::shared_ptr<INetworkAdapter> adapter) = 0;

  engine::Event<const NetworkConnectedEventArgs&> networkConnected;
  engine::Event<const NetworkClosedEventArgs&> networkClosed;
  engine::Event<const NetworkErrorEventArgs&> networkError;
};

}  // namespace F
