#pragma once

#include "login/channels/ChannelCallback.h"
#include "login/channels/SDKInterface.h"
#include "util/host/JARUtility.h"

namespace G {

// The channel whose login is a token and nothing else: the authentication service names the account.
class AligamesSDK : public SDKInterface {
 public:
  static constexpr char CHANNEL[] = "aligames";

  void login() override { JARUtility::callAndroidFunc("login"); }
  void getHost() override { login(); }
  void logout() override { JARUtility::callAndroidFunc("logout"); }
  void exit() override { JARUtility::callAndroidFunc("requestExit"); }
  void getOrder(int id) override { RequestOrder(id); }
  void pay(int id, const std::string& orderId, const std::string& ext) override;
  void onTokenVerify(const std::string& param) override;  // the token, up to a bar
  void onLogout(const std::string& param) override;
  std::string getAuthChannel() override { return CHANNEL; }
  std::string getAuthInfo() override;
  std::string channelKey() override { return CHANNEL; }
  int channleCode() override { return 1; }
  bool showReGm() const override { return false; }

 private:
  std::string token;
};

// What its host reports.
class AligamesSDKCallbackHandler : public ChannelCallback<AligamesSDKCallbackHandler> {
 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
