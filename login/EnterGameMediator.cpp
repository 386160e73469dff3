/*
 * Takes the player from the chosen server into the game. A press on the enter button goes through
 * agreement, network and maintenance, then either hands over to the account form by
 * USER_ENTER_GAME or, where a channel SDK is present, posts the channel's sign-in data to the
 * authentication service. The uid and token of a good answer go to GameServerProxy, which opens
 * the connection. The window shows the server that notifications bring, while authentication asks
 * HttpRequestServerListProxy::SelectedServer, so the stored choice and the shown one have to be
 * the same server.
 */
#include "login/EnterGameMediator.h"

#include "engine/core/Json.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "framework/Facade.h"
#include "login/GameServerProxy.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/LoginNotes.h"
#include "login/LoginQueueMediator.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/SDKType.h"
#include "net/HttpUtility.h"
#include "net/LineState.h"
#include "net/NetMgr.h"
#include "net/NetworkProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/input/HotKey.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "util/host/TalkingDataUtil.h"

namespace G {

// Both the visibility of the agreement and the check on entering ask here, so a channel added to
// this line gets both at once. Without an SDK the code is 0.
bool EnterGameView::NeedsAgreement() {
  const int code = HvsdkGameHandler::Sdk ? HvsdkGameHandler::Sdk->channleCode() : 0;
  return code == SDKType::QUICK_CHANNLE_CODE_VIVO || code == SDKType::QUICK_CHANNLE_CODE_OPPO;
}

// The paths have to match the nodes of kTemplate. The server's name and the three state icons lie
// under BtnChangeServer, so they belong to the button that changes the server.
void EnterGameView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnEnterGame, "BtnGameLogin");
  b.Part(btnChangeServer, "BtnChangeServer");
  b.Part(loginQueuePanel, "LoginQueuePanel");
  b.Part(textNum, "LoginQueuePanel/NumText");
  b.Part(goAgreement, "Agreement");
  b.Part(toggleAgree, "Agreement/AgreeToggle");
  b.Part(btnUser, "Agreement/UserButton");
  b.Part(btnPrivacy, "Agreement/PrivacyButton");
  b.Part(goUserPanel, "UserPanel");
  b.Part(btnUserClose, "UserPanel/Title/CloseButton");
  b.Part(goPrivacyPanel, "PrivacyPanel");
  b.Part(btnPrivacyClose, "PrivacyPanel/Title/CloseButton");
  b.Part(txtServerName, "BtnChangeServer/TxtServer");
  b.Part(serverStateNormal, "BtnChangeServer/ServerStateNormal");
  b.Part(serverStateMaintain, "BtnChangeServer/ServerStateMaintain");
  b.Part(serverStateBusy, "BtnChangeServer/ServerStateBusy");
}

// The panels and the queue start hidden. The toggle is ticked only if the preference holds exactly
// 1, which enterGameOnClick writes; reading or closing the two texts does not change it.
void EnterGameView::Created() {
  BaseUIView::Created();
  loginQueuePanel->SetActive(false);
  goUserPanel->SetActive(false);
  goPrivacyPanel->SetActive(false);
  goAgreement->SetActive(NeedsAgreement());
  toggleAgree->SetOn(engine::Preferences::Int(USER_AGREE) == 1);
  Click(btnUser, [this] { goUserPanel->SetActive(true); });
  Click(btnPrivacy, [this] { goPrivacyPanel->SetActive(true); });
  Click(btnUserClose, [this] { goUserPanel->SetActive(false); });
  Click(btnPrivacyClose, [this] { goPrivacyPanel->SetActive(false); });
}

// Keeps the state in the view because enterGameOnClick looks at it later. A state other than these
// three leaves all three icons hidden.
void EnterGameView::ShowServer(const ServerInfoVO& server) {
  serverState = server.nStatus;
  txtServerName->SetText(server.strServerName);
  serverStateNormal->SetActive(serverState == ServerStateType::NORMAL);
  serverStateMaintain->SetActive(serverState == ServerStateType::MAINTAIN);
  serverStateBusy->SetActive(serverState == ServerStateType::BUSY);
}

EnterGameMediator::EnterGameMediator() : WindowMediator("ENTERGAME_MEDIATOR") {
  On(NotificationConstant::SHOW_ENTER_GAME_UI, &EnterGameMediator::ShowServer);
  On(NotificationConstant::HIDE_ENTER_GAME_UI, &EnterGameMediator::Hide);
  On(NotificationConstant::USER_CANCLE_LOGIN, &EnterGameMediator::Show);
  On(NotificationConstant::USER_CHANGE_SERVER, &EnterGameMediator::ShowServer);
  On(NotificationConstant::SELECTROLEVIEW_BACK, &EnterGameMediator::Show);
  // ShowQueue uses the view without a check, which is why this handler alone is registered with
  // When::Live.
  On(NotificationConstant::SHOW_LOGIN_QUEUE, &EnterGameMediator::ShowQueue, When::Live);
  On(NotificationConstant::MAIN_SCENE_BACK_TO_LOGIN, &EnterGameMediator::BackToLogin);
  On(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI, &EnterGameMediator::Hide);
}

// A notification without a server keeps the one shown before, so the window can come back after a
// cancelled step with the same choice.
void EnterGameMediator::ShowServer(const Ptr<ServerInfoVO>& server) {
  if (server) serverinfoVo = server;
  Show();
}

void EnterGameMediator::Show() {
  view.Open({.path = EnterGameView::kTemplate}, [this](EnterGameView& v, bool fresh) {
    // The click handlers and the hot key are attached to a fresh view only; the server is filled
    // in at every opening, since it may have changed while the window was closed.
    if (fresh) {
      Click(v.btnEnterGame, [this] { enterGameOnClick(); });
      HotKey::AddEnter(v.btnEnterGame);
      Click(v.btnChangeServer, [this] { changeServerOnClick(); });
    }
    if (serverinfoVo) v.ShowServer(*serverinfoVo);
  });
}

// kLeft takes the panel away; the text written after it is then out of sight. Position 12 shows
// the panel with 12 between two localized pieces.
void EnterGameMediator::ShowQueue(int position) {
  view->loginQueuePanel->SetActive(position != LoginQueueMediator::kLeft);
  view->textNum->SetText(LoginQueueMediator::PositionText(position));
}

void EnterGameMediator::BackToLogin() {
  const auto user = Facade::Proxy<UserProxy>();
  if (!user) return;
  const bool isLost = NetMgr::Instance()->state() == LineState::Lost;  // again and again
  isLost ? user->UserLogout(21900140) : user->UserLogout();
}

void EnterGameMediator::changeServerOnClick() {
  // Who waits in the queue of one server gives up the place.
  NetMgr::Instance()->Close();
  // Has to come before Hide, because ShowQueue reaches into the view that Hide closes.
  ShowQueue(LoginQueueMediator::kLeft);
  Hide();
  SendNotification(NotificationConstant::SELECT_NEW_SERVER);
}

void EnterGameMediator::enterGameOnClick() {
  if (EnterGameView::NeedsAgreement()) {
    const bool agreed = view->toggleAgree->IsOn();
    // Stored whether ticked or not, so taking the tick away is remembered too: 1 for agreed, 0 for
    // not.
    engine::Preferences::SetInt(EnterGameView::USER_AGREE, agreed);
    if (!agreed) return PopTips::ShowPopTips("请阅读用户协议并确认!");
  }
  NetMgr::Instance()->ResetReconnect();
  // Checked before the ways part, so neither the channel nor the account form starts without a
  // network.
  if (engine::Device::Current().network == engine::Device::Network::None) {
    return MessageBox::Show({.title = KLocalization::GetLocalString(21800280),
                             .msg = KLocalization::GetLocalString(21801477),
                             .hideCloseBtn = true});
  }
  if (view->serverState == ServerStateType::MAINTAIN) {
    // Testers of the operator play on servers in maintenance: it is the server that refuses.
    MessageBox::Show(
        {.title = KLocalization::GetLocalString(21800123), .msg = KLocalization::GetLocalString(22000012)});
  }
  // With a channel the window stays open, because its own panel shows the queue;
  // LoginQueueMediator opens nothing in that case.
  if (HvsdkGameHandler::Sdk) return EnterWithChannel();
  Hide();
  SendNotification(NotificationConstant::USER_ENTER_GAME);
}

void EnterGameMediator::EnterWithChannel() {
  TalkingDataUtil::AddBuriedEventID(10);
  if (HvsdkGameHandler::Sdk->isSDKLoginSuccess()) {
    Authenticate();
  } else {
    HvsdkGameHandler::Sdk->getHost();  // once it has signed in, the player presses again
  }
}

// The indicator put up here is taken down by either outcome of the request: at the start of
// Authenticated or in the failure callback. A new way out of the request has to do the same.
void EnterGameMediator::Authenticate() {
  const auto sdk = HvsdkGameHandler::Sdk;
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  TalkingDataUtil::AddBuriedEventID(11);
  const auto server = HttpRequestServerListProxy::SelectedServer();
  const std::string address = server ? server->authAddServerIp : "";
  if (address.empty()) {
    DebugUtil::log(KLocalization::GetLocalString(21800993), DebugUtil::ERROR);
    Tip(21800993);
  }
  DebugUtil::log(address + " channel:" + sdk->getAuthChannel(), DebugUtil::INFO);
  HttpUtility::Instance()->sendHttpPostRequest(
      address, {{"channel", sdk->getAuthChannel()}, {"info", sdk->getAuthInfo()}},
      [this](const std::string& reply) { Authenticated(reply); },
      [](const std::string&) {
        DebugUtil::log("----------认证服务器登录失败", DebugUtil::ERROR);
        ActivityIndicator::HideActivityIndicatorView();
      });
}

void EnterGameMediator::Authenticated(const std::string& reply) {
  ActivityIndicator::HideActivityIndicatorView();
  TalkingDataUtil::AddBuriedEventID(12);
  engine::Json document;
  const auto parse = [&] { document = engine::Json::Parse(reply, "authentication"); };
  if (!engine::Guard("authentication", parse)) return Tip(21800267);  // such as the page of a hotel's network
  // Gives an empty string for a missing or null key, the plain characters for a text, and the
  // written JSON for other kinds: a uid sent as the number 123 is read as "123", just like one
  // sent as a text.
  const auto read = [&](std::string_view key) {
    const auto* value = document.Find(key);
    if (!value || value->IsNull()) return std::string();
    return value->kind() == engine::Json::Kind::Text ? value->Text() : value->Write();
  };
  const auto sdk = HvsdkGameHandler::Sdk;
  if (const auto user = Facade::Proxy<UserProxy>()) {
    // Set before the success check, so a refusal replaces the previous answer as well, with empty
    // strings for keys that it lacks.
    user->userLoginVo = New<UserAuthVO>(read("uid"), read("success"), read("token"));
  }
  if (const auto* success = document.Find("success"); success && *success == engine::Json("true")) {
    TalkingDataUtil::AddBuriedEventID(13);
    // Another press would end the attempt to connect. Whoever waits in the queue is connected.
    if (!NetworkProxy::Instance().connected()) {
      ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
    }
    // The SDK gets the token first, because OnLogin starts to connect at once. The password stays
    // empty, as the token takes its place on this path.
    sdk->setExt(read("token"));
    if (const auto game = Facade::Proxy<GameServerProxy>()) {
      game->OnLogin(read("uid"), read("token"), "", sdk->deviceInfo(), sdk->channelKey(), sdk->channleCode(),
                    sdk->getAge());
    }
    return;
  }
  static constexpr std::pair<int, int> texts[] = {{1, 21800995}, {2, 21800996}, {3, 21800997}};
  // A missing reason is read as an empty text and falls back to 0, which the table does not have,
  // so no box appears. Reason 2 is found and shows text 21800996.
  const int reason = text::Int(read("reason"), 0);
  const auto refusal = std::ranges::find(texts, reason, &std::pair<int, int>::first);
  if (refusal == std::end(texts)) return;
  // Only reason 1 signs the player out of the channel, and only when the box is confirmed. The
  // callback holds its own copy of sdk, as it runs after this method has returned.
  MessageBox::Show({.title = KLocalization::GetLocalString(21800994),
                    .msg = KLocalization::GetLocalString(refusal->second),
                    .okAction = reason == 1 ? std::function<void()>([sdk] { sdk->logout(); }) : nullptr});
}

}  // namespace G
