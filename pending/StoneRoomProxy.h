/*
 * One shared instance keeps the stone rooms in a map by int key, and callers fill and read that
 * map directly. The status and normal room lookups return an empty Ptr, which must be tested.
 */
#pragma once

#include "util/OrderedMap.h"

namespace msg {
struct StoneroomMsg;
struct StoneroomStatus;
}  // namespace msg

namespace G {

struct StoneroomPo;

// Both members start empty, so a room can exist before its row or its message is set.
struct StoneRoomVO {
  Row<StoneroomPo> Po;
  Ptr<msg::StoneroomMsg> Info;
};

class StoneRoomProxy {
 public:
  static StoneRoomProxy& Instance() {
    static StoneRoomProxy instance;
    return instance;
  }
  OrderedMap<int, Ptr<StoneRoomVO>> DicStoneRoomVOs;
  void ShowStoneRoom(int /*roomId*/) {}
  void SendGetStoneroomData(int /*roomId*/, std::function<void()> /*callBack*/) {}
  Ptr<msg::StoneroomStatus> GetStoneroomStatuById(int /*roomId*/) const { return {}; }
  void RefreshStoneroomTaskStatus() {}
  int GetCurStoneroomMaxIntegrateId() const { return 0; }
  Ptr<StoneRoomVO> GetNormalStoneRoomVo() const { return {}; }
  // Gives 1 even while GetNormalStoneRoomVo is empty, so an id from here does not promise a room
  // object.
  int GetNormalActiveStoneRoomVoId() const { return 1; }
};

}  // namespace G
