/*
 * Fades an image down and up without end, after a lead-in from a random alpha to full.
 */
#include "hud/headbars/CharacterInfoBarEffect.h"

#include "engine/core/Random.h"
#include "engine/widgets/Image.h"

namespace G {

void CharacterInfoBarEffect::Fields(Binder& b) { b.Part(image, ""); }

Routine CharacterInfoBarEffect::Glow() {
  tween.Kill();
  float alpha = Random::Float(0, 1);
  image->SetAlpha(alpha);
  if (Random::Int(0, 2) == 1) {
    co_await FadeTo(0, alpha);
    alpha = 0;
  }
  // From 0.3 the rise takes 0.7 seconds, which is the loop's own speed, and it ends at full, where
  // the loop sets out.
  co_await FadeTo(1, 1 - alpha);
  tween = Tween::Fade(image, 0, 1, {.loops = -1, .thereAndBack = true});
}

Routine CharacterInfoBarEffect::FadeTo(float alpha, float seconds) {
  tween = Tween::Fade(image, alpha, seconds);
  co_await Seconds(seconds);
  tween.Complete();
}

}  // namespace G
