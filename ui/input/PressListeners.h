#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Press and release of a node.
class PointerDownUpListener : public Component {
 public:
  using VoidDelegate = std::function<void(const Ref<SceneNode>& go, const PointerData& data)>;
  static Ref<PointerDownUpListener> Get(const Ref<SceneNode>& go) { return go->GetOrAdd<PointerDownUpListener>(); }

  VoidDelegate onDown, onUp;
  std::string soundDown, soundUp;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

// Release alone.
class PointUpListener : public Component {
 public:
  using VoidDelegate = std::function<void(const Ref<SceneNode>& go)>;
  static Ref<PointUpListener> Get(const Ref<SceneNode>& go) { return go->GetOrAdd<PointUpListener>(); }

  VoidDelegate onUp;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

// Tells a long press from a tap.
class PointerLongDownListener : public Component {
 public:
  using VoidDelegate = std::function<void(const Ref<SceneNode>& go, bool isPass)>;
  using VoidDelegate1 = std::function<void(const Ref<SceneNode>& go)>;
  static Ref<PointerLongDownListener> Get(const Ref<SceneNode>& go) { return go->GetOrAdd<PointerLongDownListener>(); }

  VoidDelegate CallBack;    // isPass: held longer than downTime; else a tap
  VoidDelegate1 CallBack1;  // released
  std::string soundDown, soundUp;
  float downTime = 0;  // seconds

  void SetCurTime();  // the press begins now

 protected:
  void Frame() override;
  void Disabled() override { pressed_.reset(); }  // the release would never come
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  std::optional<float> pressed_;  // since when
  bool told_ = false;
};

// Repeats an action while its node is held.
class RepeatPressEventTrigger : public Component {
 public:
  float interval = 0.5f;
  bool needPointDown = true;  // also at the press itself
  std::function<void()> m_OnLongpress;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;
  void Disabled() override { pressed_ = false; }  // the release would never come
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  bool pressed_ = false;
  float last_ = 0;
};

// Shrinks while pressed.
class ScaleButton : public Component {
 public:
  float scale = 0.9f, time = 0.1f;

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

}  // namespace G
