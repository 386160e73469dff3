#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Str.h"
#include "engine/core/Values.h"

// Records that travel on the game connection. Their classes are generated from net/messages/*.proto.
namespace msg {

using engine::Ptr;
using engine::Str;

struct Layout;

// Fields that this client does not know, as they came. They are written back after the known ones.
using Unknown = std::shared_ptr<const std::string>;

// A record of any class.
class Record {
 public:
  Record() = default;
  Record(std::nullptr_t) {}
  template <class T>
  Record(const Ptr<T>& record) : Record(record ? &T::layout : nullptr, record.Shared()) {}
  template <class T>
  requires requires { T::layout; }
  Record(T record) : Record(engine::New<T>(std::move(record))) {}
  // A new one with every field at its default.
  static Record Make(const Layout& layout);

  explicit operator bool() const { return value_ != nullptr; }
  // Raises when the record is of another class.
  template <class T>
  Ptr<T> As() const {
    if (!value_) return {};
    if (layout_ != &T::layout) RaiseClass(T::layout);
    return Ptr<T>(std::static_pointer_cast<T>(value_));
  }
  const Layout* LayoutOf() const { return layout_; }
  void* Value() const { return value_.get(); }

 private:
  Record(const Layout* layout, std::shared_ptr<void> value) : layout_(layout), value_(std::move(value)) {}
  [[noreturn]] void RaiseClass(const Layout& wanted) const;

  const Layout* layout_ = nullptr;
  std::shared_ptr<void> value_;
};

}  // namespace msg
