#pragma once

#include <span>
#include <vector>

#include "util/Names.h"

namespace G {

struct MathC {
  static double getVector3Size(Vector3 vect);
  // On the main camera's screen, from its top left corner.
  static Vector2 worldToSceen(Vector3 worldPosition);
  // The n-th decimal digit from the right, the units being 1.
  static int findNum(int num, int n);
  static int sum(std::span<const int> elements);
  // 26 whole numbers in even steps; the last is `end` only when 25 divides the difference.
  static std::vector<int> divNumbers(int start, int end);
};

}  // namespace G
