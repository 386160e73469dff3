#include "net/NetMgr.h"

#include "config/define/MsgType.h"
#include "config/helpers/GameApp.h"
#include "engine/core/Output.h"
#include "engine/scene/Clock.h"
#include "features/quests/QuestNotes.h"
#include "framework/MessagerMgr.h"
#include "login/LoginNotes.h"
#include "net/Asked.h"
#include "net/CommandManager.h"
#include "net/LineState.h"
#include "net/NetNotes.h"
#include "net/NetworkProxy.h"
#include "net/ReconnectProxy.h"
#include "net/Request.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/MessageBox.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Worker.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {

void NetMgr::To(LineState next) {
  using enum LineState;
  constexpr auto after = [](auto... states) { return ((1 << static_cast<int>(states)) | ...); };
  constexpr int kAny = -1;
  struct Rule {
    LineState state;
    int after;
    void (NetMgr::*begin)();
  };
  static constexpr Rule rules[] = {
      {Closed, kAny, &NetMgr::HangUp},
      {Connecting, kAny, &NetMgr::Connect},
      {SigningIn, after(Connecting), &NetMgr::SignIn},
      {SignedIn, after(SigningIn, Playing, Returning), &NetMgr::Stand},
      {Playing, after(SignedIn, Returning), &NetMgr::Stand},
      {Lost, after(Connecting, SigningIn, SignedIn, Playing, Returning), &NetMgr::TakeUp},
      {Returning, after(Lost), &NetMgr::Return},
      {Leaving, kAny, &NetMgr::StopTrying},
  };
  if (next == state_) return;
  // Who leaves may still be told that he is in.
  if (state_ == Leaving && (next == SignedIn || next == Playing)) return;
  const std::string change = Format("line: {0}, then {1}", EnumName(state_), EnumName(next));
  const Rule& rule = *std::ranges::find(rules, next, &Rule::state);
  if ((rule.after & after(state_)) == 0) return engine::Output::Report("NetMgr", Fault(change + " may not follow"));
  DebugUtil::log(change, DebugUtil::INFO);
  state_ = next;
  (this->*rule.begin)();
}

bool NetMgr::isReconnect() const {
  return state_ == LineState::SignedIn || state_ == LineState::Playing || state_ == LineState::Lost;
}

void NetMgr::Connect(const std::string& ip, int port, ConnectAction callback) {
  strGameServerIp = ip;
  nGameServerPort = port;
  ConnectCallback = std::move(callback);
  if (!NetworkProxy::Instance().connected()) To(LineState::Connecting);
}

void NetMgr::Connect() {
  if (NetworkProxy::Instance().connected()) return;
  if (state_ != LineState::Connecting && state_ != LineState::Lost) return To(LineState::Connecting);
  Worker::StopTimer(checkConnectTimer);
  checkConnectTimer = Worker::DelayByTime([this] { AttemptOver(); }, 10);
  const std::string address = strGameServerIp + ":" + std::to_string(nGameServerPort);
  DebugUtil::log(address, DebugUtil::INFO);
  NetworkProxy::Instance().Connect(address);
}

// Its time is up, or it has failed.
void NetMgr::AttemptOver() {
  if (NetworkProxy::Instance().connected()) return;
  // A lost line has its own patience, and so has whoever signs in anew from within a scene.
  if (state_ == LineState::Lost) return NetworkProxy::Instance().Close();
  if (state_ != LineState::Connecting) return;
  if (SceneController::curScenePo) return To(LineState::Lost);
  Close();
  showReconnectTips();
  if (ConnectCallback) ConnectCallback(false);
}

void NetMgr::Close() { To(LineState::Closed); }

void NetMgr::HangUp() {
  StopTrying();
  isHeartBeatRoleLogin = false;
  NetworkProxy::Instance().Close();
}

void NetMgr::StopTrying() {
  ReconnectProxy::Instance().StopWaiting();
  Worker::StopTimer(checkConnectTimer);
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

// Whoever has left meanwhile asks for nothing.
void NetMgr::Connected() {
  if (state_ != LineState::Connecting && state_ != LineState::Lost) return;
  lastReceiveDttm = Clock::RealTime();
  connectTime = Clock::Time();
  AnyAsked::NoAnswer();  // what was asked since the loss has gone into the void
  To(state_ == LineState::Lost ? LineState::Returning : LineState::SigningIn);
}

void NetMgr::SignIn() {
  isHeartBeatRoleLogin = false;
  if (ConnectCallback) ConnectCallback(true);
  sendHeartBeatMsg();
}

void NetMgr::Return() {
  sendHeartBeatMsg();
  ++reconnectCount;
  ReconnectProxy::Instance().RequestRebuildScene();
}

void NetMgr::Stand() {
  isHeartBeatRoleLogin = state_ == LineState::Playing;
  resetReconnectCount();
}

// Only a role's heartbeats are answered. When nothing comes for half of the time between two pings, the line has died
// without a word.
void NetMgr::sendHeartBeatMsg() {
  Worker::StopTimer(heartBeatTimer);
  GameApp::pingCount = 0;
  heartBeatTimer = Worker::DelayByTime(
      [this] {
        if (!NetworkProxy::Instance().connected()) return;  // an attempt may be under way
        const float patience = NetworkProxy::Instance().pingInterval() / 2;
        const bool isDead = patience > 0 && static_cast<float>(GameApp::pingCount * kHeartbeat) >= patience;
        if (isDead) return NetworkProxy::Instance().Close();
        GameApp::pingCount += isHeartBeatRoleLogin;
        GameApp::m_HeatSendTime = Clock::RealTime();
        Request(isHeartBeatRoleLogin ? ProtocolIn::CMD_MAP_HEARTBEAT : ProtocolIn::CMD_MAP_HEARTBEAT_EX);
      },
      kHeartbeat, 0);
}

static bool IsLineKept(LineState state) { return state >= LineState::SigningIn && state <= LineState::Returning; }

void NetMgr::update() {
  AnyAsked::Update();
  const float now = Clock::Time();
  if (!IsLineKept(state_) || now - checkNetTime <= 5 || now - connectTime <= 2) return;
  checkNetTime = now;
  if (!NetworkProxy::Instance().connected()) disconnectedHandler();
}

void NetMgr::disconnectedHandler() {
  Worker::Excute([this] { Down(); });
}

void NetMgr::Down() {
  if (NetworkProxy::Instance().connected()) return;  // it came back in the same frame
  // A login that has had no connection yet has none to take up again.
  if (state_ == LineState::Connecting) return AttemptOver();
  const bool isKept = IsLineKept(state_);
  if (isKept) {
    // Reports that follow each other are those of one loss, unless the game has gone on in between.
    const bool wentOn = reconnectDelayTime > 0 && state_ != LineState::Lost && reconnectCount == 0;
    // One that is lost on its return is taken up at once. While it only takes lines and says nothing, the server may
    // still be starting: then each try comes later than the one before.
    const bool isSilent = GameCDMgr::getInstance().checkGameCD(GameCDMgr::ReconnectCheck);
    const int patience = state_ != LineState::Returning ? 15 : isSilent ? 5 * (reconnectCount - 1) : 0;
    if (Clock::FixedTime() - reconnectDelayTime < static_cast<float>(patience) && !wentOn) return;
  }
  lastReceiveDttm = 0;
  AnyAsked::NoAnswer();
  if (StoryMgr::isPlayingCG) MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::STORY_SKIP);
  DebugUtil::log("--------检查服务器连接状态 断开了！", DebugUtil::ERROR);
  if (state_ == LineState::Lost) return TakeUp();
  if (isKept) To(LineState::Lost);
}

void NetMgr::TakeUp() {
  reconnectDelayTime = Clock::FixedTime();
  if (reconnectCount > 3) {
    reconnectCount = 0;
    return NoteSender::SendNotification(NotificationConstant::MAIN_SCENE_BACK_TO_LOGIN);
  }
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
  reconnectCount = 0;
  if (state_ == LineState::Lost) Close();
}

std::int64_t NetMgr::ConvertDateTimeToLong(const DateTime& time) {
  return (time - GameApp::convertToDateTime(0)) / 1000;
}

}  // namespace G
