#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Reaches the parts of a loaded widget, and fills lists whose rows are copies of one node.
struct SceneNodeUtility {
  // None when missing, with a line in the log.
  static Ref<SceneNode> GetChild(const Ref<SceneNode>& root, std::string_view path);
  static Ref<SceneNode> GetChild(const Ref<SceneNode>& gobj, int i);  // none past the end
  template <class T>
  static Ref<T> GetChildComponent(const Ref<SceneNode>& root, std::string_view path) {
    const auto child = GetChild(root, path);
    return child ? child->template Get<T>() : nullptr;
  }

  // The child at `index`, made when there is none yet. FillRows does a whole list.
  static Ref<SceneNode> GetItem(const Ref<SceneNode>& template_, const Ref<SceneNode>& parent, int index, bool active);
  template <class T>
  static Ref<T> GetItem(const Ref<SceneNode>& template_, const Ref<SceneNode>& parent, int index, bool active) {
    return GetItem(template_, parent, index, active)->template Get<T>();
  }

  static void SetChildrenActive(const Ref<SceneNode>& sceneNode, bool active);
  static void hiddenSecondChild(const Ref<SceneNode>& obj) { SetChildrenActive(obj, false); }
  template <class T>
  static void SetSceneNodesActive(const std::vector<Ref<T>>& components, bool active) {
    for (const Ref<T>& component : components) component->Node().SetActive(active);
  }
  // Nothing happens for none.
  static void removeAllChild(const Ref<SceneNode>& obj);

  static void SetDefaultLocal(const Ref<SceneNode>& gobj);
  static void SetDefault(const Ref<SceneNode>& gobj);  // in the world
  template <class T>
  static Ref<T> GetOrAddComponentOnlyOne(const Ref<SceneNode>& gobj) {
    return gobj->template GetOrAdd<T>();
  }
};

struct SceneNodeExtension {
  // Of the whole subtree.
  static void SetLayerIncludeChildren(const Ref<SceneNode>& target, std::string_view layerName);
};

struct ComponentExtensions {
  static engine::RectHandle rectTransform(const Component& cp) { return cp.Node().Rect(); }
  // From one range to another; what lies outside stays outside.
  static float Remap(float value, float from1, float to1, float from2, float to2) {
    return (value - from1) / (to1 - from1) * (to2 - from2) + from2;
  }
};

struct CopyClipBoard {
  static void Set(std::string_view copyText);
};

}  // namespace G
