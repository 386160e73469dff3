/*
 * Changes how a character's mesh is drawn: it fades the mesh, dissolves it, or leaves ghosts
 * behind it. The fade and the dissolve write a number into the mesh's own material as time passes.
 * For ghosts, a timer calls draw, which freezes the current pose into a separate node; Frame ages,
 * dims and removes these nodes.
 */
#include "world/effects/ModelEffects.h"

#include "engine/assets/Material.h"
#include "engine/scene/Clock.h"
#include "engine/space/Renderer.h"
#include "util/TimerController.h"
#include "world/characters/Character.h"

namespace G {

void ModelAlphaEffect::alphaIn() {
  alpha = alphaMax;
  alphaInOrOut = -1;
  updateAlpha();
}

void ModelAlphaEffect::alphaOut() {
  // Below alphaMin, updateAlpha would take the fade as finished and destroy the component at once.
  alpha = std::max(alpha, alphaMin);
  alphaInOrOut = 1;
  updateAlpha();
}

void ModelAlphaEffect::updateAlpha() {
  if (!character || !character->meshRendere) return Destroy(RefTo(this));
  alpha = std::clamp(alpha + static_cast<float>(alphaInOrOut) * alphaSpeed * Clock::DeltaTime(), 0.0f, 1.0f);
  // Once a falling alpha is under alphaMin nothing more is written, but the component stays so
  // that alphaOut can bring the mesh back. Only a rising fade ends with the change of shader.
  if (alpha >= alphaMin && alpha < alphaMax) {
    character->meshRendere->OwnMaterial().Set("_AlphaCon", alpha);
  } else if (alphaInOrOut == 1) {
    character->SetRoleShader("Custom/Avatar");
    Destroy(RefTo(this));
  }
}

void DissolveEffect::Frame() {
  if (!character || !character->meshRendere) return;
  amount += speed * Clock::DeltaTime();
  if (amount <= 1) character->meshRendere->OwnMaterial().Set("_Amount", amount);
}

void MotionGhostEffect::Started() {
  _me = Node().Get<Character>();
  _timer = TimerController::getInstance().createFixedTimer(delay, 0);
  _timer->addTimerEventListener([self = RefTo(this)](Timer&) {
    // With a showTime of 1 and a fade of 0.5, a ghost lives 1.5 seconds and dims during the last
    // 0.5.
    if (self) self->draw(self->showTime + kFadeTime, kFadeTime, self->defaultColor);
  });
  if (delay != 0) _timer->start();
}

// Before Started there is no timer; the delay is kept and Started begins with it. An argument of 0
// or less leaves the delay unchanged.
void MotionGhostEffect::play(float argDelay) {
  if (argDelay > 0) delay = argDelay;
  if (_timer) _timer->start(delay, 0);
}

void MotionGhostEffect::stop() {
  if (_timer) {
    _timer->stop();
  } else {
    delay = 0;  // or the first frame would begin a trail that nobody ends
  }
}

void MotionGhostEffect::draw(float duration, float fadeTime, Color drawColor) {
  if (!_me || !_me->meshRendere || !material) return;
  const Transform& place = _me->Node().Transform();
  const auto ghost = createMesh(*_me->meshRendere, place.Position(), place.Euler());
  ghost->OwnMaterial().Set(kTint, drawColor);
  _motionGhosts.push_back({ghost, fadeTime, duration});
}

// The node gets no parent, so the ghost stays where the character was.
Ref<Renderer> MotionGhostEffect::createMesh(const Renderer& skinnedMeshRendere, Vector3 pos, Vector3 rot) const {
  const auto node = SceneNode::Make("ghost");
  node->Transform().SetPosition(pos);
  node->Transform().SetEuler(rot);
  const auto renderer = node->Add<Renderer>();
  renderer->kind = Renderer::Kind::Mesh;
  renderer->shape = skinnedMeshRendere.BakeMesh()->bounds;
  renderer->figure = skinnedMeshRendere.figure;
  renderer->SetMaterials({material});
  return renderer;
}

void MotionGhostEffect::Frame() {
  constexpr Color kDimming{0.9f, 0.9f, 0.9f, 1};  // a frame
  for (auto& ghost : _motionGhosts) {
    if (!ghost.renderer) continue;
    ghost.m_Time -= Clock::DeltaTime();
    if (ghost.m_Time <= 0) {
      Destroy(RefTo(&ghost.renderer->Node()));
    } else if (ghost.m_Time < ghost.m_FadeTime) {
      Material& own = ghost.renderer->OwnMaterial();
      // Ten frames leave about 0.35 of the colour; alpha is multiplied by 1 and stays.
      own.Set(kTint, Scale(own.ColorOf(kTint), kDimming));
    }
  }
  // Removed after the loop, since erasing inside it would upset the iteration.
  std::erase_if(_motionGhosts, [](const MotionGhost& ghost) { return !ghost.renderer; });
}

void MotionGhostEffect::destroy() {
  if (_timer) TimerController::getInstance().deleteTimer(_timer);
}

// Ghosts aren't below the character and would outlast it, with no Frame left to end them.
void MotionGhostEffect::Destroyed() {
  destroy();
  for (const auto& ghost : _motionGhosts) {
    if (ghost.renderer) Destroy(RefTo(&ghost.renderer->Node()));
  }
}

}  // namespace G
