#pragma once

#include "engine/core/Random.h"
#include "util/Names.h"

namespace G {

// Chances, picks and shuffles, all drawn from the one generator of the client.
struct RandomUtil {
  static void init() {}
  static void unload() {}

  // Both ends are included.
  static int getRandomInt(int start, int end);
  static bool randomPercentage(int percentage) { return Random::Int(1, 101) <= percentage; }
  static bool random1W(int percentage) { return Random::Int(1, 10001) <= percentage; }
  // One of them, all alike; raises when there is none.
  static auto Pick(const auto& list) { return list.at(Random::Int(0, static_cast<int>(list.size()))); }
  // An index, picked by its weight; -1 when there is no weight.
  static int randomByWeight(const std::vector<int>& percentages);

  template <class T>
  static std::vector<T> randomSortList(const std::vector<T>& ListT) {
    std::vector<T> shuffled;
    shuffled.reserve(ListT.size());
    for (const T& item : ListT) {
      const int place = Random::Int(0, static_cast<int>(shuffled.size()) + 1);
      shuffled.insert(shuffled.begin() + place, item);
    }
    return shuffled;
  }
  // Picks one element; the others come shuffled.
  template <class T>
  static T randomOutList(const std::vector<T>& ListT, std::vector<T>& outList) {
    outList = randomSortList(ListT);
    const T first = outList.at(0);
    outList.erase(outList.begin());
    return first;
  }

  // How often each number occurs, by number.
  static std::map<int, int> GroupNumberToSortedDic(const std::vector<int>& list);
  static std::map<int, int> GroupNumberToDic(const std::vector<int>& list) { return GroupNumberToSortedDic(list); }
};

}  // namespace G
