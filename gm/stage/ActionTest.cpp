/*
 * Sets up a stage, steers a leader on it and assembles dummy heroes. Created provides the camera,
 * light and floor; Frame then circles the camera around the leader and hooks up the joystick once.
 * Drags reach OnMove, which reads back the yaw that Orbit gave the camera, so the stick steers
 * relative to the view. Leader and joystick may be absent, but OnMove needs the camera from
 * Created once there is a leader.
 */
#include "gm/stage/ActionTest.h"

#include "engine/core/Random.h"
#include "engine/device/Input.h"
#include "engine/motion/AudioSource.h"
#include "engine/scene/Binder.h"
#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/space/NavAgent.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "gm/stage/DummyHero.h"
#include "gm/stage/SimpleJoystick.h"
#include "world/actions/CharacterEvent.h"
#include "world/characters/MovableComp.h"
#include "world/combat/BatController.h"
#include "world/combat/BattleMoveState.h"

namespace G {

void ActionTest::Fields(Binder& b) {
  b.Field(joystick, "joystick");
  b.Field(leader, "leader");
  b.Field(lookAtHero, "lookAtHero");
}

void ActionTest::Created() {
  customCamera = Camera::Main();
  if (!customCamera) customCamera = SceneNode::Make("Camera")->Add<Camera>();
  SceneNode::Make("light")->Add<Light>()->directional = true;
  floor = Renderer::MakeShape("plane");
  floor->SetLayer("Nav");
  floor->Transform().SetLocalScale({50, 1, 50});
}

void ActionTest::Frame() {
  if (lookAtHero && leader) Orbit();
  // While there is no joystick the test ends before the exchange, so one that is assigned later
  // still gets its handlers. After that the flag stays true and they are not set again.
  if (!joystick || std::exchange(joystickInit, true)) return;
  joystick->OnDragEvent = WhenAlive(this, [this](Vector2 v) { OnMove(v); });
  joystick->OnUpEvent = WhenAlive(this, [this] { OnStop(); });
}

void ActionTest::Orbit() {
  constexpr float kTurn = 80 * 0.02f, kZoom = 0.1f, kFarthest = -20, kNearest = -3;
  if (Input::MouseHeld(Input::kRightButton)) {
    x += Input::Axis("Mouse X") * kTurn;
    y -= Input::Axis("Mouse Y") * kTurn;
  }
  // The distance is negative, so the larger number is the nearer one: a wheel value of 1 takes -5
  // to -4.9.
  dis = std::clamp(dis + Input::Wheel() * kZoom, kFarthest, kNearest);
  const Quaternion rotation = Quaternion::Euler({y, x, 0});
  Transform& camera = customCamera->Node().Transform();
  camera.SetRotation(rotation);
  camera.SetPosition(rotation * Vector3{0, 0, dis} + leader->Position() + Vector3::Up);
}

void ActionTest::OnMove(Vector2 v) const {
  if (!leader) return;
  leader->BatCtrl()->ChangeMoveStatus(BattleMoveStatus::run);
  // Only the yaw counts, so a camera that looks down doesn't push the target into the floor. At
  // yaw 0 a stick of (0, 1) puts the target one unit further along z.
  const Quaternion view = Quaternion::Euler({0, customCamera->Node().Transform().Euler().y, 0});
  const Vector3 target = leader->Position() + view * Vector3{v.x, 0, v.y};
  leader->Node().Transform().LookAt(target);
  leader->targetPoint = target;
}

void ActionTest::OnStop() const {
  if (leader) leader->BatCtrl()->ChangeMoveStatus(BattleMoveStatus::none);
}

// The id is 1 for every dummy until DummyHero::Created replaces it with the node's own.
Ptr<CharacterVo> ActionTest::createDummyVo(std::string voName, int actionCfgId) {
  const auto vo = New<CharacterVo>();
  vo->id = 1;
  vo->SetName(std::move(voName));
  vo->lv = 1;
  vo->heroId = actionCfgId;
  return vo;
}

Ref<DummyHero> ActionTest::createDummyHero(const Ref<SceneNode>& templateTarget, int cfgId, bool isLeader) {
  const auto vo = createDummyVo("DummyHero", cfgId);
  const auto model = SceneNode::Copy(templateTarget);
  model->Transform().SetEuler({0, static_cast<float>(Random::Int(0, 360)), 0});
  model->SetActive(false);  // so that it wakes with everything in place
  model->SetName(vo->name());

  const auto hero = model->Add<DummyHero>();
  hero->isLeader = isLeader;
  hero->characterVo = vo;
  const auto capsule = model->Add<CapsuleCollider>();
  // Raised by half its height, the capsule stands on the model's origin: a height of 2 reaches
  // from 0 to 2.
  capsule->center = {0, capsule->height / 2, 0};
  hero->m_collider = capsule;
  hero->movableComp = model->Add<MovableComp>();
  model->Add<CharacterEvent>()->_me = hero;
  hero->navMeshAgent = AddAgent(*hero);
  hero->audioSource = model->Add<AudioSource>();
  hero->audioSource->playOnStart = false;

  hero->ResetRealPoint();
  // The hero is a component of the model itself, so AddModelObj leaves the parent alone. It reads
  // characterVo, which therefore has to be set before.
  hero->AddModelObj(model, false);
  model->SetActive(true);
  return hero;
}

Ref<NavAgent> ActionTest::AddAgent(DummyHero& hero) {
  const auto agent = hero.Node().Add<NavAgent>();
  agent->radius = 0.1f;
  agent->speed = hero.moveSpeed;
  agent->angularSpeed = 20000;
  agent->acceleration = 10000;
  agent->avoidance = false;
  return agent;
}

}  // namespace G
