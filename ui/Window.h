#pragma once

#include "framework/Mediator.h"
#include "ui/UIManager.h"

namespace G {

// What `Window` does for views of any class.
class WindowBase : public Object {
 public:
  explicit operator bool() const { return view_ && !view_->IsLeaving(); }
  Ref<SceneNode> Node() const { return *this ? RefTo(&view_->Node()) : Ref<SceneNode>(); }
  // A window that is still on its way doesn't come any more.
  void Close(bool destroy = true, bool animation = false);

 protected:
  using Ready = std::function<void(BaseUIView& view, bool fresh)>;

  explicit WindowBase(std::function<void()> closed) : closed_(std::move(closed)) {}

  void Open(const WindowSpec& window, Ready ready);
  void Keep(const WindowSpec& window, Ready fill);
  // Answers whether it is another object than last time.
  bool Take(const Ref<BaseUIView>& view);
  // The node that a notification brings: itself, by its view, or in a list.
  static Ref<SceneNode> NodeIn(const Any& body);

  Ref<BaseUIView> view_;

 private:
  void OnGone(const BaseUIView& view);

  std::string loading_;  // its name while it is on its way
  Ready ready_;
  std::function<void()> closed_;
};

// One window of a controller. Reads as none as soon as anyone has destroyed it, also while it still fades.
template <class V>
class Window : public WindowBase {
 public:
  explicit Window(std::function<void()> closed = {}) : WindowBase(std::move(closed)) {}

  // `ready` runs each time the window is shown; fresh: another object than last time, so bind its buttons.
  // Opened again while it loads, the last `ready` counts.
  void Open(const WindowSpec& window, std::function<void(V& view, bool fresh)> ready = {}) {
    WindowBase::Open(window, Typed(std::move(ready)));
  }
  // For news: an open window is filled where it is, even covered. Only when there is none it opens.
  void Keep(const WindowSpec& window, std::function<void(V& view, bool fresh)> fill) {
    WindowBase::Keep(window, Typed(std::move(fill)));
  }
  // For pages: takes over what the body of a show notification brings, and answers `fresh`.
  bool Adopt(const Any& body) {
    const auto node = NodeIn(body);
    return Take(node ? node->template Get<V>() : Ref<V>());
  }

  V& operator*() const { return static_cast<V&>(*view_); }
  V* operator->() const { return &**this; }
  // As a handle, for whoever wants the view or its component.
  template <class T>
  requires std::convertible_to<V*, T*>
  operator Ref<T>() const { return *this ? Ref<T>(&**this) : Ref<T>(); }

 private:
  static Ready Typed(std::function<void(V& view, bool fresh)> act) {
    return [act = std::move(act)](BaseUIView& view, bool fresh) {
      if (act) act(dynamic_cast<V&>(view), fresh);
    };
  }
};

// Base of a window's or page's controller. A second window is a second `Window` member.
template <class V>
class WindowMediator : public Mediator {
 public:
  using Mediator::Mediator;

 protected:
  Ref<SceneNode> ViewNode() const override { return view.Node(); }
  // The view is being destroyed, by whomever: for what must end with it. Leave the view itself alone.
  virtual void Closed() {}

  Window<V> view{[this] { Closed(); }};
};

}  // namespace G
