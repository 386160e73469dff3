/*
 * Gives buildings in the way of the target a dissolving shader, and their former materials back
 * once they are clear. Each frame takes the renderers from BuildingsBetween; transparentDic
 * remembers the materials of those now changed.
 */
#include "world/camera/CameraDissolution.h"

#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/space/Renderer.h"
#include "resource/bundles/AssetProxy.h"
#include "world/camera/BuildingTransparent.h"

namespace G {

void CameraDissolution::Fields(Binder& b) {
  b.Field(targetObject, "targetObject");
  b.Field(height, "height");
}

void CameraDissolution::Frame() {
  if (!targetObject) return;
  const auto inTheWay = BuildingsBetween(Node(), *targetObject, height);
  for (const auto& renderer : inTheWay) {
    // Saves the materials only on the first frame in the way. Saving them again later would record
    // the dissolving ones as the originals.
    if (!transparentDic.try_emplace(renderer, renderer->SharedMaterials()).second) continue;
    // Keeps the shader change off materials that other renderers share.
    renderer->SetMaterials(renderer->SharedMaterials());  // fresh copies, even where it had its own
    for (const auto& material : renderer->Materials()) {
      if (material) Dissolve(*material);
    }
  }
  std::erase_if(transparentDic, [&](const auto& entry) {
    const auto& [renderer, sharedMats] = entry;
    if (inTheWay.contains(renderer)) return false;
    // The renderer may have been destroyed meanwhile; its entry is dropped all the same.
    if (renderer) renderer->SetMaterials(sharedMats);
    return true;
  });
}

void CameraDissolution::Dissolve(Material& material) {
  material.shader = Shader::Find("Custom/OcclusionTransparent");
  material.Set("_DissolveMap", ResourcesMgr::Load<Texture>("Image/DissolveTex"));
  material.Set("_DissolveThreshold", 1.91f);
  material.Set("_ColorFactorA", 0.98f);
  material.Set("_ColorFactorB", 1.0f);
  material.Set("_DissolveDistance", 15.1f);
  material.Set("_DissolveDistanceFactor", 2.53f);
}

}  // namespace G
