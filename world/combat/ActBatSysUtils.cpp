/*
 * Answers what battle code asks about the world: who is fighting, which camera is in use and where
 * the stick points. Lookups of fighters go to the running scene first and fall back to
 * charactorList only in debugMode, where there may be no scene. Much of it may be missing, so
 * callers must expect an empty result. The flags and the list are static and shared by the whole
 * battle until ForgetAll resets them.
 */
#include "world/combat/ActBatSysUtils.h"

#include "engine/motion/Tween.h"
#include "engine/space/Camera.h"
#include "gm/SettingProxy.h"
#include "util/Lists.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/control/RoleControlProxy.h"
#include "world/effects/EffectHelper.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {

Ref<CharacterWrap> ActBatSysUtils::Leader() {
  if (const auto hero = SceneController::CurrentHero()) return hero->characterWrap.Get();
  return debugMode && !charactorList.empty() ? charactorList.front() : nullptr;
}

Ref<CharacterWrap> ActBatSysUtils::GetEntityById(int id) {
  if (id == 0) return Leader();
  if (const auto scene = SceneController::Instance()) {
    // Once there is a scene its answer is final: an id that it doesn't know gives nothing, even in
    // debugMode.
    const auto character = scene->getCharacter(id);
    return character ? character->characterWrap.Get() : nullptr;
  }
  if (!debugMode) return {};
  return FirstWhere(charactorList, [id](const auto& one) { return one && one->actor && one->Trans()->Id() == id; });
}

Ref<CharacterWrap> ActBatSysUtils::GetLivingEntity(int id) {
  const auto entity = GetEntityById(id);
  return entity && !entity->IsDirty(true) ? entity : nullptr;
}

Ref<SettingProxy> ActBatSysUtils::Setting() { return debugMode ? nullptr : Facade::Proxy<SettingProxy>(); }

int ActBatSysUtils::EffectLimit(const Ref<CharacterWrap>& cause) {
  // The type is a set of bits, so one shared bit with self or boss is enough. The 0 stands for no
  // limit; an effect without a cause gets the normal one.
  return cause && (cause->type() & (IdentityType::self | IdentityType::boss)) ? 0 : EffectHelper::LIMIT_SHOW_EFFECT_NUM;
}

Ref<Camera> ActBatSysUtils::GetCurCamera() {
  const auto cameras = CameraController::instance;
  return cameras && !debugMode ? cameras->getCurCamera() : Camera::Main();
}

bool ActBatSysUtils::CanShowCamEffect() {
  const auto cameras = CameraController::instance;
  return !StoryMgr::isPlayingCG && !(cameras && cameras->rotateCamera && cameras->rotateCamera->isResetCameraAngle);
}

void ActBatSysUtils::ShakeCam(float duration, float strength, int vibrato, float randomness, bool fade) {
  const auto cameras = CameraController::instance;
  const auto camera = cameras ? cameras->getCurCamera() : Camera::Main();
  if (!camera || !CanShowCamEffect()) return;
  const Ref<SceneNode> node = &camera->Node();
  TweenOptions options;
  if (cameras) {
    Tween::KillAll(node);  // first: the end of a running shake switches the controller on
    cameras->SetEnabled(false);
    // The controller may be destroyed before the shake ends, so the callback is bound to its life.
    options.onEnd = WhenAlive(cameras, [cameras] { cameras->SetEnabled(true); });
  }
  Tween::Shake(node, duration, strength, vibrato, randomness, fade, std::move(options));
}

void ActBatSysUtils::ResetJoystickState() {
  const auto control = RoleControlProxy::Instance();
  if (debugMode || !control) return;
  control->touchDegree = 0;
  control->_lastPositionTime = 0;
}

Vector3 ActBatSysUtils::GetExternalInputDir() {
  const auto leader = Leader();
  return !debugMode && CameraController::instance && leader ? leader->MovingDirect() : Vector3::Zero;
}

void ActBatSysUtils::ForgetAll() {
  debugMode = false;
  charactorList.clear();
  actEffectSoundState = true;
}

}  // namespace G
