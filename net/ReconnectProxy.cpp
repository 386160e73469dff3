#include "net/ReconnectProxy.h"

#include "boot/GameFsm.h"
#include "config/KLocalization.h"
#include "engine/Engine.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/GameFacade.h"
#include "login/UserProxy.h"
#include "net/Asked.h"
#include "net/LineState.h"
#include "net/NetMgr.h"
#include "net/NetNotes.h"
#include "net/NetworkProxy.h"
#include "net/OpenQuestions.h"
#include "net/messages/Session.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/SoundUtil.h"
#include "util/DebugUtil.h"
#include "util/Worker.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G {

ReconnectProxy& ReconnectProxy::Instance() { return Module<ReconnectProxy>(); }

void ReconnectProxy::Init() {
  On(&ReconnectProxy::OnReconnection);
  On(&ReconnectProxy::OnForceQuit);
  DataModelManager::RegisterDataModel(this);
  Renew().Add([] { OpenQuestions::Repeat(); });  // behind all models and windows, which ask for more
}

void ReconnectProxy::Reset() {
  MapTemplateId = Line = 0;
  AnyAsked::ForgetAll();
  OpenQuestions::Forget();
}

void ReconnectProxy::StopWaiting() {
  Worker::StopTimer(rebuildTimer);
  GameCDMgr::getInstance().removeCD(GameCDMgr::ReconnectCheck);
}

engine::Event<>& ReconnectProxy::Renew() {
  static engine::EngineStatic<engine::Event<>> event;
  return *event;
}

void ReconnectProxy::ReconnectCheckCD() {
  Worker::StopTimer(rebuildTimer);  // the answer went down with the line
  attemptFailed_ = false;
  auto& cooldowns = GameCDMgr::getInstance();
  if (cooldowns.checkGameCD(GameCDMgr::ReconnectCheck)) return;
  const auto cooldown = cooldowns.startCDTimer(GameCDMgr::ReconnectCheck, 45, 1);
  cooldown->removeAllListener();  // those of an earlier loss
  cooldown->addTimeTickListener(RefTo(this), [this](GameCD& running) {
    if (NetworkProxy::Instance().connected()) return;
    if (std::exchange(attemptFailed_, false)) NetMgr::Instance()->Connect();  // as it does at once without a route
    ActivityIndicator::ShowActivityIndicatorView(
        ActivityIndicatorViewType::NO_TXT_TIP,
        "断线中等待网络恢复" + std::to_string(static_cast<int>(running.runTime)));
  });
  cooldown->addTimeEndListener(RefTo(this), [this](GameCD&) {
    if (!NetworkProxy::Instance().connected()) BackLogin(21801063);
  });
}

void ReconnectProxy::RequestRebuildScene() {
  SendNotification(NotificationConstant::RECONECT);
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP, "重连中");
  const auto role = Facade::Proxy<RoleInfoProxy>();
  SceneController::ForgetTeleports();
  if (!SceneController::loadingFinished || !role) return RebuildFailed();
  if (const auto hero = SceneController::CurrentHero(); hero && hero->characterWrap) {
    fought_ = hero->characterWrap->isAutoBattle();
  }
  SceneController::clearSceneAllRes();
  SceneController::cameBack = true;
  BattleProxy::ResetInBattle();  // its end may have been told while the line was down
  // A server that stays silent must not leave the player behind the busy indicator.
  Worker::StopTimer(rebuildTimer);
  rebuildTimer = Worker::DelayByTime([this] { RebuildFailed(); }, 30);
  Send(msg::C2SReconnection{.roleId = role->roleBaseInfo->roleid, .mapTemplateId = MapTemplateId, .line = Line});
}

void ReconnectProxy::OnReconnection(const msg::S2CReconnection& reply) {
  Worker::StopTimer(rebuildTimer);
  GameCDMgr::getInstance().removeCD(GameCDMgr::ReconnectCheck, true);
  if (reply.states != 1) return RebuildFailed();
  if (const auto net = NetMgr::Instance(); net->state() == LineState::Returning) net->To(LineState::Playing);
  ActivityIndicator::HideActivityIndicatorView();
  Renew().Raise();
  if (const auto scene = SceneController::curScenePo) {
    SoundUtil::clearAllPlaySound();
    SoundUtil::playBGM(scene->music);
  }
}

// The line goes on returning until the login is answered, and so does the count, or it might never end.
void ReconnectProxy::RebuildFailed() {
  GameCDMgr::getInstance().removeCD(GameCDMgr::ReconnectCheck);  // the line is up: the next loss has its own 45 seconds
  SceneController::ForgetTeleports();
  ActivityIndicator::HideActivityIndicatorView();
  SendReLogin(0);
}

void ReconnectProxy::SendReLogin(int type) {
  SendNotification(NotificationConstant::RESET_PROXYDATA_BY_RECONNECT);
  DebugUtil::log("发送断线重连登录消息 type:" + std::to_string(type), DebugUtil::INFO);
  const auto role = Facade::Proxy<RoleInfoProxy>();
  if (!role || role->roleBaseInfo->roleid == 0) {
    Tip(21800267);
    BackLogin(21900140);
    return;
  }
  UserProxy::RoleLogin(role->roleBaseInfo->roleid);
}

void ReconnectProxy::OnForceQuit(const msg::S2CForceQuit& order) {
  // The account may be in use elsewhere: taking the line up again would throw the other player out in turn.
  NetMgr::Instance()->Close();
  Str text = "";
  if (order.states == 1) text = KLocalization::GetLocalString(21200022);
  if (order.states == 2) text = KLocalization::GetLocalString(21200023);
  if (order.states == 3) text = "未成年人游戏防沉迷限制，强制退出游戏！";
  MessageBox::Show({.title = KLocalization::GetLocalString(21800256),
                    .msg = text,
                    .okAction = [this] { BackLogin(); },
                    .layerOption = CanvasLayerOption::Quit,
                    .hideCloseBtn = true});
  ActivityIndicator::HideActivityIndicatorView();
}

void ReconnectProxy::LeaveGame() {
  Worker::StopTimer(rebuildTimer);
  NetMgr::Instance()->ResetReconnect();
  SendNotification(NotificationConstant::CLEAR_ALL_TASKS);
  SoundUtil::clearAllPlaySound();
}

void ReconnectProxy::BackLogin(int reason) {
  LeaveGame();
  if (const auto user = Facade::Proxy<UserProxy>()) reason != 0 ? user->UserLogout(reason) : user->UserLogout();
  GameFsm::SendEvent(RefTo(this), GameFsm::BACK_LOGIN);
}

void ReconnectProxy::ChangeRole() {
  if (!NetworkProxy::Instance().connected()) return BackLogin();  // nobody hears which role leaves
  LeaveGame();
  if (const auto user = Facade::Proxy<UserProxy>()) user->RoleLogout();
}

}  // namespace G
