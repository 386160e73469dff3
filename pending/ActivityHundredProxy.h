/*
 * Takes a request to enter a map and does nothing with it.
 */
#pragma once

namespace G {

class ActivityHundredProxy {
 public:
  static void requestBaiqiMapEnter() {}
};

}  // namespace G
