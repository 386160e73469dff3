#pragma once

namespace G {

class Bullet {
 public:
  void Update(float /*deltaTime*/) {}
  void DestroySelf() {}
};

}  // namespace G
