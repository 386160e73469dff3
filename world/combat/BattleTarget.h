#pragma once

#include "util/Names.h"

namespace G {

// What a skill or a fighter aims at: somebody, a point on the ground, or both.
struct BattleTarget {
  static constexpr int kNobody = -1;

  int id = kNobody;  // 0: the point alone counts
  Vector3 pos;

  void Set(int value) { id = value; }
  void Set(Vector3 point) { pos = point; }
  void Set(int value, Vector3 point) { *this = {value, point}; }
  void Reset() { *this = {}; }
  bool IsValid() const { return id != kNobody || pos != Vector3::Zero; }
};

}  // namespace G
