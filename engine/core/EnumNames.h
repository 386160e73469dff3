#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <type_traits>

namespace engine {

// An enumeration that is read or shown as text has a table beside it:
//   constexpr auto EnumTable(Fruit) { return std::to_array<EnumEntry<Fruit>>({{Fruit::Apple, "Apple"}}); }
template <class E>
struct EnumEntry {
  E value;
  std::string_view name;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires {
  EnumTable(E());
};

// Empty for a value without a name.
template <NamedEnum E>
constexpr std::string_view EnumName(E value) {
  for (const auto& entry : EnumTable(E())) {
    if (entry.value == value) return entry.name;
  }
  return {};
}

template <NamedEnum E>
constexpr std::optional<E> EnumValue(std::string_view name) {
  for (const auto& entry : EnumTable(E())) {
    if (entry.name == name) return entry.value;
  }
  return std::nullopt;
}

}  // namespace engine
