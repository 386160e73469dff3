#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class DummyHero;
class SimpleJoystick;
struct CharacterVo;

// Turns an empty scene into a stage for trying out actions: a floor, a light, and a camera that circles the leader.
class ActionTest : public Component {
 public:
  Ref<Camera> customCamera;
  Ref<SceneNode> floor;
  Ref<SimpleJoystick> joystick;
  Ref<DummyHero> leader;
  bool lookAtHero = true;

  static Ptr<CharacterVo> createDummyVo(std::string voName, int actionCfgId);
  static Ref<DummyHero> createDummyHero(const Ref<SceneNode>& templateTarget, int cfgId, bool isLeader);
  void OnMove(Vector2 v) const;
  void OnStop() const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static Ref<NavAgent> AddAgent(DummyHero& hero);
  void Orbit();

  bool joystickInit = false;
  float x = 0, y = 0;  // the camera's yaw and pitch
  float dis = -5;      // along its view: behind the leader
};

}  // namespace G
