#pragma once

#include <functional>
#include <memory>
#include <unordered_set>
#include <vector>

namespace F {

// Keeps objects that are used up and hands them out again, the last one first. Whoever holds an object owns it.
template <class T>
class ObjectPool {
 public:
  using Action = std::function<void(T&)>;

  explicit ObjectPool(Action actionOnGet = {}, Action actionOnRelease = {})
      : _actionOnGet(std::move(actionOnGet)), _actionOnRelease(std::move(actionOnRelease)) {}

  std::unique_ptr<T> Get() {
    std::unique_ptr<T> element;
    if (_objectStack.empty()) {
      element = std::make_unique<T>();
      ++_countAll;
    } else {
      element = std::move(_objectStack.back());
      _objectStack.pop_back();
    }
    if (_actionOnGet) _actionOnGet(*element);
    return element;
  }
  void Release(std::unique_ptr<T> element) {
    if (!element) return;
    if (_actionOnRelease) _actionOnRelease(*element);
    _objectStack.push_back(std::move(element));
  }
  // Objects made so far.
  int countAll() const { return _countAll; }

 private:
  std::vector<std::unique_ptr<T>> _objectStack;
  Action _actionOnGet, _actionOnRelease;
  int _countAll = 0;
};

// Scratch collections for the length of one operation: they come back empty and keep their memory.
template <class Collection>
class CollectionPool {
 public:
  static std::unique_ptr<Collection> Get() { return Pool().Get(); }
  static void Release(std::unique_ptr<Collection> collection) { Pool().Release(std::move(collection)); }

 private:
  static ObjectPool<Collection>& Pool() {
    static ObjectPool<Collection> pool({}, [](Collection& used) { used.clear(); });
    return pool;
  }
};

template <class T>
using ListPool = CollectionPool<std::vector<T>>;
template <class T>
using HashSetPool = CollectionPool<std::unordered_set<T>>;

}  // namespace F
