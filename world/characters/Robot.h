#pragma once

#include "world/characters/Player.h"

namespace G {

struct RobotPo;

// A player that the server plays.
class Robot : public Player {
 public:
  Row<RobotPo> robotPo;

  void AddModelObj(const Ref<SceneNode>& model, bool /*isCamera*/) override { Player::AddModelObj(model, false); }

 protected:
  void Started() override {
    Player::Started();
    AddRoleShadow(true);
  }
};

}  // namespace G
