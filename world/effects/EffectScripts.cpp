/*
 * Small components that change what an effect's objects look like while it plays: they fade
 * materials, scroll a texture or set a sorting layer. The fade runs from Fadeout through a delayed
 * playFade to one reduceAlpha each frame, all working on the materials gathered in Created.
 */
#include "world/effects/EffectScripts.h"

#include "engine/assets/Material.h"
#include "engine/scene/Clock.h"
#include "engine/space/Renderer.h"

namespace G {

void ParticleFadeoutEffect::Fields(Binder& b) {
  b.Field(start, "start");
  b.Field(alpha, "alpha");
  // For the events of an effect's animation.
  b.Op("playFade", &ParticleFadeoutEffect::playFade);
  b.Op("reduceAlpha", &ParticleFadeoutEffect::reduceAlpha);
}

void ParticleFadeoutEffect::Created() {
  for (const auto& renderer : Node().AllBelow<Renderer>(true)) listMaterial.emplace_back(&renderer->OwnMaterial());
}

// Also halts a fade in progress. The materials keep their look during the delay; the first step
// then sets them to 0.9.
void ParticleFadeoutEffect::Fadeout(float delay) {
  start = false;
  alpha = 1;
  CallLater("playFade", delay);
}

void ParticleFadeoutEffect::Frame() {
  if (start) reduceAlpha();
}

// Counted in frames, not seconds: from 1 it takes ten steps to reach 0.
void ParticleFadeoutEffect::reduceAlpha() {
  alpha -= 0.1f;
  setAlpha(alpha);
}

void ParticleFadeoutEffect::setAlpha(float a) const {
  for (const auto& material : listMaterial) {
    for (const char* property :
         {"_Color", "_TintColor", "_AmbientColor", "_SpecularColor", "_RimColor", "_MainColor"}) {
      if (!material || !material->Has(property)) continue;
      Color color = material->ColorOf(property);
      color.a = a;
      material->Set(property, color);
    }
  }
}

void ScrollUV::Fields(Binder& b) {
  b.Field(scrollSpeed_X, "scrollSpeed_X");
  b.Field(scrollSpeed_Y, "scrollSpeed_Y");
  b.PartIfAny(renderer, "");
}

void ScrollUV::Frame() {
  // Taken from the whole time, not added up: speed 0.5 gives offset 1.5 at 3 seconds.
  if (renderer) renderer->OwnMaterial().textureOffset = Vector2{scrollSpeed_X, scrollSpeed_Y} * Clock::Time();
}

void SetParticleSortingLayer::Started() { Node().Get<Renderer>()->sortingLayer = sortingLayerName; }

}  // namespace G
