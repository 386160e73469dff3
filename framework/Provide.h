#pragma once

#include "engine/scene/SceneNode.h"
#include "framework/EmberFacade.h"
#include "framework/GameFacade.h"

namespace G {

// Hands in a data model, module or window controller. The facades make the objects, in their own order.
// To be called before the facades are used; forgotten when the engine ends.
template <class T>
void Provide(std::string_view name = ShortName<T>()) {
  if constexpr (std::derived_from<T, GameProxy>) {
    GameFacade::ProvideModule(name, [](SceneNode& node) { node.Add<T>(); });
  } else {
    const EmberFacade::Maker make = engine::MakeAs<Object, T>;
    if constexpr (std::derived_from<T, Mediator>) {
      EmberFacade::ProvideMediator(name, make);
    } else {
      static_assert(std::derived_from<T, PlainProxy>);
      EmberFacade::ProvideModel(name, make);
    }
  }
}

// Hands in a command class for the notifications that are bound to it.
template <class C>
void ProvideCommand(std::string_view name = ShortName<C>()) {
  EmberFacade::ProvideCommand(name, engine::MakeAs<Command, C>);
}

}  // namespace G
