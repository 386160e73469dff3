#include "framework/DataModelManager.h"

#include "engine/Engine.h"
#include "engine/core/Output.h"
#include "util/DebugUtil.h"

namespace G {

void DataModelManager::RegisterDataModel(IDataModel* target) {
  if (targets.empty()) engine::AtReset([] { targets.clear(); });
  const Ref<IDataModel> model(target);
  if (std::ranges::find(targets, model) == targets.end()) targets.push_back(model);
}

void DataModelManager::UnregisterDataModel(IDataModel* target) { std::erase(targets, Ref<IDataModel>(target)); }

void DataModelManager::RegisterDataUpdater(IDataUpdater* updater) {
  if (updaters.empty()) engine::AtReset([] { updaters.clear(); });
  const Ref<IDataUpdater> entry(updater);
  if (std::ranges::find(updaters, entry) == updaters.end()) updaters.push_back(entry);
}

void DataModelManager::UpdateCaller() {
  // One that registers meanwhile has its first turn in the next frame.
  for (std::size_t i = 0, count = updaters.size(); i < count; ++i) {
    if (const auto updater = updaters.at(i)) updater->Update();
  }
}

void DataModelManager::ResetDataModel() {
  DebugUtil::log("Reset DataModel", DebugUtil::INFO);
  // A model that fails must not leave the next role with the data of the last one.
  for (const auto& model : std::vector(targets)) {
    if (model) engine::Guard("Reset", [&] { model->Reset(); });
  }
}

}  // namespace G
