/*
 * Keeps a tree of nodes consistent while nodes are made, copied, moved, searched and ended.
 * Changes of place here go through Adopt, Detach and EnterScene, which keep the parent pointer,
 * the list that holds the node and the scene of the subtree in step. Settle then works out from
 * these links and the nodes' own flags what is active in the scene, and runs the component hooks.
 * So links come first and Settle last, or hooks would see a tree that is only half moved.
 */
#include "engine/scene/SceneNode.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Census.h"
#include "engine/scene/Binder.h"
#include "engine/scene/FrameHooks.h"
#include "engine/scene/Graves.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TreeCopy.h"

namespace engine {

// Lists of components for walks that run hooks. One stack serves the nested walks without allocation.
class WalkStack {
 public:
  // A nested walk starts where the outer list ends: with three components on the stack its base is
  // 3, and its destructor cuts the stack back to 3. Walks must therefore end in the reverse order
  // of their start.
  WalkStack() : base_(items_.size()) {}
  ~WalkStack() { items_.resize(base_); }
  WalkStack(const WalkStack&) = delete;
  std::vector<Component*>& All() { return items_; }
  std::size_t Count() const { return count_; }
  void Close() { count_ = items_.size() - base_; }
  // Goes by index because a nested walk may grow the vector and move its storage.
  Component& At(std::size_t i) const { return *items_[base_ + i]; }

 private:
  static inline std::vector<Component*> items_;
  std::size_t base_, count_ = 0;
};

SceneNode::SceneNode(std::string_view name) : name_(name) {
  static int lastId = 0;
  id_ = ++lastId;
  Census::Count(Census::Nodes, 1);
}

// A node owns its children, so the subtree goes with it. It doesn't take itself off the list of
// its parent or scene; that has to be done before it is deleted.
SceneNode::~SceneNode() {
  for (SceneNode* child : children_) delete child;
  Census::Count(Census::Nodes, -1);
}

Ref<SceneNode> SceneNode::Make(std::string_view name, const Ref<SceneNode>& parent) {
  auto* node = new SceneNode(name);
  if (parent) {
    parent->Adopt(*node);
    if (parent->rect_) node->NeedRect();
  } else {
    node->EnterScene(&World::Current());
  }
  node->Settle();
  return node;
}

Ref<SceneNode> SceneNode::Copy(const Ref<SceneNode>& source, const Ref<SceneNode>& parent) {
  SceneNode& copy = TreeCopy::Make(*source);
  if (parent) {
    parent->Adopt(copy);
    if (copy.rect_) copy.rect_->Place();
  } else {
    copy.EnterScene(&World::Current());
  }
  copy.Settle();
  return &copy;
}

Ref<SceneNode> SceneNode::Copy(const Ref<SceneNode>& source, Vector3 position, Quaternion rotation) {
  SceneNode& copy = TreeCopy::Make(*source);
  // Set before Settle, so that hooks already see the final place. The copy hangs below nothing, so
  // local values serve as world values.
  copy.transform_.SetLocalPosition(position);
  copy.transform_.SetLocalRotation(rotation);
  copy.EnterScene(&World::Current());
  copy.Settle();
  return &copy;
}

void SceneNode::SetLayer(std::string_view name) {
  if (const int number = LayerNumber(name); number >= 0) layer_ = number;
}

void SceneNode::SetActive(bool on) {
  if (active_ == on || !Alive()) return;
  active_ = on;
  TouchLayout();
  Settle();
}

void SceneNode::Collect(bool activeOnly, std::vector<Component*>& found) const {
  for (const auto& component : components_) found.push_back(component.get());
  for (const SceneNode* child : children_) {
    if (!activeOnly || child->active_) child->Collect(activeOnly, found);
  }
}

void SceneNode::Settle(std::span<SceneNode* const> trees) {
  WalkStack walk;
  const auto mark = [&](auto& self, SceneNode& node, bool now) -> void {
    node.activeInScene_ = now;
    for (const auto& component : node.components_) walk.All().push_back(component.get());
    for (SceneNode* child : node.children_) {
      // A child that is itself switched off is inactive before and after, so its subtree is left
      // alone.
      if (child->active_) self(self, *child, now);
    }
  };
  for (SceneNode* tree : trees) {
    // A node follows the one above it. A root needs a scene to be active, which is what keeps
    // templates and their hooks at rest.
    const bool now = tree->active_ && (tree->parent_ ? tree->parent_->activeInScene_ : tree->scene_ != nullptr);
    if (now != tree->activeInScene_) mark(mark, *tree, now);
  }
  walk.Close();
  // Everything is created before anything is enabled. A hook may switch off or destroy what comes after it.
  for (std::size_t i = 0; i < walk.Count(); ++i) walk.At(i).Create();
  for (std::size_t i = 0; i < walk.Count(); ++i) walk.At(i).Settle();
}

void SceneNode::Settle() {
  SceneNode* const self = this;
  Settle({&self, 1});
}

Ref<SceneNode> SceneNode::Root() const {
  const SceneNode* node = this;
  while (node->parent_) node = node->parent_;
  return const_cast<SceneNode*>(node);
}

void SceneNode::Adopt(SceneNode& child) {
  child.parent_ = this;
  children_.push_back(&child);
  // Needs parent_ to be set already: EnterScene would otherwise take the child for a root and list
  // it with the scene.
  child.EnterScene(scene_);
  child.transform_.Moved();
  child.TouchLayout();
}

void SceneNode::TouchLayout() const {
  if (parent_ && parent_->rect_) Layout::Touch(*parent_);
}

// The early return counts on a subtree sharing one scene: where the top has it, the nodes below
// have it too.
void SceneNode::EnterScene(Scene* scene) {
  if (!parent_ && scene && scene_ != scene) scene->roots_.push_back(this);
  if (scene_ == scene) return;
  scene_ = scene;
  for (SceneNode* child : children_) child->EnterScene(scene);
}

void SceneNode::Detach() {
  TouchLayout();
  if (parent_) {
    std::erase(parent_->children_, this);
    parent_ = nullptr;
  } else if (scene_) {
    std::erase(scene_->roots_, this);
  }
}

void SceneNode::SetParent(const Ref<SceneNode>& parent, bool keepWorld) {
  if (!Alive() || parent.Get() == parent_) return;
  if (parent && parent->IsBelow(*this)) throw Fault("node " + name_ + " can't hang below itself");
  const Vector3 position = transform_.Position(), scale = transform_.WorldScale();
  const Quaternion rotation = transform_.Rotation();
  Scene* scene = scene_;
  Detach();
  if (parent) {
    parent->Adopt(*this);
  } else {
    // Cleared so that EnterScene sees a change and lists the node as a root. With the same scene
    // still set it would do nothing.
    scene_ = nullptr;
    EnterScene(scene ? scene : &World::Current());
  }
  if (parent && parent->rect_) NeedRect();
  transform_.Moved();
  if (keepWorld) {
    if (parent) {
      const Vector3 outer = parent->transform_.WorldScale();
      // World scale 6 under a parent of 2 gives a local 3. Where the parent has 0 there is nothing
      // to divide by, and the world value is taken.
      transform_.SetLocalScale(scale.Join(outer, [](float s, float o) { return o == 0 ? s : s / o; }));
    } else {
      transform_.SetLocalScale(scale);
    }
    transform_.SetRotation(rotation);
    transform_.SetPosition(position);
  }
  if (rect_) rect_->Place();
  Settle();
}

Ref<SceneNode> SceneNode::Child(int i) const {
  if (i < 0 || i >= ChildCount()) RaiseIndex(i, children_.size());
  return children_[static_cast<std::size_t>(i)];
}

std::vector<Ref<SceneNode>> SceneNode::Children() const { return {children_.begin(), children_.end()}; }

std::vector<SceneNode*>* SceneNode::Siblings() const {
  if (parent_) return &parent_->children_;
  return scene_ ? &scene_->roots_ : nullptr;
}

int SceneNode::Index() const {
  const auto* all = Siblings();
  if (!all) return 0;
  const auto& siblings = *all;
  return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneNode::SetIndex(int i) {
  auto* all = Siblings();
  if (!all) return;
  auto& siblings = *all;
  const auto from = siblings.begin() + Index();
  const auto to = siblings.begin() + std::clamp(i, 0, static_cast<int>(siblings.size()) - 1);
  // Rotating shifts just the nodes between the two places and keeps their order: in A B C D,
  // moving A to 2 gives B C A D, and moving D to 1 gives A D B C.
  if (from < to) {
    std::rotate(from, from + 1, to + 1);
  } else {
    std::rotate(to, from, from + 1);
  }
  TouchLayout();
}

bool SceneNode::IsBelow(const SceneNode& other) const {
  const SceneNode* node = this;
  while (node && node != &other) node = node->parent_;
  return node != nullptr;
}

Ref<SceneNode> SceneNode::Find(std::string_view path) const {
  const SceneNode* node = this;
  while (!path.empty()) {
    const std::string_view name = path.substr(0, path.find('/'));
    path.remove_prefix(std::min(path.size(), name.size() + 1));
    const auto& children = node->children_;
    // The first child of that name is taken for good: if two are called A and only the second has
    // a B, "A/B" finds nothing.
    const auto child = std::find_if(children.begin(), children.end(), [&](auto* c) { return c->name_ == name; });
    if (child == children.end()) return {};
    node = *child;
  }
  return const_cast<SceneNode*>(node);
}

// The nodes below get rectangles too, down to those that have one already. The local position so
// far is handed to the new rectangle.
UiRect& SceneNode::NeedRect() {
  if (!rect_) {
    rect_.reset(new UiRect(*this));
    rect_->FollowPosition(transform_.LocalPosition());
    for (SceneNode* child : children_) child->NeedRect();
  }
  return *rect_;
}

// Two passes, so that a component of exactly the wanted class wins over an earlier one that the
// class merely covers. Both pass over ended components.
Component* SceneNode::FindComponent(const ClassInfo& wanted) const {
  for (const auto& component : components_) {
    if (component->class_ == &wanted && component->Alive()) return component.get();
  }
  for (const auto& component : components_) {
    if (component->Alive() && wanted.Covers(*component)) return component.get();
  }
  return nullptr;
}

// The node owns the new component. Its age comes from one counter for all nodes, so it tells the
// order of attaching. No hook runs here: the caller still has to bind, create and settle, as
// AddComponent does.
Component& SceneNode::Attach(const ClassInfo& info) {
  if (!info.make) throw Fault("class " + info.name + " can't be made");
  static std::uint32_t age = 0;
  Component& component = *components_.emplace_back(info.make());
  component.node_ = this;
  component.class_ = &info;
  component.age_ = ++age;
  if (info.widget) NeedRect();
  return component;
}

Component* SceneNode::AddComponent(const ClassInfo& info) {
  Component& component = Attach(info);
  Binder::BindParts(component, false, false);
  component.Create();
  component.Settle();
  return &component;
}

Ref<Component> SceneNode::Get(std::string_view className) const {
  const ClassInfo* info = FindClass(className);
  return info ? FindComponent(*info) : nullptr;
}

Ref<Component> SceneNode::Add(std::string_view className) {
  const ClassInfo* info = FindClass(className);
  if (!info) throw Fault("no component class " + std::string(className));
  return AddComponent(*info);
}

std::vector<Ref<Component>> SceneNode::Components() const { return GetAll<Component>(); }

void SceneNode::SendAll(std::string_view operation, std::span<const Any> args) {
  if (!activeInScene_) return;
  // Components() gives a list of its own, so an operation may add components without upsetting the
  // loop; those miss this call.
  for (const auto& component : Components()) {
    FrameHooks::Run(*component, "operation", [&] { component->Call(operation, args); });
  }
}

// Moves the root and not just this node, since a scene lists roots. A second call finds the root
// there and changes nothing.
void SceneNode::KeepAcrossScenes() {
  SceneNode& root = *Root();
  if (root.scene_ == &World::Kept()) return;
  root.Detach();
  root.EnterScene(&World::Kept());
}

void SceneNode::EndTree() {
  // A widget may tell others that it goes: by then all of the tree has gone for them.
  WalkStack walk;
  const auto end = [&](auto& self, SceneNode& node) -> void {
    node.EndLife();
    for (const auto& component : node.components_) {
      if (!component->Alive()) continue;
      component->EndLife();
      walk.All().push_back(component.get());
    }
    for (SceneNode* child : node.children_) self(self, *child);
  };
  end(end, *this);
  walk.Close();
  for (std::size_t i = 0; i < walk.Count(); ++i) walk.At(i).Leave();
}

void Destroy(const Ref<SceneNode>& node) {
  if (node) Graves::End(*node);
}

void Destroy(const Ref<Component>& component) {
  if (component) Graves::End(*component);
}

void Destroy(const Ref<SceneNode>& node, float seconds) {
  if (node) Graves::Later(node, seconds);
}

void DestroyNow(const Ref<SceneNode>& node) {
  if (!node) return;
  // Ends the tree as Destroy does, but runs its hooks before returning instead of at the end of
  // the frame.
  Graves::End(*node);
  Graves::RunHooks(*node.Memory());
}

}  // namespace engine
