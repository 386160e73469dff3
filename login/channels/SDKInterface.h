#pragma once

#include "ui/CanvasLayerOption.h"
#include "util/Names.h"

namespace engine {
class JsonFields;
}

namespace G {

struct RechargePo;

// What the authentication service gets of a channel's login.
struct AuthInfoVo {
  std::string iuid, pwd, accName, channelKey, deviceId, token, uid, channel_code, ts, playerId, playerLevel, type;
  std::string isDebug = "0";

  void Fields(engine::JsonFields& f);
  std::string Write() const;
};

// The login and payment service of a distribution channel: the defaults, and the steps that all take alike. Callers
// first test that there is one.
class SDKInterface {
 public:
  virtual ~SDKInterface() = default;

  virtual void init() {}
  virtual void login() {}  // answered by onTokenVerify
  virtual void gameServerLogin() {}
  virtual void createRole() {}
  virtual void enterGame() {}
  virtual void getHost() {}  // tries the sign-in again
  virtual void exit();       // the device's back key
  virtual void logout() {}   // answered by onLogout
  virtual void roleUpgrade() {}
  virtual void getOrder(int) {}
  virtual void pay(int, const std::string& /*orderId*/, const std::string& /*ext*/) {}

  virtual void onInitFailed(const std::string&) {}
  virtual void onTokenVerify(const std::string& param);
  virtual void onLogout(const std::string&) {}
  virtual void onSwitchAccount(const std::string&) {}
  virtual void onExit(const std::string&) {}
  virtual void onSucceed(const std::string&) {}

  virtual bool isSDKLoginSuccess() const;
  virtual std::string appVersionName() const;
  virtual void setAuthChannel(const std::string&) {}
  virtual std::string channelKey() { return ""; }
  virtual int channleCode() { return 0; }
  virtual std::string deviceInfo() const;
  virtual std::string getAuthChannel() { return ""; }
  virtual std::string getAuthInfo() { return ""; }  // JSON
  // The authentication service's token, for channels that send it with payments.
  virtual void setExt(const std::string& ext) { _ext = ext; }
  virtual std::string getExt() const { return _ext; }
  virtual int getRechargeId() const { return _rechargeId; }  // the product that is being paid for
  virtual int getAge() const { return _age; }
  virtual bool isPelmo() { return false; }
  virtual bool canLoginout() { return true; }
  virtual bool showSelectLoginView() { return false; }  // it offers a choice of its own before there is a server list
  virtual bool showReGm() const { return true; }
  virtual void scanFile(const std::string& filePath);  // the host looks into it

  static void restartApplication();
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
  static void CallWithRole(std::string_view funName);

  bool _isSDKLoginSuccess = false;
  std::string _ext;
  int _rechargeId = 0;
  int _age = 99;
};

}  // namespace G
