#pragma once

#include "util/Names.h"

namespace G {

// The one way to the analytics service. Nothing waits for it, and its absence disturbs nobody.
class TalkingDataUtil {
 public:
  static inline std::string channelId = "migame";
  static inline std::string orderID = "20180807183030001";  // of the last charge

  static void OnStart();
  static void OnEnd();
  static void OnGameResume() { OnStart(); }

  static void registerRole(const std::string& userId, const std::string& roleName, const std::string& gameServer);
  static void loginRole(const std::string& userId, const std::string& roleName, const std::string& gameServer) {
    registerRole(userId, roleName, gameServer);
  }
  static void syncAccount(int lv);
  static void awardDiamond(double count, const std::string& source);
  static void costDiamond(const std::string& name, int count, double singlePrice);
  static void costItem(const std::string& item, int itemNumber);
  static void dungeonStart(const std::string& name);
  static void dungeonPass(const std::string& name);
  static void dungeonFail(const std::string& name, const std::string& failCause);
  static void iapRequest(const std::string& orderId, const std::string& iapId, double currencyAmount,
                         const std::string& currencyType, double virtualCurrencyAmount, const std::string& paymentType);
  static void iapSuccess();

  static void addBuried(int eventId, const std::string& key, const std::string& value);
  // True once on each device.
  static bool SetTalkingDataGAOnEventStatus(const std::string& key);
  // A step of the way from the start into the game.
  static void AddBuriedEventID(int eventId);

 private:
  template <class... Args>
  static void Report(std::string_view what, const Args&... args);
  template <class... Args>
  static void ReportAccount(std::string_view what, const Args&... args);

  static inline bool hasAccount = false;
};

}  // namespace G
