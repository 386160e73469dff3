#pragma once

#include "util/Names.h"

namespace G {

class Character;

// The flash of a character that is hit: a colour swells on its materials and fades again.
class OnHitEffect {
 public:
  OnHitEffect(const SceneNode& target, float duration, const Ref<Character>& actor);

  void Start(float r, float g, float b);
  void Update(float deltaTime);  // waits while the character rages

 private:
  static constexpr char shaderColorName[] = "_EffectColor";

  float time;
  Ref<Character> _actor;
  std::vector<Ref<Material>> materials;
  Color peak;
  float eslaped = 0;
  bool enable = false;
};

}  // namespace G
