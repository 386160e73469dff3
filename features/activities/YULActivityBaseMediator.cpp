/*
 * Copies a template node into a parent, and switches a fade group between shown and hidden.
 */
#include "features/activities/YULActivityBaseMediator.h"

#include "engine/canvas/FadeGroup.h"
#include "engine/scene/SceneNode.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/BaseUIView.h"

namespace G {

Ref<SceneNode> YULActivityBaseMediator::CreatUITemplate(std::string_view path, const Ref<SceneNode>& parentObj) {
  const auto copy = SceneNode::Copy(ResourcesMgr::Load<SceneNode>(path), parentObj);
  BaseUIView::setParent(copy, parentObj);
  return copy;
}

void YULActivityBaseMediator::SetCanvasGroup(FadeGroup& canvasGroup, bool bo) {
  canvasGroup.alpha = bo ? 1 : 0;
  // Both flags follow the alpha, else an invisible group could still catch the touches meant for
  // what lies beneath it.
  canvasGroup.interactable = canvasGroup.blocksTouches = bo;
}

}  // namespace G
