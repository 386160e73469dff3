#pragma once

#include <atomic>
#include <compare>
#include <concepts>
#include <functional>

#include "engine/core/Fault.h"

namespace engine {

class Object;

// What outlives an object, so that its references can tell that it has gone.
struct Life {
  std::atomic<int> holders{1};  // the object itself and every Ref
  std::atomic<bool> alive{true};
  Object* object = nullptr;  // none once the memory is given back

  void Hold() { holders.fetch_add(1, std::memory_order_relaxed); }
  void Drop();
};

// Base of nodes, components, assets, data models and controllers: whatever a Ref or a Delegate can watch.
class Object {
 public:
  Object() : life_(new Life) { life_->object = this; }
  Object(const Object&) : Object() {}
  Object& operator=(const Object&) { return *this; }
  virtual ~Object();

  bool Alive() const { return life_->alive; }
  Life* LifeOf() const { return life_; }

 protected:
  // From here on every Ref tests as none; the memory stays until the owner frees it.
  void EndLife() { life_->alive = false; }
  // An asset belongs to its references: the last one frees it.
  virtual bool OwnedByRefs() const { return false; }

 private:
  friend struct Life;
  Life* life_;
};

// The only way to keep a node, component or asset. None when unset or destroyed.
template <class T>
class Ref {
 public:
  using Element = T;

  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : object_(object), life_(Watch(object)) { Hold(); }
  Ref(const Ref& other) : object_(other.object_), life_(other.life_) { Hold(); }
  Ref(Ref&& other) noexcept : object_(other.object_), life_(other.life_) { other.Forget(); }
  template <class U>
  requires(!std::same_as<U, T> && std::convertible_to<U*, T*>) Ref(const Ref<U>& other)
      : object_(other.Memory()), life_(object_ ? other.LifeOf() : nullptr) {
    Hold();
  }
  ~Ref() {
    if (life_) life_->Drop();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(object_, other.object_);
    std::swap(life_, other.life_);
    return *this;
  }

  explicit operator bool() const { return life_ && life_->alive; }
  // The living object or null.
  T* Get() const { return *this ? object_ : nullptr; }
  // Also the object destroyed in this frame, so that a running operation can finish.
  T* Memory() const { return life_ && life_->object ? object_ : nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    T* object = Memory();
    if (!object) RaiseNone("object", typeid(T*));
    return *object;
  }
  Life* LifeOf() const { return life_; }

  friend bool operator==(const Ref& a, const Ref& b) { return a.life_ == b.life_; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }
  friend std::strong_ordering operator<=>(const Ref& a, const Ref& b) {
    return std::compare_three_way()(a.life_, b.life_);
  }

 private:
  static Life* Watch(T* object) {
    if (!object) return nullptr;
    if constexpr (std::derived_from<T, Object>) {
      return object->LifeOf();
    } else {
      return dynamic_cast<Object&>(*object).LifeOf();
    }
  }
  void Hold() {
    if (life_) life_->Hold();
  }
  void Forget() {
    object_ = nullptr;
    life_ = nullptr;
  }

  T* object_ = nullptr;
  Life* life_ = nullptr;
};

template <class T>
Ref<T> RefTo(T* object) {
  return Ref<T>(object);
}

}  // namespace engine

template <class T>
struct std::hash<engine::Ref<T>> {
  std::size_t operator()(const engine::Ref<T>& ref) const { return std::hash<const void*>()(ref.LifeOf()); }
};
