#pragma once

#include <concepts>
#include <optional>
#include <string_view>

#include "util/Names.h"

namespace G {

namespace NotificationConstant {

// The name of a notification, and what it carries: nothing, or one value. One that may be missing is a handle or an
// `optional`. `Any` is for what only passes things on.
template <class... Body>
struct Notification {
  const char* name = nullptr;
  constexpr operator std::string_view() const { return name; }
};

}  // namespace NotificationConstant

template <class... Body>
using NoteName = NotificationConstant::Notification<Body...>;

// Whether a `From` is taken for a `To`: the same kind of value, and no number for a truth.
template <class To, class From>
consteval bool Suits() {
  if constexpr (std::same_as<To, From> || std::same_as<To, Any>) {
    return true;
  } else if constexpr (std::same_as<From, Any>) {
    return false;
  } else if constexpr (requires {
                         typename To::value_type;
                         To(std::nullopt);
                       }) {
    return Suits<typename To::value_type, From>();
  } else if constexpr (std::same_as<To, bool> || std::same_as<From, bool>) {
    return false;
  } else if constexpr (std::is_enum_v<From> && std::is_integral_v<To>) {
    return true;
  } else if constexpr (std::is_arithmetic_v<To>) {
    return std::is_convertible_v<From, To> && std::is_floating_point_v<To> == std::is_floating_point_v<From>;
  } else {
    return std::is_convertible_v<From, To>;
  }
}

}  // namespace G
