#pragma once

namespace G {

class TalkingDataUtil {
 public:
  static void AddBuriedEventID(int /*eventId*/) {}
};

}  // namespace G
