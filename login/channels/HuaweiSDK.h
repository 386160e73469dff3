#pragma once

#include "login/channels/ChannelCallback.h"
#include "login/channels/SDKInterface.h"
#include "util/host/JARUtility.h"

namespace G {

// The channel that knows no logout, and whose purchases our recharge service confirms before they are consumed.
class HuaweiSDK : public SDKInterface {
 public:
  static constexpr char CHANNEL[] = "huawei";

  void login() override { JARUtility::callAndroidFunc("Login"); }
  void getHost() override { login(); }
  void logout() override { login(); }
  bool canLoginout() override { return false; }
  void exit() override;
  void createRole() override { ReportRole(); }
  void enterGame() override { ReportRole(); }
  void roleUpgrade() override { ReportRole(); }
  void getOrder(int id) override { RequestOrder(id); }
  void pay(int id, const std::string& orderId, const std::string& ext) override;
  void onTokenVerify(const std::string& param) override;  // "authorised|id|name|level|sign|time"
  void onLogout(const std::string&) override { _isSDKLoginSuccess = false; }
  std::string getAuthChannel() override { return CHANNEL; }
  std::string getAuthInfo() override;
  std::string channelKey() override { return "huawei_android"; }

 private:
  static void ReportRole();

  std::string playerId, playerName, playerLv, authSigh, ts;
};

// Of all that the host tells of a purchase, what its confirmation needs.
struct HuaweiPurchaseData {
  std::string productId, purchaseToken;

  void Fields(engine::JsonFields& f);
};

// What its host reports.
class HuaweiSDKCallBackHandler : public ChannelCallback<HuaweiSDKCallBackHandler> {
 protected:
  void Fields(Binder& b) override;

 private:
  void OnSavePlayerInfo(const std::string&) { Log("save player info ok"); }
  void onPaySuccess(const std::string& text);
  static void Confirmed(const std::string& text);
};

}  // namespace G
