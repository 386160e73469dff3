#include "net/NetMgr.h"

#include "config/define/MsgType.h"
#include "config/helpers/GameApp.h"
#include "engine/scene/Clock.h"
#include "features/quests/QuestNotes.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "login/LoginNotes.h"
#include "login/UserProxy.h"
#include "net/Asked.h"
#include "net/CommandManager.h"
#include "net/NetNotes.h"
#include "net/NetworkProxy.h"
#include "net/ReconnectProxy.h"
#include "net/Request.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/MessageBox.h"
#include "util/DebugUtil.h"
#include "util/Worker.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {

void NetMgr::Connect(const std::string& ip, int port, ConnectAction callback) {
  strGameServerIp = ip;
  nGameServerPort = port;
  ConnectCallback = std::move(callback);
  if (!NetworkProxy::Instance().connected()) connectTime = 0;
  Connect();
}

void NetMgr::Connect() {
  Worker::StopTimer(checkConnectTimer);
  checkConnectTimer = Worker::DelayByTime([this] { AttemptOver(); }, 10);
  closedOnPurpose = false;
  const std::string address = strGameServerIp + ":" + std::to_string(nGameServerPort);
  DebugUtil::log(address, DebugUtil::INFO);
  NetworkProxy::Instance().Connect(address);
}

void NetMgr::AttemptOver() {
  if (NetworkProxy::Instance().connected()) return;
  if (connectTime == 0 && !isReconnect && !closedOnPurpose) {
    Close();
    if (ConnectCallback) ConnectCallback(false);
    return;
  }
  NetworkProxy::Instance().Close();
  // A connection that is taken up again has its own patience; another one would wait for ever.
  if (!isReconnect) showReconnectTips();
}

void NetMgr::Close() {
  ReconnectProxy::Instance().StopWaiting();
  connectTime = 0;
  closedOnPurpose = true;
  isHeartBeatRoleLogin = false;
  Worker::StopTimer(checkConnectTimer);
  NetworkProxy::Instance().Close();
}

void NetMgr::SendRequest(const Ptr<ByteArray>& command) { NetworkProxy::Instance().Send(New<GamePacket>(command)); }

void NetMgr::receivedHandler(ByteArray& command) {
  lastReceiveDttm = Clock::RealTime();
  CommandManager::Deliver(command);
}

void NetMgr::connectedHandler(int result) {
  Worker::Excute([this, result] {
    Worker::StopTimer(checkConnectTimer);
    if (result == 0) {
      Connected();
    } else {
      showReconnectTips();
    }
  });
}

void NetMgr::Connected() {
  lastReceiveDttm = Clock::RealTime();
  connectTime = Clock::Time();
  AnyAsked::NoAnswer();  // what was asked since the loss has gone into the void
  if (!isReconnect && ConnectCallback) ConnectCallback(true);
  sendHeartBeatMsg();
  if (isReconnect) {
    isReconnect = false;
    ++reconnectCount;
    ReconnectProxy::Instance().RequestRebuildScene();
  }
}

// Only a role's heartbeats are answered. When nothing comes for half of the time between two pings, the line has died
// without a word.
void NetMgr::sendHeartBeatMsg() {
  constexpr int kSeconds = 5;
  Worker::StopTimer(heartBeatTimer);
  GameApp::pingCount = 0;
  heartBeatTimer = Worker::DelayByTime(
      [this] {
        if (!NetworkProxy::Instance().connected()) return;  // an attempt may be under way
        const float patience = NetworkProxy::Instance().pingInterval() / 2;
        const bool isDead = patience > 0 && static_cast<float>(GameApp::pingCount * kSeconds) >= patience;
        if (isDead) return NetworkProxy::Instance().Close();
        GameApp::pingCount += isHeartBeatRoleLogin;
        GameApp::m_HeatSendTime = Clock::RealTime();
        Request(isHeartBeatRoleLogin ? ProtocolIn::CMD_MAP_HEARTBEAT : ProtocolIn::CMD_MAP_HEARTBEAT_EX);
      },
      kSeconds, 0);
}

void NetMgr::update() {
  AnyAsked::Update();
  const float now = Clock::Time();
  if (now - checkNetTime <= 5 || connectTime <= 0 || now - connectTime <= 2) return;
  checkNetTime = now;
  if (!NetworkProxy::Instance().connected()) disconnectedHandler();
}

void NetMgr::disconnectedHandler() {
  // A login that has had no connection yet has none to take up again.
  if (connectTime == 0 && !isReconnect && !closedOnPurpose) return Worker::Excute([this] { AttemptOver(); });
  if (!closedOnPurpose) {
    // Reports that follow each other are those of one loss, unless the game has gone on in between.
    const float now = Clock::FixedTime();
    const bool wentOn = reconnectDelayTime > 0 && connectTime > reconnectDelayTime && reconnectCount == 0;
    if (now - reconnectDelayTime <= 15 && !wentOn) return;
    reconnectDelayTime = now;
  }
  Worker::Excute([this] { Lost(); });
}

void NetMgr::Lost() {
  lastReceiveDttm = 0;
  AnyAsked::NoAnswer();
  if (StoryMgr::isPlayingCG) MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::STORY_SKIP);
  DebugUtil::log("--------检查服务器连接状态 断开了！", DebugUtil::ERROR);
  const auto user = Facade::Proxy<UserProxy>();
  const bool leaves = closedOnPurpose || (user && user->GetBackLogin());
  if (user) user->SetBackLogin(false);
  if (leaves) return;
  if (reconnectCount > 3) {
    reconnectCount = 0;
    return NoteSender::SendNotification(NotificationConstant::MAIN_SCENE_BACK_TO_LOGIN);
  }
  isReconnect = true;
  ReconnectProxy::Instance().ReconnectCheckCD();
  Connect();
}

void NetMgr::showReconnectTips() {
  NoteSender::SendNotification(NotificationConstant::CLEAR_ALL_TASKS);
  if (!SceneController::curScenePo) {
    ActivityIndicator::HideActivityIndicatorView();
  } else if (reconnectCount <= 4) {
    OnClickConfirmReconnect();
    MessageBox::Hide();
  }
  NoteSender::SendNotification(NotificationConstant::DISCONNECT);
}

void NetMgr::OnClickConfirmReconnect() {
  ResetReconnect();
  DebugUtil::log("--------执行重连 当前重连次数：" + std::to_string(reconnectCount), DebugUtil::INFO);
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP,
                                               "网络正在重连 重连次数：" + std::to_string(reconnectCount));
  Connect();
}

void NetMgr::ResetReconnect() {
  isReconnect = false;
  reconnectCount = 0;
}

std::int64_t NetMgr::ConvertDateTimeToLong(const DateTime& time) {
  return (time - GameApp::convertToDateTime(0)) / 1000;
}

}  // namespace G
