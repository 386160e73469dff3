#pragma once

#include "engine/scene/SceneNode.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Singleton.h"

namespace G {

// Makes windows and widgets out of their templates.
class UIViewLoader : public Component, public Placed<UIViewLoader> {
 public:
  // None when there is no such template, or when it lacks the component.
  template <class T>
  static Ref<T> LoadUIView(std::string_view path) {
    return In<T>(Copy(ResourcesMgr::Load<SceneNode>(path)));
  }
  // Under the parent, in its middle and unscaled.
  template <class T>
  static Ref<T> LoadUITemplate(const Ref<SceneNode>& obj, const Ref<SceneNode>& parent) {
    return In<T>(Make(obj, parent));
  }
  // Calls back once, with none when there is no such template. Waits while a scene loads.
  static void LoadUIViewAsync(std::string_view path, std::function<void(const Ref<SceneNode>& obj)> callFunc);

  // A copy that bears the template's own name; none of none.
  static Ref<SceneNode> Copy(const Ref<SceneNode>& source);

 private:
  template <class T>
  static Ref<T> In(const Ref<SceneNode>& node) {
    return node ? node->template Get<T>() : Ref<T>();
  }
  static Ref<SceneNode> Make(const Ref<SceneNode>& obj, const Ref<SceneNode>& parent);
  static engine::Routine Load(std::string path, std::function<void(const Ref<SceneNode>& obj)> callFunc);
};

}  // namespace G
