#pragma once

#include <array>

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

struct TorvinRewardItem {
  int itemId = 0, itemCount = 0;
};

// A line of the island's board of prizes or of messages.
struct TorvinRewardRecordInfo {
  std::string roleName;
  int sec = 0, itemId = 0, itemCount = 0;
  std::string content;
};

// The companions' island: a chain of rooms that are unlocked one after the other.
class TorvinDaoProxy : public ModelProxy {
 public:
  static Ref<TorvinDaoProxy> Instance() { return EmberFacade::Proxy<TorvinDaoProxy>(); }
  TorvinDaoProxy() : ModelProxy("TorvinDaoProxy") {}
  void Reset() override;

  int m_UnLockID = 0, m_CanUnLockID = 0, m_NeedOpenResultPanelID = 0;
  int curKnightIslandId = 0, curRerandomCount = 0, curRewardCount = 0;
  std::vector<TorvinRewardItem> resultList;
  std::vector<TorvinRewardRecordInfo> rewardRecordList, messageRecordList;

  static void RequestUnLockInfo();
  static void RequestKinghtIslandRandomRoom();  // only says that it is under way
  static void RequestKinghtIslandDraw(int itemId, int count);
  void OnResponseKinghtIslandRandomRoom(int knightIslandId, int rerandomCount, int rewardCount);
  void OnResponseKinghtIslandParticularRoom(int knightIslandId, int rerandomCount, int rewardCount);  // and goes there
  void OnResponseKinghtIslandDraw(std::vector<TorvinRewardItem> list, int rewardCount);
  void OnResponseKinghtIslandPrizeBoard(std::vector<TorvinRewardRecordInfo> list);
  void OnResponseKinghtIslandMessageBoard(std::vector<TorvinRewardRecordInfo> list);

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
