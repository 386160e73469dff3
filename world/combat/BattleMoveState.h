#pragma once

#include <functional>

namespace G {

enum class BattleMoveStatus { none, run, castingMove, castingRotate, serverLash };

// What a fighter's controller does in one status of its battle movement. Each callback may be none.
struct BattleMoveState {
  std::function<void()> StartCallback = {};
  std::function<void(float deltaTime)> UpdateCallback = {};
  std::function<void()> EndCallback = {};

  void Start() const {
    if (StartCallback) StartCallback();
  }
  void Update(float deltaTime) const {
    if (UpdateCallback) UpdateCallback(deltaTime);
  }
  void End() const {
    if (EndCallback) EndCallback();
  }
};

}  // namespace G
