#pragma once

#include <concepts>
#include <cstdint>
#include <span>
#include <variant>

#include "util/Cell.h"

namespace G {

// A number or a text for Format. Texts are only looked at, so the argument must outlive the call.
class FormatArg {
 public:
  FormatArg(bool value) : value_(std::string_view(value ? "True" : "False")) {}
  FormatArg(char) = delete;
  FormatArg(float value) : value_(value) {}
  FormatArg(double value) : value_(value) {}
  template <std::integral T>
  FormatArg(T value) : value_(static_cast<std::int64_t>(value)) {}
  template <std::convertible_to<Cell> T>
  FormatArg(const T& text) : value_(Cell(text).Text()) {}

  std::string Print(std::string_view form) const;

 private:
  std::variant<std::string_view, std::int64_t, float, double> value_;
};

// Fills "{0}", "{1:00}", "{0:0.#}", "{0:N0}" and "{0,5}". "{{" is a brace. A place without an argument and
// a stray brace stay as text: these forms come from tables and from the server, so nothing raises.
std::string FormatList(Cell format, std::span<const FormatArg> args);

template <class... Args>
std::string Format(Cell format, const Args&... args) {
  const std::array<FormatArg, sizeof...(Args)> list{FormatArg(args)...};
  return FormatList(format, list);
}

}  // namespace G
