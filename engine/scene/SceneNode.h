#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace engine {

class Scene;
class UiRect;

// A node's rectangle for the time of a call. None on a 3D node: it tests as a pointer does, and raises when used.
class RectHandle {
 public:
  explicit RectHandle(UiRect* rect) : rect_(rect) {}

  operator UiRect*() const { return rect_; }
  UiRect* operator->() const { return &**this; }
  UiRect& operator*() const {
    if (!rect_) RaiseNone("rectangle of a node");
    return *rect_;
  }

 private:
  UiRect* rect_;
};

// One thing in a scene: a name, a place, components and ordered children.
// Nodes outside of every scene are templates: they are never active and only serve to be copied.
class SceneNode final : public Object {
 public:
  // A new active node, in the active scene unless it gets a parent.
  static Ref<SceneNode> Make(std::string_view name, const Ref<SceneNode>& parent = {});
  // The whole subtree with the source's local values; references inside it point into the copy.
  static Ref<SceneNode> Copy(const Ref<SceneNode>& source, const Ref<SceneNode>& parent = {});
  static Ref<SceneNode> Copy(const Ref<SceneNode>& source, Vector3 position, Quaternion rotation);
  // The same, with the copied component.
  template <class T>
  static Ref<T> Copy(const Ref<T>& source, const Ref<SceneNode>& parent = {});

  ~SceneNode() override;

  const std::string& Name() const { return name_; }
  void SetName(std::string_view name) { name_ = name; }
  int Id() const { return id_; }
  const std::string& Tag() const { return tag_; }
  void SetTag(std::string_view tag) { tag_ = tag; }
  int Layer() const { return layer_; }
  void SetLayer(int layer) { layer_ = layer; }
  void SetLayer(std::string_view name);

  bool Active() const { return active_; }
  bool ActiveInScene() const { return activeInScene_; }
  void SetActive(bool on);

  Ref<SceneNode> Parent() const { return parent_; }
  Ref<SceneNode> Root() const;
  void SetParent(const Ref<SceneNode>& parent, bool keepWorld = true);
  int ChildCount() const { return static_cast<int>(children_.size()); }
  Ref<SceneNode> Child(int i) const;
  std::vector<Ref<SceneNode>> Children() const;  // a snapshot
  int Index() const;                             // among the siblings
  void SetIndex(int i);
  void ToFirst() { SetIndex(0); }
  void ToLast() { SetIndex(1 << 30); }
  bool IsBelow(const SceneNode& other) const;  // also for the node itself

  // "A/B" level by level, inactive nodes too; none when missing.
  Ref<SceneNode> Find(std::string_view path) const;

  engine::Transform& Transform() { return transform_; }
  const engine::Transform& Transform() const { return transform_; }
  RectHandle Rect() const { return RectHandle(rect_.get()); }
  UiRect& NeedRect();  // makes it one of the canvas

  template <class T>
  Ref<T> Get() const {
    return Ref<T>(KnownAs<T>(FindComponent(ClassOf<T>())));
  }
  template <class T>
  std::vector<Ref<T>> GetAll() const;
  template <class T>
  Ref<T> Add() {
    return Ref<T>(static_cast<T*>(AddComponent(ClassOf<T>())));
  }
  template <class T>
  Ref<T> GetOrAdd() {
    auto found = Get<T>();
    return found ? found : Add<T>();
  }
  Ref<Component> Get(std::string_view className) const;
  Ref<Component> Add(std::string_view className);
  std::vector<Ref<Component>> Components() const;

  // This node first, then down in order, or up.
  template <class T>
  Ref<T> Below(bool inactive = false) const;
  template <class T>
  std::vector<Ref<T>> AllBelow(bool inactive = false) const;
  template <class T>
  Ref<T> Above() const;

  // Calls the declared operation of every component here; nothing on an inactive node.
  template <class... Args>
  void Send(std::string_view operation, Args&&... args) {
    SendAll(operation, std::vector<Any>{Any(std::forward<Args>(args))...});
  }
  void SendAll(std::string_view operation, std::span<const Any> args);

  // The root with its subtree outlives the change of scenes.
  void KeepAcrossScenes();
  Scene* InScene() const { return scene_; }

 private:
  friend class Binder;
  friend class Component;
  friend class Engine;
  friend class EventSystem;
  friend class Graves;
  friend class Layout;
  friend class Raycaster;
  friend class Scene;
  friend class TemplateFile;
  friend class Transform;
  friend class TreeCopy;
  friend class UiRect;
  friend class World;

  explicit SceneNode(std::string_view name);
  // The component as what it is known to be: only what stands beside its class has to be looked for.
  template <class T>
  static T* KnownAs(Component* component) {
    if constexpr (std::derived_from<T, Component>) {
      return static_cast<T*>(component);
    } else {
      return dynamic_cast<T*>(component);
    }
  }
  Component* FindComponent(const ClassInfo& wanted) const;
  Component* AddComponent(const ClassInfo& info);
  // Adds without running hooks or binding parts, for loaders and copies.
  Component& Attach(const ClassInfo& info);
  void Adopt(SceneNode& child);
  void Detach();  // from parent and scene lists
  void EnterScene(Scene* scene);
  // Brings "active in the scene" of the subtree up to date and runs the hooks that follow from it.
  void Settle();
  static void Settle(std::span<SceneNode* const> trees);
  std::vector<SceneNode*>* Siblings() const;  // null for a template's root
  void Collect(bool activeOnly, std::vector<Component*>& found) const;
  void EndTree();
  void TouchLayout() const;  // the children of the node above changed

  template <class Visit>
  bool Walk(bool inactive, Visit&& visit) const;

  std::string name_, tag_;
  int id_ = 0, layer_ = 0;
  bool active_ = true, activeInScene_ = false;
  bool keep_ = false;  // said by a scene file
  SceneNode* parent_ = nullptr;
  Scene* scene_ = nullptr;
  std::vector<SceneNode*> children_;
  std::vector<std::unique_ptr<Component>> components_;
  engine::Transform transform_{*this};
  std::unique_ptr<UiRect> rect_;
};

// Holds at once for every reference; hooks and memory follow at the end of the frame.
void Destroy(const Ref<SceneNode>& node);
void Destroy(const Ref<Component>& component);
void Destroy(const Ref<SceneNode>& node, float seconds);
void DestroyNow(const Ref<SceneNode>& node);

template <class T>
std::vector<Ref<T>> SceneNode::GetAll() const {
  const ClassInfo& wanted = ClassOf<T>();
  std::vector<Ref<T>> found;
  for (const auto& component : components_) {
    if (component->Alive() && wanted.Covers(*component)) found.emplace_back(KnownAs<T>(component.get()));
  }
  return found;
}

template <class Visit>
bool SceneNode::Walk(bool inactive, Visit&& visit) const {
  if (visit(*this)) return true;
  for (const SceneNode* child : children_) {
    if ((inactive || child->active_) && child->Walk(inactive, visit)) return true;
  }
  return false;
}

template <class T>
Ref<T> SceneNode::Below(bool inactive) const {
  Ref<T> found;
  if (inactive || activeInScene_) Walk(inactive, [&](const SceneNode& node) { return bool(found = node.Get<T>()); });
  return found;
}

template <class T>
std::vector<Ref<T>> SceneNode::AllBelow(bool inactive) const {
  std::vector<Ref<T>> found;
  if (inactive || activeInScene_) {
    Walk(inactive, [&](const SceneNode& node) {
      for (auto& match : node.GetAll<T>()) found.push_back(std::move(match));
      return false;
    });
  }
  return found;
}

template <class T>
Ref<T> SceneNode::Above() const {
  for (const SceneNode* node = this; node; node = node->parent_) {
    if (auto found = node->Get<T>()) return found;
  }
  return {};
}

template <class T>
Ref<T> SceneNode::Copy(const Ref<T>& source, const Ref<SceneNode>& parent) {
  if (!source) return {};
  const auto copy = Copy(RefTo(&source->Node()), parent);
  return copy ? copy->template Get<T>() : Ref<T>();
}

}  // namespace engine
