#pragma once

#include <list>
#include <ranges>

#include "util/Names.h"

namespace G {

// Keeps the values used last and disposes the others. V is a handle whose object has a Dispose().
template <class K, class V>
class LRUCache {
  using Entries = std::list<std::pair<const K, V>>;

 public:
  static constexpr int DEFAULT_CAPACITY = 255;

  explicit LRUCache(int capacity = DEFAULT_CAPACITY) : capacity_(capacity < 1 ? DEFAULT_CAPACITY : capacity) {}

  void Set(const K& key, V value) {
    if (V* old = Use(key)) {
      *old = std::move(value);
      return;
    }
    entries_.emplace_front(key, std::move(value));
    index_[key] = entries_.begin();
    Shrink();
  }
  bool TryGetValue(const K& key, V& value) {
    const V* found = Use(key);
    if (found) value = *found;
    return found;
  }
  V Get(const K& key) {
    const V* found = Use(key);
    return found ? *found : V();
  }
  void Remove(const K& key) {
    const auto found = index_.find(key);
    if (found != index_.end()) Drop(found->second);
  }
  // An error of a value goes to the caller; what was disposed before it has left the cache.
  void Clear() {
    while (!entries_.empty()) Take(entries_.begin())->Dispose();
  }

  bool ContainsKey(const K& key) const { return index_.contains(key); }
  int Count() const { return static_cast<int>(entries_.size()); }
  int Capacity() const { return capacity_; }
  void SetCapacity(int value) {
    if (value < 1) return;
    capacity_ = value;
    Shrink();
  }
  auto Keys() const { return std::views::keys(entries_); }
  auto Values() const { return std::views::values(entries_); }

 private:
  using Entry = typename Entries::iterator;

  // The value, now the most recent one, or null.
  V* Use(const K& key) {
    const auto found = index_.find(key);
    if (found == index_.end()) return nullptr;
    entries_.splice(entries_.begin(), entries_, found->second);
    return &found->second->second;
  }
  V Take(Entry entry) {
    V value = std::move(entry->second);
    index_.erase(entry->first);
    entries_.erase(entry);
    return value;
  }
  void Drop(Entry entry) {
    const V value = Take(entry);
    try {
      value->Dispose();
    } catch (const std::exception&) {
      // The entry goes all the same.
    }
  }
  void Shrink() {
    while (Count() > capacity_) Drop(std::prev(entries_.end()));
  }

  Entries entries_;  // the most recent one first
  std::unordered_map<K, Entry> index_;
  int capacity_;
};

}  // namespace G
