#include "ui/Window.h"

#include "engine/core/Files.h"

namespace G {

void WindowBase::Open(const WindowSpec& window, Ready ready) {
  const std::string name(engine::Files::NameOf(window.path));
  if (!loading_.empty() && loading_ != name) Close();
  loading_ = name;
  ready_ = std::move(ready);
  UIManager::ShowUIAsync(window, [self = RefTo(this)](const Ref<BaseUIView>& view) {
    if (!self) return;
    self->loading_.clear();
    const bool fresh = self->Take(view);
    if (const auto act = std::exchange(self->ready_, {})) act(*view, fresh);
  });
}

void WindowBase::Close(bool destroy, bool animation) {
  std::string name = std::exchange(loading_, {});
  if (name.empty() && view_) name = view_->uiAssetName();
  if (!name.empty()) UIManager::HideUI(name, destroy, animation);
}

bool WindowBase::Take(const Ref<BaseUIView>& view) {
  const bool fresh = view && !(view == view_);
  view_ = view;
  return fresh;
}

Ref<SceneNode> WindowBase::NodeIn(const Any& body) {
  if (const auto object = body.Try<Ref<Object>>(); object && *object) {
    if (auto* node = dynamic_cast<SceneNode*>(object->Get())) return Ref<SceneNode>(node);
    if (auto* component = dynamic_cast<Component*>(object->Get())) return Ref<SceneNode>(&component->Node());
  }
  if (const auto list = body.Try<List<Any>>(); list && *list) {
    for (const Any& item : *list) {
      if (auto node = NodeIn(item)) return node;
    }
  }
  return {};
}

}  // namespace G
