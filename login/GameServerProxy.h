#pragma once

#include "framework/ModelProxy.h"

namespace G {

// Connects to the chosen game server and signs in there. Keeps what the player signs in with in memory only.
class GameServerProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "GameServerProxy";

  GameServerProxy() : ModelProxy(NAME) {}
  void Reset() override {}

  void OnLogin(const std::string& iuid, const std::string& token, const std::string& password,
               const std::string& deviceId, const std::string& channelKey, int channleCode, int age);
  void Connect();
  void ConnectSocket(const std::string& ip, int port);
  void OnConnectCallback(bool isSccuessed);
  void Disconnect() {}
  const std::string& getIuid() const { return _iuid; }

 private:
  std::string _iuid, _token, _password, _deviceId, _channelKey;
  int _channleCode = 0, _age = -1;
};

}  // namespace G
