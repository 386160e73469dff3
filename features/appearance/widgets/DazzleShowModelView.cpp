/*
 * Loads a pair of wings onto the stage, plays its effect again and again, and turns it with a
 * drag. Each call of showObjectModel removes the last pair and takes a new request number; a
 * loaded pair reaches Arrive only if its number is still the latest.
 */
#include "features/appearance/widgets/DazzleShowModelView.h"

#include "engine/scene/Binder.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/BaseUIView.h"
#include "ui/images/RenderTextureKit.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/effects/EffectController.h"

namespace G {

void DazzleShowModelView::Fields(Binder& b) { b.Part(modelObj, "ModelObject/ModelObject_D"); }

void DazzleShowModelView::showObjectModel(int resId) {
  Destroy(_objectModel);
  // Counted before the id is checked, so asking for none also discards a pair that is still
  // loading.
  ++requests_;
  if (resId <= 0 || !AssetProxy::getResourcePo(resId)) return;
  SceneNodeFactory::createWing(resId, [self = RefTo(this), request = requests_](const Ref<SceneNode>& wings) {
    if (!self || request != self->requests_) return Destroy(wings);
    self->Arrive(wings);
  });
}

void DazzleShowModelView::Arrive(const Ref<SceneNode>& wings) {
  _objectModel = wings;
  BaseUIView::setParent(wings, modelObj);
  RenderTextureKit::SetLayer(wings);
  PlayAgain(wings);
}

void DazzleShowModelView::PlayAgain(const Ref<SceneNode>& wings) {
  if (wings) EffectController::Instance()->playEffect(wings, false, 1, [wings] { PlayAgain(wings); });
}

void DazzleShowModelView::OnDragToRat(const PointerData& pointer) {
  if (_objectModel) _objectModel->Transform().Turn({0, -pointer.delta.x, 0});
}

}  // namespace G
