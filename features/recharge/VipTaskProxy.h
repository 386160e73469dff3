#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CVipProgress;
}

namespace G {

class TaskVO;
struct NewTaskPo;

// A way to VIP experience: a quest or, without one, recharging.
struct VipTaskItem {
  enum class VipTaskStatusType { Done, Ing, AlreadyDone };  // in the order of the list

  Row<G::NewTaskPo> NewTaskPo;
  Ptr<TaskVO> TaskVo;  // none also once the quest is over

  bool IsRechargeTask() const { return !NewTaskPo; }
  bool IsLoginTask() const;  // stays in the list for the rest of the day
  int Id() const;
  Str Name() const;
  int Condition() const;
  int TaskCondtionNum() const;
  bool IsFinished() const;
  VipTaskStatusType Status() const;
  int RewardVipExp() const;

  void OnClickBtnGet() const;
  void OnClickBtnGetWay() const;
};

// Chooses and orders the VIP tasks. The quests among them belong to `NewTaskProxy`.
class VipTaskProxy : public GameProxy, public IDataModel {
 public:
  static VipTaskProxy& Instance() { return Module<VipTaskProxy>(); }
  void Init() override;
  void Reset() override { Progress = 0; }

  int Progress = 0;  // recharged, and not yet turned into experience

  // Ends with none, for the list's closing line. Empty while no VIP level is known.
  static std::vector<Ptr<VipTaskItem>> ListVipTaskItem();
  static int MoneyOfGetOnceVipExp();
  static std::vector<int> TaskIds(int vipLevel);

  static void ReqC2SVipProgressChange();
  static void RecvCmdTaskList();  // a quest has gone

 private:
  void RecvS2CVipProgress(const msg::S2CVipProgress& recv);
};

}  // namespace G
