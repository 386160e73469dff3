#pragma once

#include "login/channels/ChannelCallback.h"
#include "login/channels/SDKInterface.h"
#include "util/host/JARUtility.h"

namespace G {

// What the game server needs to charge the player in the channel's currency. Holds a token.
struct YSDKPayData {
  std::string type, openkey, pf, pfkey, isDebug;

  void Fields(engine::JsonFields& f);

  // As JSON, in the protected store; empty when there is none.
  static std::string Stored();
  static void Store(const std::string& json);

 private:
  static constexpr char kKey[] = "yybdata";
};

// The channel with two kinds of login. The host takes the payment before the game server has made an order.
class YSDK : public SDKInterface {
 public:
  static constexpr char CHANNEL[] = "ysdk";
  static constexpr char LOGIN_TYPE[] = "YSDK_LOGIN_TYPE";  // the preference with the kind of the last login
  static constexpr char kWx[] = "1", kQq[] = "2";

  void login() override;
  void wxLogin();
  void qqLogin();
  void getHost() override { login(); }
  void logout() override { JARUtility::callAndroidFunc("logout"); }
  void exit() override;
  void getOrder(int id) override;
  static void Order(int id, const std::string& payData) { RequestOrder(id, "|" + payData); }
  void onTokenVerify(const std::string& param) override;  // "open id|access token"
  void onLogout(const std::string& param) override;
  std::string getAuthChannel() override { return CHANNEL; }
  std::string getAuthInfo() override;
  std::string channelKey() override { return "ysdk_android"; }
  bool showSelectLoginView() override { return true; }

 private:
  static constexpr char kNoKind[] = "0";

  std::string _openId, _accessToken, _type = kNoKind;
};

// What its host reports.
class YSDKCallbackHandler : public ChannelCallback<YSDKCallbackHandler> {
 public:
  static void getOrder(int id, const std::string& data) { YSDK::Order(id, data); }

 protected:
  void Fields(Binder& b) override;

 private:
  struct Login;

  void onLoginSuccess(const std::string& text);
  void onLoginFailed(const std::string& text);
  void onPaySuccess(const std::string&);
  void NotPaid(const std::string&);
};

}  // namespace G
