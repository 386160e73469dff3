/*
 * Holds the steps that the channel bridges share: the check and order before a payment, the exit
 * box, the way back to the login screen, and the role texts sent to the host. Subclasses call
 * these from their overrides. Proxies and stored data may be missing early on, so the helpers test
 * for them and do nothing or send defaults.
 */
#include "login/channels/SDKInterface.h"

#include "config/KLocalization.h"
#include "config/records/RechargePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/core/Json.h"
#include "engine/device/App.h"
#include "engine/device/Device.h"
#include "features/recharge/RechargeProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "ui/UIManager.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/input/HotKey.h"
#include "util/host/JARUtility.h"
#include "util/host/TalkingDataUtil.h"

namespace G {

void AuthInfoVo::Fields(engine::JsonFields& f) {
  f("iuid", iuid);
  f("pwd", pwd);
  f("accName", accName);
  f("channelKey", channelKey);
  f("deviceId", deviceId);
  f("token", token);
  f("uid", uid);
  f("channel_code", channel_code);
  f("ts", ts);
  f("playerId", playerId);
  f("playerLevel", playerLevel);
  f("type", type);
  f("isDebug", isDebug);
}

std::string AuthInfoVo::Write() const { return engine::Json::From(*this).Write(); }

// Only tells the rest of the game about the back key; a bridge adds its own exit call.
void SDKInterface::exit() { NoteSender::SendNotification(NotificationConstant::onKeyDown); }
// Overrides call this first, so the event is counted before the report is examined.
void SDKInterface::onTokenVerify(const std::string&) { TalkingDataUtil::AddBuriedEventID(9); }

bool SDKInterface::isSDKLoginSuccess() const {
  DebugUtil::log(std::string("----------sdk是否登录成功判断:") + (_isSDKLoginSuccess ? "True" : "False"),
                 DebugUtil::INFO);
  return _isSDKLoginSuccess;
}

std::string SDKInterface::appVersionName() const { return std::string(engine::App::Version()); }
std::string SDKInterface::deviceInfo() const { return engine::Device::Current().identifier; }
void SDKInterface::scanFile(const std::string& filePath) { JARUtility::callAndroidFunc("scanFile", filePath); }
void SDKInterface::restartApplication() { JARUtility::restartApplication(); }

bool SDKInterface::checkPay() {
  constexpr int kPaymentOpen = 548;
  // The parameter acts as a switch: 0 closes payment and shows the tip, any other value opens it.
  if (ParamInt(kPaymentOpen) != 0) return true;
  Tip(21200018);
  return false;
}

void SDKInterface::RequestOrder(int id, const std::string& withAddress) {
  const auto product = Find<RechargePo>(id);
  const auto server = HttpRequestServerListProxy::SelectedServer();
  // Without a known product or a selected server nothing is requested, and the player isn't told.
  if (product && server) {
    // withAddress is appended to the server's address as it stands, so it must bring its own
    // separators.
    RechargeProxy::Instance()->GetOrder(id, std::string(product->androidID.Text()), 1, server->strURL + withAddress);
  }
}

Row<RechargePo> SDKInterface::Ordered(int id, const std::string& orderId) {
  // The text "-1" marks a failed order. With any other text the product is looked up, and that may
  // still find none.
  if (orderId != "-1") return Find<RechargePo>(id);
  PopTips::ShowPopTips("获取订单失败！");
  return {};
}

void SDKInterface::ConfirmExit(std::function<void()> close, CanvasLayerOption layer) {
  MessageBox::Show({.title = "",
                    .msg = "是否确认退出游戏？",
                    .okAction = std::move(close),
                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                    .remainTime = 30,
                    .okTitle = "确定",
                    .cancleTitle = "取消",
                    .layerOption = layer});
  // A finger does that, no key that was meant for a talk.
  if (const auto box = UIManager::GetUI("MessageBoxView-OK_CANCLE_SPECIAL_0")) HotKey::Add(box->Find("BG/BtnOK"), {});
}

void SDKInterface::SignedOut() {
  // Cleared before the login screen returns, so that it doesn't find the old sign-in still valid.
  _isSDKLoginSuccess = false;
  BackToLogin();
}

void SDKInterface::BackToLogin() {
  // Without a UserProxy there is no login to go back to, and the call does nothing.
  if (const auto user = Facade::Proxy<UserProxy>()) user->OnLogoutHandler();
}

std::array<std::string, 5> SDKInterface::RoleTexts() {
  const auto roles = Facade::Proxy<RoleInfoProxy>();
  // Before the role proxy exists a fresh record stands in, so its default values go out and
  // nothing is dereferenced empty.
  const auto role = roles ? roles->roleBaseInfo : New<RoleBaseInfoVO>();
  const auto stored = UserPersistentData::Get();
  // The order is fixed: PMSDK::pay, QuickSDKHandler::Role and CallWithRole rely on it by position.
  return {std::to_string(role->roleid), role->name(), std::to_string(role->level),
          stored ? std::to_string(stored->nSelectedServerId) : "", stored ? stored->strServerName : ""};
}

void SDKInterface::CallWithRole(std::string_view funName) {
  // Spreads the array into five separate arguments after the function name, not one list.
  std::apply([&](const auto&... texts) { JARUtility::callAndroidFunc(funName, texts...); }, RoleTexts());
}

}  // namespace G
