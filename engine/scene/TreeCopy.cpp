/*
 * Copies in two passes: first all nodes with their live components, then the fields of the
 * components. A field may point to a node or component that comes later in the tree, so `copies`
 * has to be complete before the first field is applied. The tree comes back without a parent and
 * belongs to the caller.
 */
#include "engine/scene/TreeCopy.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/SceneNode.h"

namespace engine {

SceneNode& TreeCopy::Make(const SceneNode& source) {
  std::unordered_map<const Life*, Object*> copies;
  std::vector<std::pair<Component*, Component*>> pairs;

  const auto clone = [&](auto& self, const SceneNode& from) -> SceneNode* {
    auto* to = new SceneNode(from.name_);
    copies.emplace(from.LifeOf(), to);
    to->tag_ = from.tag_;
    to->layer_ = from.layer_;
    to->active_ = from.active_;
    // Set past the setters: the new node has no rect yet and keeps no world value that would have
    // to be dropped.
    to->transform_.position_ = from.transform_.position_;
    to->transform_.rotation_ = from.transform_.rotation_;
    to->transform_.scale_ = from.transform_.scale_;
    if (from.rect_) {
      to->rect_.reset(new UiRect(*to));
      to->rect_->TakeOver(*from.rect_);
    }
    for (const auto& component : from.components_) {
      if (!component->Alive()) continue;
      Component& copy = to->Attach(component->Class());
      copy.enabled_ = component->enabled_;
      copies.emplace(component->LifeOf(), &copy);
      pairs.emplace_back(component.get(), &copy);
    }
    for (const SceneNode* child : from.children_) {
      SceneNode* copy = self(self, *child);
      copy->parent_ = to;
      to->children_.push_back(copy);
    }
    return to;
  };
  SceneNode* root = clone(clone, source);
  root->name_ += "(Clone)";

  std::vector<void*> fields;
  for (const auto& [from, to] : pairs) {
    // The list is shared by all pairs, so what the last one gathered must go first.
    fields.clear();
    Binder gather(*from, Binder::Mode::Gather);
    gather.fields_ = &fields;
    gather.Run();
    Binder apply(*to, Binder::Mode::Apply);
    apply.fields_ = &fields;
    apply.copies_ = &copies;
    apply.Run();
  }
  return *root;
}

}  // namespace engine
