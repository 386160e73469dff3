/*
 * Forwards a request to the shared EffectController, fixing the UI folder and packing clearing,
 * layer and callback into one options value.
 */
#include "ui/effects/UiEffect.h"

#include "world/effects/EffectController.h"

namespace G {

void UiEffect(const Ref<SceneNode>& root, std::string_view name, std::function<void()> done, bool clear,
              CanvasLayerOption layer) {
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, name, root,
                                           {.isClearEffect = clear, .layerOption = layer, .callback = std::move(done)});
}

}  // namespace G
