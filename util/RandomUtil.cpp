/*
 * Draws random numbers from a range or by weight, and counts how often numbers occur.
 */
#include "util/RandomUtil.h"

#include "util/DebugUtil.h"

namespace G {

int RandomUtil::getRandomInt(int start, int end) {
  if (end < start) {
    DebugUtil::log("RandomUtil.getRandomInt: 中参数，end 小于 start", DebugUtil::INFO);
    return 0;
  }
  return start == end ? end : Random::Int(start, end + 1);
}

int RandomUtil::randomByWeight(const std::vector<int>& percentages) {
  int total = 0;
  for (const int weight : percentages) total += weight;
  if (total <= 0) return -1;
  // The draw is walked down through the weights: with 20, 30, 50 and a draw of 45, left becomes
  // 25, then -5, so index 1 is picked.
  int left = Random::Int(0, total);
  for (std::size_t i = 0; i < percentages.size(); ++i) {
    left -= percentages[i];
    if (left < 0) return static_cast<int>(i);
  }
  return -1;
}

std::map<int, int> RandomUtil::GroupNumberToSortedDic(const std::vector<int>& list) {
  std::map<int, int> counts;
  for (const int number : list) ++counts[number];
  return counts;
}

}  // namespace G
