#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CForceQuit;
struct S2CReconnection;
}  // namespace msg

namespace G {

// Puts the player back where they were after a lost line, or back to the login screen.
class ReconnectProxy : public GameProxy, public IDataModel {
 public:
  static ReconnectProxy& Instance();
  void Init() override;
  void Reset() override;

  // The last teleport, which the scenes note down.
  int MapTemplateId = 0, Line = 0;

  // A lost line has 45 seconds to come back.
  void ReconnectCheckCD();
  void RequestRebuildScene();
  void SendReLogin(int type);
  void BackLogin();
  void ChangeRole();

 private:
  void OnReconnection(const msg::S2CReconnection& reply);
  void OnForceQuit(const msg::S2CForceQuit& order);
  void RebuildFailed();
  void LeaveGame();

  RoutineHandle rebuildTimer;  // until the server has answered
};

}  // namespace G
