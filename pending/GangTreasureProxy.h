/*
 * Keeps one treasure-box flag in a module-managed instance that registers itself as a data model
 * on Init. Reset puts the flag back to its starting value.
 */
#pragma once

#include "framework/GameFacade.h"

namespace G {

class GangTreasureProxy : public GameProxy, public IDataModel {
 public:
  static GangTreasureProxy& Instance() { return Module<GangTreasureProxy>(); }
  void Init() override { DataModelManager::RegisterDataModel(this); }
  void Reset() override { IsHaveBox = false; }

  bool IsHaveBox = false;
};

}  // namespace G
