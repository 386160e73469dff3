/*
 * Runs login and payment for a channel that offers two kinds of login. login() only opens the
 * choice; wxLogin or qqLogin notes the kind and calls the host, whose JSON report onLoginSuccess
 * turns into stored pay data, a request to the game server and a call of onTokenVerify. getOrder
 * later starts the host's payment and sends that stored data with the order. The payment's outcome
 * comes back as a separate report and goes on to the server as paid or failed.
 */
#include "login/channels/YSDK.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/RechargePo.h"
#include "engine/device/App.h"
#include "engine/device/Preferences.h"
#include "engine/scene/Binder.h"
#include "framework/Note.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/OwnNotes.h"
#include "login/channels/ReadReport.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/MessageBox.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

void YSDKPayData::Fields(engine::JsonFields& f) {
  f("type", type);
  f("openkey", openkey);
  f("pf", pf);
  f("pfkey", pfkey);
  f("isDebug", isDebug);
}

std::string YSDKPayData::Stored() {
  if (engine::Preferences::Has(kKey)) Store(engine::Preferences::Text(kKey));  // an earlier version kept it in clear
  return engine::SecureStore::Text(kKey);
}

void YSDKPayData::Store(const std::string& json) {
  // The protected copy is saved before the plain one is deleted: a stop in between leaves the data
  // in both places, not in neither, and the next Stored() repeats the move.
  engine::SecureStore::SetText(kKey, json);
  engine::SecureStore::Save();
  engine::Preferences::Delete(kKey);
  engine::Preferences::Save();
}

void YSDK::login() {
  NoteSender::SendNotification(NotificationConstant::HIDE_ENTER_GAME_UI);
  NoteSender::SendNotification(NotificationConstant::SHOW_YSDK_LOGIN_VIEW,
                               YsdkLogins{[this] { wxLogin(); }, [this] { qqLogin(); }});
}

void YSDK::wxLogin() {
  // Set before the host is called, because onLoginSuccess reads the kind back to choose the
  // openkey, and onTokenVerify saves it.
  _type = kWx;
  JARUtility::callAndroidFunc("wxLogin");
}

void YSDK::qqLogin() {
  _type = kQq;
  JARUtility::callAndroidFunc("qqLogin");
}

void YSDK::exit() { ConfirmExit(engine::App::Quit, CanvasLayerOption::Overlay); }

void YSDK::getOrder(int id) {
  constexpr float kCoinsForOne = 10;
  _rechargeId = id;
  const auto product = Find<RechargePo>(id);
  if (!product || !HttpRequestServerListProxy::SelectedServer()) return;
  // A price of 6 becomes 60 coins.
  const int coins = ToInt(text::Float(product->price) * kCoinsForOne);
  JARUtility::callAndroidFunc("pay", std::string("1"), std::to_string(coins));
  // Sent without waiting for the host, whose payment result arrives through onPaySuccess or
  // NotPaid.
  Order(id, YSDKPayData::Stored());
}

void YSDK::onTokenVerify(const std::string& param) {
  SDKInterface::onTokenVerify(param);
  const auto fields = StringUtil::SplitOften1(param);
  // onLoginSuccess joins a third part, the pay data, which is not read here; fewer than two parts
  // leave the stored login as it was.
  if (fields.size() < 2) return;
  _openId = fields.at(0);
  _accessToken = fields.at(1);
  // Tested before the flag is set, so a repeated login replaces the tokens without asking for the
  // server list again.
  if (!_isSDKLoginSuccess) NoteSender::SendNotification(NotificationConstant::REQUEST_SERVERLIST);
  _isSDKLoginSuccess = true;
  // Saved only once a login has succeeded; YSDKLoginMediator::autoLogin takes it at the next
  // opening of the choice, and onLogout leaves it in place.
  engine::Preferences::SetText(LOGIN_TYPE, _type);
  engine::Preferences::Save();
  NoteSender::SendNotification(NotificationConstant::HIDE_YSDK_LOGIN_VIEW);
}

void YSDK::onLogout(const std::string&) {
  _openId.clear();
  _accessToken.clear();
  _type = kNoKind;
  SignedOut();
}

std::string YSDK::getAuthInfo() {
  return AuthInfoVo{.iuid = _openId,
                    .channelKey = channelKey(),
                    .deviceId = deviceInfo(),
                    .token = _accessToken,
                    .type = _type,
                    .isDebug = "1"}
      .Write();
}

struct YSDKCallbackHandler::Login {
  std::string openId, pf, pfKey, payToken, accessToken;

  void Fields(engine::JsonFields& f) {
    f("openId", openId);
    f("pf", pf);
    f("pfKey", pfKey);
    f("payToken", payToken);
    f("accessToken", accessToken);
  }
};

void YSDKCallbackHandler::Fields(Binder& b) {
  b.Op("onLoginSuccess", &YSDKCallbackHandler::onLoginSuccess);
  b.Op("onLoginFailed", &YSDKCallbackHandler::onLoginFailed);
  b.Op("onLogoutSuccess", &YSDKCallbackHandler::SignedOut);
  b.Op("onLoginTokenInvalid", &YSDKCallbackHandler::SignedOut);
  b.Op("onPaySuccess", &YSDKCallbackHandler::onPaySuccess);
  for (const char* report : {"onPayCancel", "onPayFailed", "onPayStatemPayUnkown", "onPayStatemPayError"}) {
    b.Op(report, &YSDKCallbackHandler::NotPaid);
  }
}

void YSDKCallbackHandler::onLoginSuccess(const std::string& text) {
  const auto login = ReadReport<Login>(text);
  if (!login || login->openId.empty() || login->accessToken.empty()) return onLoginFailed("登录信息有误，请重试");
  const auto sdk = HvsdkGameHandler::Sdk;
  // Only type and isDebug are taken: the open id and access token in there are still those from
  // before this login.
  const auto chosen = engine::Json::Parse(sdk->getAuthInfo()).As<AuthInfoVo>();
  // For the kind kQq the openkey is the pay token, otherwise the access token.
  const YSDKPayData data{.type = chosen.type,
                         .openkey = chosen.type == YSDK::kQq ? login->payToken : login->accessToken,
                         .pf = login->pf,
                         .pfkey = login->pfKey,
                         .isDebug = chosen.isDebug};
  const std::string json = engine::Json::From(data).Write();
  YSDKPayData::Store(json);
  Request(ProtocolIn::CMD_YSDKORDER_EXT, json);
  sdk->onTokenVerify(text::Join({login->openId, login->accessToken, json}, "|"));
}

// The choice of the kind stays open beneath the box.
void YSDKCallbackHandler::onLoginFailed(const std::string& text) {
  MessageBox::Show({.title = "登录失败", .msg = text});
}

void YSDKCallbackHandler::onPaySuccess(const std::string&) { Request(ProtocolIn::CMD_YSDKORDER_PAY); }
void YSDKCallbackHandler::NotPaid(const std::string&) { Request(ProtocolIn::CMD_YSDKORDER_FAIL); }

}  // namespace G
