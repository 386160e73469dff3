/*
 * Names the node that holds a title effect after the effect itself, so that a later call can tell
 * from the children of the root whether that effect is already there.
 */
#include "features/role/widgets/TitleEffect.h"

#include "engine/scene/SceneNode.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "world/effects/EffectController.h"

namespace G {

void SetTitleEffect(const Ref<SceneNode>& root, std::string_view name, const Ref<SceneNode>& mask,
                    CanvasLayerOption layer) {
  constexpr float kScale = 20;
  root->SetActive(!name.empty());
  if (name.empty()) return SceneNodeUtility::removeAllChild(root);
  if (root->Find(name)) return;
  // The child at index 0 is taken for the holder of the previous title, so the root must have no
  // other children.
  if (root->ChildCount() > 0) Destroy(root->Child(0));
  const auto holder = SceneNode::Make(std::string(name), root);
  holder->Transform().SetLocalScale(Vector3::One * kScale);
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, name, holder,
                                           {.layerOption = layer, .mask = mask});
}

}  // namespace G
