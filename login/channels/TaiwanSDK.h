#pragma once

#include "login/channels/ChannelCallback.h"
#include "login/channels/SDKInterface.h"
#include "util/host/JARUtility.h"

namespace G {

// The channel of the regional publisher, which floats a view of its own over the game.
class TaiwanSDK : public SDKInterface {
 public:
  static constexpr char CHANNEL[] = "fenwick";

  void login() override { JARUtility::callAndroidFunc("login", std::string("1")); }
  void getHost() override { JARUtility::callAndroidFunc("login", std::string("0")); }
  void logout() override { JARUtility::callAndroidFunc("logout"); }
  void exit() override;
  void enterGame() override;
  void getOrder(int id) override;
  void pay(int id, const std::string& orderId, const std::string& ext) override;
  void onTokenVerify(const std::string& param) override;  // the token
  void onLogout(const std::string& param) override;
  void onSwitchAccount(const std::string& param) override { onLogout(param); }  // the other one signs in from there
  std::string getAuthChannel() override { return CHANNEL; }
  std::string getAuthInfo() override;
  std::string channelKey() override { return "fenwick_android"; }
  bool showSelectLoginView() override { return true; }

 private:
  // The role follows the leading texts. Nothing is called without a server.
  static void CallWithServerAndRole(std::string_view funName, const auto&... leading);

  std::string token;
};

// What its host reports.
class TaiwanSDKCallback : public ChannelCallback<TaiwanSDKCallback> {
 protected:
  void Fields(Binder& b) override;

 private:
  void onLoginFailed(const std::string& text);
};

}  // namespace G
