#pragma once

#include <exception>
#include <string>

namespace engine {

// The one error of the client. The nearest border logs it and goes on.
class Fault : public std::exception {
 public:
  enum class Kind { Other, None, Index, Cast, Format, Range, Zero };

  Fault(Kind kind, std::string text) : kind_(kind), text_(std::move(text)) {}
  explicit Fault(std::string text) : Fault(Kind::Other, std::move(text)) {}

  Kind kind() const { return kind_; }
  const char* what() const noexcept override { return text_.c_str(); }

 private:
  Kind kind_;
  std::string text_;
};

// Out of line, so that the many small checked accesses stay small.
[[noreturn]] void RaiseNone(const char* what);
[[noreturn]] void RaiseIndex(long long index, unsigned long long size);

}  // namespace engine
