/*
 * Looks up the layer window through UIManager and keeps it in a static reference, searching again
 * whenever that is empty; its child nodes are bound by name.
 */
#include "hud/headbars/CharacterInfoLayer.h"

#include "ui/UIManager.h"

namespace G {

Ref<CharacterInfoLayer> CharacterInfoLayer::GetInfoLayer() {
  if (!infoLayer) infoLayer = dynamic_cast<CharacterInfoLayer*>(UIManager::GetUI("CharacterInfoLayer").Get());
  return infoLayer;
}

void CharacterInfoLayer::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(cacheLayer, "CacheLayer");
  b.Part(hurtNumberLayer, "HurtNumberLayer");
  b.Part(headInfoLayer, "HeadInfoLayer");
  b.Part(buffLayer, "BuffLayer");
  b.Part(plantLayer, "PlantLayer");
}

}  // namespace G
