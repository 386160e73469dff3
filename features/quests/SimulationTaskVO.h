#pragma once

#include "config/records/NewTaskPo.h"
#include "features/quests/ITriggerTask.h"

namespace G {

// A quest that only the client knows, to fill the list of explorations.
class SimulationTaskVO : public ITriggerTask {
 public:
  static constexpr int kHearsayId = std::numeric_limits<int>::max();

  SimulationTaskVO(int id, Str name, Str desc) : Name(std::move(name)), Desc(std::move(desc)) {
    po_.Simulation(id, Name, Desc);
  }

  Row<NewTaskPo> GetNewTaskPo() const override { return Row(&po_); }  // lasts as long as this quest
  bool IsBelongToMode(TaskMode modecontainer) const override { return modecontainer == TaskMode::Exploration; }
  std::string GetRenderGoName() const override { return "MultiNewTaskSimulationItem"; }
  CacheVars GetRenderCacheVars() const override { return CacheVars::MultiNewTaskSimulationItem; }

  const Str Name, Desc;

 private:
  NewTaskPo po_;
};

}  // namespace G
