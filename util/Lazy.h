#pragma once

#include <concepts>
#include <optional>

namespace G {

// Parsed on first read, then the same object. None is not kept: the next read tries again.
template <class T>
class Lazy {
 public:
  template <class Make>
  const T& Get(Make make) const {
    if (!value_ || None(*value_)) value_ = make();
    return *value_;
  }

 private:
  static bool None(const T& value) {
    if constexpr (std::is_class_v<T> && std::constructible_from<bool, const T&>) {
      return !static_cast<bool>(value);
    } else {
      return false;
    }
  }

  mutable std::optional<T> value_;
};

}  // namespace G
