#pragma once

#include <string>

#include "engine/TypeName.h"

namespace G {

// A class's name without its namespaces: "PetProxy".
template <class T>
constexpr std::string_view ShortName() {
  return engine::ShortTypeName<T>();
}

// With them, as messages print it: "G.PetProxy".
template <class T>
std::string_view FullName() {
  static const std::string name = [] {
    std::string dotted(engine::TypeName<T>());
    for (std::size_t at; (at = dotted.find("::")) != std::string::npos;) dotted.replace(at, 2, ".");
    return dotted;
  }();
  return name;
}

}  // namespace G
