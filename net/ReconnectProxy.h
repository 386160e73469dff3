#pragma once

#include "engine/core/Event.h"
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

  // The line is back and the player still in the game. Each model that may have missed news listens, and asks anew.
  static engine::Event<>& Renew();
  // A lost line has 45 seconds to come back.
  void ReconnectCheckCD();
  void AttemptFailed() { attemptFailed_ = true; }
  void RequestRebuildScene();
  // Whether the hero fought by himself when the line was lost. Asked by the first scene after it, then forgotten.
  bool TakeFight() { return std::exchange(fought_, false); }
  // For a line that is closed on purpose: neither its return nor an answer is expected any more.
  void StopWaiting();
  void SendReLogin(int type);
  // What every way out of the game begins with.
  void LeaveGame();
  void BackLogin(int reason = 0);  // the text that says why, unless the player knows
  void ChangeRole();

 private:
  void OnReconnection(const msg::S2CReconnection& reply);
  void OnForceQuit(const msg::S2CForceQuit& order);
  void RebuildFailed();

  RoutineHandle rebuildTimer;  // until the server has answered
  bool attemptFailed_ = false, fought_ = false;
};

}  // namespace G
