/*
 * A thin static layer over the host's "aggregator." functions. Commands return nothing, and their
 * outcome arrives later as a report at the node given to setListener; questions go through Ask and
 * return a value at once. Records are turned into JSON by Send just before the call.
 */
#pragma once

#include "engine/core/Json.h"
#include "util/host/JARUtility.h"

namespace G {

// The package of the aggregator, which comes with the host. Records travel as JSON texts, both ways.
class QuickSDK {
 public:
  static constexpr int QUICK_SDK_FUNC_TYPE_REAL_NAME_REGISTER = 105;

  struct UserInfo {
    std::string uid, userName, token;

    void Fields(engine::JsonFields& f);
  };
  struct ErrorMsg {
    std::string errMsg;

    // Defined here in full, as the record has a single key.
    void Fields(engine::JsonFields& f) { f("errMsg", errMsg); }
  };
  struct GameRoleInfo {
    std::string serverName, serverID, gameRoleName, gameRoleID, gameRoleBalance, vipLevel, gameRoleLevel, partyName,
        roleCreateTime;

    void Fields(engine::JsonFields& f);
  };
  struct OrderInfo {
    std::string goodsID, goodsName, goodsDesc, cpOrderID, extrasParams;
    // Only amount is filled by QuickSDKHandler::pay; price goes out as 0.
    float amount = 0, price = 0;
    int count = 0;

    void Fields(engine::JsonFields& f);
  };

  // It reports to the components of that node.
  static void setListener(const std::string& node) { JARUtility::callAndroidFunc("aggregator.setListener", node); }

  static void login() { JARUtility::callAndroidFunc("aggregator.login"); }
  static void logout() { JARUtility::callAndroidFunc("aggregator.logout"); }
  static std::string userId() { return JARUtility::Ask("aggregator.userId", std::string()); }
  static int channelType() { return JARUtility::Ask("aggregator.channelType", 0); }

  static void createRole(const GameRoleInfo& role) { Send("aggregator.createRole", role); }
  static void enterGame(const GameRoleInfo& role) { Send("aggregator.enterGame", role); }
  static void updateRole(const GameRoleInfo& role) { Send("aggregator.updateRole", role); }
  // The host receives two texts, the order first and the role second.
  static void pay(const OrderInfo& order, const GameRoleInfo& role) { Send("aggregator.pay", order, role); }

  // The host answers with a number; anything but 0 means yes.
  static bool isFunctionSupported(int type) { return JARUtility::Ask("aggregator.isFunctionSupported", 0, type) != 0; }
  static void callFunction(int type) { JARUtility::callAndroidFunc("aggregator.callFunction", type); }

  static bool isChannelHasExitDialog() { return JARUtility::Ask("aggregator.isChannelHasExitDialog", 0) != 0; }
  // Doesn't end the game by itself. The consent comes back as onExitSuccess, and onExit then calls
  // exitGame.
  static void exit() { JARUtility::callAndroidFunc("aggregator.exit"); }  // asks the channel
  static void exitGame() { JARUtility::callAndroidFunc("aggregator.exitGame"); }

 private:
  // Expands to one JSON text for each record, in the order given, so the order of arguments is
  // part of the agreement with the host.
  static void Send(std::string_view function, const auto&... records) {
    JARUtility::callAndroidFunc(function, engine::Json::From(records).Write()...);
  }
};

}  // namespace G
