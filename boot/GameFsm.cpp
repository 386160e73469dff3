/*
 * Takes the client from its start through the login into the game as a machine of four states:
 * first the level, then the check that loads assets and protocol, then login and running, which
 * can follow each other in turn. Events reach the machine through the static SendEvent. Most
 * handlers are registered by On, which notes the event as the state's stage and sets the progress
 * to zero; Update then raises that progress by a fixed step per frame, so the percentages shown
 * are paced and not measured.
 */
#include "boot/GameFsm.h"

#include "boot/BootNotes.h"
#include "boot/GameState.h"
#include "boot/OwnNotes.h"
#include "boot/StartGame.h"
#include "config/KLocalization.h"
#include "engine/Engine.h"
#include "framework/Facade.h"
#include "framework/GameFacade.h"
#include "framework/KFramework.h"
#include "login/UserProxy.h"
#include "util/DebugUtil.h"

namespace G {

void GameState::On(int eventId, Act act) {
  SubscribeEvent(eventId, [this, eventId, act = std::move(act)](F::Fsm& fsm, const Any&, const Any& data) {
    // Set before `act` runs, so that `act` may still put another stage in its place.
    _state = eventId;
    _progress = 0;
    act(fsm, data);
  });
}

void GameState::ShowSmallTip(int progress) {
  NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_GAME_SMALL_TIP,
                               static_cast<float>(std::min(progress, 100)));
}

// Loads all that the login needs.
class GameStateCheck : public GameState {
 public:
  void OnInit(F::Fsm&) override {
    On(GameFsm::ASSETBUNDLE_MANAGER_READY, [](auto&, auto&) { StartGame::Instance().LoadAssetBundle(); });
    On(GameFsm::ASSETBUNDLE_LOADED, [](F::Fsm& fsm, auto&) {
      // The protocol start-up waits before its first step, so the tables are there when it goes on.
      fsm.SendEvent({}, GameFsm::LOCALLIZATION_TEXT_LOADED);
      GameFacade::Instance().Load();
    });
    On(GameFsm::LOCALLIZATION_TEXT_LOADED, [this](auto&, auto&) {
      StartGame::Instance().InitProtocol();
      // Overrides the stage that On has just noted, so Update goes on to the protocol's text.
      _state = GameFsm::LOAD_PROTOCOL;
    });
    On(GameFsm::PROTOCOL_READY, [](auto&, auto&) {
      if (const auto user = Facade::Proxy<UserProxy>()) user->UserShowLogin(true);
    });
    // Does nothing itself, but On still moves the stage, which brings up the last text.
    On(GameFsm::SOCKET_CONNECTED, [](auto&, auto&) {});
    for (const int shown : {GameFsm::MODEL_AVATAR_LOADED, GameFsm::SHOW_CREATE_ROLE}) {
      On(shown, [](F::Fsm& fsm, auto&) {
        NoteSender::SendNotification(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
        fsm.ChangeState<GameStateLogin>();
      });
    }
  }
  void OnEnter(F::Fsm&) override {
    _state = 0;
    StartGame::Instance().InitRequireTool();
  }
  void Update(F::Fsm&, float) override {
    struct Stage {
      int state, textId, step;
    };
    // Counted from 0, a step of 10 reads 100 % at the eleventh update and a step of 3 at the 35th;
    // the last stage stays at 0 %.
    static constexpr Stage stages[] = {
        {0, 22200026, 10},
        {GameFsm::ASSETBUNDLE_MANAGER_READY, 22200027, 10},
        {GameFsm::ASSETBUNDLE_LOADED, 22200028, 10},
        {GameFsm::LOCALLIZATION_TEXT_LOADED, 22200029, 10},
        {GameFsm::LOAD_PROTOCOL, 22200030, 3},
        {GameFsm::SOCKET_CONNECTED, 22200031, 0},
    };
    for (const Stage& stage : stages) {
      if (stage.state != _state) continue;
      // Until the texts are read, the screen belongs to the patch check, which has its own.
      const Str text = KLocalization::GetLocalString(stage.textId);
      // Skips the step as well, so the progress waits until there is a text to show it with.
      if (text.Empty()) continue;
      const std::string percent = std::to_string(std::min(_progress, 100));
      NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_GAME_DATA,
                                   text.Text() + percent + "%|" + percent);
      _progress += stage.step;
    }
  }
};

class GameStateInitial : public GameState {
 public:
  void OnInit(F::Fsm&) override {
    On(GameFsm::MANAGER_SCENE_LOADED, [](F::Fsm& fsm, auto&) { fsm.ChangeState<GameStateCheck>(); });
  }
  void OnEnter(F::Fsm&) override {
    GameFacade::Instance().Init();
    StartGame::Instance().LoadLevel();
  }
};

// In the game.
class GameStateRunning : public GameState {
 public:
  void OnInit(F::Fsm&) override {
    On(GameFsm::RELOGIN_EVENT, [](F::Fsm& fsm, auto&) {
      fsm.ChangeState<GameStateLogin>();
      DebugUtil::log("RELOGIN_EVENT", DebugUtil::INFO);
    });
    On(GameFsm::SCENE_LOAD_EVENT, [](auto&, auto&) {
      StartGame::Instance().loadScene();
      DebugUtil::log("SCENE_LOAD_EVENT", DebugUtil::INFO);
      NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_SCENE_VIEW);
    });
    const auto closeLoading = [](const char* line) {
      // The lambda keeps only the pointer, so `line` must be a literal or live as long as the
      // handler.
      return [line](F::Fsm&, const Any&) {
        DebugUtil::log(line, DebugUtil::INFO);
        NoteSender::SendNotification(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
      };
    };
    On(GameFsm::SCENE_LOAD_END_EVENT, closeLoading("SCENE_LOAD_END_EVENT"));
    // Noting this stage also ends the scene load's tip, since Update shows it in that stage alone.
    On(GameFsm::LOAD_OPEN_VIDEO, [](auto&, auto&) { DebugUtil::log("LOAD_OPEN_VIDEO", DebugUtil::INFO); });
    On(GameFsm::LOAD_OPEN_VIDEO_END, closeLoading("LOAD_OPEN_VIDEO_END"));
    On(GameFsm::BACK_LOGIN, [](F::Fsm& fsm, auto&) { fsm.ChangeState<GameStateLogin>(); });
  }
  // A scene load that a logout cut short must not show its progress in the next game.
  void OnExit(F::Fsm&) override { _state = 0; }
  void Update(F::Fsm&, float) override {
    if (_state == GameFsm::SCENE_LOAD_EVENT) ShowSmallTip(_progress);
    _progress += 2;
  }
};

void GameStateLogin::OnInit(F::Fsm&) {
  // Not through On, which would note the event's id as the stage and lose the place of a login
  // already under way.
  SubscribeEvent(GameFsm::LOGIN_EVENT, [this](F::Fsm&, const Any&, const Any&) {
    if (_state == 0) _state = LOGIN;
  });
  On(GameFsm::LOAD_EVENT, [](auto&, auto&) { StartGame::Instance().loadScene(); });
  On(GameFsm::GET_LOAD_FINISH, [](F::Fsm& fsm, auto&) {
    NoteSender::SendNotification(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
    fsm.ChangeState<GameStateRunning>();
  });
  // A first scene load that a logout cut short must not show its progress over the login.
  for (const int logout : {GameFsm::RELOGIN_EVENT, GameFsm::BACK_LOGIN}) {
    SubscribeEvent(logout, [this](F::Fsm&, const Any&, const Any&) { ResetLoginState(); });
  }
}

void GameStateLogin::Update(F::Fsm&, float) {
  if (_state == GameFsm::LOAD_EVENT) ShowSmallTip(_progress);
  _progress += 8;
}

// Moves the login on by one answer: a success sends GET_EVENT for GET and each step up to
// LAST_GET, and the next one sends LOAD_EVENT. If LAST_GET were GET + 2, three GET_EVENTs would
// come before the load. A code other than 0 resets the login.
void GameStateLogin::OnNetCallback(int code) {
  if (code != 0) return ResetLoginState();
  if (_state == LOGIN || (_state >= GET && _state < LAST_GET)) {
    _state = _state == LOGIN ? GET : _state + 1;
    return GameFsm::SendEvent({}, GameFsm::GET_EVENT);
  }
  GameFsm::SendEvent({}, GameFsm::LOAD_EVENT);
}

void GameFsm::Created() {
  instance = this;
  // lastEvent is static and outlives this object, so a reset has to clear it.
  engine::AtReset([] { lastEvent = 0; });
}

void GameFsm::Started() {
  _login = New<GameStateLogin>();
  _fsm = KFramework::FsmManager().CreateFsm(
      this, {New<GameStateInitial>(), New<GameStateCheck>(), _login, New<GameStateRunning>()});
  _fsm->Start<GameStateInitial>();
}

void GameFsm::Destroyed() {
  // The machine may have been destroyed already, and must not be destroyed twice.
  if (_fsm && !_fsm->destroyed()) KFramework::FsmManager().DestroyFsm(_fsm);
}

void GameFsm::SendEvent(const Any& sender, int eventId, const Any& data) {
  // Kept even when no machine exists yet; the event itself is then dropped.
  lastEvent = eventId;
  if (instance && instance->_fsm) instance->_fsm->SendEvent(sender, eventId, data);
}

}  // namespace G
