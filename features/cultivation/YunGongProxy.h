#pragma once

#include "config/Entries.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"
#include "ui/input/GaveWay.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace msg {
struct AwardMsg;
struct S2CMartialChangeDaZuoTai;
struct S2CMartialDaZuoTai;
struct S2CMartialDaZuoTaiFrist;
struct S2CMartialDaZuoTaiRun;
struct S2CMartialDaZuoTaiTick;
}  // namespace msg

namespace G {

// What a run of channelling, or the time away from the game, has brought.
struct YunGongAwardVo {
  int guajiTime = 0;  // seconds
  std::vector<AwardVo> nomalAwards, specialAwards;
  GlobalPanelEnum::YunGongResult type = GlobalPanelEnum::YunGongResult::OFFLINE;
};

// Channelling: the role's inner power, its seat and the runs of the day, as the server last sent them.
class YunGongProxy : public GameProxy {
 public:
  static YunGongProxy& Instance() { return Module<YunGongProxy>(); }
  void Init() override;
  void LoadCompleted() override;

  // Minutes that the day's first run counts for, that each further one adds, and the most.
  int InitYunGongTime = 0, AddYunGongTime = 0, MaxAddYunGongTime = 0;
  int YunGongCost = 0, YunGongAddCost = 0;  // gold for the first paid run, and more for each after it
  int RemainFreeCount = 0, RemainYunGongCount = 0;
  bool showYunGongResult = false;  // whether the time away may be reported

  bool GetIsOpen() const;
  std::int64_t NeiLi() const { return _neiLi; }
  float CurAddNeiLiNum() const { return _curAddNeiLiNum; }  // a second
  int DaZuoTaiId() const { return _daZuoTaiId; }
  int SumCount() const { return _sumCount; }
  int GetCurYunGongCost() const { return YunGongCost + _payCount * YunGongAddCost; }
  const YunGongAwardVo& Award() const { return _yunGongAwardVo; }

  void SyncNeiLi(std::int64_t neiLi);  // no more than the cultivation holds
  void SetRemainYunGongCount();

  bool IsShowRedYunGong() const { return GetIsOpen() && RemainFreeCount > 0; }

  static void GetOffLineYunGongFrist();
  void OnSendYunGong();  // when a run is left, and free or paid for

 private:
  using Awards = std::vector<msg::AwardMsg>;
  static constexpr int SyncNeLiInterval = 60;
  static constexpr int kMinutesParam = 524, kCostParam = 525, kFreeRunsParam = 527;

  int MinutesOfRun(int number) const;  // of the day, from 1
  void SendC2SMartialDaZuoTaiRun();
  void SetUsedCounts(int free, int paid);

  void OnState(const msg::S2CMartialDaZuoTai& state);
  void OnSeat(const msg::S2CMartialChangeDaZuoTai& seat);
  void OnRun(const msg::S2CMartialDaZuoTaiRun& run);
  void OnTick(const msg::S2CMartialDaZuoTaiTick& tick);
  void OnCounts(const msg::S2CMartialDaZuoTaiFrist& counts);

  void OnAddNeiLi();
  void SetAddNeiLi();
  void ShowYunGongResult(const Awards& nomalAwards, const Awards& specialAwards);

  std::int64_t _neiLi = 0;
  std::int64_t NeiLiTrickTime = 0;  // the server's second at which it was last asked for
  float _curAddNeiLiNum = 0;
  int _daZuoTaiId = 1;
  int _sumCount = 0, _freeCount = 0, _payCount = 0;
  Asked<> isRunAsked_;  // until the server has counted it
  GaveWay gaveWay_;     // the last free run, to one that costs
  YunGongAwardVo _yunGongAwardVo;
};

}  // namespace G
