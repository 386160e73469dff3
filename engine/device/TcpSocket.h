#pragma once

namespace engine {

// A TCP connection. Its calls return at once and are completed in order on a thread of the sockets' own.
class TcpSocket {
 public:
  struct Result {
    std::string error;      // empty on success
    std::size_t bytes = 0;  // sent or received; a receive of 0 bytes means that the peer has closed
    bool disposed = false;  // the socket was closed before or meanwhile
  };
  using Done = std::function<void(const Result&)>;

  TcpSocket();
  TcpSocket(const TcpSocket&) = delete;
  TcpSocket& operator=(const TcpSocket&) = delete;
  ~TcpSocket();  // closes

  static bool IsNumericAddress(const std::string& address);

  bool Connected() const;
  void Connect(const std::string& address, int port, Done done);
  // `done` must keep the bytes alive. A part of them may be sent or received.
  void Send(std::string_view bytes, Done done);
  void Receive(std::span<char> to, Done done);
  void Close();

  // Whether what is done is told by `CatchUp` alone.
  static void TellInFrames(bool inFrames);
  // Until all that was asked of sockets is done, and what has reached them is received.
  static void CatchUp();

 private:
  struct State;
  std::shared_ptr<State> state_;
};

}  // namespace engine
