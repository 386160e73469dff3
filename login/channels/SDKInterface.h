#pragma once

#include "config/records/RechargePo.h"
#include "login/channels/ISDKInterface.h"
#include "ui/CanvasLayerOption.h"
#include "util/host/JARUtility.h"

namespace engine {
class JsonFields;
}

namespace G {

// What the authentication service gets of a channel's login.
struct AuthInfoVo {
  std::string iuid, pwd, accName, channelKey, deviceId, token, uid, channel_code, ts, playerId, playerLevel, type;
  std::string isDebug = "0";

  void Fields(engine::JsonFields& f);
  std::string Write() const;
};

// Base of all channels: the defaults, and the steps that they take alike.
class SDKInterface : public ISDKInterface {
 public:
  void init() override {}
  void login() override {}
  virtual void gameServerLogin() {}
  void createRole() override {}
  void enterGame() override {}
  void getHost() override {}
  void exit() override;
  void logout() override {}
  void roleUpgrade() override {}
  void getOrder(int) override {}
  void pay(int, const std::string&, const std::string&) override {}
  void onInitFailed(const std::string&) override {}
  void onTokenVerify(const std::string& param) override;
  void onLogout(const std::string&) override {}
  void onSwitchAccount(const std::string&) override {}
  void onExit(const std::string&) override {}
  void onSucceed(const std::string&) override {}
  bool isSDKLoginSuccess() override;
  std::string appVersionName() override;
  void setAuthChannel(const std::string&) override {}
  std::string channelKey() override { return ""; }
  int channleCode() override { return 0; }
  std::string deviceInfo() override;
  std::string getAuthChannel() override { return ""; }
  std::string getAuthInfo() override { return ""; }
  void setExt(const std::string& ext) override { _ext = ext; }
  std::string getExt() override { return _ext; }
  int getRechargeId() override { return _rechargeId; }
  int getAge() override { return _age; }
  bool isPelmo() override { return false; }
  bool canLoginout() override { return true; }
  bool showSelectLoginView() override { return false; }
  bool showReGm() override { return true; }
  void scanFile(const std::string& filePath) override { JARUtility::callAndroidFunc("scanFile", filePath); }

  static void restartApplication() { JARUtility::restartApplication(); }
  static bool checkPay();  // payment is open; else the player is told
  static void ConfirmExit(std::function<void()> close, CanvasLayerOption layer);

 protected:
  // Asks the game server for an order of one piece. The address may carry more for the channel.
  static void RequestOrder(int id, const std::string& withAddress = {});
  // The product to pay for; none when the order failed, which the player is told, or when there is no such product.
  static Row<RechargePo> Ordered(int id, const std::string& orderId);
  void SignedOut();  // and back to the login screen
  static void BackToLogin();

  // Id, name and level of the role, id and name of its server.
  static std::array<std::string, 5> RoleTexts();
  static void CallWithRole(std::string_view funName) {
    std::apply([&](const auto&... texts) { JARUtility::callAndroidFunc(funName, texts...); }, RoleTexts());
  }

  bool _isSDKLoginSuccess = false;
  std::string _ext;     // token of the authentication service
  int _rechargeId = 0;  // of the payment in progress
  int _age = 99;
};

}  // namespace G
