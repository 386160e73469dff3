/*
 * Three handles that may be none: Ptr and List share ownership of what they hold, Row only points.
 * Reading through one goes through its operator*, which checks for none first, so callers test
 * with the bool conversion or Get where none is expected. Comparisons look at the pointer and not
 * at the contents.
 */
#pragma once

#include <concepts>
#include <functional>
#include <initializer_list>
#include <memory>
#include <vector>

#include "engine/core/Fault.h"

namespace engine {

// A shared value object: a wire record, a value of a data model. Compares by identity.
template <class T>
class Ptr {
 public:
  using Element = T;

  Ptr() = default;
  Ptr(std::nullptr_t) {}
  explicit Ptr(std::shared_ptr<T> value) : value_(std::move(value)) {}
  // Shares ownership with the other Ptr, so a Ptr to a derived type and one to its base keep the
  // same object alive.
  template <class U>
  requires std::convertible_to<U*, T*> Ptr(const Ptr<U>& other) : value_(other.Shared()) {}

  explicit operator bool() const { return value_ != nullptr; }
  T* Get() const { return value_.get(); }
  // Goes through operator* so that the arrow has the same check for none; Get skips it.
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!value_) RaiseNone("value", typeid(T*));
    return *value_;
  }
  const std::shared_ptr<T>& Shared() const { return value_; }

  friend bool operator==(const Ptr& a, const Ptr& b) { return a.value_ == b.value_; }
  friend auto operator<=>(const Ptr& a, const Ptr& b) { return a.value_ <=> b.value_; }

 private:
  std::shared_ptr<T> value_;
};

template <class T, class... Args>
Ptr<T> New(Args&&... args) {
  return Ptr<T>(std::make_shared<T>(std::forward<Args>(args)...));
}

// A row of a table. The table owns it and lives as long as the process.
template <class T>
class Row {
 public:
  using Element = T;

  Row() = default;
  Row(std::nullptr_t) {}
  explicit Row(const T* row) : row_(row) {}
  template <class U>
  requires std::convertible_to<const U*, const T*> Row(const Row<U>& other) : row_(other.Get()) {}
  // None, which tells the id that was asked for when it is read.
  static Row Missing(int id) {
    // The result is still none and equals any other none; only the report on reading it differs.
    // An id of 0 cannot be told from a plain none.
    Row none;
    none.missingId_ = id;
    return none;
  }

  explicit operator bool() const { return row_ != nullptr; }
  const T* Get() const { return row_; }
  const T* operator->() const { return &**this; }
  const T& operator*() const {
    // Row::Missing(42) ends in RaiseNoRow with 42, a default Row in RaiseNone.
    if (!row_) missingId_ ? RaiseNoRow(missingId_, typeid(T*)) : RaiseNone("row", typeid(T*));
    return *row_;
  }

  friend bool operator==(const Row& a, const Row& b) { return a.row_ == b.row_; }
  friend auto operator<=>(const Row& a, const Row& b) { return a.row_ <=> b.row_; }

 private:
  const T* row_ = nullptr;
  int missingId_ = 0;
};

// A list that is shared or may be none: copies show the same elements.
template <class T>
class List {
 public:
  using Element = T;

  List() = default;
  List(std::nullptr_t) {}
  // Makes a new shared vector, so an empty vector gives an empty list and not none.
  List(std::vector<T> items) : items_(std::make_shared<std::vector<T>>(std::move(items))) {}
  List(std::initializer_list<T> items) : List(std::vector<T>(items)) {}
  // Joins an existing vector instead: changes made through either owner show in both.
  explicit List(std::shared_ptr<std::vector<T>> items) : items_(std::move(items)) {}

  explicit operator bool() const { return items_ != nullptr; }
  std::vector<T>* operator->() const { return &**this; }
  std::vector<T>& operator*() const {
    if (!items_) RaiseNone("list of", typeid(T*));
    return *items_;
  }
  // Gives the vector's own reference, so writing to it changes the list for all its copies, even
  // through a const List. An index of -1 wraps to a huge number, fails the check, and is turned
  // back into -1 for the report.
  decltype(auto) at(std::size_t i) const {
    auto& items = **this;
    if (i >= items.size()) RaiseIndex(static_cast<long long>(i), items.size());
    return items[i];
  }
  // None has no size: this raises, as do begin and end, so a loop over a List needs a test first
  // if it may be none.
  std::size_t size() const { return (**this).size(); }
  auto begin() const { return (**this).begin(); }
  auto end() const { return (**this).end(); }
  const std::shared_ptr<std::vector<T>>& Shared() const { return items_; }

  friend bool operator==(const List& a, const List& b) { return a.items_ == b.items_; }

 private:
  std::shared_ptr<std::vector<T>> items_;
};

}  // namespace engine

template <class T>
struct std::hash<engine::Ptr<T>> {
  // Hashes the address to agree with operator==, so two equal-looking values are separate keys.
  std::size_t operator()(const engine::Ptr<T>& value) const { return std::hash<const void*>()(value.Get()); }
};

template <class T>
struct std::hash<engine::Row<T>> {
  std::size_t operator()(const engine::Row<T>& row) const { return std::hash<const void*>()(row.Get()); }
};
