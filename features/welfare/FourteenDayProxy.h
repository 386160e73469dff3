#pragma once

#include "config/Entries.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CSevenDaySignInfo;
struct S2CSignSevenDay;
}  // namespace msg

namespace G {

struct SevenDayRewardPo;

enum class FourteenDayState { Can_NoT, Can, Taked, Next_Day };
enum class FourteenDayShow { None, Horse, Fashion, Weapon, Color, Pet, Pic };  // what pictures a day's reward

struct FourteenDayVO {
  int day = 0;
  Row<SevenDayRewardPo> po;
  FourteenDayState state = FourteenDayState::Can_NoT;

  std::vector<Reward> GetRewards() const;
};

// The sign-in of a role's first days: a reward for each, which the server opens one by one.
class FourteenDayProxy : public GameProxy, public IDataModel {
 public:
  static FourteenDayProxy& Instance() { return Module<FourteenDayProxy>(); }
  void Init() override;
  void Reset() override;

  bool IsReward() const { return bool(FirstIn(FourteenDayState::Can)); }
  bool IsClose() const { return _isClose; }

  void InitFourteen();  // makes the list, once for each login
  const std::vector<Ptr<FourteenDayVO>>& GetListFourteen() const { return _listFourteen; }  // by day
  // None where there is none.
  Ptr<FourteenDayVO> GetFourteenVO(int day) const;
  Ptr<FourteenDayVO> GetFirstCanTake() const;
  Ptr<FourteenDayVO> GetNextDay() const;

  void RequestTakeReward(int day) const;  // or tells why not

 private:
  void OnResponseFourteenInfo(const msg::S2CSevenDaySignInfo& info);
  void OnResponseTakeReward(const msg::S2CSignSevenDay& reply);
  void SetClosed(bool closed);
  void SetFourTeenState(int day, FourteenDayState state);
  Ptr<FourteenDayVO> FirstIn(FourteenDayState state) const;

  bool _isReward = false, _isClose = false;
  std::vector<Ptr<FourteenDayVO>> _listFourteen;
};

}  // namespace G
