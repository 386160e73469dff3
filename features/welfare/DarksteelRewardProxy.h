#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "net/messages/Welfare.h"
#include "util/Cell.h"
#include "util/ExactTimeRecord.h"

namespace G {

struct BlackIronPeriodPo;
struct BlackIronRewardPo;

// The season pass: its level, and what has been claimed of the free and the paid rewards. All 0 while none runs.
class DarksteelRewardProxy : public GameProxy, public IDataModel {
 public:
  static DarksteelRewardProxy& Instance() { return Module<DarksteelRewardProxy>(); }
  void Init() override;
  void Reset() override;

  bool IsOpen() const;
  bool IsRedPoint() const;
  float CurCountDown() const { return std::max(end_.GetRemainSec(), 0.0f); }

  int Level() const { return pass_.level; }
  int Exp() const { return pass_.exp; }
  int ReceiveLevel() const { return pass_.receiveLevel; }
  int ReceiveRechargeLevel() const { return pass_.receiveRechargeLevel; }
  bool IsOpenMoney() const { return pass_.rechargeState == 1; }

  const std::vector<Row<BlackIronRewardPo>>& ListBlackIronRewardPo() const { return rewards_; }
  Row<BlackIronRewardPo> GetListBlackIronRewardPoByLevel(int level) const;
  Row<BlackIronRewardPo> nextBlackIronRewardPo() const { return GetListBlackIronRewardPoByLevel(Level() + 1); }

  // All periods share the banner and the product of the paid track.
  static Row<BlackIronPeriodPo> GetBlackIronPeriodPo();
  static Cell bgImage();
  static int rechargeId();  // 0 when there is no such product

  static void ReqC2SGetBlackironRewardMsg() { Send(msg::C2SGetBlackironRewardMsg{}); }  // claims all there is

 private:
  void RecvS2CBlackironMsg(const msg::S2CBlackironMsg& state);
  void Take(const msg::S2CBlackironMsg& state);
  void RecvS2CGetBlackironRewardMsg(const msg::S2CGetBlackironRewardMsg& reply);
  void SetPeriod(int period);

  msg::BlackironRewardMsg pass_;
  ExactTimeRecord end_;
  int _period = 0;
  std::vector<Row<BlackIronRewardPo>> rewards_;  // of the period
};

}  // namespace G
