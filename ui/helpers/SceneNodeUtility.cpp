/*
 * Small helpers over scene nodes: looking up children, reusing list rows, resetting placement, and
 * copying text to the clipboard. Lookups give none for a missing child, and GetItem builds on that
 * to decide whether a row must be made.
 */
#include "ui/helpers/SceneNodeUtility.h"

#include "engine/device/Clipboard.h"
#include "engine/scene/Layers.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/host/JARUtility.h"

namespace G {

Ref<SceneNode> SceneNodeUtility::GetChild(const Ref<SceneNode>& root, std::string_view path) {
  const auto child = root->Find(path);
  if (!child) DebugUtil::log(std::string(path) + "not find", DebugUtil::INFO);
  return child;
}

// Only the upper end is checked, so the index must not be negative.
Ref<SceneNode> SceneNodeUtility::GetChild(const Ref<SceneNode>& gobj, int i) {
  return i < gobj->ChildCount() ? gobj->Child(i) : nullptr;
}

// Rows are to be asked for in rising order, because a missing index adds a single copy: with 2
// children, index 5 adds one row, not four.
Ref<SceneNode> SceneNodeUtility::GetItem(const Ref<SceneNode>& template_, const Ref<SceneNode>& parent, int index,
                                         bool active) {
  auto row = GetChild(parent, index);
  if (!row) row = SceneNode::Copy(template_, parent);
  row->SetActive(active);
  return row;
}

void SceneNodeUtility::SetChildrenActive(const Ref<SceneNode>& sceneNode, bool active) {
  for (const auto& child : sceneNode->Children()) child->SetActive(active);
}

void SceneNodeUtility::removeAllChild(const Ref<SceneNode>& obj) {
  if (!obj) return;
  for (const auto& child : obj->Children()) engine::Destroy(child);
}

void SceneNodeUtility::SetDefaultLocal(const Ref<SceneNode>& gobj) {
  auto& place = gobj->Transform();
  place.SetLocalPosition({});
  place.SetLocalRotation({});
  place.SetLocalScale({1, 1, 1});
}

// Position and rotation are reset in the world, but the scale is still relative to the parent.
void SceneNodeUtility::SetDefault(const Ref<SceneNode>& gobj) {
  auto& place = gobj->Transform();
  place.SetPosition({});
  place.SetRotation({});
  place.SetLocalScale({1, 1, 1});
}

void SceneNodeExtension::SetLayerIncludeChildren(const Ref<SceneNode>& target, std::string_view layerName) {
  // A negative number means that no layer has this name, and the subtree then keeps its layers.
  // Layer 0 is a valid one.
  if (const int layer = engine::LayerNumber(layerName); layer >= 0)
    SceneNodeUtil::SetSceneNodeChildLayer(target, layer);
}

void CopyClipBoard::Set(std::string_view copyText) {
  engine::Clipboard::SetText(copyText);
  JARUtility::callAndroidFunc("copyTextToClipboard", std::string(copyText));
}

}  // namespace G
