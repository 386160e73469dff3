#pragma once

#include <string>
#include <typeinfo>

#include "engine/core/TypeName.h"

namespace G {

// A class's name without its namespaces: "PetProxy".
template <class T>
constexpr std::string_view ShortName() {
  return engine::ShortTypeName<T>();
}

// With them, as messages print it: "G.PetProxy".
std::string FullName(const std::type_info& type);
template <class T>
const std::string& FullName() {
  static const std::string name = FullName(typeid(T));
  return name;
}

}  // namespace G
