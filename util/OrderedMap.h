/*
 * Keeps pairs in a std::list, which gives the order, beside a hash set of iterators into that
 * list, which finds them by key. Each key is thus stored once. Adding and removing must touch
 * both, and the index may hold only iterators of live entries. Merge copies a list of entries into
 * such a map or a standard one.
 */
#pragma once

#include <list>
#include <type_traits>
#include <unordered_set>

#include "util/Names.h"

namespace G {

// A map that enumerates in order of insertion. Entries keep their place in memory until they are removed.
template <class K, class V>
class OrderedMap {
  using Entries = std::list<std::pair<const K, V>>;
  using Entry = typename Entries::iterator;
  // Texts are looked up as views, without a copy.
  using Key = std::conditional_t<std::is_same_v<K, std::string>, std::string_view, K>;

 public:
  OrderedMap() = default;
  OrderedMap(std::initializer_list<std::pair<const K, V>> entries) {
    for (const auto& [key, value] : entries) Add(key, value);
  }
  OrderedMap(const OrderedMap& other) {
    // The other map's index points into its own list, so a copy has to build a new one.
    for (const auto& [key, value] : other) Add(key, value);
  }
  OrderedMap(OrderedMap&&) = default;
  // Taking the argument by value makes self-assignment work. Swapping lists leaves their iterators
  // valid, so each index still fits its list.
  OrderedMap& operator=(OrderedMap other) {
    entries_.swap(other.entries_);
    index_.swap(other.index_);
    return *this;
  }

  // Raises on a taken key.
  V& Add(K key, V value) {
    if (Find(key)) throw Fault("key is taken");
    return Append(std::move(key), std::move(value));
  }
  // A replaced value keeps its place in the order.
  V& Set(K key, V value) {
    if (V* old = Find(key)) return *old = std::move(value);
    return Append(std::move(key), std::move(value));
  }
  V* Find(const Key& key) {
    const auto found = index_.find(key);
    return found == index_.end() ? nullptr : &(*found)->second;
  }
  const V* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
  V& At(const Key& key) {
    V* value = Find(key);
    if (!value) throw Fault(Fault::Kind::Index, "no such key");
    return *value;
  }
  const V& At(const Key& key) const { return const_cast<OrderedMap*>(this)->At(key); }
  bool Remove(const Key& key) {
    const auto found = index_.find(key);
    if (found == index_.end()) return false;
    const Entry entry = *found;
    // The index goes first, as in clear: hashing or comparing an Entry reads its key, which must
    // still exist.
    index_.erase(found);
    entries_.erase(entry);
    return true;
  }

  std::size_t size() const { return entries_.size(); }
  bool empty() const { return entries_.empty(); }
  void clear() {
    index_.clear();
    entries_.clear();
  }
  auto begin() { return entries_.begin(); }
  auto end() { return entries_.end(); }
  auto begin() const { return entries_.begin(); }
  auto end() const { return entries_.end(); }

 private:
  struct Hash {
    using is_transparent = void;
    // Both overloads hash as Key, so a view and a stored std::string with the same text give the
    // same hash.
    std::size_t operator()(const Key& key) const { return std::hash<Key>()(key); }
    std::size_t operator()(const Entry& entry) const { return std::hash<Key>()(entry->first); }
  };
  struct Same {
    using is_transparent = void;
    bool operator()(const Entry& a, const Entry& b) const { return a->first == b->first; }
    bool operator()(const Key& a, const Entry& b) const { return a == b->first; }
    bool operator()(const Entry& a, const Key& b) const { return a->first == b; }
  };

  V& Append(K key, V value) {
    // Add and Set have made sure that the key is free. Otherwise the set would refuse the entry
    // and the list would keep it unindexed.
    entries_.emplace_back(std::move(key), std::move(value));
    const Entry entry = std::prev(entries_.end());
    index_.insert(entry);
    return entry->second;
  }

  Entries entries_;
  std::unordered_set<Entry, Hash, Same> index_;
};

// Takes over a list of the server: emptied first when `clear` is set, then added or replaced by key.
template <class Map, class Entries, class KeyOf>
void Merge(Map& map, const Entries& entries, bool clear, KeyOf key) {
  if (clear) map.clear();
  // Only entries with a Shared() are tested for null. clear has been obeyed by then, so a null
  // list can still empty the map.
  if constexpr (requires { entries.Shared(); }) {
    if (!entries) return;
  }
  for (const auto& entry : entries) {
    // A map's own Set is preferred. Either way, the last of several entries with one key wins.
    if constexpr (requires { map.Set(std::invoke(key, entry), entry); }) {
      map.Set(std::invoke(key, entry), entry);
    } else {
      map.insert_or_assign(std::invoke(key, entry), entry);
    }
  }
}

}  // namespace G
