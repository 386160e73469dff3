/*
 * Forwards named calls and their arguments to the host platform.
 */
#pragma once

#include "engine/Host.h"
#include "util/DebugUtil.h"

namespace G {

class JARUtility {
 public:
  template <class... Args>
  static void callAndroidFunc(std::string_view funName, const Args&... args) {
    // Standard exceptions from the host call are logged and stop here, so callers carry on and get
    // no sign of a failure.
    try {
      engine::Host::Call(funName, args...);
    } catch (const std::exception& error) {
      DebugUtil::log(error.what(), DebugUtil::ERROR);
    }
  }
  static void restartApplication() { callAndroidFunc("restartApplication"); }
};

}  // namespace G
