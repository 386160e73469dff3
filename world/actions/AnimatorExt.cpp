/*
 * Starts a cross-fade on a layer after settling any transition still running there.
 */
#include "world/actions/AnimatorExt.h"

#include "engine/motion/Animator.h"

namespace G {

void AnimatorExt::ForceCrossFade(Animator& animator, std::string_view name, float transitionDuration, int layer,
                                 std::optional<float> normalizedTime) {
  animator.Advance(0);
  if (const auto next = animator.Next(layer)) {
    animator.Play(next->name, layer);
    animator.Advance(0);
  }
  // Tested after the pending state has taken over, so asking for the state being faded into
  // changes nothing more.
  if (name.empty() || (!normalizedTime && animator.State(layer).name == NameHash(name))) return;
  animator.CrossFade(name, transitionDuration, layer, normalizedTime.value_or(0));
}

}  // namespace G
