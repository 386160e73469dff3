/*
 * Small components for templates: a timed reveal of images, a lift of renderers above their
 * canvas, and a steady turn that doesn't depend on the frame rate.
 */
#include "ui/effects/TemplateEffects.h"

#include "engine/canvas/Canvas.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Renderer.h"
#include "engine/widgets/TextureImage.h"

namespace G {

void JQZTScript::Fields(Binder& b) { b.Field(Imags, "Imags"); }

Routine JQZTScript::Reveal() {
  co_await Seconds(0.5f);
  for (const auto& image : Imags) {
    // Takes 1 second while the next starts after half, so neighbours overlap. Three images last
    // 2.5 seconds in all.
    Tween::Colour(image, Color::White, 1);
    co_await Seconds(0.5f);
  }
  co_await Seconds(0.5f);
  Destroy(RefTo(&Node()));
}

void KUIFxNode::Started() {
  const auto canvas = Canvas::Of(Node());
  if (!canvas) return;
  for (const auto& renderer : Node().AllBelow<Renderer>()) renderer->sortingOrder = canvas->Order() + 1;
}

void LoopRotate::Frame() { Node().Transform().Turn(eulerAngles * Clock::DeltaTime()); }

}  // namespace G
