/*
 * Finds the info layer view through UIManager and binds four of its child nodes by path for others
 * to use.
 */
#pragma once

#include "ui/UIManager.h"

namespace G {

class CharacterInfoLayer : public BaseUIView {
 public:
  static Ref<CharacterInfoLayer> GetInfoLayer() {
    // The cast gives null when the view is of another class, so check the result.
    return dynamic_cast<CharacterInfoLayer*>(UIManager::GetUI("CharacterInfoLayer").Get());
  }
  Ref<SceneNode> cacheLayer, hurtNumberLayer, headInfoLayer, buffLayer;

 protected:
  void Fields(Binder& b) override {
    // Keeps the parts that the base class binds.
    BaseUIView::Fields(b);
    b.Part(cacheLayer, "CacheLayer");
    b.Part(hurtNumberLayer, "HurtNumberLayer");
    b.Part(headInfoLayer, "HeadInfoLayer");
    b.Part(buffLayer, "BuffLayer");
  }
};

}  // namespace G
