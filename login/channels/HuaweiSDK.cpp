/*
 * Turns the host's login report into the fields that getAuthInfo sends on, tells the host about
 * the role, and carries a purchase to its end. pay hands the order to the host, onPaySuccess posts
 * the resulting purchase token to the recharge service, and Confirmed lets the host consume the
 * purchase once the service has accepted it.
 */
#include "login/channels/HuaweiSDK.h"

#include "config/helpers/StringUtil.h"
#include "config/records/RechargePo.h"
#include "engine/device/App.h"
#include "engine/scene/Binder.h"
#include "login/channels/ReadReport.h"
#include "net/HttpUtility.h"
#include "util/BuildingConfig.h"

namespace G {

void HuaweiSDK::exit() {
  SDKInterface::exit();
  ConfirmExit(engine::App::Quit, CanvasLayerOption::Quit);
}

void HuaweiSDK::ReportRole() {
  const auto [roleId, roleName, level, serverId, serverName] = RoleTexts();
  // The host takes these by position: level, role name, server name and an empty text.
  JARUtility::callAndroidFunc("SavePlayerInfo", level, roleName, serverName, std::string());
}

void HuaweiSDK::pay(int id, const std::string& orderId, const std::string&) {
  const auto product = Ordered(id, orderId);
  if (!product) return;
  JARUtility::callAndroidFunc("pay", std::string(product->price.Text()), product->titleName().Text(),
                              product->des().Text(), orderId);
}

void HuaweiSDK::onTokenVerify(const std::string& param) {
  SDKInterface::onTokenVerify(param);
  const auto fields = StringUtil::SplitOften1(param);
  // The last index read is 5, so six fields are needed. A shorter report leaves the earlier values
  // in place and doesn't mark the login as successful.
  if (fields.size() < 6) return;
  // "1|77|Hero|30|abc|99" gives id 77, name Hero, level 30, sign abc and time 99; the first field
  // isn't kept.
  playerId = fields.at(1);
  playerName = fields.at(2);
  playerLv = fields.at(3);
  authSigh = fields.at(4);
  ts = fields.at(5);
  _isSDKLoginSuccess = true;
}

std::string HuaweiSDK::getAuthInfo() {
  // One id from the login report fills iuid, uid and playerId alike.
  return AuthInfoVo{.iuid = playerId,
                    .accName = playerName,
                    .channelKey = channelKey(),
                    .deviceId = deviceInfo(),
                    .token = authSigh,
                    .uid = playerId,
                    .channel_code = CHANNEL,
                    .ts = ts,
                    .playerId = playerId,
                    .playerLevel = playerLv}
      .Write();
}

void HuaweiPurchaseData::Fields(engine::JsonFields& f) {
  f("productId", productId);
  f("purchaseToken", purchaseToken);
}

void HuaweiSDKCallBackHandler::Fields(Binder& b) {
  // The host calls by these texts, so their spelling and mixed capitals must match its own
  // exactly.
  b.Op("OnLoginSuccess", &HuaweiSDKCallBackHandler::SignedIn);
  b.Op("OnSavePlayerInfo", &HuaweiSDKCallBackHandler::OnSavePlayerInfo);
  b.Op("onPaySuccess", &HuaweiSDKCallBackHandler::onPaySuccess);
  for (const char* report : {"OnLoginFail", "onPayCancel", "onPayFailed"}) b.Op(report, &HuaweiSDKCallBackHandler::Log);
}

void HuaweiSDKCallBackHandler::onPaySuccess(const std::string& text) {
  const auto purchase = ReadReport<HuaweiPurchaseData>(text);
  // A report that can't be read ends here, and nothing is posted.
  if (!purchase) return;
  // The service knows the order by its product. A purchase that it doesn't confirm stays with the host.
  const auto& [productId, purchaseToken] = *purchase;
  HttpUtility::Instance()->sendHttpPostRequest(
      BuildingConfig::getRechargeURL(),
      {{"sOrderId", productId}, {"purchaseToken", purchaseToken}, {"productId", productId}}, Confirmed,
      [](const std::string&) {});
}

void HuaweiSDKCallBackHandler::Confirmed(const std::string& text) {
  using engine::Json;
  const auto reply = ReadReport<Json>(text);
  // The kind is checked before the lookups, and the token's kind before its text is taken, so a
  // reply of another shape is ignored.
  if (!reply || reply->kind() != Json::Kind::Object) return;
  const Json *result = reply->Find("result"), *token = reply->Find("purchaseToken");
  if (!result || !token || token->kind() != Json::Kind::Text) return;
  // The service may send its result as the text "0" or the number 0, and both confirm. With any
  // other result, such as 1, the purchase isn't consumed. The token used is the one in the reply.
  if (*result == Json("0") || *result == Json(0)) JARUtility::callAndroidFunc("consumeOwnedPurchase", token->Text());
}

}  // namespace G
