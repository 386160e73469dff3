#include "util/host/TalkingDataUtil.h"

#include "engine/device/Host.h"
#include "engine/device/Preferences.h"
#include "util/BuildingConfig.h"

namespace G {

template <class... Args>
void TalkingDataUtil::Report(std::string_view what, const Args&... args) {
  try {
    engine::Host::Call(std::string("analytics.").append(what), args...);
  } catch (const std::exception&) {
    // Builds without the service are complete; a line for every event would only hide the others.
  }
}

// The account is the device's until a role names it.
template <class... Args>
void TalkingDataUtil::ReportAccount(std::string_view what, const Args&... args) {
  if (!hasAccount) Report("account");
  hasAccount = true;
  Report(what, args...);
}

void TalkingDataUtil::OnStart() {
  Report("start", BuildingConfig::analyticsId, channelId);
  Report("account");
  hasAccount = true;
}

void TalkingDataUtil::OnEnd() { Report("end"); }

void TalkingDataUtil::registerRole(const std::string&, const std::string& roleName, const std::string& gameServer) {
  ReportAccount("accountType", "registered");
  ReportAccount("accountName", roleName);
  ReportAccount("gameServer", gameServer);
}

void TalkingDataUtil::syncAccount(int lv) {
  if (lv > 0) ReportAccount("level", lv);
}

void TalkingDataUtil::awardDiamond(double count, const std::string& source) { Report("reward", count, source); }
void TalkingDataUtil::costDiamond(const std::string& name, int count, double singlePrice) {
  Report("purchase", name, count, singlePrice);
}
void TalkingDataUtil::costItem(const std::string& item, int itemNumber) { Report("use", item, itemNumber); }
void TalkingDataUtil::dungeonStart(const std::string& name) { Report("missionBegin", name); }
void TalkingDataUtil::dungeonPass(const std::string& name) { Report("missionCompleted", name); }
void TalkingDataUtil::dungeonFail(const std::string& name, const std::string& failCause) {
  Report("missionFailed", name, failCause);
}

void TalkingDataUtil::iapRequest(const std::string& orderId, const std::string& iapId, double currencyAmount,
                                 const std::string& currencyType, double virtualCurrencyAmount,
                                 const std::string& paymentType) {
  orderID = orderId;
  Report("chargeRequest", orderId, iapId, currencyAmount, currencyType, virtualCurrencyAmount, paymentType);
}

void TalkingDataUtil::iapSuccess() { Report("chargeSuccess", orderID); }

void TalkingDataUtil::addBuried(int eventId, const std::string& key, const std::string& value) {
  const bool onceOnly = eventId == 301 || eventId == 302;
  if (onceOnly && !SetTalkingDataGAOnEventStatus("TalkingData_OnEvent_" + std::to_string(eventId))) return;
  Report("event", std::to_string(eventId), key, value);
}

bool TalkingDataUtil::SetTalkingDataGAOnEventStatus(const std::string& key) {
  if (engine::Preferences::Int(key) == 1) return false;
  engine::Preferences::SetInt(key, 1);
  engine::Preferences::Save();
  return true;
}

void TalkingDataUtil::AddBuriedEventID(int eventId) {
  struct Step {
    int id;
    const char *key, *value;
  };
  static constexpr Step steps[] = {
      {1, "自定义事件1", "客户端启动游戏"},
      {2, "自定义事件2", "请求资源版本列表"},
      {3, "自定义事件3", "获取资源版本列表成功"},
      {4, "自定义事件4", "判断是否需要更新版本"},
      {5, "自定义事件5*/", "客户端开始加载资源（配置文件TXT等）"},
      {6, "自定义事件6", "客户端加载资源结束"},
      {7, "自定义事件7", "客户端打开SDK登录界面"},
      {9, "自定义事件9", "SDK登录成功，本地保存token"},
      {10, "自定义事件10", "客户端点击进入游戏按钮"},
      {11, "自定义事件11", "客户端把内部校验参数发给服务器"},
      {12, "自定义事件12", "客户端收到服务器校验结果"},
      {13, "自定义事件13", "客户端受到服务器校验结果成功"},
      {14, "自定义事件14", "客户端收到登录游戏结束"},
      {15, "自定义事件15", "客户端登录游戏成功，进入游戏"},
  };
  for (const Step& step : steps) {
    if (step.id == eventId) addBuried(step.id, step.key, step.value);
  }
}

}  // namespace G
