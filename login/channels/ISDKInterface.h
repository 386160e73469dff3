#pragma once

#include "util/Names.h"

namespace G {

// The login and payment service of a distribution channel. Callers first test that there is one.
class ISDKInterface {
 public:
  virtual ~ISDKInterface() = default;

  virtual void init() = 0;
  virtual void login() = 0;  // answered by onTokenVerify
  virtual void createRole() = 0;
  virtual void enterGame() = 0;
  virtual void getHost() = 0;  // tries the sign-in again
  virtual void exit() = 0;     // the device's back key
  virtual void logout() = 0;   // answered by onLogout
  virtual void roleUpgrade() = 0;
  virtual void getOrder(int id) = 0;
  virtual void pay(int id, const std::string& orderId, const std::string& ext) = 0;

  virtual void onInitFailed(const std::string& param) = 0;
  virtual void onTokenVerify(const std::string& param) = 0;
  virtual void onLogout(const std::string& param) = 0;
  virtual void onSwitchAccount(const std::string& param) = 0;
  virtual void onExit(const std::string& param) = 0;
  virtual void onSucceed(const std::string& param) = 0;

  virtual bool isSDKLoginSuccess() = 0;
  virtual std::string appVersionName() = 0;
  virtual void setAuthChannel(const std::string& channel) = 0;
  virtual std::string channelKey() = 0;
  virtual int channleCode() = 0;
  virtual std::string deviceInfo() = 0;
  virtual std::string getAuthChannel() = 0;
  virtual std::string getAuthInfo() = 0;  // JSON
  virtual void setExt(const std::string& ext) = 0;
  virtual std::string getExt() = 0;
  virtual int getRechargeId() = 0;
  virtual int getAge() = 0;
  virtual bool isPelmo() = 0;
  virtual bool canLoginout() = 0;
  virtual bool showSelectLoginView() = 0;  // the channel offers a choice of its own before there is a server list
  virtual bool showReGm() = 0;
  virtual void scanFile(const std::string& filePath) = 0;
};

}  // namespace G
