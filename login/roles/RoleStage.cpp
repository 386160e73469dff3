/*
 * Loads the scene, model and shadow that a window shows a role with, and keeps references to their
 * parts. Scenes and models arrive later, so each request takes a number and only the newest one is
 * put to use. The stand point and camera of a scene are known only once its Load has finished.
 */
#include "login/roles/RoleStage.h"

#include "engine/space/Records.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/images/RenderTextureKit.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

void RoleStage::Load(std::string sceneName, std::function<void()> loaded) {
  RenderTextureKit::GetInstance()->StartRoutine(Swap(std::move(sceneName), std::move(loaded)));
}

Routine RoleStage::Swap(std::string sceneName, std::function<void()> loaded) {
  const int request = ++scenes_;
  co_await World::LoadScene(sceneName);
  const auto scene = World::Loaded(sceneName);
  // If a second Load raised scenes_ from 1 to 2 meanwhile, the first ends here and its callback
  // never runs.
  if (!scene || request != scenes_) co_return;
  FindParts(*scene);
  loaded();
}

void RoleStage::FindParts(const Scene& scene) {
  for (const auto& root : scene.Roots()) {
    if (const auto point = root->Find("coordinaterole")) _tran = point;
    if (root->Name() == "SceneNode") camera_ = root->Find(scene.Name() + "Camera");
  }
}

void RoleStage::LoadModel(int resId, const Ref<Component>& window, std::function<void()> done) {
  Destroy(model);
  const auto arrived = [this, request = ++models_, window, done = std::move(done)](const Ref<SceneNode>& made) {
    // A model that arrives late, after the window is gone or another was asked for, belongs to
    // nobody and is destroyed.
    if (!window || request != models_) return Destroy(made);
    model = made;
    if (!model) {
      DebugUtil::log("模型加载失败检查路径：", DebugUtil::INFO);
      PopTips::ShowPopTips("角色模型加载失败");
    } else if (const auto switcher = model->Below<DetailSwitcher>(true)) {
      switcher->SetEnabled(false);
    }
    done();
  };
  // A failure arrives as an empty node, so done still runs and the caller can go on without a
  // model.
  SceneNodeFactory::creatTemplate(resId, arrived, [arrived] { arrived({}); });
}

void RoleStage::ShowCamera(bool on) const {
  if (camera_) camera_->SetActive(on);
}

Ref<SceneNode> RoleStage::CastShadow(Vector3 feet) {
  Destroy(shadowProjector);
  const auto source = ResourcesMgr::Load<SceneNode>("Template/ShadowProjector");
  if (!source) return {};
  shadowProjector = SceneNode::Copy(source);
  shadowProjector->SetName("ShadowProjector");
  shadowProjector->Transform().SetPosition(feet + Vector3::Up * 4);
  return shadowProjector;
}

}  // namespace G
