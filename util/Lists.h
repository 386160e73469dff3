#pragma once

#include <algorithm>
#include <iterator>
#include <ranges>

#include "util/Names.h"

namespace G {

// Sorts by `compare`, which gives a negative number, 0 or a positive one and need not be a strict order.
// Equals keep their places; when `compare` raises, the list is as before.
template <class Items, class Compare>
void StableSort(Items&& list, Compare compare) {
  using Item = std::ranges::range_value_t<Items>;
  static_assert(!std::is_same_v<std::invoke_result_t<Compare&, const Item&, const Item&>, bool>,
                "compare gives a number, not a truth value");
  const auto before = [&](const Item* a, const Item* b) { return compare(*a, *b) < 0; };
  std::vector<Item*> items;
  for (Item& item : list) items.push_back(&item);
  const std::size_t size = items.size();
  std::vector<Item*> merged(size);
  for (std::size_t width = 1; width < size; width *= 2) {
    for (std::size_t from = 0; from < size; from += 2 * width) {
      const auto first = items.begin() + from;
      const auto middle = items.begin() + std::min(from + width, size);
      const auto last = items.begin() + std::min(from + 2 * width, size);
      std::merge(first, middle, middle, last, merged.begin() + from, before);
    }
    items.swap(merged);
  }
  std::vector<Item> sorted;
  sorted.reserve(size);
  for (Item* item : items) sorted.push_back(std::move(*item));
  std::ranges::move(sorted, std::begin(list));
}

// The first item that passes the test; without one an empty item: none, for handles.
template <class Items, class Test>
std::ranges::range_value_t<Items> FirstWhere(const Items& list, Test test) {
  for (const auto& item : list) {
    if (std::invoke(test, item)) return item;
  }
  return {};
}

// The items that pass the test, in their order.
template <class Items, class Test>
std::vector<std::ranges::range_value_t<Items>> Where(const Items& list, Test test) {
  std::vector<std::ranges::range_value_t<Items>> passed;
  for (const auto& item : list) {
    if (std::invoke(test, item)) passed.push_back(item);
  }
  return passed;
}

// The values of a map, in its order.
template <class Map>
auto ValuesOf(const Map& map) {
  std::vector<typename std::ranges::range_value_t<Map>::second_type> values;
  for (const auto& entry : map) values.push_back(entry.second);
  return values;
}

// The value of that key; without it an empty one: 0, for numbers.
template <class Map>
typename Map::mapped_type ValueOr(const Map& map, const typename Map::key_type& key) {
  const auto found = map.find(key);
  return found == map.end() ? typename Map::mapped_type{} : found->second;
}

// Last to first, while `act(item)` or `act(item, index)` adds to the list and removes from it.
template <class Items, class Act>
void WalkBack(Items&& list, Act act) {
  for (std::size_t i = list.size(); i-- > 0;) {
    if (i >= list.size()) continue;
    auto item = *(std::begin(list) + i);  // a copy: `act` may remove it
    if constexpr (std::invocable<Act&, decltype(item)&, int>) {
      act(item, static_cast<int>(i));
    } else {
      act(item);
    }
  }
}

// The entry n, counted from 1.
template <class Table>
auto& At1(Table& table, int n) {
  if (n < 1 || static_cast<std::size_t>(n) > std::size(table)) RaiseIndex(n, std::size(table));
  return std::begin(table)[n - 1];
}

template <class Table, class Missing>
std::ranges::range_value_t<const Table> At1(const Table& table, int n, Missing missing) {
  if (n < 1 || static_cast<std::size_t>(n) > std::size(table)) return missing;
  return std::begin(table)[n - 1];
}

}  // namespace G
