#pragma once

namespace G {

class StoneRoomProxy {
 public:
  static StoneRoomProxy& Instance() {
    static StoneRoomProxy instance;
    return instance;
  }
  void RefreshStoneroomTaskStatus() {}
};

}  // namespace G
