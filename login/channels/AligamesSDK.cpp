/*
 * Serves a channel whose login yields a single token. The host's reports arrive through the names
 * bound in Fields; a login stores the token, getAuthInfo puts it into the text for authentication,
 * and a logout drops it.
 */
#include "login/channels/AligamesSDK.h"

#include "config/records/RechargePo.h"
#include "engine/scene/Binder.h"
#include "framework/Facade.h"
#include "login/GameServerProxy.h"
#include "util/BuildingConfig.h"

namespace G {

void AligamesSDK::pay(int id, const std::string& orderId, const std::string& ext) {
  const auto product = Ordered(id, orderId);
  // Without a product for this order the host isn't asked to pay.
  if (!product) return;
  JARUtility::callAndroidFunc("pay", product->titleName().Text(), product->des().Text(),
                              std::string(product->price.Text()), BuildingConfig::paySignature, orderId,
                              Facade::Proxy<GameServerProxy>()->getIuid(), ext);
}

void AligamesSDK::onTokenVerify(const std::string& param) {
  SDKInterface::onTokenVerify(param);
  // "abc|x" gives "abc". Without a bar, find returns npos and the whole text is the token.
  token = param.substr(0, param.find('|'));
  // A report such as "|x" leaves an empty token and so doesn't count as a login.
  _isSDKLoginSuccess = !token.empty();
}

void AligamesSDK::onLogout(const std::string&) {
  // Cleared before SignedOut, so nothing that this starts can pick up the old token.
  token.clear();
  SignedOut();
}

std::string AligamesSDK::getAuthInfo() {
  return AuthInfoVo{.channelKey = channelKey(),
                    .deviceId = deviceInfo(),
                    .token = token,
                    .channel_code = std::to_string(channleCode())}
      .Write();
}

void AligamesSDKCallbackHandler::Fields(Binder& b) {
  b.Op("onLoginSuccess", &AligamesSDKCallbackHandler::SignedIn);
  b.Op("onLogoutSuccess", &AligamesSDKCallbackHandler::SignedOut);
  for (const char* report : {"onInitSuccess", "onInitFailed", "onLoginFailed", "onLogoutFailed", "onExitSuccess"}) {
    b.Op(report, &AligamesSDKCallbackHandler::Log);
  }
}

}  // namespace G
