#pragma once

#include <cstdint>
#include <memory>
#include <source_location>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Any.h"
#include "engine/core/Object.h"
#include "engine/core/TypeName.h"
#include "engine/scene/Routine.h"

namespace engine {

class Binder;
class Camera;
class Component;
class SceneNode;
class UiRect;
struct ClassInfo;
template <class T>
ClassInfo& MutableClassOf();
enum class PointerKind;
struct PointerData;

// An operation that templates, clips and timers call by name.
struct Operation {
  std::string name;
  std::function<void(Component&, std::span<const Any>)> call;
  const std::type_info* takes = nullptr;  // its first argument, if it has any
};

// What the engine knows of a component class. One for each class, made on first use.
struct ClassInfo {
  // Bits for the hooks that a class may override.
  enum Hook : std::uint16_t {
    FixedFrame = 1,
    Frame = 2,
    Animate = 4,
    LookAtPass = 8,
    LateFrame = 16,
    WillDraw = 32,
    DrawPass = 64,
    DebugGui = 128,
    Started = 256,
  };

  std::string name;  // registered, else the type's own
  std::unique_ptr<Component> (*make)() = nullptr;
  bool (*is)(const Component&) = nullptr;  // see Covers, which asks once for each class
  std::uint16_t hooks = 0;                 // those that the class overrides
  bool widget = false;                     // its node belongs on a canvas

  // Whether a component is of this class or one that derives from it.
  bool Covers(const Component& component) const;
  // The declared operation, or null. Read from the class's Fields once.
  const Operation* Find(Component& any, std::string_view operation) const;

 private:
  enum class Covered : unsigned char { Unknown, No, Yes };
  static inline std::size_t count_ = 0;
  std::size_t number_ = count_++;
  mutable std::vector<Covered> covered_;  // by the number of the component's class
  mutable std::vector<Operation> operations_;
  mutable bool read_ = false;
};

// A part of a node's behaviour. The engine calls the hooks; see `SceneNode` for making and finding components.
class Component : public Object {
 public:
  Component() = default;
  Component(const Component&) = delete;

  SceneNode& Node() const {
    if (!node_) RaiseNone("node");
    return *node_;
  }
  const ClassInfo& Class() const { return *class_; }
  bool IsEnabled() const { return enabled_; }
  void SetEnabled(bool on);
  // Switched on, created, and on a node that is active in the scene.
  bool IsLive() const { return live_; }

  // Runs on this component until it ends, or until its node is switched off.
  RoutineHandle StartRoutine(Routine routine);
  void StopRoutine(const RoutineHandle& routine);
  void StopRoutines();

  // Calls of declared operations by name, in game time; they outlast the deactivation of the node.
  void CallLater(std::string_view operation, float seconds);
  void CallEvery(std::string_view operation, float first, float interval);
  bool IsCalling(std::string_view operation = {}) const;
  void StopCalls(std::string_view operation = {});

  // Calls a declared operation now; false when there is none of that name.
  bool Call(std::string_view operation, std::span<const Any> args = {});

 protected:
  friend class Binder;
  friend class Calls;
  friend class Engine;
  friend class EventSystem;
  friend class FrameHooks;
  friend class Graves;
  friend class Routines;
  friend class SceneNode;
  friend class TemplateFile;
  friend class TreeCopy;
  friend class UiRect;
  friend struct ClassInfo;
  template <class T>
  friend ClassInfo& MutableClassOf();

  virtual void Fields(Binder&) {}

  virtual void Created() {}
  virtual void Enabled() {}
  virtual void Started() {}
  virtual void FixedFrame() {}
  virtual void Frame() {}
  virtual void Animate() {}  // for what plays by itself: clips, effects, sounds, films
  virtual void LateFrame() {}
  virtual void Disabled() {}
  virtual void Destroyed() {}
  virtual void Paused(bool) {}
  virtual void Focused(bool) {}
  virtual void Quitting() {}
  virtual void RectChanged() {}
  virtual void Contact(const Ref<SceneNode>& /*other*/, bool /*entered*/) {}
  virtual void LookAtPass(int /*layer*/) {}
  virtual void WillDraw(const Ref<Camera>& /*camera*/) {}  // for each camera that shows the node's layer
  virtual void DrawPass() {}                               // once all is drawn
  virtual void DebugGui() {}
  // True: handled, so the nodes above don't get it.
  virtual bool PointerEvent(PointerKind /*kind*/, PointerData& /*data*/) { return false; }

 private:
  void Create();  // once, when first active in the scene
  void Settle();  // brings "live" up to date and runs the hooks that follow from it
  void Leave();   // destroyed: out of the frame, references test as none

  SceneNode* node_ = nullptr;
  const ClassInfo* class_ = nullptr;
  std::uint32_t age_ = 0;  // order of making
  int routines_ = 0;       // running here
  bool enabled_ = true;
  bool created_ = false;
  bool started_ = false;
  bool live_ = false;
};

// A length that a widget wants of its layout. Below 0: no opinion.
struct LayoutSize {
  float min = -1, preferred = -1;
  float flexible = -1;  // its share of the room that is left
};

// Base of all that stands on a canvas: its node has a rectangle.
class Widget : public Component {
 public:
  UiRect& Box() const;
  // Axis 0 runs across, 1 down.
  virtual LayoutSize Wants(int /*axis*/) const { return {}; }

 protected:
  friend class Component;
  friend class Layout;
  friend class UiRect;

  // The engine's own hooks, so that the classes of the client may take those of Component without a call of the base.
  virtual void Turned(bool /*on*/) {}  // before Enabled and Disabled
  virtual void Resized() {}            // before RectChanged
  // Places or sizes nodes.
  virtual bool Arranges() const { return false; }
  virtual void Arrange(int /*axis*/) {}

 private:
  void Turn(bool on);
};

// As std::make_unique, without a pointer class for each of some thousand types: those took a fifth of the build.
template <class Base, class T>
std::unique_ptr<Base> MakeAs() {
  return std::unique_ptr<Base>(new T());
}

template <class T>
ClassInfo& MutableClassOf() {
  static ClassInfo info = [] {
    // A hook counts as overridden unless it is plainly the one of Component.
    using Plain = void (Component::*)();
    using LookAt = void (Component::*)(int);
    using Draw = void (Component::*)(const Ref<Camera>&);
    // clang-format off
    constexpr std::uint16_t hooks =
        (requires { requires std::same_as<decltype(&T::FixedFrame), Plain>; } ? 0 : ClassInfo::FixedFrame) |
        (requires { requires std::same_as<decltype(&T::Frame), Plain>; } ? 0 : ClassInfo::Frame) |
        (requires { requires std::same_as<decltype(&T::Animate), Plain>; } ? 0 : ClassInfo::Animate) |
        (requires { requires std::same_as<decltype(&T::LookAtPass), LookAt>; } ? 0 : ClassInfo::LookAtPass) |
        (requires { requires std::same_as<decltype(&T::LateFrame), Plain>; } ? 0 : ClassInfo::LateFrame) |
        (requires { requires std::same_as<decltype(&T::WillDraw), Draw>; } ? 0 : ClassInfo::WillDraw) |
        (requires { requires std::same_as<decltype(&T::DrawPass), Plain>; } ? 0 : ClassInfo::DrawPass) |
        (requires { requires std::same_as<decltype(&T::DebugGui), Plain>; } ? 0 : ClassInfo::DebugGui) |
        (requires { requires std::same_as<decltype(&T::Started), Plain>; } ? 0 : ClassInfo::Started);
    // clang-format on
    constexpr std::string_view name = ShortTypeName<T>();
    ClassInfo made;
    made.name = name;
    if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>) made.make = MakeAs<Component, T>;
    made.is = [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; };
    made.hooks = hooks;
    made.widget = std::derived_from<T, Widget>;
    return made;
  }();
  return info;
}

template <class T>
const ClassInfo& ClassOf() {
  return MutableClassOf<T>();
}

// Makes a class known by name, to templates and to lookups, and completes the named templates from its Fields.
void RegisterClass(ClassInfo& info, std::string_view name, std::vector<std::string> templates, const char* file);
const ClassInfo* FindClass(std::string_view name);

template <class T>
void Register(std::vector<std::string> templates = {}, std::string_view name = ShortTypeName<T>(),
              std::source_location where = std::source_location::current()) {
  RegisterClass(MutableClassOf<T>(), name, std::move(templates), where.file_name());
}

}  // namespace engine
