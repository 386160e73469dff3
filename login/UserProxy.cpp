/*
 * Sends the requests for sign-in and roles, and leads the player out of the game again. A logout
 * from the account goes through the channel where that can sign out, with a timer in case it stays
 * silent, and ends in the BackToLogin routine, which closes the line. A logout from a role keeps
 * the line and asks the server over it. Both ways empty the scene through LeaveScene, and the line
 * state Leaving marks the way to the login.
 */
#include "login/UserProxy.h"

#include "boot/BootNotes.h"
#include "boot/GameFsm.h"
#include "config/KLocalization.h"
#include "engine/Engine.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/YSDK.h"
#include "net/LineState.h"
#include "net/NetMgr.h"
#include "net/ReconnectProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "resource/bundles/SceneLoader.h"
#include "ui/UIManager.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/helpers/UIHelper.h"
#include "util/DebugUtil.h"
#include "util/TimerMgr.h"
#include "util/Worker.h"
#include "world/camera/CameraController.h"
#include "world/scene/SceneController.h"

namespace G {

UserProxy::UserProxy() : ModelProxy(NAME) {
  // These values are static, so they outlive the object and need their own hook; Reset doesn't
  // touch them.
  engine::AtReset([] {
    isSelectRole = signsIn = false;
    UserPersistentDataVO::token = {};
  });
}

void UserProxy::Reset() {
  userLoginVo = {};
  // Only the list is emptied: the account object and its id stay, so pointers to it remain valid.
  if (userPo) userPo->listRoleBriefVo.clear();
  isSuperLogin = _isCreateRole = false;
}

void UserProxy::UserShowLogin(bool isSdklogin) {
  DebugUtil::log("----------准备拉取服务器列表地址！", DebugUtil::WARNING);
  if (const auto sdk = HvsdkGameHandler::Sdk) {
    if (isSdklogin) sdk->login();
    // A channel with its own choice of logins gets the login view, and the server list isn't
    // requested here. login() runs once either way: above when isSdklogin is true, below when it
    // is false.
    if (sdk->showSelectLoginView()) {
      if (!isSdklogin) {
        // The remembered login type has to go before login().
        engine::Preferences::Delete(YSDK::LOGIN_TYPE);
        sdk->login();
      }
      SendNotification(NotificationConstant::SHOW_LOGIN_VIEW);
      return;
    }
  }
  SendNotification(NotificationConstant::REQUEST_SERVERLIST);
}

int UserProxy::GraphicsQuality() {
  const auto settings = Facade::Proxy<SettingProxy>();
  return settings ? settings->SettingModel->iQuality : 0;
}

void UserProxy::UserLogin(const std::string& iuid, const std::string& token, const std::string& password, int channel) {
  constexpr int kAge = 99;
  UserPersistentDataVO::token = token;
  // Loading the record first keeps the chosen server and the skill settings; only name and
  // password are replaced.
  const auto stored = UserPersistentData::GetOrNew();
  stored->strAccountName = iuid;
  stored->strAccountPassword = password;
  UserPersistentData::Save(stored);
  signsIn = true;
  Request(ProtocolIn::CMD_CREATE_USER, iuid, token, channel, engine::Device::Current().identifier, GraphicsQuality(),
          stored->nSelectedServerId, kAge);
}

void UserProxy::UserSDKLogin(const std::string& iuid, const std::string& token, const std::string& password,
                             const std::string& deviceId, const std::string& channelKey, int channleCode, int age) {
  UserPersistentDataVO::token = token;
  // The record is written back as it was read, which creates one on a new device. The iuid and
  // password given here go into the request only.
  const auto stored = UserPersistentData::GetOrNew();
  UserPersistentData::Save(stored);
  signsIn = true;
  Request(ProtocolIn::CMD_LOGIN_TOKEN, iuid, token, password, deviceId, channelKey, channleCode, GraphicsQuality(),
          stored->nSelectedServerId, age);
}

void UserProxy::UserSDKLogin(const std::string& channelid, const std::string& validateInfo, const std::string& isdebug,
                             const std::string& deviceId, const std::string& version, const std::string& sdkVersionCode,
                             const std::string& cmbiChannelId) {
  signsIn = true;
  Request(ProtocolIn::CMD_LOGIN_HAVISTO, channelid, validateInfo, isdebug, deviceId, version, sdkVersionCode,
          cmbiChannelId);
}

void UserProxy::UserSuperLogin(const std::string& iuid) {
  signsIn = true;
  Request(ProtocolIn::CMD_LOGIN_SUPPER, iuid);
}

void UserProxy::CreateRole(int userId, const std::string& roleName, std::uint8_t clan, std::uint8_t gender, int faceId,
                           const std::string& uid) {
  Request(ProtocolIn::CMD_CREATE_ROLE, userId, roleName, clan, gender, faceId, uid);
}

void UserProxy::DeleteRole(std::int64_t roleId) { Request(ProtocolIn::CMD_ROLE_REMOVE, roleId); }

void UserProxy::RoleLogin(std::int64_t roleId) {
  // The token comes from memory and the account name from the device's record; without a record
  // the name is empty.
  Request(ProtocolIn::CMD_LOGIN, roleId, UserPersistentDataVO::token.Text(),
          UserPersistentData::GetOrNew()->strAccountName);
}

void UserProxy::ChangeName(const std::string& roleName) {
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  Request(ProtocolIn::CMD_ROLE_RENAME, roleName);
}

bool UserProxy::GetBackLogin() { return NetMgr::Instance()->state() == LineState::Leaving; }

void UserProxy::SetBackLogin(bool value) {
  // The comparison protects a line in use: with false and a state other than Leaving nothing
  // happens, where an unchecked call would move the line to Closed.
  if (value != GetBackLogin()) NetMgr::Instance()->To(value ? LineState::Leaving : LineState::Closed);
}

void UserProxy::UserLogout(std::function<void()> tell) {
  // A second logout before the login screen appears replaces what the first one wanted told.
  _tell = std::move(tell);
  SetBackLogin(true);
  const auto sdk = HvsdkGameHandler::Sdk;
  // Without a sign-out to wait for, the way back starts at once.
  if (!sdk || !sdk->canLoginout()) {
    Worker::Instance()->StartRoutine(BackToLogin());
    return;
  }
  // A channel that fails or stays silent keeps nobody in a game that he has left, nor signed in.
  constexpr float kPatience = 5, kLatest = 60;
  // Stands in for the channel's answer after kPatience seconds. The mark is set after onLogout
  // because OnLogoutHandler clears it: set earlier, it would make a handler run by this very call
  // return as late.
  const auto signOut = [this, sdk] {
    sdk->onLogout("");
    awaitedUntil_ = Clock::RealTime() + kLatest;
  };
  // Mark and timer of an earlier logout must go first, or the answer to this one could be taken
  // for a late one.
  awaitedUntil_ = 0;
  Worker::StopTimer(channelTimer_);
  // Started before logout(), so that a channel that answers at once finds a timer to stop.
  channelTimer_ = Worker::DelayByTime(signOut, kPatience);
  sdk->logout();
}

void UserProxy::UserLogout(int reason) {
  UserLogout([reason] {
    MessageBox::Show({.title = KLocalization::GetLocalString(21800256), .msg = KLocalization::GetLocalString(reason)});
  });
}

void UserProxy::OnLogoutHandler() {
  // If the channel is silent from second 100, signOut acts at 105 and sets the mark to 165. An
  // answer at 120 is dropped and clears the mark; a first one at 170 counts as a new logout.
  if (Clock::RealTime() < std::exchange(awaitedUntil_, 0)) return;  // late: he may be in the game again
  Worker::StopTimer(channelTimer_);
  ReconnectProxy::Instance().LeaveGame();
  // A channel may sign out without UserLogout having been called, so Leaving is set here too; if
  // it already holds, this does nothing.
  SetBackLogin(true);
  Worker::Instance()->StartRoutine(BackToLogin());
}

// What both ways back have in common. Answers the load of the empty scene.
Ptr<engine::SceneRequest> UserProxy::LeaveScene(int textId) {
  if (SceneController::Instance()) SceneController::clearSceneAllRes();
  UIManager::CleanAllUI();
  CameraController::EnableCamera(false);
  const auto emptying = engine::World::LoadScene("Nothing");
  // Must follow CleanAllUI, which would otherwise clear the loading screen away with the rest.
  SendNotification(NotificationConstant::SHOW_LOADING_GAME_DATA, KLocalization::GetLocalString(textId).Text() + "|100");
  SceneController::ForgetScene();
  ForgetRole();
  UIHelper::reSet();
  return emptying;
}

void UserProxy::ForgetRole() {
  TimerMgr::Instance()->Clear();  // first: a reset may start new ones
  DataModelManager::ResetDataModel();
}

// Waits for a running scene load to end before LeaveScene starts its own.
Routine UserProxy::BackToLogin() {
  while (SceneLoader::isLoadingSene()) co_await NextFrame();
  DebugUtil::log("---------User登出游戏服操作", DebugUtil::INFO);
  // The load is only started here and awaited at the end, so the login and the closing of the line
  // don't wait for it.
  const auto emptying = LeaveScene(21800607);
  UserShowLogin(false);
  NetMgr::Instance()->Close();
  // Whoever sent the player back: a boot machine that took the game for running would never load the next scene.
  GameFsm::SendEvent(RefTo(this), GameFsm::BACK_LOGIN);
  // Emptied before the call, so it is told once, and a callback that logs out again can leave its
  // own.
  if (const auto tell = std::exchange(_tell, {})) tell();
  co_await emptying;
  // The empty scene can go only after its load has finished, hence the wait just before.
  engine::World::UnloadScene("Nothing");
}

void UserProxy::RoleLogout() {
  isSelectRole = true;
  LeaveScene(21800608);
  // Shown after LeaveScene, whose cleaning would remove it.
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  Worker::Instance()->StartRoutine(LogoutRole());
}

// Waits for at least one end of frame, then until the empty scene is loaded. The request goes
// last, so its answer can't arrive while the old scene is still being replaced.
Routine UserProxy::LogoutRole() {
  do {
    co_await EndOfFrame();
  } while (!engine::World::Loaded("Nothing"));
  engine::World::UnloadScene("Nothing");
  Request(ProtocolIn::CMD_ROLE_LOGOFF);
}

}  // namespace G
