/*
 * Holds one value whose type is known only at run time. Set folds the given type into a few kinds
 * in a variant: bool, 64-bit integer, double, string and object reference are held directly, other
 * types in a Box that keeps the type beside a pointer to the value. Read goes the opposite way and
 * picks its branch by the wanted type; As raises when the kind does not match, while Try and Is
 * report it. ListOf packs its arguments into a list of such values.
 */
#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <variant>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/Str.h"
#include "engine/core/TypeName.h"
#include "engine/core/Values.h"

namespace engine {

// True for types with an empty state, which is stored as none and read back from none.
template <class T>
inline constexpr bool IsHandle = false;
template <class T>
inline constexpr bool IsHandle<Ref<T>> = true;
template <class T>
inline constexpr bool IsHandle<Ptr<T>> = true;
template <class T>
inline constexpr bool IsHandle<Row<T>> = true;
template <class T>
inline constexpr bool IsHandle<List<T>> = true;
template <>
inline constexpr bool IsHandle<Str> = true;
template <class F>
inline constexpr bool IsHandle<std::function<F>> = true;
template <class T>
inline constexpr bool IsHandle<std::optional<T>> = true;

// One value of any kind: the body of a notification, a row of a list, a list of arguments.
// All integers and enumerations are one kind and checked for range when read. Handles read from none are none.
class Any {
 public:
  Any() = default;
  Any(std::nullptr_t) {}
  // Takes every type but Any itself, so that a copy of an Any stays a copy and is not packed into
  // another.
  template <class T>
  requires(!std::same_as<std::remove_cvref_t<T>, Any>) Any(T&& value) { Set(std::forward<T>(value)); }

  bool None() const { return value_.index() == 0; }
  explicit operator bool() const { return !None(); }

  // Raises when the value is of another kind or out of the type's range.
  template <class T>
  T As() const {
    if (auto value = Read<T>()) return *std::move(value);
    RaiseKind(TypeName<T>());
  }
  template <class T>
  std::optional<T> Try() const {
    // Another kind gives an empty result, but an integer that does not fit T raises here too.
    return Read<T>();
  }
  template <class T>
  bool Is() const {
    // None is ruled out first, as Read answers it with an empty handle, which would count as a
    // match.
    return !None() && Read<T>().has_value();
  }

  // Equal values of the simple kinds; identity for all else.
  friend bool operator==(const Any& a, const Any& b) { return a.value_ == b.value_; }

 private:
  enum class Holder { Ptr, Row, List, Value };
  struct Box {
    std::shared_ptr<void> value;
    // The element type for a list, the type pointed to for a Ptr or Row.
    const std::type_info* type;
    Holder holder;
    void (*raise)(void*);  // throws the value as a pointer to its own class, to find its bases
    friend bool operator==(const Box& a, const Box& b) { return a.value == b.value && a.holder == b.holder; }
  };

  template <class T>
  static void Raise(void* value) {
    // Thrown as T*, so that a handler for a pointer to a base of T catches it by the language's
    // own conversion.
    if constexpr (std::is_class_v<T>) throw static_cast<T*>(value);
  }
  template <class T>
  static Box Pack(std::shared_ptr<void> value, Holder holder) {
    return {std::move(value), &typeid(T), holder, &Raise<T>};
  }

  template <class V>
  void Set(V&& value) {
    using T = std::remove_cvref_t<V>;
    // Must come before the integers, as bool is an integral type as well.
    if constexpr (std::same_as<T, bool>) {
      value_ = value;
    } else if constexpr (std::is_enum_v<T> || std::is_integral_v<T>) {
      value_ = static_cast<std::int64_t>(value);
    } else if constexpr (std::is_floating_point_v<T>) {
      value_ = static_cast<double>(value);
    } else if constexpr (std::is_convertible_v<T, std::string_view>) {
      // Copied into a string of its own, so the text behind a view or pointer need not outlive
      // this value.
      value_ = std::string(std::string_view(value));
    } else if constexpr (std::same_as<T, Str>) {
      if (!value.None()) value_ = value.Text();
    } else if constexpr (std::is_pointer_v<T> && std::derived_from<std::remove_pointer_t<T>, Object>) {
      if (value) value_ = Ref<Object>(value);
    } else if constexpr (IsHandle<T>) {
      // An empty handle leaves the value none, whatever its type was.
      if (value) SetHandle(value);
    } else {
      // The value moves or is copied into shared storage; copies of this Any then share that one
      // object.
      value_ = Pack<T>(std::make_shared<T>(std::forward<V>(value)), Holder::Value);
    }
  }
  template <class T>
  void SetHandle(const Ref<T>& ref) {
    // Kept by its Object base, so that ReadHandle can cast to whatever class the object really
    // has.
    value_ = Ref<Object>(dynamic_cast<Object*>(ref.Get()));
  }
  template <class T>
  void SetHandle(const Ptr<T>& value) {
    value_ = Pack<T>(value.Shared(), Holder::Ptr);
  }
  template <class T>
  void SetHandle(const Row<T>& row) {
    // The shared pointer has an address but no owner, so it does not keep the row alive: the row
    // must outlive this value.
    value_ = Pack<T>({std::shared_ptr<void>(), const_cast<T*>(row.Get())}, Holder::Row);
  }
  template <class T>
  void SetHandle(const List<T>& list) {
    value_ = Pack<T>(list.Shared(), Holder::List);
  }
  template <class F>
  void SetHandle(const std::function<F>& act) {
    value_ = Pack<std::function<F>>(std::make_shared<std::function<F>>(act), Holder::Value);
  }
  template <class T>
  void SetHandle(const std::optional<T>& value) {
    // Stored unwrapped: an optional that holds 5 becomes the integer 5 and reads like any other.
    Set(*value);
  }

  // The wanted type picks the branch at compile time, the held kind decides at run time, and a
  // mismatch falls through to the empty result. Integers and reals are not converted into each
  // other: a stored 3 is not found as a double.
  template <class T>
  std::optional<T> Read() const {
    if constexpr (std::same_as<T, Any>) {
      return *this;
    } else if constexpr (IsHandle<T>) {
      if (None()) return T();
    }
    if constexpr (std::same_as<T, bool>) {
      if (auto* value = std::get_if<bool>(&value_)) return *value;
    } else if constexpr (std::is_enum_v<T>) {
      if (auto* value = std::get_if<std::int64_t>(&value_)) return static_cast<T>(*value);
    } else if constexpr (std::is_integral_v<T>) {
      if (auto* value = std::get_if<std::int64_t>(&value_)) {
        // An unsigned 64-bit number above the signed range is held as a negative one, and the cast
        // restores it: 2^64 - 1 is held as -1. So that type passes unchecked, while 300 read as an
        // 8-bit integer raises.
        if (std::in_range<T>(*value) || std::same_as<T, std::uint64_t>) return static_cast<T>(*value);
        RaiseRange(*value);
      }
    } else if constexpr (std::is_floating_point_v<T>) {
      if (auto* value = std::get_if<double>(&value_)) return static_cast<T>(*value);
    } else if constexpr (std::same_as<T, std::string> || std::same_as<T, std::string_view> || std::same_as<T, Str>) {
      // A string_view read here looks into this value's own string, so it is good only while that
      // string stays unchanged.
      if (auto* value = std::get_if<std::string>(&value_)) return T(*value);
    } else if constexpr (IsHandle<T>) {
      return ReadHandle(static_cast<T*>(nullptr));
    } else {
      if (auto* box = BoxOf<T>(Holder::Value)) return *static_cast<T*>(box->value.get());
    }
    return std::nullopt;
  }
  template <class T>
  std::optional<Ref<T>> ReadHandle(Ref<T>*) const {
    auto* ref = std::get_if<Ref<Object>>(&value_);
    if (!ref) return std::nullopt;
    Object* object = ref->Memory();
    // A reference with nothing behind it reads as an empty one, not as a mismatch.
    if (!object) return Ref<T>();
    if (auto* derived = dynamic_cast<T*>(object)) return Ref<T>(derived);
    return std::nullopt;
  }
  template <class T>
  std::optional<Ptr<T>> ReadHandle(Ptr<T>*) const {
    auto* box = std::get_if<Box>(&value_);
    if (!box || box->holder != Holder::Ptr) return std::nullopt;
    T* value = Cast<T>(*box);
    if (!value) return std::nullopt;
    // Shares the box's ownership but points at the T within the object, whose address may differ
    // when T is a base.
    return Ptr<T>(std::shared_ptr<T>(box->value, value));
  }
  template <class T>
  std::optional<Row<T>> ReadHandle(Row<T>*) const {
    auto* box = std::get_if<Box>(&value_);
    if (!box || box->holder != Holder::Row) return std::nullopt;
    const T* row = Cast<T>(*box);
    if (!row) return std::nullopt;
    return Row<T>(row);
  }
  template <class T>
  std::optional<List<T>> ReadHandle(List<T>*) const {
    // The element type must match exactly, as a vector of a derived class is not a vector of its
    // base.
    auto* box = BoxOf<T>(Holder::List);
    if (!box) return std::nullopt;
    return List<T>(std::static_pointer_cast<std::vector<T>>(box->value));
  }
  template <class F>
  std::optional<std::function<F>> ReadHandle(std::function<F>*) const {
    auto* box = BoxOf<std::function<F>>(Holder::Value);
    if (!box) return std::nullopt;
    return *static_cast<std::function<F>*>(box->value.get());
  }
  template <class T>
  std::optional<std::optional<T>> ReadHandle(std::optional<T>*) const {
    if (auto value = Read<T>()) return value;
    // Read has already answered none with an empty optional, so this is a mismatch of kind.
    return std::nullopt;
  }
  std::optional<Str> ReadHandle(Str*) const { return std::nullopt; }

  template <class T>
  const Box* BoxOf(Holder holder) const {
    auto* box = std::get_if<Box>(&value_);
    return box && box->holder == holder && *box->type == typeid(T) ? box : nullptr;
  }
  // The value as its own class or as a base of it.
  template <class T>
  static T* Cast(const Box& box) {
    if (*box.type == typeid(T)) return static_cast<T*>(box.value.get());
    if constexpr (std::is_class_v<T>) {
      // Type information alone can't tell whether T is a base of the held class, but a handler
      // can: the value is thrown as a pointer to its own class and caught here if that converts to
      // T*. The second handler swallows the pointer otherwise, and the answer is null.
      try {
        box.raise(box.value.get());
      } catch (T* base) {
        return base;
      } catch (...) {
      }
    }
    return nullptr;
  }

  [[noreturn]] void RaiseKind(std::string_view wanted) const;
  [[noreturn]] static void RaiseRange(std::int64_t value);

  // The order counts: None takes index 0 for none, and RaiseKind names the kinds by index.
  std::variant<std::monostate, bool, std::int64_t, double, std::string, Ref<Object>, Box> value_;
};

// A list of arguments, as the body of a notification.
template <class... Args>
List<Any> ListOf(Args&&... args) {
  std::vector<Any> items;
  // Added one by one in the order given, so that arguments can be moved in; an initializer list
  // would copy them.
  items.reserve(sizeof...(args));
  (items.emplace_back(std::forward<Args>(args)), ...);
  return items;
}

}  // namespace engine
