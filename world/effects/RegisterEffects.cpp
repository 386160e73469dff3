/*
 * Hooks the tint function into Renderer and registers the component types of the effects. The hook
 * is one static pointer shared by all renderers, so a later assignment would replace this one
 * everywhere.
 */
#include "engine/space/Renderer.h"
#include "world/effects/EffectController.h"
#include "world/effects/EffectScripts.h"
#include "world/effects/ModelTint.h"
#include "world/effects/Scenery.h"
#include "world/effects/Shadows.h"

namespace G {

void RegisterEffects() {
  Renderer::tint = &ModelTint;
  Register<CreateDepthMap>();
  Register<DynamicShadows>();
  Register<EffectController>();
  Register<GrassEffect>();
  Register<GrassEffectSimple>();
  Register<LightsBind>();
  Register<LiteMirrorKit>();
  Register<MeshMergeCombine>();
  Register<Moon_Center>();
  Register<ParticleFadeoutEffect>();
  Register<ScrollUV>();
  Register<SetParticleSortingLayer>();
  Register<ShadowMap>();
  Register<ShadowProjector>();
  Register<SnowActive>();
  Register<TestRot>();
  Register<VolumeLightScript>();
}

}  // namespace G
