#include "world/effects/EffectController.h"
#include "world/effects/EffectScripts.h"
#include "world/effects/Scenery.h"
#include "world/scene/NavExport.h"

namespace G {

void RegisterEffects() {
  Register<EffectController>("EffectController");
  Register<GrassEffect>("GrassEffect");
  Register<GrassEffectSimple>("GrassEffectSimple");
  Register<LightsBind>("LightsBind");
  Register<LiteMirrorKit>("LiteMirrorKit");
  Register<MeshMergeCombine>("MeshMergeCombine");
  Register<Moon_Center>("Moon_Center");
  Register<NavExport>("NavExport");
  Register<ParticleFadeoutEffect>("ParticleFadeoutEffect");
  Register<ScrollUV>("ScrollUV");
  Register<SetParticleSortingLayer>("SetParticleSortingLayer");
  Register<SnowActive>("SnowActive");
  Register<TestRot>("TestRot");
  Register<VolumeLightScript>("VolumeLightScript");
}

}  // namespace G
