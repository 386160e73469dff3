/*
 * Holds main dungeon state and recognises the newcomer dungeon by comparing the current scene's id
 * with a configured parameter.
 */
#pragma once

#include "config/records/SystemParamPo.h"
#include "framework/ModelProxy.h"
#include "pending/DungeonInfoVO.h"
#include "world/scene/SceneController.h"

namespace G {

class MainDungeonProxy : public ModelProxy {
 public:
  MainDungeonProxy() : ModelProxy("MainDungeonProxy") {}
  bool isInNewBieDungeon() const {
    const auto& scene = SceneController::curScenePo;
    // The scene test comes first because curScenePo may be empty; with no scene the answer is
    // false and no id is read.
    return scene && scene->id == ParamInt(373);
  }
  int getNewBieFakeLv() const { return ParamInt(365); }
  int GetDungeonID() const { return 0; }
  bool IsCurMainDungeon() const { return false; }
  DungeonInfoVO dungeonInfo;
  int dungeonState = 0;
  // Static, so it belongs to the program and not to one proxy object.
  static inline bool isWitnessABattle = false;
  void Reset() override {}
  void SetDungeonID(int /*id*/) {}
};

}  // namespace G
