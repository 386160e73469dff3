#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct EverydayPayRanks;
struct RotatePowerFirstMsg;
struct RotatePowerRankMsg;
struct RotateTodayPayMsg;
struct S2CFindRankList;
struct S2CGetRotatePowerRankRewardMsg;
struct S2CRotateActivityClose;
struct S2CRotateActivityOpen;
struct S2CRotatePowerRankNowMsg;
struct S2CRotateTodayPayBuy;
struct S2CRotateTodayPayNowMsg;
}  // namespace msg

namespace G {

struct RotatePowerRankRewardVo;

// One ranking by today's recharge, and seven by the power of one category.
struct RotateKind {
  enum : int { None, TodayPay, Gem, Pet, SoulStone, WarriorSoul, MartialArt, Equipment, Mount };
};

struct RotateActivityOpenVo {
  int id = 0;
  std::int64_t startTime = 0, endTime = 0;  // milliseconds on the server's clock
};

// The player's standing in a power ranking.
struct RotatePowerRankVo {
  int type = 0;
  std::int64_t nowPower = 0;
  std::map<int, int> dictReward;           // the states by reward: 0 until it is claimed
  Ptr<msg::RotatePowerFirstMsg> firstMsg;  // none while nobody leads
  int rank = 0;                            // below 1: not ranked

  int StateOf(const RotatePowerRankRewardVo& reward) const;
  bool CanClaim(const RotatePowerRankRewardVo& reward) const;
};

// The rankings that the server opens and closes in turn. A kind is open until the server closes it, whatever its end.
class RotateActivityProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kRankType = 40200;

  static RotateActivityProxy& Instance() { return Module<RotateActivityProxy>(); }
  void Init() override;
  void Reset() override;

  int rotateTodayRank = 2;  // below 1: not ranked
  int rotateTodayPay = 3;
  Ptr<msg::EverydayPayRanks> rank;  // none until the first list has come

  bool IsRotateActivityOpen() const { return !_dictRotateActivityOpen.empty(); }
  bool IsRotateActivityOpen(int type) const { return _dictRotateActivityOpen.contains(type); }
  static int GetRotateActivityTypeByIndex(int index);  // the kind of a tab
  std::int64_t PlusTime(int type) const;               // seconds left, below 0 after its end
  std::string EndTime(int type) const;                 // month and day of its last day
  static int GetCurrentRotate(int id);                 // under that plan; from 1 to 7 after the server's first week
  int GetRotateTodayPayBuyCount(int id) const;
  Ptr<RotatePowerRankVo> GetRotatePowerRankByType(int type) const;  // none until the server has described it

  bool isRedAll() const;
  bool isRedByType(int type) const;
  static void UpdateRed(int type);

  static void ReqC2SRotateTodayPayBuy(int id);
  static void ReqC2SRotateTodayPayNowMsg();
  static void ReqC2SGetRotatePowerRankRewardMsg(int type, int id);
  static void ReqC2SRotatePowerRankNowMsg(int type);

 private:
  void RecvS2CRotateActivityOpen(const msg::S2CRotateActivityOpen& open);
  void RecvS2CRotateActivityClose(const msg::S2CRotateActivityClose& close);
  void RecvS2CRotateTodayPayBuy(const msg::S2CRotateTodayPayBuy& bought);
  void RecvS2CRotateTodayPayNowMsg(const msg::S2CRotateTodayPayNowMsg& now);
  void RecvS2CFindRankList(const msg::S2CFindRankList& list);
  void RecvS2CGetRotatePowerRankRewardMsg(const msg::S2CGetRotatePowerRankRewardMsg& claimed);
  void RecvS2CRotatePowerRankNowMsg(const msg::S2CRotatePowerRankNowMsg& now);
  void TakeTodayPay(const msg::RotateTodayPayMsg& today);
  void TakePowerRank(const msg::RotatePowerRankMsg& power);
  static void PowerRankChanged(int type);

  std::map<int, RotateActivityOpenVo> _dictRotateActivityOpen;
  std::map<int, int> _dictRotateTodayPay;  // how many were bought, by goods
  std::map<int, Ptr<RotatePowerRankVo>> _dictPowerRank;
};

}  // namespace G
