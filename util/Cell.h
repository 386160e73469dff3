#pragma once

#include <concepts>
#include <string>
#include <string_view>

#include "util/Names.h"

namespace G {

// None or a view into text that someone else keeps, as a table does for its records.
class Cell {
 public:
  constexpr Cell() = default;
  constexpr Cell(std::nullptr_t) {}
  constexpr Cell(std::string_view text) : text_(text.data() ? text : std::string_view("")) {}
  constexpr Cell(const char* text) : text_(text ? std::string_view(text) : std::string_view()) {}
  Cell(const std::string& text) : text_(text) {}
  Cell(const Str& text) : text_(text.None() ? std::string_view() : std::string_view(text.Text())) {}

  constexpr bool None() const { return !text_.data(); }
  constexpr bool Empty() const { return text_.empty(); }
  constexpr std::string_view Text() const { return text_; }
  std::string_view Need() const {
    if (None()) RaiseNone("text");
    return text_;
  }
  operator Str() const { return None() ? Str() : Str(text_); }

  template <std::convertible_to<Cell> T>
  friend bool operator==(const Cell& a, const T& b) {
    const Cell other = b;
    return a.None() == other.None() && a.text_ == other.text_;
  }

 private:
  std::string_view text_;  // without data while none
};

}  // namespace G
