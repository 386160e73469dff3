/*
 * Turns the game's calls into aggregator records and the aggregator's reports into sign-in state.
 * A report reaches QuickSDKCallbackHandler, goes from there to the bridge in
 * HvsdkGameHandler::Sdk, and TakeUser sets the user and the sign-in flag together. A failed start
 * is kept in failure_ until there is a window to tell it in.
 */
#include "login/channels/QuickSDKHandler.h"

#include "config/records/RechargePo.h"
#include "engine/scene/Binder.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "login/channels/ReadReport.h"
#include "ui/UIManager.h"
#include "ui/dialogs/MessageBox.h"
#include "util/Text.h"
#include "util/host/JARUtility.h"

namespace G {

// Built afresh for each call, so that level and balance are current. partyName isn't set and goes
// out empty.
QuickSDK::GameRoleInfo QuickSDKHandler::Role() {
  const auto [roleId, roleName, level, serverId, serverName] = RoleTexts();
  return {.serverName = serverName,
          .serverID = serverId,
          .gameRoleName = roleName,
          .gameRoleID = roleId,
          .gameRoleBalance = std::to_string(ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT)),
          .vipLevel = "1",
          .gameRoleLevel = level,
          .roleCreateTime = std::to_string(MyRole().createDttm)};
}

void QuickSDKHandler::getOrder(int id) {
  if (checkPay()) RequestOrder(id);
}

void QuickSDKHandler::pay(int id, const std::string& orderId, const std::string&) {
  // Tested again, since the order was requested in an earlier call and this one can be reached by
  // itself.
  if (!checkPay()) return;
  const auto product = Ordered(id, orderId);
  if (!product) return;
  QuickSDK::pay({.goodsID = std::string(product->androidID.Text()),
                 .goodsName = product->titleName().Text(),
                 .goodsDesc = product->des().Text(),
                 .cpOrderID = orderId,
                 .amount = text::Float(product->price),
                 .count = 1},
                Role());
}

void QuickSDKHandler::exit() {
  // With a dialog of the channel the game shows none of its own, or the player would be asked
  // twice. Otherwise the game's box asks first, and its OK makes the same call.
  if (QuickSDK::isChannelHasExitDialog()) return QuickSDK::exit();
  ConfirmExit(QuickSDK::exit, CanvasLayerOption::Quit);
}

// A start that failed is told instead of asking the aggregator. Telling it empties failure_, so a
// further login goes through to the aggregator.
void QuickSDKHandler::login() { failure_ ? TellFailure() : QuickSDK::login(); }

void QuickSDKHandler::onInitFailed(const std::string& param) {
  // Even an empty message counts as a failure, because the optional then holds a text.
  failure_ = param;
  if (UIManager::Instance()) TellFailure();  // the first scenes have no windows: then the sign-in tells it
}

void QuickSDKHandler::TellFailure() {
  // Both callers make sure that failure_ holds a value. The exchange takes it out, so it is told
  // once.
  MessageBox::Show(
      {.title = "sdk初始化失败回调处理", .msg = *std::exchange(failure_, {}), .okAction = restartApplication});
}

// Without a user nobody is signed in, and the enter button asks the channel again.
void QuickSDKHandler::TakeUser(const std::string& record) {
  // A malformed text gives an empty user, whose empty uid then clears the flag below.
  _userInfo = ReadReport<QuickSDK::UserInfo>(record).value_or(QuickSDK::UserInfo());
  _isSDKLoginSuccess = !_userInfo.uid.empty();
}

void QuickSDKHandler::onTokenVerify(const std::string& param) {
  constexpr int kRealName = QuickSDK::QUICK_SDK_FUNC_TYPE_REAL_NAME_REGISTER;
  SDKInterface::onTokenVerify(param);
  TakeUser(param);
  // Asked only after a valid sign-in, and only where the channel offers it.
  if (_isSDKLoginSuccess && QuickSDK::isFunctionSupported(kRealName)) QuickSDK::callFunction(kRealName);
}

void QuickSDKHandler::onLogout(const std::string&) {
  _userInfo = {};
  SignedOut();
}

void QuickSDKHandler::onSwitchAccount(const std::string& param) {
  // Takes the new user before going back, and unlike SignedOut keeps the sign-in flag, so the
  // login screen meets the new account as signed in.
  TakeUser(param);
  BackToLogin();
}

std::string QuickSDKHandler::getAuthInfo() {
  // iuid comes from the stored record, uid from asking the host now. Key and code are the same
  // number: channel type 17 gives "17" in both.
  return AuthInfoVo{.iuid = _userInfo.uid,
                    .accName = _userInfo.userName,
                    .channelKey = channelKey(),
                    .deviceId = deviceInfo(),
                    .token = _userInfo.token,
                    .uid = QuickSDK::userId(),
                    .channel_code = std::to_string(channleCode()),
                    .type = "1"}
      .Write();
}

void QuickSDKCallbackHandler::Fields(Binder& b) {
  b.Op("onInitFailed", &QuickSDKCallbackHandler::onInitFailed);
  b.Op("onLoginSuccess", &QuickSDKCallbackHandler::SignedIn);
  b.Op("onSwitchAccountSuccess", &QuickSDKCallbackHandler::Switched);
  b.Op("onLoginFailed", &QuickSDKCallbackHandler::onLoginFailed);
  b.Op("onLogoutSuccess", &QuickSDKCallbackHandler::SignedOut);
  b.Op("onExitSuccess", &QuickSDKCallbackHandler::onExitSuccess);
  b.Op("onSucceed", &QuickSDKCallbackHandler::onSucceed);
  // Logged only; neither payment results nor a good start change any state here.
  for (const char* report : {"onInitSuccess", "onPaySuccess", "onPayCancel", "onPayFailed", "onFailed"}) {
    b.Op(report, &QuickSDKCallbackHandler::Log);
  }
}

std::string QuickSDKCallbackHandler::MessageOf(const std::string& error) {
  const auto record = ReadReport<QuickSDK::ErrorMsg>(error);
  // Empty when the text is malformed; ReadReport has then logged the reason.
  return record ? record->errMsg : "";
}

void QuickSDKCallbackHandler::onInitFailed(const std::string& error) {
  // Needs Sdk to be set; ChooseSdk does that before it adds this component.
  HvsdkGameHandler::Sdk->onInitFailed(MessageOf(error));
}

void QuickSDKCallbackHandler::onLoginFailed(const std::string& error) { Log(MessageOf(error)); }

}  // namespace G
