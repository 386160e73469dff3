#pragma once

#include "net/wire/ProtocolIn.h"
#include "tests/Heard.h"
#include "tests/world/characters/CharacterTest.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/combat/GameCDMgr.h"

namespace G {

// The hero on its yard, at rest after its arrival and facing +z. The camera stands still, on that side of it.
class SteeredHeroTest : public CharacterTest {
 protected:
  using Status = CharacterStatusType;

  SteeredHeroTest() {
    Run(1.2f);
    hero->SetYaw(0);
    CameraController::instance->setCameraLockStat(true);
    CameraController::cameraDegree = 0;
    ForgetSent();
  }

  // At once, without a frame.
  static void Order(std::string_view name, Any body = {}) { Facade::SendAny(name, std::move(body)); }
  static void Push(float bearing) {
    const Vector3 way = Quaternion::Euler(0, bearing + 0.5f, 0) * Vector3{0, 0, -1};  // clear of the cut to degrees
    Order(NotificationConstant::ROLE_CONTROL_MOVE_IN, Vector2{way.x, way.z});
  }
  static void Jump() { Order(NotificationConstant::ROLE_CONTROL_JUMP); }

  // Takes them all.
  static int TimesSent(int command) {
    int times = 0;
    while (SentCommand(command)) ++times;
    return times;
  }
  static Vector3 ReadPlace(ByteArray& command) {
    const int x = command.ReadInt(), y = command.ReadInt(), z = command.ReadInt();
    return FromHundredths(x, y, z);
  }
  bool Reaches(int status) {
    return Until([&] { return hero->currentStatus() == status; });
  }

  // Another record for the scene that the hero stands in.
  ScenePo& Rules() {
    rules_ = *SceneController::curScenePo;
    SceneController::curScenePo = Row<ScenePo>(&rules_);
    return rules_;
  }

 private:
  static inline ScenePo rules_;  // outlives the client
};

}  // namespace G
