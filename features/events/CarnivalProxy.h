#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CCarnivalMsg;
struct S2CCarnivalTaskRefresh;
struct S2CGetCarnivalRewardMsg;
}  // namespace msg

namespace G {

struct CarnivalRewardPo;
struct CarnivalTaskPo;

// The carnival: quests of a period that earn points, and rewards for these points.
class CarnivalProxy : public GameProxy, public IDataModel {
 public:
  enum class TaskState { Open, Locked, Done };
  enum class RewardState { Claimable, Claimed, Lacking };

  static CarnivalProxy& Instance() { return Module<CarnivalProxy>(); }
  void Init() override;
  void Reset() override;

  int period = 0;
  int endTimer = 0;  // seconds left

  bool IsOpen() const;
  bool RedPoint() const;  // of the rewards of all periods
  static int Points();

  std::vector<Row<CarnivalTaskPo>> GetTaskListByPeriod() const;  // by state
  TaskState GetTaskState(const CarnivalTaskPo& po) const;
  int TimesLeft(const CarnivalTaskPo& po) const;
  std::vector<Row<CarnivalRewardPo>> GetRewardListByPeriod() const;
  RewardState GetRewardState(const CarnivalRewardPo& po) const;

  static void SendGetCarnivalRewardMsg(int id);

 private:
  static constexpr char kTimer[] = "CarnivalEndTimerData";
  static constexpr int kClaimed = 1;

  void GetCarnivalMsg(const msg::S2CCarnivalMsg& info);
  void GetCarnivalTaskRefresh(const msg::S2CCarnivalTaskRefresh& refresh);
  void GetCarnivalRewardMsg(const msg::S2CGetCarnivalRewardMsg& answer);
  void SetTimer(int seconds);
  static void Announce();

  std::map<int, int> taskDic;    // quest to the times that it was done
  std::map<int, int> rewardDic;  // reward to the server's state
};

}  // namespace G
