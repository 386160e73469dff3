#pragma once

#include "config/KLocalization.h"
#include "config/records/NewTaskPo.h"
#include "features/quests/ITriggerTask.h"

namespace G {

// The way to the hearsay. It fills the list of explorations while that is empty, and only the client knows it.
class SimulationTaskVO : public ITriggerTask {
 public:
  static constexpr int kHearsayId = std::numeric_limits<int>::max();

  SimulationTaskVO() {
    po_.Simulation(kHearsayId, KLocalization::GetLocalString(22500010), KLocalization::GetLocalString(22500011));
  }

  Row<NewTaskPo> GetNewTaskPo() const override { return Row(&po_); }  // lasts as long as this quest
  bool IsBelongToMode(TaskMode modecontainer) const override { return modecontainer == TaskMode::Exploration; }
  CacheVars GetRenderCacheVars() const override { return CacheVars::MultiNewTaskSimulationItem; }

 private:
  NewTaskPo po_;
};

}  // namespace G
