#pragma once

#include "net/wire/ByteArray.h"
#include "util/Singleton.h"

namespace G {

class DateTime;
enum class LineState;

// Opens the game connection for the login, carries the legacy commands and their heartbeat, and takes a lost line up
// again or sends the player back to the login screen. Keeps the one state that says where the client stands with the
// server: what may follow what, and what each change does, is the table in `To`.
class NetMgr : public SingletonEmber<NetMgr> {
 public:
  using ConnectAction = std::function<void(bool connected)>;
  static constexpr int kHeartbeat = 5;  // seconds from one to the next

  LineState state() const { return state_; }
  // One that may not follow is refused, and reported as a fault.
  void To(LineState next);

  // The login stands on this connection, or it is being taken up again: the next one continues it.
  bool isReconnect() const;
  int reconnectCount = 0;             // since the scene or the role last answered
  bool isHeartBeatRoleLogin = false;  // a role is in the game, or was when the line was lost
  float lastReceiveDttm = 0;          // real time of the last command; 0 while the line is down

  // An attempt that is under way goes on, as does a line that is up.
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
  // What the beginning of a state does.
  void HangUp();
  void SignIn();
  void Stand();
  void TakeUp();
  void Return();
  void StopTrying();

  void Connected();
  void Down();
  void AttemptOver();
  void sendHeartBeatMsg();

  LineState state_{};
  float connectTime = 0;  // of the last completed connection
  float checkNetTime = 0;
  float reconnectDelayTime = 0;  // when a loss was last acted on
  RoutineHandle heartBeatTimer, checkConnectTimer;
  std::string strGameServerIp;
  int nGameServerPort = 0;
  ConnectAction ConnectCallback;
};

}  // namespace G
