/*
 * Collects the materials below a node that have the effect colour; once started, each update moves
 * that colour from black to the peak and back until the time is used up.
 */
#include "world/effects/OnHitEffect.h"

#include "engine/assets/Material.h"
#include "engine/space/Renderer.h"
#include "world/characters/Character.h"

namespace G {

OnHitEffect::OnHitEffect(const SceneNode& target, float duration, const Ref<Character>& actor)
    : time(duration), _actor(actor) {
  // A model may still be hidden, waiting for its animator.
  for (const auto& renderer : target.AllBelow<Renderer>(true)) {
    const auto& shared = renderer->SharedMaterials();
    if (!shared.empty() && shared.front() && shared.front()->Has(shaderColorName)) {
      materials.push_back(&renderer->OwnMaterial());
    }
  }
}

void OnHitEffect::Start(float r, float g, float b) {
  peak = {r, g, b};
  eslaped = 0;
  enable = true;
}

void OnHitEffect::Update(float deltaTime) {
  if (!enable || (_actor && _actor->isViolent)) return;
  // The pass that finds the time used up still writes black once, and it skips the division when
  // time is 0. With a time of 0.4, strength is 0 at 0, 1 at 0.2 and 0.5 at 0.3.
  enable = eslaped < time;
  const float strength = enable ? 1 - std::abs(2 * eslaped / time - 1) : 0;
  for (const auto& material : materials) material->Set(shaderColorName, Lerp(Color::Black, peak, strength));
  eslaped += deltaTime;
}

}  // namespace G
