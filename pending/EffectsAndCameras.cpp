/*
 * Gives camera, effect-slot and effect-controller methods empty bodies, so calls to them link and
 * return at once. No camera moves and no node is created or changed here, and the calls can come
 * in any order because they share no state.
 */
#include "world/camera/CameraController.h"
#include "world/effects/EffectController.h"
#include "world/effects/EffectSlot.h"
#include "world/effects/EndEffectHelper.h"

namespace G {

void CameraController::Created() {}
void CameraController::Started() {}
void CameraController::LateFrame() {}
void CameraController::EnableCamera(bool) {}
void CameraController::setTarget(const Ref<SceneNode>&) {}
void CameraController::switchThirdPersonCamera() {}
void CameraController::setDistance(float) {}
void CameraController::thirdParamsSets() {}
void CameraController::setCameraDistance(float) {}
void CameraController::stopCameraAngle() {}
void CameraController::CheckIfShowDangerEffect() {}
void RotateCamera::Created() {}
void RotateCamera::init(std::string_view) {}
void RotateCamera::OnEnterScene() {}
void RotateCamera::setCameraDistanceState(CameraDistanceType) {}
void FirstPersonCamera::Fields(Binder&) {}
void FirstPersonCamera::Created() {}
void FirstPersonCamera::Frame() {}
// The Action is dropped without being called, so a caller must not make its next step depend on
// it.
void EffectController::playEffect(const Ref<SceneNode>&, bool, float, Action) {}
void EffectController::playEffect(std::string_view, std::string_view, const Ref<SceneNode>&, EffectSpec) {}
void EffectController::playRoleEffect(int, const Ref<SceneNode>&, bool, float, float) {}
void EffectController::playSceneEffect(int, Vector3, Vector3, bool, float, bool) {}
// Here too the trailing Action does not run, whatever item or node is passed.
void EffectController::playItemQualityEffect(int, const Ref<SceneNode>&, CanvasLayerOption, const Ref<SceneNode>&, int,
                                             Action) {}
void EffectController::stopEffectNow(const Ref<SceneNode>&) {}
// Ready is not invoked, so code placed in it does not run after Show.
void EffectSlot::Show(int, const Ref<SceneNode>&, Vector3, Ready) {}
void EffectSlot::Clear() {}
void EndEffectHelper::Update() {}

}  // namespace G
