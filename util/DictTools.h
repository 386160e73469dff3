/*
 * Offers loops over maps that stop after a given number of entries, and searches and clean-up for
 * lists. The key and value loops run through Foreach(), and Find() through FindIndex(). The
 * searches treat a none list as one without elements.
 */
#pragma once

#include "util/Names.h"

namespace G {

// Walks over maps with a limit, and clean-up of lists.
struct DictTools {
  // A limit of 0 or less visits nothing. The action must not erase the entry it is given, because
  // the loop still steps on from it.
  template <class Map, class Act>
  static void Foreach(Map& dic, Act action, int maxCount) {
    for (auto& [key, value] : dic) {
      if (maxCount-- <= 0) return;
      action(key, value);
    }
  }
  template <class Map, class Act>
  static void ForeachKey(Map& dic, Act action, int maxCount) {
    Foreach(
        dic, [&](auto& key, auto&) { action(key); }, maxCount);
  }
  template <class Map, class Act>
  static void ForeachValue(Map& dic, Act action, int maxCount) {
    Foreach(
        dic, [&](auto&, auto& value) { action(value); }, maxCount);
  }

  // Removes every none.
  template <class T>
  static void RemoveNull(std::vector<T>& list) {
    std::erase_if(list, [](const T& item) { return !item; });
  }
  // Removes the first element that `p` names and every none behind it.
  template <class T, class Test>
  static void RemoveNull(std::vector<T>& list, Test p) {
    const auto first = std::find_if(list.begin(), list.end(), p);
    if (first == list.end()) return;
    // The later nones go first, while `first` still points at its element; erasing behind it
    // leaves it valid. With p as the match, [a, none, p, none, b] becomes [a, none, b].
    list.erase(std::remove_if(std::next(first), list.end(), [](const T& item) { return !item; }), list.end());
    list.erase(first);
  }
};

// Searches in lists that may be none.
struct Extension {
  // The element, or none.
  template <class T, class Test>
  static T Find(const List<T>& list, Test match) {
    const int i = FindIndex(list, match);
    // No match gives a default T.
    return i < 0 ? T() : list.at(i);
  }
  template <class T, class Test>
  static T FindLast(const List<T>& list, Test match) {
    // Counts down, so the last match is met first.
    for (std::size_t i = list ? list.size() : 0; i-- > 0;) {
      if (match(list.at(i))) return list.at(i);
    }
    return T();
  }
  template <class T, class Test>
  static List<T> FindAll(const List<T>& list, Test match) {
    std::vector<T> found;
    ForEach(list, [&](const T& item) {
      if (match(item)) found.push_back(item);
    });
    return found;
  }
  template <class T, class Test>
  static int FindIndex(const List<T>& list, Test match) {
    const int size = list ? static_cast<int>(list.size()) : 0;
    for (int i = 0; i < size; ++i) {
      if (match(list.at(i))) return i;
    }
    return -1;
  }
  template <class T, class Act>
  static void ForEach(const List<T>& list, Act action) {
    // The size is read once, so elements that the action appends are not visited.
    const std::size_t size = list ? list.size() : 0;
    for (std::size_t i = 0; i < size; ++i) action(list.at(i));
  }
};

}  // namespace G
