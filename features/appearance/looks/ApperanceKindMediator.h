#pragma once

#include "features/appearance/ApperanceProxy.h"
#include "ui/Window.h"

namespace G {

// Base of the controllers of which each kind has one. All of them hear the same names.
template <class V>
class ApperanceKindMediator : public WindowMediator<V> {
 protected:
  ApperanceKindMediator(std::string_view name, ApperanceProxy& model) : WindowMediator<V>(name), proxy(model) {}

  // Stands in for a handler that is only to hear of its own kind.
  template <auto handler>
  void Own(const Note& note) {
    if (note.type.Text() == proxy.kind.Message) Run(handler, note);
  }

  ApperanceProxy& proxy;

 private:
  template <class Me, class... Args>
  void Run(void (Me::*handler)(Args...), const Note& note) {
    HandlerOf(static_cast<Me*>(this), handler)(note);
  }
};

}  // namespace G
