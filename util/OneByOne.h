#pragma once

#include <deque>

#include "util/Names.h"

namespace G {

// Banners, pop-ups and flights that wait their turn: the next is shown after Done.
template <class T>
class OneByOne {
 public:
  explicit OneByOne(std::function<void(const T&)> show) : show_(std::move(show)) {}

  void Push(T item) {
    waiting_.push_back(std::move(item));
    Next();
  }
  void Done() {
    busy_ = false;
    Next();
  }
  void Clear() {
    waiting_.clear();
    busy_ = false;
  }

 private:
  void Next() {
    if (busy_ || waiting_.empty()) return;
    const T item = std::move(waiting_.front());
    waiting_.pop_front();
    busy_ = true;
    try {
      show_(item);
    } catch (...) {
      busy_ = false;  // nobody will call Done for it
      throw;
    }
  }

  std::function<void(const T&)> show_;
  std::deque<T> waiting_;
  bool busy_ = false;
};

}  // namespace G
