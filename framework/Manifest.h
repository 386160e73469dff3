#pragma once

#include <set>
#include <source_location>
#include <string>

#include "util/Names.h"

namespace G {

// What a handler takes of a notification. Other: a class of its own, or whatever comes.
enum class BodyKind { Nothing, Other, Bool, Integer, Integers, Real, Text };

template <class... Body>
inline constexpr BodyKind kBodyKind = BodyKind::Nothing;
template <class T>
inline constexpr BodyKind kBodyKind<std::optional<T>> = kBodyKind<T>;
template <class T, class Type>
inline constexpr BodyKind kBodyKind<T, Type> = kBodyKind<T>;
template <class T>
inline constexpr BodyKind kBodyKind<T> =
    std::same_as<T, bool>                                                                       ? BodyKind::Bool
    : std::is_integral_v<T> || std::is_enum_v<T>                                                ? BodyKind::Integer
    : std::same_as<T, List<int>>                                                                ? BodyKind::Integers
    : std::is_floating_point_v<T>                                                               ? BodyKind::Real
    : std::same_as<T, std::string> || std::same_as<T, std::string_view> || std::same_as<T, Str> ? BodyKind::Text
                                                                                                : BodyKind::Other;

// All that the client listens to, with the source file that asked for it: the sweep finds its way by this.
class Manifest {
 public:
  struct Interest {
    std::string notification;
    BodyKind body;
    std::string_view file;
    auto operator<=>(const Interest&) const = default;
  };
  struct Handled {
    int id;
    std::string_view file;
    auto operator<=>(const Handled&) const = default;
  };

  static const Manifest& Current() { return Kept(); }
  static void AddInterest(std::string_view notification, BodyKind body, std::source_location where);
  static void AddMessage(int id, std::source_location where);
  static void AddCommand(int id, std::source_location where);

  std::set<Interest> interests;
  std::set<Handled> messages, commands;

 private:
  static Manifest& Kept();
};

}  // namespace G
