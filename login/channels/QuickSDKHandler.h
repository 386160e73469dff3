/*
 * Joins the bridge and the receiver of its reports. Calls go from the bridge to QuickSDK, and the
 * answers come to the callback component, which passes them to the bridge through
 * HvsdkGameHandler::Sdk. The component must have registered its node before reports can find it.
 */
#pragma once

#include "login/channels/ChannelCallback.h"
#include "login/channels/QuickSDK.h"
#include "login/channels/SDKInterface.h"

namespace G {

// The aggregator, behind which many channels stand.
class QuickSDKHandler : public SDKInterface {
 public:
  static constexpr char CHANNEL[] = "quick";

  void login() override;
  void getHost() override { login(); }
  void logout() override { QuickSDK::logout(); }
  void createRole() override { QuickSDK::createRole(Role()); }
  void enterGame() override { QuickSDK::enterGame(Role()); }
  void roleUpgrade() override { QuickSDK::updateRole(Role()); }
  void getOrder(int id) override;
  void pay(int id, const std::string& orderId, const std::string& ext) override;
  void exit() override;
  void onInitFailed(const std::string& param) override;
  void onTokenVerify(const std::string& param) override;  // a user record
  void onLogout(const std::string& param) override;
  void onSwitchAccount(const std::string& param) override;
  // Comes after the channel has agreed to the exit, so this really closes the game.
  void onExit(const std::string&) override { QuickSDK::exitGame(); }
  // The same for all channels behind the aggregator; channleCode tells them apart.
  std::string getAuthChannel() override { return CHANNEL; }
  std::string getAuthInfo() override;
  std::string channelKey() override { return std::to_string(channleCode()); }
  // Asks the host on each call and keeps no copy.
  int channleCode() override { return QuickSDK::channelType(); }

 private:
  static QuickSDK::GameRoleInfo Role();
  void TakeUser(const std::string& record);

  void TellFailure();

  // An empty uid means that nobody is signed in; the flag of the base is derived from it.
  QuickSDK::UserInfo _userInfo;
  std::optional<std::string> failure_;  // of its start, until it is told
};

// What the aggregator reports.
class QuickSDKCallbackHandler : public ChannelCallback<QuickSDKCallbackHandler> {
 protected:
  void Fields(Binder& b) override;
  // Registers the node that carries this component, so a changed node name needs no change here.
  void Started() override { QuickSDK::setListener(Node().Name()); }

 private:
  void onInitFailed(const std::string& error);
  void onLoginFailed(const std::string& error);
  // The report's text isn't used; the report itself is the consent.
  void onExitSuccess(const std::string&) { HvsdkGameHandler::Sdk->onExit(""); }
  void onSucceed(const std::string& text) { HvsdkGameHandler::Sdk->onSucceed(text); }
  static std::string MessageOf(const std::string& error);
};

}  // namespace G
