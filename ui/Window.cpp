/*
 * Follows one window for its controller, from the request through loading to its end. Open notes
 * the name and the fill function, UIManager brings the view, Take adopts it, and OnGone reports
 * its destruction.
 */
#include "ui/Window.h"

#include "engine/core/Files.h"
#include "net/NetworkProxy.h"
#include "ui/Filling.h"
#include "ui/input/Haste.h"

namespace G {

static void FillWindow(BaseUIView& view, bool fresh, const std::function<void(BaseUIView& view, bool fresh)>& ready) {
  // A later refill passes false for `fresh`, so buttons aren't bound twice.
  if (Filling::watch) Filling::watch(view.Node(), [&view, ready] { ready(view, false); });
  ready(view, fresh);
}

void WindowBase::Open(const WindowSpec& window, Ready ready) {
  const std::string name(engine::Files::NameOf(window.path));
  // News leave a window behind what the player has opened since, and no answer makes the one in front flicker. The main
  // screen's parts lie below all that anyway.
  const bool isTold = NetworkProxy::talk().hears && window.layer != CanvasLayerOption::Main;
  const bool isOpen = loading_.empty() && *this && view_->uiAssetName() == name && UIManager::IsOpen(view_);
  if (isTold && isOpen && (!Haste::Awaits() || UIManager::IsInFront(view_, window.layer, window.history))) {
    return FillWindow(*view_, false, ready);
  }
  // Only one window can be on its way, so another name cancels the earlier request.
  if (!loading_.empty() && loading_ != name) Close();
  loading_ = name;
  // Set before the request, since a known window calls back at once. A repeated request for a
  // loading window is dropped by UIManager, but the first callback then finds the newest function
  // here.
  ready_ = std::move(ready);
  UIManager::ShowUIAsync(window, [self = RefTo(this)](const Ref<BaseUIView>& view) {
    if (!self) return;
    self->loading_.clear();
    const bool fresh = self->Take(view);
    // Emptied before it runs, because filling may open a window again.
    if (const auto act = std::exchange(self->ready_, {})) FillWindow(*view, fresh, act);
  });
}

void WindowBase::Keep(const WindowSpec& window, Ready fill) {
  if (loading_.empty() && *this && UIManager::IsOpen(view_)) return fill(*view_, false);
  Open(window, std::move(fill));
}

void WindowBase::Close(bool destroy, bool animation) {
  // A window on its way goes before the one held.
  std::string name = std::exchange(loading_, {});
  if (name.empty() && *this) name = view_->uiAssetName();
  if (!destroy && *this) view_->StopLasting();  // put away, not covered
  if (!name.empty()) UIManager::HideUI(name, destroy, animation);
}

bool WindowBase::Take(const Ref<BaseUIView>& view) {
  const bool fresh = view && !(view == view_);
  view_ = view;
  if (fresh) {
    view->gone.Remove(this, &WindowBase::OnGone);  // it may have been let go and taken again
    view->gone.Add(this, &WindowBase::OnGone);
  }
  return fresh;
}

void WindowBase::OnGone(const BaseUIView& view) {
  const bool openedAnew = !loading_.empty();
  // Stays silent for a view since replaced, and when a new window is already coming, as ending its
  // work would hurt the newcomer.
  if (view_.Memory() == &view && !openedAnew && closed_) closed_();
}

Ref<SceneNode> WindowBase::NodeIn(const Any& body) {
  if (const auto object = body.Try<Ref<Object>>(); object && *object) {
    if (auto* node = dynamic_cast<SceneNode*>(object->Get())) return Ref<SceneNode>(node);
    if (auto* component = dynamic_cast<Component*>(object->Get())) return Ref<SceneNode>(&component->Node());
  }
  if (const auto list = body.Try<List<Any>>(); list && *list) {
    // Searches nested lists in depth and takes the first node found.
    for (const Any& item : *list) {
      if (auto node = NodeIn(item)) return node;
    }
  }
  return {};
}

}  // namespace G
