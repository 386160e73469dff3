#pragma once

#include "util/Names.h"

namespace G {

// A cursor over a list that somebody else owns and may change. Steps stay inside the list and answer none at its ends.
template <class T>
class ListIterator {
 public:
  explicit ListIterator(List<T> source = {}) : source_(std::move(source)) {}

  void SetSource(List<T> source) {
    source_ = std::move(source);
    currentIndex_ = 0;
  }
  const List<T>& GetSource() const { return source_; }
  void Reset() { currentIndex_ = 0; }
  int GetSize() const { return source_ ? static_cast<int>(source_.size()) : 0; }

  T GetCurrent() const { return source_.at(currentIndex_); }
  int GetCurrentIndex() const { return currentIndex_; }
  void SetCurrentIndex(int value) { currentIndex_ = value; }
  T GetHead() {
    Reset();
    return GetSize() ? GetCurrent() : T();
  }
  T GetTail() const { return source_.at(GetSize() - 1); }

  bool HasNext() const { return currentIndex_ + 1 < GetSize(); }
  void MoveNext() {
    if (HasNext()) ++currentIndex_;
  }
  T GetNext() {
    if (!HasNext()) return T();
    ++currentIndex_;
    return GetCurrent();
  }
  bool HasPrev() const { return currentIndex_ > 0; }
  void MovePrev() {
    if (HasPrev()) --currentIndex_;
  }
  T GetPrev() {
    if (!HasPrev()) return T();
    --currentIndex_;
    return GetCurrent();
  }

  bool IsEnd() const { return GetCurrent() == GetTail(); }
  // Goes back to the start as well.
  bool IsBegin() {
    const T current = GetCurrent();
    return current == GetHead();
  }
  // Moves along and ends on the last element, or on the first none.
  template <class Act>
  void ForEach(Act forAction) {
    Reset();
    for (int i = 0; i < GetSize(); ++i) {
      currentIndex_ = i;
      const T item = GetCurrent();
      if constexpr (std::is_class_v<T>) {
        if (!item) return;
      }
      forAction(item);
    }
  }

 private:
  List<T> source_;
  int currentIndex_ = 0;
};

}  // namespace G
