#pragma once

#include <string_view>

namespace engine {

// The type's name with its namespaces, as "G::PetProxy".
template <class T>
constexpr std::string_view TypeName() {
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_prefix(text.find("T = ") + 4);
  return text.substr(0, text.find_first_of(";]"));
}

// The same without its namespaces and enclosing classes.
template <class T>
constexpr std::string_view ShortTypeName() {
  const std::string_view name = TypeName<T>();
  const auto end = name.find('<');
  const auto colon = name.substr(0, end).rfind(':');
  return colon == std::string_view::npos ? name : name.substr(colon + 1);
}

}  // namespace engine
