#pragma once

#include <array>

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

// The companions' island: a chain of rooms that are unlocked one after the other.
class TorvinDaoProxy : public ModelProxy {
 public:
  static Ref<TorvinDaoProxy> Instance() { return EmberFacade::Proxy<TorvinDaoProxy>(); }
  TorvinDaoProxy() : ModelProxy("TorvinDaoProxy") {}
  void Reset() override;

  int m_UnLockID = 0, m_CanUnLockID = 0;

  static void RequestUnLockInfo();

  static void OnResponseSendUnLockinfo(ByteArray& bytes);
  static void OnResponseUnLock(ByteArray& bytes);
  static void OnResponseCanLock(ByteArray& bytes);
};

// The body of "QTD_PRACTICE_SUC", as a `Ptr`.
struct RoomVO {
  int knightIslandId = 0, pointId = 0;
};

struct JackpotInfoVO {
  struct ReceiveVO {
    std::string roleName;
    int num = 0, knightIslandId = 0, sec = 0;
  };
  std::vector<ReceiveVO> receiveVoList;  // the last winners
  int SurplusNum = 0;
};

// The practice in the island's rooms, and its jackpot.
class TorvinDaoPracticeProxy : public ModelProxy {
 public:
  static Ref<TorvinDaoPracticeProxy> Instance() { return EmberFacade::Proxy<TorvinDaoPracticeProxy>(); }
  TorvinDaoPracticeProxy() : ModelProxy("TorvinDaoPracticeProxy") {}
  void Reset() override;

  static constexpr std::array kTokens{103020, 103025};  // each pays for a practice

  std::array<int, 24> roomList{};  // the point reached in each; 0 while it is closed
  int drawCount = 0;
  JackpotInfoVO jackpotInfoVO;
  bool TorvinDaoPraRedPoint = false;

  bool getOpenRoomByIndex(int knightIslandId) const;
  int getNewOpenRoomByIndex() const;  // the place of the last open one from 0, or -1
  void checkRedPoint();

  static void SendGetTorvinDaoInfo();
  static void SendGetPracticeResult(int KnightIslandId, int costItemId);
  static void SendGetJackpotInfo();
  static void SendGetDrawAward();

  static void GetTorvinDaoInfo(ByteArray& bytes);
  static void GetPracticeResult(ByteArray& bytes);
  static void GetJackpotInfo(ByteArray& bytes);
};

}  // namespace G
