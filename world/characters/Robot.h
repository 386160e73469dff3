#pragma once

#include "world/characters/Player.h"

namespace G {

struct RobotPo;

// A player that the server plays.
class Robot : public Player {
 public:
  Row<RobotPo> robotPo;

  void AddModelObj(const Ref<SceneNode>& model, Vector3 pos, Quaternion qua, bool /*isCamera*/) override {
    Player::AddModelObj(model, pos, qua, false);
  }

 protected:
  void Started() override {
    Player::Started();
    AddRoleShadow(true);
  }
};

}  // namespace G
