#pragma once

#include <exception>
#include <string>
#include <string_view>
#include <typeinfo>

namespace engine {

// The one error of the client. The nearest border logs it and goes on.
class Fault : public std::exception {
 public:
  enum class Kind { Other, None, Index, Cast, Format, Range, Zero, End };  // End: a read past the end of bytes

  Fault(Kind kind, std::string text) : kind_(kind), text_(std::move(text)) {}
  explicit Fault(std::string text) : Fault(Kind::Other, std::move(text)) {}

  Kind kind() const { return kind_; }
  const char* what() const noexcept override { return text_.c_str(); }
  // Adds a place that the fault passes on its way to the border.
  void Passes(std::string_view place) { text_.append(", in ").append(place); }

 private:
  Kind kind_;
  std::string text_;
};

// "G::PetProxy", also for a pointer to it: the type of a pointer can be named where its class is only declared.
std::string NameOf(const std::type_info& type);

// Out of line, so that the many small checked accesses stay small.
[[noreturn]] void RaiseNone(const char* what);
[[noreturn]] void RaiseNone(const char* handle, const std::type_info& type);
[[noreturn]] void RaiseNoRow(int id, const std::type_info& type);
[[noreturn]] void RaiseIndex(long long index, unsigned long long size);

}  // namespace engine
