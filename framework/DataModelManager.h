#pragma once

#include "util/Names.h"

namespace G {

// What goes back to its fresh state when the player leaves a role or the account.
class IDataModel {
 public:
  virtual ~IDataModel() = default;
  virtual void Reset() = 0;
};

class IDataUpdater {
 public:
  virtual ~IDataUpdater() = default;
  virtual void Update() = 0;
};

// Data models live for the whole process: they are reset together instead of being made anew.
class DataModelManager {
 public:
  // Each object once; they are reset in this order.
  static void RegisterDataModel(IDataModel* target);
  static void UnregisterDataModel(IDataModel* target);
  static void RegisterDataUpdater(IDataUpdater* updater);
  static void UpdateCaller();
  static void ResetDataModel();
};

}  // namespace G
