#pragma once

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <typeinfo>
#include <vector>

#include "engine/core/Any.h"
#include "engine/core/Object.h"
#include "engine/core/Output.h"

namespace engine {

class SceneNode;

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
  requires(std::invocable<F&, Args...> && !std::same_as<std::remove_cvref_t<F>, Delegate>) Delegate(F act)
      : call_(std::make_shared<Call>(Call{std::move(act)})) {}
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

// A call that a template file wires to an event: an operation of a node's components, by name.
struct WiredCall {
  Ref<SceneNode> to;
  std::string operation;
  Any arg;

  void Run() const;
};

// A list of listeners that may change while it is raised: those there at the start are called.
template <class... Args>
class Event {
 public:
  using Listener = Delegate<Args...>;

  void Add(Listener listener) {
    auto& listeners = Own();
    // Before the list grows, those whose object has gone make room.
    if (listeners.size() == listeners.capacity()) std::erase_if(listeners, [](const Listener& old) { return !old; });
    listeners.push_back(std::move(listener));
  }
  template <class T, class Base>
  void Add(T* object, void (Base::*operation)(Args...)) {
    Add(Listener(object, operation));
  }
  void Remove(const Listener& listener) {
    auto& listeners = Own();
    const auto found = std::find(listeners.begin(), listeners.end(), listener);
    if (found != listeners.end()) listeners.erase(found);
  }
  template <class T, class Base>
  void Remove(T* object, void (Base::*operation)(Args...)) {
    Remove(Listener(object, operation));
  }
  // Calls wired in a file stay.
  void RemoveAll() { listeners_.reset(); }
  std::size_t Count() const { return (listeners_ ? listeners_->size() : 0) + wired_.size(); }
  bool Empty() const { return Count() == 0; }

  // Each listener has its own border: one that fails does not silence the next.
  void Raise(Args... args) const {
    for (std::size_t i = 0; i < wired_.size(); ++i) {
      Guard("wired call", [call = wired_[i]] { call.Run(); });
    }
    if (!listeners_) return;
    const auto listeners = listeners_;
    for (const Listener& listener : *listeners) {
      Guard("listener", [&] { listener(args...); });
    }
  }

  void AddWired(WiredCall call) { wired_.push_back(std::move(call)); }
  // For a copy: listeners added by code are not taken over.
  template <class Redirect>
  void KeepWired(Redirect&& redirect) {
    RemoveAll();
    for (WiredCall& call : wired_) redirect(call.to);
  }

 private:
  // Copied before a change while somebody walks it.
  std::vector<Listener>& Own() {
    if (!listeners_) {
      listeners_ = std::make_shared<std::vector<Listener>>();
    } else if (listeners_.use_count() > 1) {
      listeners_ = std::make_shared<std::vector<Listener>>(*listeners_);
    }
    return *listeners_;
  }

  std::shared_ptr<std::vector<Listener>> listeners_;
  std::vector<WiredCall> wired_;
};

}  // namespace engine
