/*
 * Pairs a string with a flag, so that none stays apart from empty in comparisons. Text reads none
 * as empty, while Need raises on it.
 */
#pragma once

#include <compare>
#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Fault.h"

namespace engine {

// A text that may be none, where none and empty mean different things.
class Str {
 public:
  Str() = default;
  Str(std::nullptr_t) {}
  Str(std::string text) : text_(std::move(text)), set_(true) {}
  Str(std::string_view text) : text_(text), set_(true) {}
  // A null pointer becomes none, but "" is a set, empty text.
  Str(const char* text) : text_(text ? text : ""), set_(text != nullptr) {}

  bool None() const { return !set_; }
  bool Empty() const { return text_.empty(); }
  const std::string& Text() const { return text_; }
  const std::string& Need() const {
    if (!set_) RaiseNone("text");
    return text_;
  }

  friend bool operator==(const Str& a, const Str& b) { return a.set_ == b.set_ && a.text_ == b.text_; }
  friend std::strong_ordering operator<=>(const Str& a, const Str& b) {
    // None sorts before every set text, even the empty one.
    return a.set_ != b.set_ ? a.set_ <=> b.set_ : a.text_ <=> b.text_;
  }

 private:
  std::string text_;  // empty while none
  bool set_ = false;
};

}  // namespace engine

template <>
struct std::hash<engine::Str> {
  // None and empty share a hash, which is allowed: equality still tells them apart.
  std::size_t operator()(const engine::Str& text) const { return std::hash<std::string>()(text.Text()); }
};
