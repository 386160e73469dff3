#pragma once

#include "framework/FsmManager.h"

namespace G {

// What the boot states share: the stage they are in, mostly the last event they acted on, and its progress.
class GameState : public F::FsmState {
 protected:
  using Act = std::function<void(F::Fsm&, const Any& data)>;

  // An event that begins a stage.
  void On(int eventId, Act act);
  static void ShowSmallTip(int progress);

  int _state = 0, _progress = 0;
};

// From the choice of a role until its first scene is there.
class GameStateLogin : public GameState {
 public:
  void OnInit(F::Fsm&) override;
  void Update(F::Fsm&, float) override;

  void ResetLoginState() { _state = 0; }
  // A reply to one of the steps of a login: a refusal starts over, the last step loads the scene.
  void OnNetCallback(int code);

 private:
  enum State { LOGIN = 1, GET = 10, LAST_GET = 14 };
};

}  // namespace G
