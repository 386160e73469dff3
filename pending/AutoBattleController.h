/*
 * Offers start, update and exit with empty bodies; the ActController passed in is not kept.
 */
#pragma once

#include "util/Names.h"

namespace G {

class ActController;

class AutoBattleController {
 public:
  explicit AutoBattleController(const Ptr<ActController>& /*ctrl*/) {}

  void Start() {}
  void Update(float /*deltaTime*/) {}
  void Exit() {}
  void setSkillList() {}
};

}  // namespace G
