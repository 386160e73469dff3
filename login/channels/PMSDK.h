/*
 * Binds the bridge interface to the publisher's host: most calls pass straight to a named host
 * function, some with the five role texts added. Its callback template takes the final class as
 * parameter and hands it on to ChannelCallback, so that both callback classes share one list of
 * operations.
 */
#pragma once

#include "login/channels/ChannelCallback.h"
#include "login/channels/SDKInterface.h"
#include "util/host/JARUtility.h"

namespace G {

// The publisher's own channel.
class PMSDK : public SDKInterface {
 public:
  // Holds only until setAuthChannel; ChooseSdk replaces it for each key that makes this bridge.
  static constexpr char CHANNEL[] = "peLmo";

  void login() override { JARUtility::callAndroidFunc("login"); }
  // A retry is simply a new login call.
  void getHost() override { login(); }
  void logout() override { JARUtility::callAndroidFunc("logout"); }
  void roleUpgrade() override { CallWithRole("roleInfoChange"); }
  void enterGame() override { CallWithRole("enterGame"); }
  void exit() override;
  void getOrder(int id) override { RequestOrder(id); }
  void pay(int id, const std::string& orderId, const std::string& ext) override;
  void onTokenVerify(const std::string& param) override;  // "user id|token"
  void onLogout(const std::string& param) override;
  std::string getAuthChannel() override { return _channel; }
  std::string getAuthInfo() override;
  void setAuthChannel(const std::string& channel) override { _channel = channel; }
  std::string channelKey() override { return _channel + "_android"; }
  // Makes the start scene begin with Splash0 instead of Splash1.
  bool isPelmo() override { return true; }

 private:
  std::string _channel = CHANNEL;
  // Filled together by onTokenVerify and emptied together by onLogout.
  std::string _userId, _token;
};

class PMSDKIOS : public SDKInterface {};

// What the publisher's host reports.
template <class T>
class PMCallBackHandler : public ChannelCallback<T> {
 protected:
  void Fields(Binder& b) override;
};

class PMSDKCallBackHandler : public PMCallBackHandler<PMSDKCallBackHandler> {};
class PMSDKIOSCallBackHandler : public PMCallBackHandler<PMSDKIOSCallBackHandler> {};

}  // namespace G
