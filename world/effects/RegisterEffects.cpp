#include "engine/space/Renderer.h"
#include "world/effects/EffectController.h"
#include "world/effects/EffectScripts.h"
#include "world/effects/ModelTint.h"
#include "world/effects/Scenery.h"
#include "world/effects/Shadows.h"

namespace G {

void RegisterEffects() {
  Renderer::tint = &ModelTint;
  Register<CreateDepthMap>("CreateDepthMap");
  Register<DynamicShadows>("DynamicShadows");
  Register<EffectController>("EffectController");
  Register<GrassEffect>("GrassEffect");
  Register<GrassEffectSimple>("GrassEffectSimple");
  Register<LightsBind>("LightsBind");
  Register<LiteMirrorKit>("LiteMirrorKit");
  Register<MeshMergeCombine>("MeshMergeCombine");
  Register<Moon_Center>("Moon_Center");
  Register<ParticleFadeoutEffect>("ParticleFadeoutEffect");
  Register<ScrollUV>("ScrollUV");
  Register<SetParticleSortingLayer>("SetParticleSortingLayer");
  Register<ShadowMap>("ShadowMap");
  Register<ShadowProjector>("ShadowProjector");
  Register<SnowActive>("SnowActive");
  Register<TestRot>("TestRot");
  Register<VolumeLightScript>("VolumeLightScript");
}

}  // namespace G
