#include "framework/DataModelManager.h"

#include "engine/Engine.h"
#include "engine/core/Output.h"
#include "util/DebugUtil.h"

namespace G {

static engine::EngineStatic<std::vector<Ref<IDataModel>>> dataModels;
static engine::EngineStatic<std::vector<Ref<IDataUpdater>>> dataUpdaters;

template <class T>
static void AddOnce(std::vector<Ref<T>>& list, T* entry) {
  if (std::ranges::find(list, Ref<T>(entry)) == list.end()) list.emplace_back(entry);
}

void DataModelManager::RegisterDataModel(IDataModel* target) { AddOnce(*dataModels, target); }
void DataModelManager::UnregisterDataModel(IDataModel* target) { std::erase(*dataModels, Ref<IDataModel>(target)); }
void DataModelManager::RegisterDataUpdater(IDataUpdater* updater) { AddOnce(*dataUpdaters, updater); }

void DataModelManager::UpdateCaller() {
  // One that registers meanwhile has its first turn in the next frame.
  for (std::size_t i = 0, count = dataUpdaters->size(); i < count; ++i) {
    if (const auto updater = dataUpdaters->at(i)) engine::Guard("Update", [&] { updater->Update(); });
  }
}

void DataModelManager::ResetDataModel() {
  DebugUtil::log("Reset DataModel", DebugUtil::INFO);
  // A model that fails must not leave the next role with the data of the last one.
  for (const auto& model : std::vector(*dataModels)) {
    if (model) engine::Guard("Reset", [&] { model->Reset(); });
  }
}

}  // namespace G
