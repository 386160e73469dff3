/*
 * Gives out one shared instance, built on first use, whose current stone id is 0.
 */
#pragma once

namespace G {

class StoneRoomTaskProxy {
 public:
  static StoneRoomTaskProxy& Instance() {
    static StoneRoomTaskProxy instance;
    return instance;
  }
  int nowStoneId() const { return 0; }
  void AddTaskCompleteList(int /*taskId*/) {}
  void updateRedPoint() {}
};

}  // namespace G
