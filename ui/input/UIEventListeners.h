/*
 * Listeners that are attached to a node from code and carry public callbacks, and one that is
 * bound to a toggle. Get returns the listener a node already has, so all callers share its
 * callbacks and a later assignment replaces the earlier one.
 */
#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Forwards all pointer and selection events of its node to those callbacks that are set.
class UIEventListenerUtil : public Component {
 public:
  using Callback = std::function<void(const PointerData& data)>;
  // The node must exist, as it is used without a check.
  static Ref<UIEventListenerUtil> Get(const Ref<SceneNode>& go) { return go->GetOrAdd<UIEventListenerUtil>(); }

  Callback onClick, onDown, onEnter, onExit, onUp, onDrag, onDragEnd, onDrop, onScroll;
  Callback onSelect, onUpdateSelect, onDeSelect, onMove;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

// Reports the beginning of a drag, once the node has been accepted as something to drag.
class OnStartDragListener : public Component {
 public:
  static Ref<OnStartDragListener> Get(const Ref<SceneNode>& go) { return go->GetOrAdd<OnStartDragListener>(); }
  std::function<void(const Ref<SceneNode>& go)> onBeginDrag;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

class OnEndDragListener : public Component {
 public:
  static Ref<OnEndDragListener> Get(const Ref<SceneNode>& go) { return go->GetOrAdd<OnEndDragListener>(); }
  std::function<void(const Ref<SceneNode>& go)> onEndDrag;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

// Tells "on" and "off" of the toggle beside it apart.
class ExToggleSelectListener : public Component {
 public:
  Event<bool> OnSelect, OnUnSelect;

 protected:
  void Fields(Binder& b) override;
  void Started() override;

 private:
  // The state goes along as the argument: OnSelect gets true, OnUnSelect false.
  void Changed(bool on) { (on ? OnSelect : OnUnSelect).Raise(on); }
};

}  // namespace G
