#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace F {
class Fsm;
}

namespace G {

class GameStateLogin;

// Owns the boot state machine, which takes the client from the first scene to the login, into the game and back.
// Everybody drives it by numbered events; only the current state reacts.
class GameFsm : public Component {
 public:
  enum BootEvent : int {
    MANAGER_SCENE_LOADED = 11,
    ASSETBUNDLE_MANAGER_READY = 20,
    ASSETBUNDLE_LOADED = 21,
    LOCALLIZATION_TEXT_LOADED = 22,
    LOAD_PROTOCOL = 23,  // a stage only
    PROTOCOL_READY = 24,
    SOCKET_CONNECTED = 25,
    MODEL_AVATAR_LOADED = 26,
    SHOW_CREATE_ROLE = 27,
    LOGIN_EVENT = 31,
    GET_EVENT = 110,
    LOAD_EVENT = 150,
    GET_LOAD_FINISH = 200,
    RELOGIN_EVENT = 1100,
    SCENE_LOAD_EVENT = 1200,
    SCENE_LOAD_END_EVENT = 1300,
    LOAD_OPEN_VIDEO = 1400,
    LOAD_OPEN_VIDEO_END = 1500,
    BACK_LOGIN = 1600,
  };

  static Ref<GameFsm> Instance() { return instance; }
  // Handled before it returns.
  static void SendEvent(const Any& sender, int eventId, const Any& data = {});
  // The last event that anybody sent: how far the client has come.
  static int LastEvent() { return lastEvent; }
  const Ptr<GameStateLogin>& LoginState() const { return _login; }

 protected:
  void Created() override;
  void Started() override;
  void Destroyed() override;

 private:
  static inline Ref<GameFsm> instance;
  static inline int lastEvent = 0;
  Ptr<F::Fsm> _fsm;
  Ptr<GameStateLogin> _login;
};

}  // namespace G
