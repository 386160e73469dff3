#pragma once

#include <cmath>
#include <concepts>
#include <limits>

#include "util/Names.h"

namespace G {

template <class A, class B>
using Whole = std::common_type_t<A, B, int>;

// Divisions whose divisor comes from data: 0 raises instead of ending the process.
template <std::integral A, std::integral B>
Whole<A, B> Div(A a, B b) {
  if (b == 0) throw Fault(Fault::Kind::Zero, "division by zero");
  // The lowest number has no positive twin: the processor traps on it.
  if constexpr (std::is_signed_v<B>) {
    if (b == -1) return 0 - Whole<A, B>(a);
  }
  return Whole<A, B>(a) / Whole<A, B>(b);
}

template <std::integral A, std::integral B>
Whole<A, B> Mod(A a, B b) {
  if (b == 0) throw Fault(Fault::Kind::Zero, "division by zero");
  if constexpr (std::is_signed_v<B>) {
    if (b == -1) return 0;
  }
  return Whole<A, B>(a) % Whole<A, B>(b);
}

// Truncates and saturates; not-a-number is 0. ToInt<std::int64_t>(x) for 64 bits.
template <std::integral T = int>
T ToInt(double x) {
  using Limits = std::numeric_limits<T>;
  if (std::isnan(x)) return 0;
  if (x <= static_cast<double>(Limits::min())) return Limits::min();
  if (x >= static_cast<double>(Limits::max())) return Limits::max();
  return static_cast<T>(x);
}

// Halves go to the even neighbour.
template <std::floating_point T>
T Round(T x) {
  return std::nearbyint(x);
}

}  // namespace G
