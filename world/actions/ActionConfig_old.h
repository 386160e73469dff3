/*
 * Declares the records of a layout in which an action owns its attack, and the attack owns one
 * ballistic and up to three responses. `GetCfg` is the way in; the `Fields` methods fill the tree
 * from JSON.
 */
#pragma once

#include "world/actions/BallisticData.h"

namespace G {

struct AttackData_Old {
  int id = 0, skillId = 0;
  std::string name;
  int cd = 0, range = 0;
  int delay = 0, life = 0;  // milliseconds
  bool keepFullLife = false;
  Vector3 initPosOffset{0, 0, 1};
  int castConditionType = 0, onEffectTargetType = 0;
  SkillSelectAI selectTargetType = SkillSelectAI::self;
  // One pointer here, where the present `AttackData` holds a list.
  Ptr<BallisticData> ballistic;
  Ptr<AttackResponse> castEffect, attackerHitEffect, attackeeHitEffect;

  void Fields(JsonFields& f);
};

struct ActionData_Old {
  int tid = 0;
  ActionID actionId = ActionID::idle00;
  std::string name;
  int range = 500;
  Ptr<AttackData_Old> attackDetail;

  void Fields(JsonFields& f);
};

// The earlier layout, in which each action carried its attack.
struct ActionConfig_old {
  int roleId = 0;
  std::vector<ActionData_Old> datas;

  static Ptr<ActionConfig_old> GetCfg(int roleId);
  void Fields(JsonFields& f);
};

}  // namespace G
