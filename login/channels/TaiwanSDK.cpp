/*
 * Signs the player in, orders and pays through the Android host, and passes the role's data on to
 * it. The host's reports come in through the operations that TaiwanSDKCallback binds by name; a
 * token that reaches onTokenVerify is kept and later written into getAuthInfo. Both entering the
 * game and paying go through CallWithServerAndRole, so each needs a selected server.
 */
#include "login/channels/TaiwanSDK.h"

#include "engine/device/App.h"
#include "engine/scene/Binder.h"
#include "framework/Note.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/OwnNotes.h"

namespace G {

void TaiwanSDK::CallWithServerAndRole(std::string_view funName, const auto&... leading) {
  const auto server = HttpRequestServerListProxy::SelectedServer();
  if (!server) return;
  const auto [roleId, roleName, level, serverId, serverName] = RoleTexts();
  JARUtility::callAndroidFunc(funName, leading..., std::to_string(server->nServerID), roleId, level,
                              std::string("角色名"), roleName);
}

void TaiwanSDK::enterGame() { CallWithServerAndRole("fenwickCreateFloatView"); }

void TaiwanSDK::exit() {
  SDKInterface::exit();
  ConfirmExit(engine::App::Quit, CanvasLayerOption::Quit);
}

void TaiwanSDK::getOrder(int id) {
  _rechargeId = id;
  RequestOrder(id);
}

void TaiwanSDK::pay(int id, const std::string& orderId, const std::string&) {
  // The order id leads, so the host gets it as the first argument, before server, role and level.
  if (Ordered(id, orderId)) CallWithServerAndRole("pay", orderId);
}

void TaiwanSDK::onTokenVerify(const std::string& param) {
  SDKInterface::onTokenVerify(param);
  // Also without a token: the list brings the enter button, which is the only way to try again.
  if (!_isSDKLoginSuccess) NoteSender::SendNotification(NotificationConstant::REQUEST_SERVERLIST);
  // An empty token leaves an earlier one and the login state untouched.
  if (param.empty()) return;
  token = param;
  _isSDKLoginSuccess = true;
}

void TaiwanSDK::onLogout(const std::string&) {
  token.clear();
  SignedOut();
}

std::string TaiwanSDK::getAuthInfo() {
  return AuthInfoVo{.channelKey = channelKey(), .deviceId = deviceInfo(), .token = token, .channel_code = CHANNEL}
      .Write();
}

void TaiwanSDKCallback::Fields(Binder& b) {
  b.Op("onLoginSuccess", &TaiwanSDKCallback::SignedIn);
  b.Op("onLoginFailed", &TaiwanSDKCallback::onLoginFailed);
  b.Op("onLogout", &TaiwanSDKCallback::SignedOut);
  b.Op("onSwitchAccountSuccess", &TaiwanSDKCallback::Switched);
}

void TaiwanSDKCallback::onLoginFailed(const std::string& text) {
  Log(text);
  // After a login that succeeded the list has already been requested by onTokenVerify, so a later
  // failure asks for nothing.
  if (HvsdkGameHandler::Sdk->isSDKLoginSuccess()) return;
  NoteSender::SendNotification(NotificationConstant::REQUEST_SERVERLIST);  // for the enter button
}

}  // namespace G
