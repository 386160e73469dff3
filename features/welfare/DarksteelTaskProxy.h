#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/ExactTimeRecord.h"

namespace msg {
struct S2CBlackironMsg;
struct S2CBlackironTaskRefresh;
}  // namespace msg

namespace G {

struct BlackIronTaskPo;

// The tasks that earn experience for the season pass, and how often each has been done since their last reset.
class DarksteelTaskProxy : public GameProxy, public IDataModel {
 public:
  enum class State { Available, Locked, Done };

  static DarksteelTaskProxy& Instance() { return Module<DarksteelTaskProxy>(); }
  void Init() override;
  void Reset() override;

  float CurCountDown() const { return std::max(reset_.GetRemainSec(), 0.0f); }
  std::vector<Row<BlackIronTaskPo>> ListBlackIronTaskPo() const;  // by state
  State GetBlackIronTaskPoState(const BlackIronTaskPo& task) const;
  int GetCount(const BlackIronTaskPo& task) const;  // times left
  int GetDoneCount(int taskId) const;

 private:
  void RecvS2CBlackironMsg(const msg::S2CBlackironMsg& state);
  void Take(const msg::S2CBlackironMsg& state);
  void RecvS2CBlackironTaskRefresh(const msg::S2CBlackironTaskRefresh& changes);
  void SetPeriod(int period);

  ExactTimeRecord reset_;
  int _period = 0;
  std::vector<Row<BlackIronTaskPo>> tasks_;  // of the period
  std::map<int, int> done_;                  // by quest
};

}  // namespace G
