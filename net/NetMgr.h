#pragma once

#include "net/wire/ByteArray.h"
#include "util/Singleton.h"

namespace G {

class DateTime;

// Opens the game connection for the login, carries the legacy commands and their heartbeat, and takes a lost line up
// again or sends the player back to the login screen.
class NetMgr : public SingletonEmber<NetMgr> {
 public:
  using ConnectAction = std::function<void(bool connected)>;

  // The login stands on this connection, or it is being taken up again: the next one continues it.
  bool isReconnect = false;
  int reconnectCount = 0;             // since the scene or the role last answered
  bool isHeartBeatRoleLogin = false;  // a role is in the game
  float lastReceiveDttm = 0;          // real time of the last command; 0 while the line is down

  void Connect(const std::string& ip, int port, ConnectAction callback);
  void Connect();
  // On purpose: nothing takes the line up again.
  void Close();
  static void SendRequest(const Ptr<ByteArray>& command);

  void connectedHandler(int result);
  void disconnectedHandler();
  void receivedHandler(ByteArray& command);
  void update();  // every frame

  // Takes the line up again from within a scene; elsewhere the player's wait ends.
  void showReconnectTips();
  void OnClickConfirmReconnect();
  void resetReconnectCount() { reconnectCount = 0; }
  void ResetReconnect();

  // A time of the device's zone in seconds since 1970.
  static std::int64_t ConvertDateTimeToLong(const DateTime& time);

 private:
  void Connected();
  void Lost();
  void AttemptOver();
  void sendHeartBeatMsg();

  float connectTime = 0;  // of the last completed connection; 0 until there is one to watch
  float checkNetTime = 0;
  float reconnectDelayTime = 0;  // when a loss was last acted on
  bool closedOnPurpose = false;  // until the next attempt
  RoutineHandle heartBeatTimer, checkConnectTimer;
  std::string strGameServerIp;
  int nGameServerPort = 0;
  ConnectAction ConnectCallback;
};

}  // namespace G
