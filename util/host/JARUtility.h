#pragma once

#include "engine/device/Host.h"
#include "util/DebugUtil.h"

namespace G {

// Calls functions of the application that hosts the game. What fails there is logged and never reaches the caller.
class JARUtility {
 public:
  // Texts and 32-bit integers.
  template <class... Args>
  static void callAndroidFunc(std::string_view funName, const Args&... args) {
    Ask(funName, 0, args...);
    DebugUtil::log(std::string("callAndroidFunc ").append(funName), DebugUtil::INFO);
  }
  static int monitorBatteryLevel() { return Ask("monitorBatteryLevel", 0); }
  static int ObtainWifiInfo() { return Ask("ObtainWifiInfo", -200); }  // in dBm
  static void restartApplication() { Ask("restartApplication", 0); }
  static std::string getAndroidIMEI() { return Ask("getAndroidIMEI", std::string()); }

  // `missing` when the host fails or has no answer.
  template <class Result, class... Args>
  static Result Ask(std::string_view funName, Result missing, const Args&... args) {
    try {
      const Any answer = engine::Host::Call(funName, args...);
      return answer ? answer.As<Result>() : missing;
    } catch (const std::exception& error) {
      DebugUtil::log(error.what(), DebugUtil::ERROR);
      return missing;
    }
  }
};

}  // namespace G
