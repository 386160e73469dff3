/*
 * Makes a number swell and settle while it drifts upwards and to a random side for as long as its
 * animator state lasts.
 */
#include "world/combat/NumberRise.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"
#include "util/RandomUtil.h"

namespace G {

void NumberRise::Entered(Animator& animator) {
  constexpr float kSwell = 0.08f, kSettle = 0.12f;
  const auto number = RefTo(&animator.Node());
  // Both are read before a tween starts, so that the number settles at the size it came with.
  const Vector3 size = number->Transform().LocalScale(), from = number->Transform().LocalPosition();
  const auto aside = static_cast<float>(RandomUtil::getRandomInt(-spread, spread));
  Sequence()
      .Append(Tween::Scale(number, size * swell, kSwell, {.ease = Ease::OutSine}))
      .Append(Tween::Scale(number, size, kSettle, {.ease = Ease::InSine}));
  Tween::MoveLocal(number, from + Vector3{aside, rise, 0}, animator.State().length, {.ease = Ease::OutSine});
}

}  // namespace G
