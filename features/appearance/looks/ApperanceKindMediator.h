#pragma once

#include "features/appearance/ApperanceProxy.h"
#include "ui/Window.h"

namespace G {

// Base of the controllers of which each kind has one. All of them hear the same names.
template <class V>
class ApperanceKindMediator : public WindowMediator<V> {
 protected:
  ApperanceKindMediator(std::string_view name, ApperanceProxy& model) : WindowMediator<V>(name), proxy(model) {}

  bool IsOwn(const Note& note) const { return note.type.Text() == proxy.kind.Message; }

  ApperanceProxy& proxy;
};

}  // namespace G
