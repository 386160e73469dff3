/*
 * Answers the server's messages about accounts and roles. Handlers read their fields in wire
 * order, then change the state of the line, the proxies' data and the screens, mostly by notes. A
 * sign-in ends in Accept or Refuse; Accept brings the line to SignedIn, and from there CreateRole
 * or RoleLogin brings it to Playing. RoleLogout and a failed RoleLogin lead back to SignedIn and
 * the choice of roles, while graver results go back to the login itself.
 */
#include "login/UserMessage.h"

#include "boot/GameFsm.h"
#include "config/KLocalization.h"
#include "config/helpers/GameApp.h"
#include "features/circle/CircleProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "login/LoginNotes.h"
#include "login/LoginQueueMediator.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/YSDK.h"
#include "net/LineState.h"
#include "net/NetMgr.h"
#include "net/ReconnectProxy.h"
#include "net/Request.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "util/DateTime.h"
#include "util/DebugUtil.h"
#include "util/host/TalkingDataUtil.h"
#include "world/scene/SceneController.h"

namespace Message {

using G::ActivityIndicator;
using G::ByteArray;
using G::DebugUtil;
using G::Facade;
using G::HvsdkGameHandler;
using G::KLocalization;
using G::NetMgr;
using G::NoteSender;
using G::RoleBriefVO;
using G::RoleInfoProxy;
using G::TalkingDataUtil;
using G::Tip;
using G::UserPersistentData;
using G::UserPersistentDataVO;
using G::UserProxy;
namespace NotificationConstant = G::NotificationConstant;

// Shared by the sign-in and the logout of a role, which both send the list in the same form.
std::vector<Ptr<RoleBriefVO>> UserMessage::ReadRoles(ByteArray& command) {
  const auto roles = G::ReadList<std::int16_t, Ptr<RoleBriefVO>>(command, [](ByteArray& entry) {
    const auto role = New<RoleBriefVO>();
    role->roleId = entry.ReadLong();
    role->storedName = entry.ReadString();
    // The order is that of the message: fourteen numbers after the id and the name. A field put
    // in, left out or moved here shifts all that follow, including the next roles.
    for (int* field : {&role->clan, &role->roleLv, &role->roleGendar, &role->BodyID, &role->HorseID, &role->HorseSkinID,
                       &role->WingID, &role->WeaponID, &role->DressBodyID, &role->DressHorseID, &role->DressHorseSkinID,
                       &role->DressWingID, &role->DressWeaponID, &role->DressFaceID}) {
      *field = entry.ReadInt();
    }
    return role;
  });
  // A null list becomes an empty one, so callers needn't tell the two apart.
  return roles ? *roles : std::vector<Ptr<RoleBriefVO>>();
}

void UserMessage::BackToLogin(int reason) {
  if (const auto user = Facade::Proxy<UserProxy>()) user->UserLogout(reason);
}

// Takes no arguments so that it can stand as okAction in the table of refusals.
void UserMessage::UserShowLogin() {
  if (const auto user = Facade::Proxy<UserProxy>()) user->UserShowLogin(true);
}

void UserMessage::CreateAndCheckUserAccount(ByteArray& command) {
  const int result = command.ReadByte();
  const int userId = command.ReadInt();
  // The value isn't used, but it has to be read to get to the roles behind it; the same holds for
  // the two strings dropped below.
  command.ReadLong();
  auto roles = ReadRoles(command);
  const std::string token = command.ReadString();
  command.ReadString();
  command.ReadString();
  const std::string circleUrl = command.ReadString();
  // A server may refuse at any time, as when the account signs in elsewhere, but accepts only whom it was asked for.
  const bool asked = std::exchange(UserProxy::signsIn, false);
  // The flag has been cleared by now, so a second answer to the same request counts as not asked
  // for.
  if (result != 1) return Refuse(result, asked);
  if (!asked) return;
  // Set before Accept, whose notes open screens that may already want it.
  G::CircleProxy::circleUrl = circleUrl;
  Accept(userId, std::move(roles));
  if (!HvsdkGameHandler::Sdk) return;
  // The token is a static member, set here without an object and written out by the save that
  // follows. Logins without an Sdk never get this far and keep no token.
  UserPersistentDataVO::token = token;
  UserPersistentData::Save(UserPersistentData::Get());
}

void UserMessage::LoginQueue(ByteArray& command) {
  const int position = command.ReadVarint32();
  // The queue's window takes the place of the waiting indicator.
  ActivityIndicator::HideActivityIndicatorView();
  NetMgr::Instance()->isHeartBeatRoleLogin = false;
  NoteSender::SendNotification(NotificationConstant::SHOW_LOGIN_QUEUE, position);
}

void UserMessage::Accept(int userId, std::vector<Ptr<RoleBriefVO>> roles) {
  TalkingDataUtil::AddBuriedEventID(14);
  const auto net = NetMgr::Instance();
  const auto account = New<G::UserPo>();
  account->id = userId;
  account->listRoleBriefVo = std::move(roles);
  // Stored before the note goes out, so that its listeners find the same account in the proxy.
  if (const auto user = Facade::Proxy<UserProxy>()) user->userPo = account;
  NoteSender::SendNotification(NotificationConstant::USER_CREATE_OR_VERIFY_SUCCESS, account);
  // On a reconnect the player is already past the login, so the screens stay as they are and only
  // the line and the account are renewed.
  if (!net->isReconnect()) {
    NoteSender::SendNotification(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI);
    ActivityIndicator::HideActivityIndicatorView();
  }
  // Comes last, after the listeners have seen the account.
  net->To(G::LineState::SignedIn);
}

// Looks the result up in a table that gives the text, whether to go back to the login, and what OK
// does. Result 3 leaves for the login and shows 21800257 there; result 4 shows 21800258 where the
// player is; an unlisted 99 shows 21800267, also without leaving.
void UserMessage::Refuse(int result, bool asked) {
  // A textId of 0 stands for the fixed English sentence used below, and a null okAction leaves the
  // box without an action.
  struct Refusal {
    int result, textId;
    bool backToLogin;
    void (*okAction)() = nullptr;
  };
  static constexpr Refusal refusals[] = {
      {2, 0, false},
      {3, 21800257, true},
      {4, 21800258, false},
      {5, 21800259, true},
      {6, 21800260, true, &UserMessage::UserShowLogin},
      {101, 21800261, false},
      {102, 21800262, true},
  };
  const auto known = std::ranges::find(refusals, result, &Refusal::result);
  const Refusal refusal = known == std::end(refusals) ? Refusal{result, 21800267, false} : *known;
  // Copies the refusal, because UserLogout receives this function and may call it after the method
  // has returned.
  const auto tell = [refusal] {
    G::MessageBox::Show({.title = KLocalization::GetLocalString(21800256),
                         .msg = refusal.textId == 0 ? Str("Account or password is not correct!")
                                                    : KLocalization::GetLocalString(refusal.textId),
                         .okAction = refusal.okAction ? std::function<void()>(refusal.okAction) : nullptr});
  };
  if (refusal.backToLogin) {
    // The message is handed over instead of shown here, so that the logout decides when it
    // appears.
    if (const auto user = Facade::Proxy<UserProxy>()) user->UserLogout(tell);
  } else {
    // A refusal nobody asked for is told without touching the line or the queue.
    if (asked) {
      // The next attempt connects anew, which an open line would prevent.
      NetMgr::Instance()->Close();
      // Tells the queue's window that the wait is over, as there is no position any more.
      NoteSender::SendNotification(NotificationConstant::SHOW_LOGIN_QUEUE, G::LoginQueueMediator::kLeft);
    }
    tell();
  }
  ActivityIndicator::HideActivityIndicatorView();
}

// A created role goes straight into the game: the line becomes Playing without a RoleLogin in
// between, so the steps for a role's entry are done here as well.
void UserMessage::CreateRole(ByteArray& command) {
  ActivityIndicator::HideActivityIndicatorView();
  const int result = command.ReadByte();
  if (result == 1) {
    if (const auto user = Facade::Proxy<UserProxy>()) user->SetCreateRole(true);
    // Set before the notes and calls below, so that they run with the line already in its new
    // state.
    NetMgr::Instance()->To(G::LineState::Playing);
    NoteSender::SendNotification(NotificationConstant::USER_CREATE_CLEARSCENE);
    if (const auto settings = Facade::Proxy<G::SettingProxy>()) settings->bFirstEnter = true;
    const auto role = Facade::Proxy<RoleInfoProxy>();
    if (role) role->SaveSkillReleaseSettings();
    if (HvsdkGameHandler::Sdk) HvsdkGameHandler::Sdk->createRole();
    // The statistics need the role's id and name, so they are skipped without a RoleInfoProxy; the
    // event after them is counted in any case.
    if (role) {
      TalkingDataUtil::registerRole(std::to_string(role->roleBaseInfo->userId), role->roleBaseInfo->name(),
                                    UserPersistentData::GetOrNew()->strServerName);
    }
    TalkingDataUtil::AddBuriedEventID(16);
  } else {
    // Result 2 has a text of its own, and all other failures share one. The player stays on the
    // screen and can try again.
    Tip(result == 2 ? 22000013 : 21800264);
  }
  // Done on failure too, since any answer shows that the line works.
  NetMgr::Instance()->resetReconnectCount();
}

void UserMessage::DeleteRole(ByteArray& command) {
  const int result = command.ReadByte();
  const std::int64_t roleId = command.ReadLong();
  // The role leaves the screen only now, after the server's consent; on failure the list stays as
  // it was.
  if (result == 1) return NoteSender::SendNotification(NotificationConstant::SELECTROLEVIEW_DELETE, roleId);
  Tip(result == 2 ? 21800265 : 21800266);
}

void UserMessage::indulge(ByteArray&) {
  NetMgr::Instance()->Close();  // or the line would be taken up again, and the box be gone before it is read
  // Tells the player that the play limit for minors ends the game. The box has no close button, so
  // OK is the way on, and it leads back to the login.
  G::MessageBox::Show({.title = KLocalization::GetLocalString(21800256),
                       .msg = "未成年人游戏防沉迷限制，强制退出游戏！",
                       .okAction = [] { G::ReconnectProxy::Instance().BackLogin(); },
                       .layerOption = G::CanvasLayerOption::Quit,
                       .hideCloseBtn = true});
  ActivityIndicator::HideActivityIndicatorView();
}

// Brings back the role screens after a role was left or couldn't enter. The note switches the
// windows, and the event moves the game's state machine along with them.
void UserMessage::ChooseRole() {
  NoteSender::SendNotification(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI);
  ActivityIndicator::HideActivityIndicatorView();
  G::GameFsm::SendEvent({}, G::GameFsm::RELOGIN_EVENT);
}

// Ends the entry of a role in one of three ways: into the game on 1, back to the login on 4 or on
// any failure inside a scene, and back to the choice of roles on the other failures.
void UserMessage::RoleLogin(ByteArray& command) {
  const int result = command.ReadByte();
  DebugUtil::log("响应 登录成功 result:" + std::to_string(result), DebugUtil::INFO);
  // Pairs of result and text; 5 and 7 share one. A result that isn't listed, such as 6, takes
  // 21800267 as the reason for going back to the login.
  static constexpr std::pair<int, int> texts[] = {{2, 21800271}, {3, 21800269}, {4, 21800272}, {5, 21800273},
                                                  {7, 21800273}, {8, 21800268}, {9, 21800270}};
  const auto own = std::ranges::find(texts, result, &std::pair<int, int>::first);
  const int reason = own == std::end(texts) ? 21800267 : own->second;
  const auto net = NetMgr::Instance();
  net->resetReconnectCount();
  // The line is up, so from within a scene nothing else would end the player's wait.
  if (result == 4 || (result != 1 && G::SceneController::curScenePo)) return BackToLogin(reason);
  if (result != 1) {
    // An unlisted result gets no tip here and is only logged.
    if (own != std::end(texts)) Tip(reason);
    DebugUtil::log("--------登录错误 result:" + std::to_string(result), DebugUtil::ERROR);
    net->To(G::LineState::SignedIn);
    net->showReconnectTips();
    // The screens have given up their stage for the game that doesn't come.
    return ChooseRole();
  }
  net->To(G::LineState::Playing);
  const auto stored = UserPersistentData::GetOrNew();
  // Read in this branch alone, after the failures have returned.
  stored->newServerId = command.ReadVarint32();
  UserPersistentData::Save(stored);
  const auto role = Facade::Proxy<RoleInfoProxy>();
  if (role) role->SaveSkillReleaseSettings();
  if (HvsdkGameHandler::Sdk) HvsdkGameHandler::Sdk->enterGame();
  TalkingDataUtil::AddBuriedEventID(15);
  if (role) {
    TalkingDataUtil::loginRole(std::to_string(role->roleBaseInfo->userId), role->roleBaseInfo->name(),
                               stored->strServerName);
  }
  ActivityIndicator::HideActivityIndicatorView();
  // What an earlier scene loaded is cleared before the reconnect below is raised.
  if (G::SceneController::Instance()) G::SceneController::clearSceneAllRes();
  if (G::SceneController::curScenePo) G::ReconnectProxy::Renew().Raise();  // the role was in the game already
  const std::string payment = G::YSDKPayData::Stored();
  // Sent at the end, when the line is Playing; without a stored payment nothing goes out.
  if (!payment.empty()) G::Request(G::ProtocolIn::CMD_YSDKORDER_EXT, payment);
}

// Tells a player of a penalty with its reason and its end. Kinds 1 and 5 also put the player out,
// while kind 4 and unknown ones just show the text; an unknown kind leaves the reason blank.
void UserMessage::RoleLegal(ByteArray& command) {
  const int kind = command.ReadByte();
  // The end comes in seconds and is multiplied by 1000 below, hence 64 bits: 1700000000 would
  // become 1700000000000, far beyond an int.
  const std::int64_t end = command.ReadVarint32();
  const int reason = kind == 1 ? 22500783 : kind == 4 ? 22500784 : kind == 5 ? 22500785 : 0;
  const std::string text =
      G::Format(KLocalization::GetLocalString(21800274), reason ? KLocalization::GetLocalString(reason) : Str(""),
                G::GameApp::convertToDateTime(end * 1000).Text("yyyy-MM-dd HH:mm:ss"));
  if (kind != 1 && kind != 5) return G::MessageBox::Show({.title = "", .msg = text});
  // Closed before the box opens, so the game doesn't run on behind it. The box can't be dismissed
  // except by OK, which leads to the login.
  NetMgr::Instance()->Close();
  G::MessageBox::Show({.title = "",
                       .msg = text,
                       .okAction = [] { NoteSender::SendNotification(NotificationConstant::MAIN_SCENE_BACK_TO_LOGIN); },
                       .layerOption = G::CanvasLayerOption::Quit,
                       .hideCloseBtn = true});
  DebugUtil::log("---------被封号 关闭socket", DebugUtil::INFO);
}

// The role has left the game but the account is still signed in, so the line goes back one state
// instead of closing.
void UserMessage::RoleLogout(ByteArray& command) {
  NetMgr::Instance()->To(G::LineState::SignedIn);
  auto roles = ReadRoles(command);
  UserProxy::ForgetRole();  // again: until it left, the server went on telling of the old one
  if (const auto user = Facade::Proxy<UserProxy>(); user && user->userPo) {
    // Replaced before ChooseRole, so that the screens it opens show the new list.
    user->userPo->listRoleBriefVo = std::move(roles);
  }
  ChooseRole();
}

// Changes the name in both places that hold it: the role's data and the hero in the scene. A
// missing hero is merely logged, and the data keeps the new name.
void UserMessage::Rename(const std::string& name) {
  if (const auto role = Facade::Proxy<RoleInfoProxy>()) role->roleBaseInfo->storedName = name;
  if (!G::SceneController::RenameHero(name)) DebugUtil::log("角色改名:未找到角色：", DebugUtil::INFO);
}

void UserMessage::reName(ByteArray& command) {
  ActivityIndicator::HideActivityIndicatorView();
  // The name follows in the message on 1 only. Results 2 to 4 each have their tip, and any other
  // number does nothing beyond hiding the indicator.
  switch (command.ReadByte()) {
    case 1:
      Rename(command.ReadString());
      if (const auto role = Facade::Proxy<RoleInfoProxy>()) {
        // Sent after Rename, so that listeners read the new name from the data passed along.
        NoteSender::SendNotification(NotificationConstant::ROLE_BASE_INFO_UPDATE, role->roleBaseInfo);
      }
      return NoteSender::SendNotification(NotificationConstant::CHANGENAME_HIDE);
    case 2:
      return Tip(22000013);
    case 3:
      return Tip(21800264);
    case 4:
      return Tip(19911307);
  }
}

// The rename by way of an item. It shares Rename with reName, but sends no ROLE_BASE_INFO_UPDATE
// and gives all failures other than 2 the same tip.
void UserMessage::CMD_ROLE_ITEM_RENAME(ByteArray& command) {
  const int result = command.ReadByte();
  if (result != 1) return Tip(result == 2 ? 22000013 : 21800264);
  Rename(command.ReadString());
  NoteSender::SendNotification(NotificationConstant::CLOSE_CHANGENAME_VIEW);
}

void UserMessage::CMD_GIFTBAG_NUM(ByteArray& command) {
  const int count = command.ReadVarint32();
  // The count goes straight to the settings and isn't kept here; without a SettingProxy it is
  // dropped.
  if (const auto settings = Facade::Proxy<G::SettingProxy>()) settings->UpdataView(count);
}

}  // namespace Message
