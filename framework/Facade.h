#pragma once

#include <memory>

#include "framework/Mediator.h"
#include "framework/ModelProxy.h"
#include "util/TypeNames.h"

namespace G {

// Made anew for every notification that it is bound to.
class Command : public NoteSender {
 public:
  virtual ~Command() = default;
  virtual void Execute(const Note& note) = 0;
};

using CommandFactory = std::unique_ptr<Command> (*)();

// What both facades offer. They share their registries; the first look-up or notification fills them.
class Facade : public NoteSender {
 public:
  // Replaces an earlier one of that name.
  static void RegisterProxy(IProxy& proxy);
  static Ref<IProxy> RetrieveProxy(std::string_view proxyName);
  static bool HasProxy(std::string_view proxyName) { return bool(RetrieveProxy(proxyName)); }
  static Ref<IProxy> RemoveProxy(std::string_view proxyName);

  // Ignored when the name is taken.
  static void RegisterMediator(Mediator& mediator);
  static Ref<Mediator> RetrieveMediator(std::string_view mediatorName);
  static bool HasMediator(std::string_view mediatorName) { return bool(RetrieveMediator(mediatorName)); }
  static Ref<Mediator> RemoveMediator(std::string_view mediatorName);

  static void RegisterCommand(std::string_view notificationName, CommandFactory commandFunc);
  static bool HasCommand(std::string_view notificationName);
  static void RemoveCommand(std::string_view notificationName);

  static void NotifyObservers(const Note& note);

  // The data model or module of that class, by its `NAME` or else its short name: none when absent.
  template <class T>
  static Ref<T> Proxy() {
    std::string_view name = ShortName<T>();
    if constexpr (requires { T::NAME; }) name = T::NAME;
    const Ref<IProxy> found = RetrieveProxy(name);
    if (!found) return {};
    T* proxy = dynamic_cast<T*>(found.Get());
    if (!proxy) throw Fault(Fault::Kind::Cast, std::string(name) + " is another class");
    return proxy;
  }

 private:
  friend class EmberFacade;
  struct Registry;
  static Registry& Shared();  // as it is
  static Registry& Filled();  // with all that the features provide
};

}  // namespace G
