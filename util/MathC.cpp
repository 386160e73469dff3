/*
 * Small helpers for vectors, screen positions and whole numbers.
 */
#include "util/MathC.h"

#include <numeric>

#include "engine/device/Screen.h"
#include "engine/space/Camera.h"

namespace G {

double MathC::getVector3Size(Vector3 vect) { return engine::Length(vect); }

Vector2 MathC::worldToSceen(Vector3 worldPosition) {
  const Vector3 onScreen = Camera::Main()->WorldToScreen(worldPosition);
  return {onScreen.x, static_cast<float>(Screen::Height()) - onScreen.y};
}

int MathC::findNum(int num, int n) {
  // Drops the n - 1 lower digits: 1234 with n = 2 becomes 123, whose last digit is 3. An n below 1
  // gives 0.
  for (; n > 1; --n) num /= 10;
  return n == 1 ? num % 10 : 0;
}

int MathC::sum(std::span<const int> elements) { return std::accumulate(elements.begin(), elements.end(), 0); }

std::vector<int> MathC::divNumbers(int start, int end) {
  std::vector<int> numbers(26);
  // The step is truncated: from 0 to 60 it is 2, so the last number is 50.
  for (int k = 0; k < 26; ++k) numbers.at(k) = start + k * ((end - start) / 25);
  return numbers;
}

}  // namespace G
