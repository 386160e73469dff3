#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <typeinfo>
#include <vector>

#include "engine/Object.h"
#include "engine/Output.h"

namespace engine {

// An object and one of its operations; equal when both are. Does nothing once the object has gone.
template <class... Args>
class Delegate {
 public:
  Delegate() = default;
  Delegate(std::nullptr_t) {}
  template <class T, class Base>
  Delegate(T* object, void (Base::*operation)(Args...)) : target_(object) {
    static_assert(sizeof(operation) <= sizeof(Operation));
    auto call = std::make_shared<Call>();
    std::memcpy(call->operation.data(), &operation, sizeof(operation));
    call->kind = &typeid(operation);
    call->run = [object, operation](Args... args) { (object->*operation)(args...); };
    call_ = std::move(call);
    watched_ = true;
  }
  // A lambda: equal only to its own copies.
  template <class F>
    requires(std::invocable<F&, Args...> && !std::same_as<std::remove_cvref_t<F>, Delegate>)
  Delegate(F act) : call_(std::make_shared<Call>(Call{std::move(act)})) {}
  template <class F>
  Delegate(Ref<Object> target, F act) : Delegate(std::move(act)) {
    target_ = std::move(target);
    watched_ = true;
  }

  explicit operator bool() const { return call_ && (!watched_ || target_); }
  void operator()(Args... args) const {
    if (!*this) return;
    const auto call = call_;  // the operation may drop this very delegate
    call->run(args...);
  }

  friend bool operator==(const Delegate& a, const Delegate& b) {
    if (a.call_ == b.call_) return true;
    return a.call_ && b.call_ && a.watched_ && a.target_ == b.target_ && a.call_->kind && b.call_->kind &&
           *a.call_->kind == *b.call_->kind && a.call_->operation == b.call_->operation;
  }

 private:
  using Operation = std::array<char, 2 * sizeof(void*)>;
  struct Call {
    std::function<void(Args...)> run;
    const std::type_info* kind = nullptr;
    Operation operation{};
  };

  std::shared_ptr<const Call> call_;
  Ref<Object> target_;
  bool watched_ = false;
};

// A lambda that does nothing once its target has gone.
template <class F>
auto WhenAlive(Ref<Object> target, F act) {
  return [target = std::move(target), act = std::move(act)](auto&&... args) mutable {
    if (target) act(std::forward<decltype(args)>(args)...);
  };
}

// A list of listeners that may change while it is raised: those there at the start are called.
template <class... Args>
class Event {
 public:
  using Listener = Delegate<Args...>;

  void Add(Listener listener) { Own().push_back({std::move(listener), false}); }
  template <class T, class Base>
  void Add(T* object, void (Base::*operation)(Args...)) {
    Add(Listener(object, operation));
  }
  // From a template file: such a listener outlives RemoveAll.
  void AddWired(Listener listener) { Own().push_back({std::move(listener), true}); }
  void Remove(const Listener& listener) {
    auto& entries = Own();
    for (auto i = entries.begin(); i != entries.end(); ++i) {
      if (i->listener == listener) {
        entries.erase(i);
        return;
      }
    }
  }
  template <class T, class Base>
  void Remove(T* object, void (Base::*operation)(Args...)) {
    Remove(Listener(object, operation));
  }
  void RemoveAll() {
    std::erase_if(Own(), [](const Entry& entry) { return !entry.wired; });
  }
  bool Empty() const { return !entries_ || entries_->empty(); }
  std::size_t Count() const { return entries_ ? entries_->size() : 0; }

  // Each listener has its own border: one that fails does not silence the next.
  void Raise(Args... args) const {
    if (Empty()) return;
    const auto entries = entries_;
    for (const Entry& entry : *entries) {
      Guard("listener", [&] { entry.listener(args...); });
    }
  }

 private:
  struct Entry {
    Listener listener;
    bool wired;
  };
  std::vector<Entry>& Own() {
    if (!entries_) {
      entries_ = std::make_shared<std::vector<Entry>>();
    } else if (entries_.use_count() > 1) {
      entries_ = std::make_shared<std::vector<Entry>>(*entries_);
    }
    return *entries_;
  }

  std::shared_ptr<std::vector<Entry>> entries_;
};

}  // namespace engine
