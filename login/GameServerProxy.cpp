/*
 * Keeps the sign-in data, connects to the selected server and, once connected, sends the sign-in
 * that fits. OnLogin has to come before the other steps, because the callback of the connection
 * reads the fields that it stores.
 */
#include "login/GameServerProxy.h"

#include "framework/Facade.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "net/NetMgr.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"

namespace G {

void GameServerProxy::OnLogin(const std::string& iuid, const std::string& token, const std::string& password,
                              const std::string& deviceId, const std::string& channelKey, int channleCode, int age) {
  _iuid = iuid;
  _token = token;
  _password = password;
  _deviceId = deviceId;
  _channelKey = channelKey;
  _channleCode = channleCode;
  _age = age;
  Connect();
}

void GameServerProxy::Connect() {
  const auto server = HttpRequestServerListProxy::SelectedServer();
  // No server is selected, or the list no longer has it. The indicator was put up by the caller,
  // so it has to be taken down here.
  if (!server) {
    Tip(21800993);
    ActivityIndicator::HideActivityIndicatorView();
    return;
  }
  ConnectSocket(server->strURL, server->nServerPort);
}

void GameServerProxy::ConnectSocket(const std::string& ip, int port) {
  NetMgr::Instance()->Connect(ip, port, [this](bool connected) { OnConnectCallback(connected); });
}

void GameServerProxy::OnConnectCallback(bool isSccuessed) {
  if (!isSccuessed) {
    MessageBox::Show({.title = "Connect Error", .msg = "Connect Failed"});
    ActivityIndicator::HideActivityIndicatorView();
    return;
  }
  const auto user = Facade::Proxy<UserProxy>();
  // Checked before the channel, so a super login wins even where an SDK is present; it needs the
  // uid alone. The account form's way is left for builds without an SDK.
  if (user && user->isSuperLogin) {
    UserProxy::UserSuperLogin(_iuid);
  } else if (HvsdkGameHandler::Sdk) {
    DebugUtil::log("----------连接游戏服务器回调，开始Token回调: ", DebugUtil::INFO);
    UserProxy::UserSDKLogin(_iuid, _token, _password, _deviceId, _channelKey, _channleCode, _age);
  } else {
    UserProxy::UserLogin(_iuid, _token, _password, _channleCode);
  }
}

}  // namespace G
