/*
 * Carries payment, sign-in state and sign-out of the publisher's channel between the game and the
 * Android host. Calls go out through JARUtility by function name; reports come back to
 * PMCallBackHandler by operation name. The user id and token kept from a sign-in are what
 * getAuthInfo later hands to the authentication service.
 */
#include "login/channels/PMSDK.h"

#include "config/helpers/StringUtil.h"
#include "config/records/RechargePo.h"
#include "engine/scene/Binder.h"
#include "util/Text.h"

namespace G {

void PMSDK::exit() {
  SDKInterface::exit();
  CallWithRole("exitGame");
}

void PMSDK::pay(int id, const std::string& orderId, const std::string& ext) {
  const auto product = Ordered(id, orderId);
  // Empty for a failed order or an unknown product; nothing reaches the host then.
  if (!product) return;
  const int price = text::Int(product->price);
  const auto [roleId, roleName, level, serverId, serverName] = RoleTexts();
  // The host gets these by position. The price goes as a number, the product id and role values as
  // texts.
  JARUtility::callAndroidFunc("pay", orderId, price, std::to_string(product->id), product->titleName().Text(), roleId,
                              roleName, level, serverId, serverName, ext);
}

void PMSDK::onTokenVerify(const std::string& param) {
  SDKInterface::onTokenVerify(param);
  const auto fields = StringUtil::SplitOften1(param);
  // A report such as "u7" without a token changes nothing here, though the base has already
  // counted the event. "u7|t9" stores both parts and marks the sign-in as done.
  if (fields.size() < 2) return;
  _userId = fields.at(0);
  _token = fields.at(1);
  _isSDKLoginSuccess = true;
}

void PMSDK::onLogout(const std::string&) {
  // Cleared before SignedOut, which leads back to the login screen, so that no old token is left
  // there.
  _userId.clear();
  _token.clear();
  SignedOut();
}

std::string PMSDK::getAuthInfo() {
  // The one user id fills both iuid and uid. With _channel "pelmo3" the key is "pelmo3_android"
  // and the code "pelmo3".
  return AuthInfoVo{.iuid = _userId,
                    .channelKey = channelKey(),
                    .deviceId = deviceInfo(),
                    .token = _token,
                    .uid = _userId,
                    .channel_code = _channel}
      .Write();
}

template <class T>
void PMCallBackHandler<T>::Fields(Binder& b) {
  b.Op("OnLoginSuccess", &PMCallBackHandler::SignedIn);
  b.Op("onLogoutSuccess", &PMCallBackHandler::SignedOut);
  // These change no state; they are only logged.
  for (const char* report : {"OnLoginFail", "onPaySuccess", "onPayCancel", "onPayFailed"}) {
    b.Op(report, &PMCallBackHandler::Log);
  }
}

// Fields is defined in this source file, so each callback class needs its instantiation here, or
// the linker won't find it.
template class PMCallBackHandler<PMSDKCallBackHandler>;
template class PMCallBackHandler<PMSDKIOSCallBackHandler>;

}  // namespace G
