/*
 * Static hooks that need no object and return at once.
 */
#pragma once

namespace G {

class TalkingDataUtil {
 public:
  static void OnEnd() {}
  static void OnGameResume() {}
  static void AddBuriedEventID(int /*eventId*/) {}
};

}  // namespace G
